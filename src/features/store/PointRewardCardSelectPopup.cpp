#include "features/store/PointRewardCardSelectPopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/lobby/MessageControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardInfoPopup.h"
#include "features/shared/cards/OwnedMark.h"
#include "foundation/BusKeys.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<PointRewardDetailCellview> pointRewardDetailCellview{"PointRewardDetailCellview"};
static const Register<PointRewardCardSelectView> pointRewardCardSelectView{
    "PointRewardCardSelectView",
    {{"OnClikcCancel", &PointRewardCardSelectView::OnClikcCancel},
     {"OnClikcUse", &PointRewardCardSelectView::OnClikcUse},
     {"OnClikcDetail", &PointRewardCardSelectView::OnClikcDetail},
     {"OnClickLater", &PointRewardCardSelectView::OnClickLater}}};
static const Register<PointRewardCardSelectPopup> pointRewardCardSelectPopup{
    "PointRewardCardSelectPopup", {{"OnClickLater", &PointRewardCardSelectPopup::OnClickLater}}};

namespace {

constexpr PopupTexts grantTexts{.icon = 30121001, .title = 30122001, .message = 15, .ok = 30124001};

/// The one whose reward waits.
std::optional<int16_t> FullGauge() {
    const auto index = size_t(PointRewardControl::rewardIndex);
    return index < PointRewardControl::DisplayList.size()
               ? std::optional(PointRewardControl::DisplayList[index]->Code())
               : std::nullopt;
}

}

void PointRewardDetailCellview::Refresh(const CardControl::CardList& cards, CardGrade grade,
                                        const Delegate<void(int)>& clickAction) {
    artistNameText->text = cards.front()->GroupName();
    themeNameText->text = cards.front()->ThemeName();
    for (const Ptr<CardEntry>& card : cards) {
        CardPointRewardView::Params params{ViewData::SetCardSmall(*card, grade, 0, true)};
        if (card->ThemeType)
            params.tierPath = card->ThemeType->GetGradeImagePath(grade, ThemeTypeEntry::TYPE::Collection);
        params.isValid = true;
        CardPointRewardView& face = itemList.Add();
        face.Refresh(params);
        face.CardCode = card->Code();
        face.Object().GetBelow<OwnedMark>()->Show(*card);
        face.button->Clicked.Add([&face, clickAction] { clickAction(face.CardCode); });
    }
}

void PointRewardCardSelectView::Refresh(const CardEntry& card, CardGrade grade) {
    cardLargeView->Refresh(ViewData::SetCardLarge(card, grade, 1));
    cardLargeView->ShowReflection();
    artistName->text = card.ArtistName();
    themeName->text = card.ThemeName();
}

void PointRewardCardSelectPopup::OnAwake() {
    using enum PointRewardCardSelectView::EVENT;
    cardSelectView->BindEvent(CANCEL, Method<&PointRewardCardSelectPopup::OnClickCancel>(this));
    cardSelectView->BindEvent(USE, Method<&PointRewardCardSelectPopup::OnClickCardSelectUse>(this));
    cardSelectView->BindEvent(DETAIL, Method<&PointRewardCardSelectPopup::OnClickCardDetail>(this));
    cardSelectView->BindEvent(LATER, Method<&PointRewardCardSelectPopup::OnClickLater>(this));
}

void PointRewardCardSelectPopup::OnBuildContents() {
    Popup::OnBuildContents();
    getCardState_ = false;
    gauge_ = FullGauge();
    btnLater.SetText(GetParam<Params>().laterButton);
    ShowList(true);

    const auto reward = size_t(PointRewardControl::rewardThemeIndex);
    if (reward >= PointRewardControl::CurrentTheme.size() || reward >= PointRewardControl::CardGrade.size()) return;
    grade_ = CardGrade(PointRewardControl::CardGrade[reward]);
    for (const std::string& theme : PointRewardControl::CurrentTheme[reward]) {
        CardControl::CardList cards = CardControl::FindThemeToCardList(TryParseNumber<int>(theme).value_or(-1));
        std::ranges::stable_sort(cards, {}, [](const Ptr<CardEntry>& card) { return card->ArtistIndex(); });
        if (cards.empty()) Log::Warning("a reward offers the theme " + theme + ", which has no cards");
        else detailComList.Add().Refresh(cards, grade_, Method<&PointRewardCardSelectPopup::OnClickCardSelect>(this));
    }
}

void PointRewardCardSelectPopup::ShowList(bool isList) {
    cardListObj->SetActive(isList);
    cardSelectView->Object().SetActive(!isList);
}

void PointRewardCardSelectPopup::OnClickCardSelect(int cardCode) {
    SoundFx::Play(SelectSound);
    selectCard_ = CardControl::Find(cardCode);
    ShowList(false);
    cardSelectView->Refresh(*selectCard_, grade_);
}

void PointRewardCardSelectPopup::OnClickCardDetail() {
    Hide();
    const Ref<Popup> portrait = CardPortraitPopup::Show(ViewData::SetCardLarge(*selectCard_, grade_, 1),
                                                        {this, [this] { Show(); }}, GetParam<Params>().portraitOkText);
    if (portrait) closePortrait_ = portrait->Aborter();
}

void PointRewardCardSelectPopup::OnClickCardSelectUse() {
    if (!PointRewardControl::messageState && !gauge_) return;
    LoadingIndicator::Active();
    if (PointRewardControl::messageState)
        MessageControl::TakeAttachedCard(PointRewardControl::messageID, selectCard_->Code(),
                                         PointRewardControl::messageLimited,
                                         Method<&PointRewardCardSelectPopup::OnMessageClaimed>(this));
    else
        StoreControl::GetPointRewardItem(*gauge_, selectCard_->Code(),
                                         Method<&PointRewardCardSelectPopup::OnClaimed>(this));
}

void PointRewardCardSelectPopup::OnMessageClaimed(int code, const Rewards& grants) {
    LoadingIndicator::Complete();
    if (code != ResponseCode::OK) return OnRefused(code);
    ProvideControl::Clear();
    ProvideControl::AddRewards(grants, "");
    ShowGrant();
}

void PointRewardCardSelectPopup::OnClaimed(bool success, int code) {
    LoadingIndicator::Complete();
    getCardState_ = true;
    if (success) ShowGrant();
    else OnRefused(code);
}

void PointRewardCardSelectPopup::OnRefused(int code) {
    if (code != ResponseCode::EXCEED_MAX_CARD_INVENTORY) return;
    Hide();
    ViewControl::OpenInventoryFullPopup(Method<&Popup::Close>(this));
}

void PointRewardCardSelectPopup::ShowGrant() {
    Hide();
    ProvideControl::Open(ProvideParam::Of(grantTexts), {this, [this](bool) { Close(); }});
}

void PointRewardCardSelectPopup::OnBack() {
    if (cardListObj->IsActive()) return OnClickLater();
    SoundFx::Play(CloseSound);
    ShowList(true);
    AnnounceMessage();
}

// Whoever offers the next reward after this one must find it claimed, or the server would name it again.
void PointRewardCardSelectPopup::OnClickLater() {
    AnnounceMessage();
    if (PointRewardControl::messageState || !gauge_ || std::exchange(getCardState_, true)) return OnX();
    LoadingIndicator::Active();
    StoreControl::GetPointRewardItem(*gauge_, std::nullopt, {this, [this](bool, int) {
        LoadingIndicator::Complete();
        OnX();
    }});
}

void PointRewardCardSelectPopup::AnnounceMessage() const {
    if (GetParam<Params>().isOpenFromStore) MainBus::Notify(BusKey::UserMessage);
}

void PointRewardCardSelectPopup::OnClose() {
    SoundFx::Play(CloseSound);
    std::exchange(closePortrait_, nullptr)();
    if (getCardState_) return;
    if (PointRewardControl::messageState) {
        PointRewardControl::ClearInfo();
        PointRewardControl::SetPointRewardMessage(false, -1, false);
    } else if (gauge_) {
        StoreControl::GetPointRewardItem(*gauge_, std::nullopt, {});
    }
}

}
