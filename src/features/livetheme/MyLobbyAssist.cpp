#include "features/livetheme/MyLobbyAssist.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "features/events/StarPassAssist.h"
#include "features/events/StarPassControl.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/livetheme/LiveThemeAssist.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/livetheme/mylobby/MyLobbyConfigPopup.h"
#include "features/lobby/EventBannersAssist.h"
#include "features/player/UserControl.h"
#include "features/shared/lobby/LobbyMyLobbyView.h"
#include "features/stage/GameControl.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using PanelEvent = LobbyMyLobbyView::EVENT;

PerRun<std::unique_ptr<MyLobbyAssist>> openPanel;
void OnEdit() {
    auto params =
        PopupTexts{.title = 181412010, .ok = 40404106, .cancel = 40404105}.ToParams<MyLobbyConfigPopup::Params>();
    params.liveThemeOpen = LiveThemeTuning::IsLiveThemeOpen;
    params.liveThemeState = bool(LiveThemeControl::FindToLiveThemeItem(LiveThemeControl::LiveThemeLeaderCode));
    params.liveTheme = {GameControl::MyLobbyLiveThemeState(), GameControl::SetMyLobbyLiveThemeState};
    params.emblem = {GameControl::MyLobbyEmblemState(), GameControl::SetMyLobbyEmblemState};
    params.lobbyType = {GameControl::MyLobbyTypeState(), GameControl::SetMyLobbyTypeState};
    ViewControl::OpenPopup("Custom/Popup_MyLobby_Config", params, ViewControl::WhenAnswered([](bool isOk) {
        if (isOk) MyLobbyAssist::MyLobbyRefresh();
    }));
}

void OnLiveThemeBook() {
    GameControl::MyLobbyViewType = 1;
    ViewControl::OpenLiveThemeBook();
}

void OnLiveThemeCard(int seat) {
    const auto theme = LiveThemeControl::FindToLiveThemeItem(LiveThemeControl::LiveThemeLeaderCode);
    const auto card = theme ? theme->GetLiveThemeCard(seat) : nullptr;
    if (!card || !card->isHave) return;
    LiveThemeControl::SelectedLiveThemeIndex = int16_t(LiveThemeControl::GetDisplayIndex(theme->Code()));
    LiveThemeAssist::Open(card, [] {
        if (MyLobbyAssist::IsOpen()) BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    });
}

void OnMembership() {
    constexpr int notRunning = 71;
    if (UserControl::IsRemainMembership()) ViewControl::OpenMembershipPopup({});
    else ViewControl::OpenLocalePopup(notRunning);
}

}

void MyLobbyAssist::Open(const Ref<LobbyMyLobbyView>& view, bool newMark, CompleteCallback callback,
                         NewMarkCallback newMarkCallback) {
    Close();
    openPanel = std::make_unique<MyLobbyAssist>();
    MyLobbyAssist* const panel = openPanel.get();
    panel->myLobbyView_ = view;
    panel->completeCallback_ = std::move(callback);
    panel->newMarkCallback_ = std::move(newMarkCallback);
    ScreenLockBus::Add(SceneControl::SCREEN_LOCK, Method<&MyLobbyAssist::ScreenLock_SceneControl>(panel));
    MyLobbyNewMarkSetting(newMark);

    LoadingIndicator::Active();
    MyLobbyControl::Open();
    MyLobbyControl::getMyLobbyBgList(Method<&MyLobbyAssist::OnListReceived>(panel));
}

void MyLobbyAssist::Close() {
    if (std::exchange(openPanel, nullptr)) MyLobbyControl::Close();
}

MyLobbyAssist::~MyLobbyAssist() {
    if (completeCallback_) LoadingIndicator::Complete();
    if (!myLobbyView_) return;
    for (int event = 0; event <= int(PanelEvent::EventBanner); ++event) myLobbyView_->RemoveEvent(event);
}

bool MyLobbyAssist::IsOpen() { return openPanel && openPanel->myLobbyView_; }

void MyLobbyAssist::OnListReceived(int code) {
    if (code != ResponseCode::OK || !myLobbyView_) return Complete(None);
    BindEvents();
    MyLobbyControl::RefreshMyBG({this, [this] { Complete(SUCCESS); }});
}

void MyLobbyAssist::Complete(RESULT result) {
    const CompleteCallback callback = std::exchange(completeCallback_, nullptr);
    LoadingIndicator::Complete();
    if (result == None) Close();
    else MyLobbyRefresh();
    callback(result);
}

void MyLobbyAssist::BindEvents() {
    const std::pair<PanelEvent, Done> actions[] = {
        {PanelEvent::Edit, OnEdit},
        {PanelEvent::Store, [] { OnBgStore(); }},
        {PanelEvent::LiveTheme, OnLiveThemeBook},
        {PanelEvent::StarPass, [] { StarPassAssist::Open([](auto) { MyLobbyRefresh(); }); }},
        {PanelEvent::Membership, OnMembership},
        {PanelEvent::League, [] { LeagueAssist::Open(LeagueAssist::TYPE()); }},
        {PanelEvent::EventBanner, [] { EventBannersAssist::Open({}); }},
    };
    for (const auto& [event, action] : actions) myLobbyView_->BindEvent(event, action);
    myLobbyView_->BindEvent(PanelEvent::LiveThemeCard, OnLiveThemeCard);
}

void MyLobbyAssist::MyLobbyRefresh() {
    if (!IsOpen()) return;
    openPanel->myLobbyView_->Refresh();
    openPanel->RefreshNewMarks();
}

void MyLobbyAssist::MyLobbyNewMarkSetting(bool hasNewOffer) {
    GameControl::MyLobbyNewMark = hasNewOffer;
    if (IsOpen()) openPanel->RefreshNewMarks();
}

void MyLobbyAssist::ScreenLock_SceneControl(bool isLocked) {
    if (!isLocked && myLobbyView_) RefreshNewMarks();
}

void MyLobbyAssist::RefreshNewMarks() {
    myLobbyView_->seasonNewMark->SetActive(StarPassControl::IsTotalNewMark());
    myLobbyView_->bgStoreNewMark->SetActive(GameControl::MyLobbyNewMark);
    myLobbyView_->liveThemeNewMark->SetActive(LiveThemeControl::IsNew);
    newMarkCallback_(GameControl::MyLobbyNewMarkCheck());
}

}
