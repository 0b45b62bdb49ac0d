#include "features/lobby/LobbyScene.h"

#include "app/frame/DirectStart.h"
#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/TopViewControl.h"
#include "client/NetworkControl.h"
#include "client/commands/Lobby.h"
#include "data/TimeControl.h"
#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/cards/CardIntensifyControl.h"
#include "features/events/AttendanceAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/ComebackAttendanceAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/EventMissionControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/weekly/LeagueRewardAssist.h"
#include "features/lobby/LobbyView.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/NewsControl.h"
#include "features/lobby/UpdateNoticeAssist.h"
#include "features/music/FavoriteControl.h"
#include "features/music/TakeHeadphoneAssist.h"
#include "features/services/HelpAssist.h"
#include "features/services/TutorialAssist.h"
#include "features/services/TutorialControl.h"
#include "features/stage/GameControl.h"
#include "features/store/offers/PopupListStoreAssist.h"
#include "foundation/BusKeys.h"
#include "foundation/Setting.h"
#include "native/BgmPlayer.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static const RegisterScene<LobbyScene> lobbyScene{SCENE_TYPE::Lobby};
namespace {

/// At the end of the frame, when the lobby no longer hears their answers.
template <class... Flows>
void DropFlows() {
    ((Flows::Instance() ? Destroy(Flows::Instance()->Object()) : void()), ...);
}

void ShowLatestEvent(LobbyEventButton& tile) {
    using enum LobbyEventButton::STATE;
    constexpr int nothingRuns = 21705006, rewardsWait = 631000003, invitation = 631000012;
    const auto event = EventManagementControl::GetLatestData();
    if (!event) return tile.Refresh(Closed, LocaleControl::GetString(nothingRuns), {}, {});

    const int rewards = EventMissionControl::CountClaimable(*event);
    AssetControl::PathList emblems;
    if (event->GroupCode() > 0) AssetControl::AddPathSafe(emblems, ViewControl::ToEmblemPath(event->GroupCode()));
    tile.Refresh(EventMissionControl::IsNewLobby() ? New : Enabled, event->EventName(), emblems,
                 TimeExtension::MsToDateTime(event->LastsUntil()));
    tile.note->text = FormatOrLog(LocaleControl::GetString(rewards > 0 ? rewardsWait : invitation), rewards);
}

}

void LobbyScene::OnOpen() {
    constexpr int songsThisMonth = 100102013;
    openedAt_ = TimeControl::CurrentTime();
    VideoControl::Instance()->Open(SCENE_TYPE::Lobby);
    Capabilities.insert("topView");
    BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    sceneView_ = SceneViewComponent()->Object().Get<LobbyView>();
    Subscribe();
    BindButtons();

    sceneView_->monthlyAchievementView->RefreshMonthlyAchievement(
        {FormatOrLog(LocaleControl::GetString(songsThisMonth),
                     FormatValue(std::max(RecordControl::AchievementMusicCount(), 0), "N0"))});
    LoadingIndicator::Complete();
    Fade::Close();
    sceneView_->Hide();
    sceneView_->myLobbyView->Hide();
    TopViewControl::Instance()->TouchLockEnable(true);
    GameControl::SetSelectedRehearsal(Rehearsal::STANDARD);
    OnOpenMyLobbySetting();
    ADControl::IsAdEnable = {};
    if (TutorialControl::IsCompleted()) NetworkControl::SetIsOfferwallTutorialFinish(true);

    isQuiet_ = std::exchange(DirectStart::IsQuietLobby, false);
    RunStep(0);
    SetStateGMEvent();
    if (!std::exchange(isFavoriteDataSended, true)) FavoriteControl::CheckToSendFavoriteDatas();
}

void LobbyScene::OnClose() {
    isClosed_ = true;
    SceneControl::IsUpdateGC = true;
    for (const auto& unsubscribe : std::exchange(unsubscribe_, {})) unsubscribe();
    DropFlows<TakeHeadphoneAssist, TutorialAssist, LeagueRewardAssist, AttendanceAssist, UpdateNoticeAssist,
              PopupListStoreAssist, ComebackAttendanceAssist, HelpAssist, MessageAssist>();
    if (const Ref<TopViewControl> topBar = TopViewControl::Instance(); topBar && topBar->GetView())
        topBar->TouchLockEnable(false);
    MyLobbyCloseSetting();
}

void LobbyScene::OnBack() {
    if (isReady_) ViewControl::OpenExitPopup();
}

void LobbyScene::Subscribe() {
    const std::pair<std::string_view, Delegate<void()>> receivers[]{
        {BusKey::NewsUpdate, Method<&LobbyScene::OnUpdateNews>(this)},
        {BusKey::UserLeague, Method<&LobbyScene::OnRefreshLeague>(this)},
        {BusKey::EventRefresh, Method<&LobbyScene::OnRefreshEventButton>(this)},
        {BusKey::UserMembership, Method<&LobbyScene::OnRefreshMembership>(this)},
        {BusKey::LiveThemeCardRefresh, Method<&LobbyScene::OnRefreshLiveThemeCard>(this)},
        {BusKey::StoreNewMarkRefresh, Method<&LobbyScene::SetStoreNewMark>(this)},
        {BusKey::EventRefresh, Method<&LobbyScene::OnRefreshMissionEventButton>(this)},
        {BusKey::EventNewMarkRefresh, Method<&LobbyScene::OnRefreshMissionEventButton>(this)},
        {BusKey::AutographLobbyRefresh, Method<&LobbyScene::SetReadyBtn>(this)},
        {BusKey::ShowLobby, Method<&LobbyMyLobbyView::Show>(&*sceneView_->myLobbyView)},
        {BusKey::InventoryCardGet, Method<&LobbyStageView::Refresh>(&*sceneView_->stageView)},
    };
    for (const auto& one : receivers) {
        MainBus::Add(one.first, one.second);
        unsubscribe_.push_back([one] { MainBus::Remove(one.first, one.second); });
    }
    const auto onRequest = Method<&LobbyScene::OpenMyLobby>(this);
    const Delegate<void(int)> onRank{this, [this](int) { OnRefreshLeague(); }};
    RequestBus::Add(BusKey::MyLobby, onRequest);
    RankBus::Add(BusKey::LeagueRankRefresh, onRank);
    unsubscribe_.push_back([onRequest, onRank] {
        RequestBus::Remove(BusKey::MyLobby, onRequest);
        RankBus::Remove(BusKey::LeagueRankRefresh, onRank);
    });
}

void LobbyScene::SetStateGMEvent() {
    Promotion::getGMEvent([](const NetworkHandler& handle, const Ptr<GameEventInfo>& info) {
        constexpr int chanceEvent = 1, priceEvent = 2;
        if (!handle.isSucceed() || !info) return;
        int probability = 1, priceRate = 1;
        for (const auto& event : info->gmEventList) {
            if (event->type == chanceEvent) probability = event->value;
            if (event->type == priceEvent) priceRate = event->value;
        }
        IntensifyEventControl::Open(probability, priceRate);
    });
}

void LobbyScene::OnUpdateNews() {
    NewsControl::UpdateDisplayList();
    news_ = NewsControl::LobbyDisplayList;
    LobbyNewsView& strip = *sceneView_->newsView;
    AssetControl::PathList banners;
    strip.bannerParam = {};
    for (const Ptr<NewsEntry>& news : news_) {
        if (!news->IsMusicBanner() && news->IsBannerPopup())
            strip.bannerParam = {.newsIndex = int(banners.size()), .pointColor = news->TextColor()};
        banners.push_back(news->ImagePath);
    }
    strip.SetNews(banners, float(NewsControl::RefreshTime));
}

void LobbyScene::OnRefreshEventButton() {
    if (!CollectEventControl::CheckEventData() && !EventMissionAssist::IsChanged) return UpdateEventData();
    EventMissionAssist::GetEventMissionList(Method<&LobbyScene::UpdateEventData>(this));
}

void LobbyScene::UpdateEventData() {
    EventManagementControl::UpdateDisplayList();
    OnRefreshMissionEventButton();
}

void LobbyScene::OnRefreshMissionEventButton() {
    sceneView_->OnRefreshMissionEventButton(EventManagementControl::IsEvent());
    ShowLatestEvent(*sceneView_->eventButton);
}

void LobbyScene::OnRefreshLeague() {
    sceneView_->myLobbyView->leagueClass->ShowClass(LeagueControl::LeagueClass);
    sceneView_->myLobbyView->SetRankText(LeagueControl::MyRank());
    sceneView_->leagueView->Refresh();
}

void LobbyScene::OnRefreshMembership() {
    sceneView_->myLobbyView->MemebershipRefresh(UserControl::GetMembershipRewardCount() > 0);
}

void LobbyScene::OnRefreshLiveThemeCard() { sceneView_->myLobbyView->myLobbyInfoView->Refresh(); }

void LobbyScene::SetStoreNewMark() { sceneView_->SetStoreNewMark(StoreMenuControl::HasAnyNewMark()); }

void LobbyScene::SetReadyBtn() {
    const bool showsSignature = Setting::ArtistLettering() == 0 && CardBookTuning::IsOnArtistPack;
    sceneView_->SetReadyBtn(showsSignature ? ArtistPackDataControl::CurrentUsingArtistPack() : nullptr);
}

}
