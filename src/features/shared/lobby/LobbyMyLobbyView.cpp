#include "features/shared/lobby/LobbyMyLobbyView.h"

#include "app/view/Pictures.h"
#include "client/records/StoreRecords.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/StarPassControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/lobby/NewsControl.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/LiveThemeCardView.h"
#include "features/stage/GameControl.h"
#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyCardAreaView> lobbyCardAreaView{"LobbyCardAreaView"};
static const Register<LobbyMyLobbyInfoView> lobbyMyLobbyInfoView{"LobbyMyLobbyInfoView"};
static const Register<LobbyMyLobbyView> lobbyMyLobbyView{
    "LobbyMyLobbyView",
    {
        {"OnEdit", &LobbyMyLobbyView::OnEdit},
        {"OnBgStore", &LobbyMyLobbyView::OnBgStore},
        {"onLiveThemeBook", &LobbyMyLobbyView::onLiveThemeBook},
        {"OnStarPass", &LobbyMyLobbyView::OnStarPass},
        {"OnMembership", &LobbyMyLobbyView::OnMembership},
        {"OnLeague", &LobbyMyLobbyView::OnLeague},
        {"OnEventBanner", &LobbyMyLobbyView::OnEventBanner},
    },
};

void LobbyCardAreaView::Refresh() {
    const bool isWanted = GameControl::MyLobbyLiveThemeState() == 0 && LiveThemeTuning::IsLiveThemeOpen;
    const auto theme =
        isWanted ? LiveThemeControl::FindToLiveThemeItem(LiveThemeControl::LiveThemeLeaderCode) : nullptr;
    const int before = std::exchange(shownTheme_, theme ? theme->Code() : -1);
    Object().SetActive(bool(theme));
    cardSmallBase.Clear();
    if (!theme) return;

    for (size_t seat = 0; seat < std::min(parentBase.size(), theme->ThemeCardItemList.size()); ++seat) {
        GameObject& cell = cardSmallBase.Add(*parentBase.at(seat));
        const Ptr<ThemeCardItem>& card = theme->ThemeCardItemList[seat];
        cell.GetBelow<LiveThemeCardSmallView>()->Refresh(card);
        GameObject& reflection = *cell.Find("Reflection");
        reflection.SetActive(int(seat) < seatsOnFloor);
        for (const auto& strip : reflection.GetAllBelow<RawImage>())
            ShowOrStandIn(*strip, card ? ViewData::GetSmallLiveThemeViewData(*card).photoPath : nullptr);
        cell.Get<Button>()->Clicked.Add([&cell] { cell.GetAbove<LobbyMyLobbyView>()->OnLiveThemeCard(cell); });
    }
    if (before != shownTheme_) OrreryExtension::ForcePlay(entrance, true);
}

// The group of the lead theme, or else that whose deck the player has used last.
void LobbyMyLobbyInfoView::Refresh() {
    cardArea->Refresh();
    emblem->SetActive(GameControl::MyLobbyEmblemState() == 0);
    if (!emblem->IsActive()) return;
    const auto theme = LiveThemeControl::FindToLiveThemeItem(LiveThemeControl::LiveThemeLeaderCode);
    const auto group = theme ? theme->Group : GroupControl::Find(InventoryControl::SelectedGroupCode());
    ShowOrStandIn(*lightStickImage, group ? group->EmblemImagePath() : nullptr);
}

void LobbyMyLobbyView::Show() {
    View::Show();
    Refresh();
}

void LobbyMyLobbyView::Hide() {
    View::Hide();
    myBG->SetActive(false);
}

void LobbyMyLobbyView::Refresh() {
    RefreshBackground();
    RefreshStarPass();
    MemebershipRefresh(UserControl::GetMembershipRewardCount() > 0);
    eventBannerObj->SetActive(NewsControl::LobbyEventIcon);
    liveThemeButtonObj->SetActive(LiveThemeTuning::IsLiveThemeOpen);
    myLobbyInfoView->Refresh();
}

void LobbyMyLobbyView::RefreshStarPass() {
    const auto& pass = StarPassControl::DisplayData;
    starPassButtonObj->SetActive(bool(pass));
    if (!pass) return;
    starPassTier->text = FormatOrLog(LocaleControl::GetString(631100004), pass->CurrentStarPassTier());
    starPassGauge->fillAmount = pass->StarPassExperienceGaugeValue();
}

void LobbyMyLobbyView::MemebershipRefresh(bool enable) {
    membershipButtonObj->SetActive(enable);
    if (const Ptr<MembershipReward> membership = UserControl::GetMembershipReward(0))
        membershipDays->text = UserControl::DaysLeftText(*membership);
}

void LobbyMyLobbyView::RefreshBackground() {
    const std::vector<Ptr<Texture>>& pictures = MyLobbyControl::MyEquipBGList();
    if (myBgSlideTask_) myBgSlideTask_->Cancel();
    myBG->SetActive(!pictures.empty());
    myBgImage->texture = pictures.empty() ? nullptr : pictures.front();
    PlaceSlides(0);
    if (pictures.size() > 1 && Object().IsAwake()) myBgSlideTask_ = AddTask(this, Slide(pictures));
}

Task LobbyMyLobbyView::Slide(std::vector<Ptr<Texture>> pictures) {
    for (size_t index = 1;; index = (index + 1) % pictures.size()) {
        co_await Seconds(float(LiveThemeTuning::SlideAppearTime));
        myBgSlide->texture = pictures[index];
        for (float time = 0; time < slideTime; time += Time::Delta()) {
            PlaceSlides(Ease(Curve::InOut, time / slideTime));
            co_yield NextFrame();
        }
        myBgImage->texture = pictures[index];
        PlaceSlides(0);
    }
}

// By anchors, since the pictures are as wide as the window.
void LobbyMyLobbyView::PlaceSlides(float share) {
    myBgImage->GetRect().SetAnchors({-share, 0}, {1 - share, 1});
    myBgSlide->GetRect().SetAnchors({1 - share, 0}, {2 - share, 1});
    myBgSlide->Object().SetActive(share > 0);
}

void LobbyMyLobbyView::SetRankText(int rank) { leagueRankText->text = LeagueControl::PlaceText(rank); }

void LobbyMyLobbyView::OnLiveThemeCard(GameObject& cell) { DoEvent(EVENT::LiveThemeCard, ParseNumber<int>(cell.name)); }

}
