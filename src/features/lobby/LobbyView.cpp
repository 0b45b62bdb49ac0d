#include "features/lobby/LobbyView.h"

#include "app/view/Pictures.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/player/UserControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyMonthlyAchievementView> lobbyMonthlyAchievementView{"LobbyMonthlyAchievementView"};
static const Register<LobbyView> lobbyView{"LobbyView", {{"OnButton", &LobbyView::OnButton}}};

void FromText(std::string_view text, LobbyView::EVENT& event) {
    event = LobbyView::EVENT(
        OneOf(text, {"Ready", "Inventory", "Mission", "Store", "Message", "MissionEvent", "Ad", "RozaVoraruInfo",
                     "StarRewardInfo", "WeeklyRewardInfo", "MyLobbyBgStoreOpen", "MyLobbyEffect", "MyCollection"}));
}

void LobbyView::OnBuild() {
    Instance = this;
    leagueView->onButton = {this, [this](int event) { DoEvent(event); }};
}

void LobbyView::Show() {
    blank->Show();
    SetMenuButton(true);
    btnAd->SetActive(isLobbyADEnable);
    stageView->Refresh();
    openAnim->Stop();
    openAnim->Play();
    openAnim->Sample();
}

// The stage belongs to the live cards when the player shows some.
void LobbyView::OnLateUpdate() {
    const bool hasLiveCards = myLobbyObj->IsActive() &&
                              (!myLobbyView->IsShown() || myLobbyView->myLobbyInfoView->cardArea->Object().IsActive());
    stageView->Object().SetActive(!hasLiveCards);
}

void LobbyView::ShowPanel(Panel panel) {
    const bool isMyLobby = panel == Panel::MyLobby;
    myLobbyObj->SetActive(isMyLobby);
    leagueButtonObj->SetActive(isMyLobby);
    leagueView->Object().SetActive(!isMyLobby);
    myLobbyButtonObj->SetActive(!isMyLobby);
    if (!isMyLobby) leagueView->Refresh();
}

void LobbyView::MyLobbyAnimationStart(Delegate<void()> change) {
    if (myLobbyAnim->IsPlaying()) return;
    myLobbyAnim->Play();
    panelChange_.Once(this, myLobbyAnim->Length() / 2, std::move(change));
}

void LobbyView::SetHelpButton(bool isEnable) {
    constexpr float moreButtonBackgroundBaseSize = 126, moreButtonAddSize = 110;
    const int entries = int(moreButtonObjs.size()) - (isEnable ? 0 : 1);
    moreBackgRound->SetHeight(moreButtonBackgroundBaseSize + moreButtonAddSize * float(entries - 1));
}

void LobbyView::SetReadyBtn(const Ptr<ArtistPackEntry>& pack) {
    const bool isSigned = pack && pack->SignatureUse() && pack->Purchased &&
                          pack->Code() == UserControl::ArtistPackCode() && !pack->ArtistSignaturePathList().empty();
    ShowOrStandIn(*readyAutograph, isSigned ? pack->ArtistSignaturePathList().front() : nullptr, readyText);
}

}
