#include "features/shared/goods/RewardPopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/GoodsNames.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "foundation/OrreryExtension.h"
#include "foundation/text/StringExtension.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Animation.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RewardPopup> rewardPopup{"RewardPopup", {{"OnClickAdRhythm", &RewardPopup::OnClickAdRhythm}}};

namespace {

/// How the goods look that are shown as a number. What is missing here, the opener has.
struct CountedLook {
    RewardPopup::TYPE type;
    int name = 0;
    PaymentCash::TYPE currency = PaymentCash::TYPE::NONE;
    PaymentCategory goods = PaymentCategory::NONE;  // whose picture it is
};

constexpr CountedLook countedLooks[] = {
    {RewardPopup::TYPE::Diamond, 620000222, PaymentCash::TYPE::Diamond},
    {RewardPopup::TYPE::RhythmPoint, 620000223, PaymentCash::TYPE::RhythmPoint},
    {RewardPopup::TYPE::Headphone, 620000224, PaymentCash::TYPE::Headphone},
    {RewardPopup::TYPE::TolanCoin, 620000225, PaymentCash::TYPE::TolvanCoin},
    {.type = RewardPopup::TYPE::ThemeChanger, .name = 620000211, .goods = PaymentCategory::THEME_CHANGER},
    {.type = RewardPopup::TYPE::JumpUpTicket, .name = 620000212, .goods = PaymentCategory::JUMPUP_TICKET},
    {RewardPopup::TYPE::SelectCard},
    {RewardPopup::TYPE::MaterialCard, 620000220},
};

std::string Gain(int64_t count) { return Format("+{0}", StringExtension::ToCommaSeparatedStringL(count)); }

bool IsUsable(RewardPopup::TYPE type) {
    using enum RewardPopup::TYPE;
    return type == ThemeChanger || type == SelectCard || type == MaterialCard || type == ArtistPack;
}

/// From the middle of the popup to that of the goods' picture, which some kinds have beside their words.
float PlaceOfPicture(RewardPopup::TYPE type) {
    using enum RewardPopup::TYPE;
    if (type == ArtistPack) return -146;
    return type == Sound || type == Video || type == ArtistPackPackage ? -188 : 0;
}

void ShowBonusLine(Text& caption, const RewardPopup::Bonus& bonus) {
    caption.text = bonus.text;
    caption.Object().Parent()->SetActive(bonus.isValid);
}

}

Ref<Popup> RewardPopup::Open(const Params& params, OnResultCallback callback) {
    return ViewControl::OpenPopup(layout, params, std::move(callback));
}

void RewardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    HideAll();
    light->SetAnchoredPosition({PlaceOfPicture(params.type), light->AnchoredPosition().y});
    if (!ShowGoods(params)) return;
    SetButton(IsUsable(params.type));
    const bool hasBonus = bonusAnim->Object().IsActive();
    SoundFx::Play(hasBonus ? AssetSounds::SOUND_BOUNS : AssetSounds::SOUND_CARDRECIEVE);
    OrreryExtension::ForcePlay(arrival, true);
    // Enter, which has just closed the popup before this one, must not sweep it away unseen.
    btnUse.SetInteractable(false);
    LockWhilePlaying(hasBonus ? bonusAnim : arrival, {this, [this] { btnUse.SetInteractable(true); }});
}

void RewardPopup::HideAll() {
    for (GameObject* part :
         {&*prize, &bonusAnim->Object(), &*leagueBonus, &*unlock, &*profileBase, &liveThemeRewardView->Object(),
          &myLobbyRewardView->Object(), &*starPassReward, &*artistPackObj, &artistPackPackageRewardView->Object()})
        part->SetActive(false);
    for (const ButtonCache* button : {&btnUse, &btnAdDiamond, &btnAdRhythm}) button->SetActive(false);
}

bool RewardPopup::ShowGoods(const Params& params) {
    if (const auto look = std::ranges::find(countedLooks, params.type, &CountedLook::type);
        look != std::end(countedLooks)) {
        prize->SetActive(true);
        const Ptr<DownloadPath> picture = PictureOfGoods(look->goods);
        if (look->currency != PaymentCash::TYPE::NONE) prizeIcon->Show(Currency(look->currency), 1);
        else prizeIcon->Show(picture ? picture : params.itemPath, 1);
        prizeIcon->count->text = Gain(params.value);
        prizeName->text = look->name ? LocaleControl::GetString(look->name) : params.itemName;
    }
    switch (params.type) {
    case TYPE::Diamond:
        btnAdDiamond.SetActive(params.showAd);
        btnAdDiamond.SetText(params.adText);
        break;
    case TYPE::RhythmPoint: ShowRhythmPoints(params); break;
    case TYPE::Unlock:
        unlock->SetActive(true);
        openedSong->text = params.itemName;
        openedOn->ShowDifficult(params.stageDifficult);
        break;
    case TYPE::Profile: RefreshProfile(params); break;
    case TYPE::Sound: ShowLiveThemeItems(LiveThemeRewardView::sound, params.soundList); break;
    case TYPE::Video: ShowLiveThemeItems(LiveThemeRewardView::livePhoto, params.videoList); break;
    case TYPE::MyLobby:
        myLobbyRewardView->Object().SetActive(bool(params.myLobbyData));
        if (params.myLobbyData) myLobbyRewardView->SetData(params.myLobbyData);
        break;
    case TYPE::StarPass_Tier:
    case TYPE::TierPoint: ShowStarPass(params); break;
    case TYPE::ArtistPack: ShowArtistPack(params); break;
    case TYPE::ArtistPackPackage:
        artistPackPackageRewardView->Object().SetActive(true);
        artistPackPackageRewardView->SetData(params.artistPackVoiceOn, params.artistPackSignOn,
                                             params.artistPackNameList);
        break;
    default: return prize->IsActive();
    }
    return true;
}

void RewardPopup::ShowRhythmPoints(const Params& params) {
    btnAdRhythm.SetActive(params.showAd);
    if (params.burningTime.isValid || params.comeback.isValid) {
        bonusAnim->Object().SetActive(true);
        bonusFactor->text = params.burningTime.isValid && params.comeback.isValid ? "×4" : "×2";
        ShowBonusLine(*bonusBurningTime, params.burningTime);
        ShowBonusLine(*bonusComeback, params.comeback);
        OrreryExtension::ForcePlay(bonusAnim, true);
    }
    leagueBonus->SetActive(params.leagueBonus.isValid);
    if (!params.leagueBonus.isValid) return;
    classIcon->SetIndex(params.leagueBonus.leagueClass);
    leagueBonusText->text = params.leagueBonus.text;
    leagueBonusPoint->text = "+" + StringExtension::ToCommaSeparatedStringI(params.leagueBonus.bonus);
}

void RewardPopup::OnUpdate() {
    if (!IsOpened() || !bonusAnim->Object().IsActive()) return;
    const Params& params = GetParam<Params>();
    const double share = bonusAnim->IsPlaying() ? std::min(bonusAnim->GetTime() / bonusTime, 1.f) : 1;
    prizeIcon->count->text =
        Gain(params.value + int64_t(share * (double(params.burningTime.bonus) + params.comeback.bonus)));
}

void RewardPopup::RefreshProfile(const Params& params) {
    constexpr int mostInARow = 5;
    constexpr float face = 88, widest = 504;
    const int count = int(params.profileList.size());
    const int columns = std::max(count <= mostInARow ? count : (count + 1) / 2, 1);
    const float size = std::min(count <= mostInARow ? face : face * 0.72f, widest / float(columns) - 12);
    profileBase->SetActive(true);
    gridLayout->columns = columns;
    gridLayout->cell = Vec2{size, size};
    items.Fill(params.profileList, [](Profile& item, const Ptr<DownloadPath>& path) { item.UpdateFace(path); });
    profileText->text = params.profileMsg;
}

void RewardPopup::ShowLiveThemeItems(int kind, const std::vector<LiveThemeItem>& list) {
    liveThemeRewardView->Object().SetActive(true);
    liveThemeRewardView->SetData(kind, list);
}

void RewardPopup::ShowStarPass(const Params& params) {
    const bool isTier = params.type == TYPE::StarPass_Tier;
    starPassReward->SetActive(true);
    starPassTierObj->SetActive(isTier);
    starPassTierPointObj->Object().SetActive(!isTier);
    if (!isTier) ShowOrStandIn(*starPassTierPointObj, PictureOfGoods(PaymentCategory::TIER_POINT));
    starPassCurrentTier->text = params.starPassCurrentTier;
    starPassUpCountTier->text = params.starPassUpCountTier;
}

void RewardPopup::ShowArtistPack(const Params& params) {
    artistPackObj->SetActive(true);
    ShowOrStandIn(*artistPackImage, params.artistStoreData ? params.artistStoreData->ProductImagePath() : nullptr);
    messageBase.SetActive(false);
    const size_t cut = std::min(params.message.find('/'), params.message.size());
    const std::string rest = params.message.substr(std::min(cut + 1, params.message.size()));
    artistPackMessage.at(0)->text = params.message.substr(0, cut);
    artistPackMessage.at(1)->text = rest.substr(0, rest.find('/'));
}

void RewardPopup::SetButton(bool isUse) {
    const Params& params = GetParam<Params>();
    const bool offersUse = isUse && params.isStore;
    btnOk.SetActive(!offersUse);
    btnCancel.SetActive(offersUse);
    btnUse.SetActive(offersUse);
    btnUse.SetText(params.btnUseText);
}

bool RewardPopup::OnClickOverride(GameObject& button) {
    // Copies: a callback may close this popup and open it anew.
    const auto use = GetParam<Params>().callbackClickedUse, more = GetParam<Params>().callbackClickedAd;
    const bool isUse = btnUse.Is(button);
    if (isUse) use(this);
    else if (btnAdDiamond.Is(button)) more(this);
    return !isUse;
}

void RewardPopup::OnClickAdRhythm() {
    if (IsOpened()) GetParam<Params>().callbackClickedAd(this);
}

}
