#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardIntensifyControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/enhance/CardIntensifyPopup.h"
#include "features/cards/inventory/SelectSubGroupPopup.h"
#include "features/cards/inventory/SellAssist.h"
#include "features/cards/packs/CardPackPreviewAssist.h"
#include "features/cards/themes/SelectThemeAssist.h"
#include "features/cards/themes/ThemeExchangeAssist.h"
#include "features/cards/themes/ThemeExchangePopup.h"
#include "features/cards/tickets/SelectCardAssists.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardGetPopup.h"
#include "features/shared/cards/CardInfoPopup.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/store/PointRewardCardSelectPopup.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

using enum CardGrade;

/// One after the other, they show all artists and themes.
const CardEntry& SomeCard(int number) {
    const auto cards = CardControl::FindAll([](const CardEntry& card) { return !card.IsMaterial(); });
    return *cards.at(size_t(number * 17) % cards.size());
}

const CardEntry& MaterialCard() {
    return *CardControl::FindAll([](const CardEntry& card) { return card.IsMaterial(); }).at(0);
}

template <class Face>
Face& PlaceFace(Easel& easel, const std::string& layout, float x, float y) {
    Face& face = easel.Open<Face>(layout);
    face.GetRectTransform().SetX(x);
    face.GetRectTransform().SetY(y);
    return face;
}

void ShowLargeFaces(Easel& easel) {
    Easel::Resize({1400, 788});
    const auto place = [&](int index) -> CardLargeView& {
        return PlaceFace<CardLargeView>(easel, "Widgets/CardLargeView", 44 + 272 * float(index % 5),
                                        index < 5 ? 40 : 420);
    };
    for (int grade = 0; grade < 5; ++grade)
        place(grade).Refresh(ViewData::SetCardLarge(SomeCard(0), CardGrade(grade), grade < 4 ? grade + 1 : 27));
    place(5).Refresh(ViewData::SetCardLarge(MaterialCard(), C, 1));
    place(6).Refresh(ViewData::GetLargeCardViewData(nullptr, SomeCard(0).Artist));
    place(7).Refresh(CardLargeView::Params());
    place(8).Refresh(ViewData::SetCardLarge(*CardControl::FindThemeToCardList(123).at(0), S, 5));
    CardLargeView& chosen = place(9);
    chosen.Refresh(ViewData::SetCardLarge(SomeCard(3), R, 99));
    chosen.ShowSelectEffect();
}

void ShowSmallFaces(Easel& easel) {
    auto next = [&, index = 0](const CardSmallView::Params& params) mutable {
        PlaceFace<CardSmallView>(easel, "Widgets/CardSmallView", 180 + 112 * float(index % 7), index < 7 ? 170 : 330)
            .RefreshWithMark(params);
        ++index;
    };
    for (int grade = 0; grade < 5; ++grade)
        next(ViewData::SetCardSmall(SomeCard(0), CardGrade(grade), grade < 4 ? grade + 1 : 27, false));
    next(ViewData::SetCardSmall(MaterialCard(), C, 1, false));
    next(ViewData::GetSmallCardViewData(nullptr, SomeCard(0).Artist, false));
    using Params = CardSmallView::Params;
    for (int number = 1;
         const auto state : {&Params::isEquip, &Params::isLock, &Params::isMaterial, &Params::isNew, &Params::isGray}) {
        Params params = ViewData::SetCardSmall(SomeCard(number++), A, 3, false);
        params.*state = true;
        next(params);
    }
    next(ViewData::SetCardSmall(SomeCard(9), EMPTY, 0, false));
    next({});
}

/// Opens so many new cards, and plays on for some seconds after the touch.
void Reveal(Easel& easel, CardGetPopup::TYPE type, int count, std::optional<float> seconds) {
    CardGetPopup::Params params;
    params.title = LocaleControl::GetString(count == 1 ? 21704025 : 21704024);
    params.message = LocaleControl::GetString(15);
    params.itemType = type;
    params.iconPath = ExtraResourceControl::FindPath(type == CardGetPopup::TYPE::Premium ? 804 : 1200);
    for (int i = 0; i < count; ++i)
        params.itemParams.push_back(
            ViewData::SetCardLarge(SomeCard(i + 1), std::array{R, B, C, A, B, C, S, R, B, C}[size_t(i % 10)], 1));
    ViewControl::OpenPopup("Custom/Popup_Card_Get", params);
    if (!seconds) return;
    easel.pilot.Tap("Touch");
    easel.pilot.Advance(*seconds);
}

/// The inventory, with the help pages seen, after these taps.
void InInventory(Easel& easel, std::initializer_list<const char*> taps = {}) {
    HelpAssist::SetCompleted(HelpControl::STATE::Card, true);
    UserControl::SetThemeChanger(9'999);
    SceneControl::OpenScene(SCENE_TYPE::Inventory);
    easel.pilot.WaitFor("Seats");
    for (const char* name : taps) easel.pilot.Tap(name);
    easel.pilot.Advance(0.5f);
}

void ShowLargestGroup(Easel& easel) {
    InventoryControl::SetSelectedGroupCode(15);
    InInventory(easel);
}

/// The first seat's card is made an R card in its last tier, during an event.
void ShowRoyalCard(Easel& easel) {
    InventoryControl::SetSelectedGroupCode(14);
    Card& card = *InventoryControl::FindToGroupItem(14)->CardItemList.at(0)->Raw;
    card.grade = R, card.level = 98, card.score = 197, card.energy = 150;
    IntensifyEventControl::Open(150, 20);
    InInventory(easel, {"Seats/0"});
}

void ShowEmptySeat(Easel& easel) {
    for (const Ptr<CardItem>& card : InventoryControl::FindAll([](const CardItem&) { return true; }))
        InventoryControl::RemoveCard(card);
    InventoryControl::OpenGroup();
    InInventory(easel, {"Seats/0"});
}

void ShowEnhancing(Easel& easel, CardGrade grade, std::optional<bool> isSuccess, bool isGradeUp = false) {
    const bool isRCard = grade == R;
    auto params =
        PopupTexts{.icon = 120201001, .title = isRCard ? 120202003 : 120202001, .ok = 120204001, .cancel = 120204002}
            .ToParams<CardIntensifyPopup::Params>();
    params.tryText = LocaleControl::GetString(120204004);
    params.isMaxLevel = isGradeUp;
    params.soundSucceed = AssetSounds::SOUND_POWERUPSUCCESS;
    params.soundFailed = AssetSounds::SOUND_POWERUPFAIL;
    params.selectedCardParams = ViewData::SetCardLarge(SomeCard(2), grade, 3);
    params.materialCardParams = ViewData::SetCardLarge(SomeCard(4), A, 2);
    params.materialCount = 5;
    params.estimate = {.price = 99'999, .captionText = isRCard ? 50503004 : 50503002, .bandText = 50703001};
    const Ref<Popup> popup =
        ViewControl::OpenPopup(isRCard ? "Custom/Popup_Card_Intensify_R" : "Custom/Popup_Card_Intensify", params);
    if (!isSuccess) return;
    easel.pilot.Tap("Try");
    const int gain = *isSuccess ? 7 : 0;
    dynamic_cast<CardIntensifyPopup&>(*popup).ShowOutcomes(
        {{.isSuccess = *isSuccess,
          .material = params.materialCardParams,
          .card = ViewData::SetCardLarge(SomeCard(2), grade, 3 + *isSuccess),
          .stat = {isRCard, isRCard ? 187 : 89, 88, 99, 99, 0.7f, 9},
          .deltaScore = gain,
          .deltaEnergy = gain}});
    easel.pilot.Advance(2);
}

void ShowExchange(Easel& easel, bool isDone) {
    UserControl::SetThemeChanger(1);
    ThemeExchangeAssist::Open(New<CardItem>(CardControl::FindThemeToCardList(111).at(0), S, 4), {});
    if (!isDone) return;
    const CardEntry& swapped = *CardControl::FindThemeToCardList(112).at(0);
    easel.pilot.WaitFor("Popup_Theme_Exchange")
        .Get<ThemeExchangePopup>()
        ->RefreshCard(ViewData::SetCardLarge(swapped, S, 4), swapped.ThemeName());
    easel.pilot.Advance(1.4f);
}

void ShowTicket(Easel& easel, PaymentCategory kind, std::initializer_list<const char*> taps = {}) {
    const Ticket ticket{.paymentType = kind, .storeCode = 1, .ticketCount = 9'999};
    if (kind != PaymentCategory::SELECT_CARD)
        return SelectCardTicketAssist::Open(ticket, InventoryControl::FindToGroupItem(15), {});
    CardControl::FindThemeToCardList(153).at(0)->model->openingTime = TimeControl::CurrentTimeMs() + 93'784'000;
    SelectCardAssist::Open(ticket, 15, {});
    for (const char* name : taps) easel.pilot.Tap(name);
}

void ShowPointReward(Easel& easel, bool isPicked) {
    PointRewardControl::SetPointRewardInfo({}, {{"111", "151", "131"}}, {int(S)});
    PointRewardControl::SetPointRewardState(true, -1, 0, {});
    auto params = PopupTexts{.title = 181471003}.ToParams<PointRewardCardSelectPopup::Params>();
    params.laterButton = LocaleControl::GetString(181471004);
    ViewControl::OpenPopup("Custom/Popup_PointReward", params);
    if (isPicked) easel.pilot.Tap("Themes/0/Cards/2/Button");
}

void ShowPack(Easel& easel) {
    auto& pack = easel.OpenCentred<CardPackView>("Widgets/CardPackView", 260, 360);
    pack.UpdateImage(ExtraResourceControl::FindPath(1201));
    pack.Refresh(CardPackView::TYPE::Premium, true);
}

void ShowStats(Easel& easel) {
    auto& stats = easel.OpenCentred<CardStatInfoView>("Widgets/CardStatInfoView", 286);
    const CardStatInfoView::Params values{false, 99, 48, 99, 99};
    stats.Refresh(values);
    stats.RefreshRise(values, 24, 8);
}

void ShowThemeLevels(Easel& easel) {
    easel.OpenCentred<CardThemeInfoView>("Widgets/CardThemeInfoView", 262)
        .Refresh({.memberCount = 13, .themeValues = CardTuning::ThemeAbilityValues, .themeLevel = 2});
}

void ShowRewardFace(Easel& easel) {
    CardPointRewardView::Params params{ViewData::SetCardSmall(SomeCard(5), S, 1, false)};
    params.isNew = params.isValid = true;
    easel.OpenCentred<CardPointRewardView>("Widgets/CardPointRewardView", 92).RefreshWithMark(params);
}

using Pack = CardGetPopup::TYPE;

const Sample cardSamples[] = {
    {"Widgets/CardLargeView", ShowLargeFaces},
    {"Widgets/CardSmallView", ShowSmallFaces},
    {"Widgets/CardPointRewardView", ShowRewardFace},
    {"Widgets/CardPackView", ShowPack},
    {"Widgets/CardStatInfoView", ShowStats},
    {"Widgets/CardStatGaugeView",
     [](Easel& easel) {
    easel.OpenCentred<CardStatGaugeView>("Widgets/CardStatGaugeView", 286).ApplyGauge(99, 80, 20);
}},
    {"Widgets/CardThemeInfoView", ShowThemeLevels},
    {"Widgets/SelectCardRewardItem",
     [](Easel& easel) {
    easel.OpenCentred<SelectCardRewardItem>("Widgets/SelectCardRewardItem", 160)
        .Refresh(SelectCardControl::Find(PaymentCategory::SELECT_CARD, 0)->ProductImagePath);
}},
    {"Widgets/MaterialCardRewardItem",
     [](Easel& easel) {
    easel.OpenCentred<MaterialCardRewardItem>("Widgets/MaterialCardRewardItem", 120)
        .Refresh(MaterialCard().LargeImagePath);
}},

    {"Scenes/InventoryScene", [](Easel& easel) { InInventory(easel); }},
    {"Scenes/InventoryScene#thirteen", ShowLargestGroup},
    {"Scenes/InventoryScene#a card", [](Easel& easel) { InInventory(easel, {"Strip/List/3"}); }},
    {"Scenes/InventoryScene#an R card", ShowRoyalCard},
    {"Scenes/InventoryScene#no card", ShowEmptySeat},
    {"Scenes/InventoryScene#sorting",
     [](Easel& easel) {
    ShowEmptySeat(easel);
    easel.pilot.Tap("Order");
}},
    {"Scenes/InventoryScene#two cards", [](Easel& easel) { InInventory(easel, {"Seats/0", "Sheet/List/0"}); }},
    {"Scenes/InventoryScene#materials",
     [](Easel& easel) { InInventory(easel, {"Seats/0", "Enhance", "Sheet/List/1", "Sheet/List/7"}); }},
    {"Custom/Popup_Inventory_SelectSubGroup",
     [](Easel&) { SelectSubGroupPopup::Ask(*InventoryControl::GetMajorGroupItem(11), 0, {}); }},
    {"Custom/Popup_Card_Info",
     [](Easel&) { CardInfoPopup::Show(SomeCard(6), ViewData::SetCardLarge(SomeCard(6), A, 4)); }},
    {"Custom/Popup_Card_PortraitView",
     [](Easel&) { CardPortraitPopup::Show(ViewData::SetCardLarge(SomeCard(6), R, 12)); }},
    {"Custom/Popup_Card_Sell",
     [](Easel&) { SellAssist::OpenOne(New<CardItem>(CardControl::Find(SomeCard(3).Code()), R, 99)); }},
    {"Custom/Popup_Card_Sell_Bundle", [](Easel&) { SellAssist::OpenBundle({}); }},
    {"Custom/Popup_Card_Intensify", [](Easel& easel) { ShowEnhancing(easel, S, {}); }},
    {"Custom/Popup_Card_Intensify#a slow server",
     [](Easel& easel) {
    ShowEnhancing(easel, S, {});
    easel.pilot.Tap("Try");
    easel.pilot.Advance(3);
}},
    {"Custom/Popup_Card_Intensify#success", [](Easel& easel) { ShowEnhancing(easel, S, true); }},
    {"Custom/Popup_Card_Intensify#a new grade", [](Easel& easel) { ShowEnhancing(easel, B, true, true); }},
    {"Custom/Popup_Card_Intensify#failure", [](Easel& easel) { ShowEnhancing(easel, S, false); }},
    {"Custom/Popup_Card_Intensify_R", [](Easel& easel) { ShowEnhancing(easel, R, true); }},
    {"Custom/Popup_Theme_Exchange", [](Easel& easel) { ShowExchange(easel, false); }},
    {"Custom/Popup_Theme_Exchange#done", [](Easel& easel) { ShowExchange(easel, true); }},
    {"Custom/Popup_Theme_Select", [](Easel&) { SelectThemeAssist::Open(11, {}); }},
    {"Custom/Popup_Theme_Select#thirteen", [](Easel&) { SelectThemeAssist::Open(15, {}); }},

    {"Custom/Popup_SelectCard_Artist", [](Easel& easel) { ShowTicket(easel, PaymentCategory::SELECT_CARD); }},
    {"Custom/Popup_SelectCard_Detail",
     [](Easel& easel) { ShowTicket(easel, PaymentCategory::SELECT_CARD, {"Cards/0/Touch"}); }},
    {"Custom/Popup_Ticket", [](Easel& easel) { ShowTicket(easel, PaymentCategory::SELECT_GROUP); }},
    {"Custom/Popup_PointReward", [](Easel& easel) { ShowPointReward(easel, false); }},
    {"Custom/Popup_PointReward#picked", [](Easel& easel) { ShowPointReward(easel, true); }},
    {"Custom/Popup_CardPack_Preview", [](Easel&) { CardPackPreviewAssist::Open(nullptr, 0, 621020001, 0, {}); }},
    {"Custom/Popup_CardPack_Preview#empty",
     [](Easel&) { CardPackPreviewAssist::Open(nullptr, 101, 621020001, 0, {}); }},
    {"Custom/Popup_Card_Get", [](Easel& easel) { Reveal(easel, Pack::Premium, 10, 5); }},
    {"Custom/Popup_Card_Get#a card", [](Easel& easel) { Reveal(easel, Pack::One, 1, {}); }},
    {"Custom/Popup_Card_Get#a pack", [](Easel& easel) { Reveal(easel, Pack::Premium, 10, {}); }},
    {"Custom/Popup_Card_Get#tearing", [](Easel& easel) { Reveal(easel, Pack::Normal, 5, 0.25f); }},
    {"Custom/Popup_Card_Get#turning", [](Easel& easel) { Reveal(easel, Pack::Normal, 5, 1.9f); }},
    {"Custom/Popup_Card_Get#one", [](Easel& easel) { Reveal(easel, Pack::One, 1, 4); }},
};

}

}
