#include "features/lobby/LobbyScene.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupRoot.h"
#include "client/Client.h"
#include "data/TimeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/EventMissionControl.h"
#include "features/events/MissionAssist.h"
#include "features/events/MissionControl.h"
#include "features/events/StarPassAssist.h"
#include "features/events/StarPassControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/leagues/star/RozaVoraruRewardAssist.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/lobby/LobbyView.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/NewsControl.h"
#include "features/stage/GameControl.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/SoundFx.h"
#include "native/URLSchemeReceiver.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

namespace {

bool IsIdle() {
    return !LoadingIndicator::IsActive() && !PopupRoot::Instance->IsPopup() && !SceneControl::IsHideScene();
}

bool HasDayOfMissionsEnded() {
    return TimeControl::CurrentTime() >= MissionControl::GetEndTime(MissionControl::EVENT_TYPE::Daily);
}

bool IsMyStoreStale() {
    using Store = MyStoreInfoControl;
    return Store::IsSellNextEvent() ||
           (Store::IsItemRefreshTime(TimeControl::CurrentTime()) && !Store::IsSellEndTime());
}

void OpenMessageBox() {
    MessageAssist::Open([](bool) { MainBus::Notify(BusKey::EventRefresh); });
}

}

const std::array<LobbyScene::Watch, 5> LobbyScene::watches{{
    {HasDayOfMissionsEnded, &LobbyScene::FetchMissions},
    {[]() -> bool { return EventMissionAssist::IsChanged; }, &LobbyScene::OnRefreshEventButton},
    {[] { return StarPassAssist::IsRefreshStarPassInfo(); }, &LobbyScene::OnResetStarPassInfo},
    {[] { return StarPassAssist::IsMissionChanged(TimeControl::CurrentTime()); }, &LobbyScene::FetchStarPassMissions},
    {IsMyStoreStale, &LobbyScene::FetchMyStore},
}};

void LobbyScene::OnUpdate() {
    constexpr double pause = 10;  // what is still stale after a request has failed
    ShowWhatWaits();
    if (!isReady_ || !IsIdle() || Client::isWork()) return;
    if (const auto link = std::exchange(URLSchemeReceiver::Instance()->received, {}))
        return UriExecuteControl::OpenUri(*link);
    if (!TimeControl::IsToday(openedAt_)) return LeaveFor(SCENE_TYPE::Lobby);  // a new day brings gifts and offers
    for (size_t index = 0; index < watches.size(); ++index) {
        if (Time::Now() < restsUntil_[index] || !watches[index].isDue()) continue;
        restsUntil_[index] = Time::Now() + pause;
        return (this->*watches[index].fetch)();
    }
}

// Rewards are claimed, and offers run out, in many places and while the lobby is open.
void LobbyScene::ShowWhatWaits() {
    const bool hasEventReward = EventMissionControl::IsNewLobby() || StarPassControl::IsTotalNewMark();
    sceneView_->missionNewMark->SetActive(MissionAssist::IsNewMark ||
                                          (EventManagementControl::IsEvent() && hasEventReward));
    sceneView_->freeMark->SetActive(ADControl::IsFreeCardPacks());
    if (CardBookControl::IsCollectionNewMark || CardBookControl::IsGroupNewMark || LiveThemeControl::IsNew)
        sceneView_->cardBookNewMark->SetActive(true);  // for the whole visit
}

void LobbyScene::FetchMissions() { MissionAssist::GetMissionList({}); }
void LobbyScene::FetchStarPassMissions() { StarPassAssist::GetMissionList(); }

void LobbyScene::OnResetStarPassInfo() {
    LoadingIndicator::Active();
    StarPassAssist::GetStarPassState([scene = Ref(this)](int code) {
        LoadingIndicator::Complete();
        if (scene && (code == ResponseCode::OK || code == ResponseCode::NOT_STARPASS_PERIOD))
            scene->OnOpenMyLobbySetting();
    });
}

void LobbyScene::FetchMyStore() {
    LoadingIndicator::Active();
    MyStoreInfoControl::GetMyStoreInfo([scene = Ref(this)](int code) {
        LoadingIndicator::Complete();
        if (scene && code == ResponseCode::OK) scene->SetStoreNewMark();
    });
}

void LobbyScene::BindButtons() {
    using enum LobbyView::EVENT;
    constexpr StandardPopups::Notice starLeagueInfo{
        {.icon = 21700034, .title = 21700040, .message = 21700041, .ok = 21700042}};
    const auto bind = [this](LobbyView::EVENT event, auto action) {
        sceneView_->BindEvent(event, Delegate<void()>(this, action));
    };
    bind(Ready, [this] { OnReady(); });
    bind(Inventory, [this] { LeaveFor(SCENE_TYPE::Inventory); });
    bind(Mission, [] { MissionAssist::Open({}, MissionAssist::TAB::Daily); });
    bind(Store, [] { StoreAssist::Open(StoreAssist::TYPE::NewBanner, {}); });
    bind(Message, OpenMessageBox);
    bind(MissionEvent, [this] { OnMissionEvent(); });
    bind(RozaVoraruInfo, [starLeagueInfo] { starLeagueInfo(); });
    bind(StarRewardInfo, [] { RozaVoraruRewardAssist::Open({}); });
    bind(WeeklyRewardInfo, [] { LeagueRewardInfoAssist::Open({}); });
    bind(MyLobbyBgStoreOpen, [this] { MyLobbyBgStroeOpenSetting(); });
    bind(MyLobbyEffect, [this] { sceneView_->MyLobbyAnimationStart(Method<&LobbyScene::OnMyLobby>(this)); });
    bind(MyCollection, [] { ViewControl::OpenMyCollectionPopupOrCardBookScene({}, {}); });

    sceneView_->newsView->onItem = Method<&LobbyScene::OnNewsItem>(this);
    sceneView_->leagueView->onLeague = {this, [this](bool isStar) {
        GameControl::LeagueMode = isStar ? GameControl::LEAGUE_TYPE::Kestrava : GameControl::LEAGUE_TYPE::Weekly;
        OnOpenMyLobbySetting();
    }};
    sceneView_->leagueView->onStandings = [](bool isStar) {
        using enum LeagueAssist::TYPE;
        LeagueAssist::Open(isStar ? KestRavaLeague : WeeklyLeague);
    };
    sceneView_->eventButton->button->Clicked.Add(Method<&LobbyScene::OnLatestEvent>(this));
    for (const auto event : {LobbyEventButton::EVENT::Refresh, LobbyEventButton::EVENT::Reset})
        sceneView_->eventButton->BindEvent(event, Method<&LobbyScene::UpdateEventData>(this));
}

void LobbyScene::LeaveFor(SCENE_TYPE scene) {
    LoadingIndicator::Active();
    SetStateOpenScene(scene);
}

void LobbyScene::OnReady() {
    constexpr auto voice = VoiceControl::VoiceType::Lobby_Ready;
    if (VoiceControl::IsVoiceUse(voice)) VoiceControl::PlayVoice(voice);
    else SoundFx::Play(AssetSounds::SOUND_SELECT);
    LeaveFor(GameControl::IsKestravaLeague() ? SCENE_TYPE::SelectMusicStar : SCENE_TYPE::SelectMusic);
}

void LobbyScene::OnMissionEvent() {
    if (!EventManagementControl::IsEvent()) return OnRefreshEventButton();
    EventManagementAssist::Open([scene = Ref(this)](bool) {
        if (scene) scene->OnRefreshEventButton();
    });
}

// The tile that tells of rewards leads to them.
void LobbyScene::OnLatestEvent() {
    const Ptr<EventEntry> event = EventManagementControl::GetLatestData();
    if (event && EventMissionControl::CountClaimable(*event) > 0) EventMissionAssist::Open(event->EventCode(), {});
    else OnMissionEvent();
}

void LobbyScene::OnNewsItem(int index) {
    if (IsLocked() || index >= std::ssize(news_)) return;
    const Ptr<NewsEntry> news = news_.at(size_t(index));
    if (news->IsDisplayed(TimeControl::CurrentTime()))
        return UriExecuteControl::OpenUri(news->Link(), news->External());
    NewsControl::MakeDue();
    NewsControl::GetNewsData({this, [this](int) { OnUpdateNews(); }});
}

}
