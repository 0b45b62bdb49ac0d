#include "features/stage/loading/IngameLoadingScene.h"

#include "app/frame/ApiExceptControl.h"
#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "data/VideoControl.h"
#include "features/events/CollectEventControl.h"
#include "features/music/MusicEntry.h"
#include "features/music/SelectMusicScene.h"
#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "features/services/TutorialControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "features/stage/HiddenGameControl.h"
#include "features/stage/StarLeagueFee.h"
#include "features/stage/loading/IngameLoadingView.h"
#include "foundation/ScreenHelper.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "native/SystemControl.h"
#include "orrery/base/time/Time.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

const RegisterScene<IngameLoadingScene> ingameLoadingScene{SCENE_TYPE::IngameLoading};

bool PlaysAs(GameControl::PLAYMODE_TYPE mode) { return GameControl::PlayMode == mode; }

IngameSwitches SwitchesOfThisPlay() {
    using enum GameControl::PLAYMODE_TYPE;
    IngameSwitches switches;
    if (GameControl::IsLesson()) {
        switches = IngameSwitches::ForLesson();
        switches.IsSyncMode = PlaysAs(AutoSync);
        switches.IsTutorialPlay = switches.EnableCardChange = PlaysAs(Tutorial);
    } else {
        switches.IsTutorialPlay = switches.IsInvincible = !TutorialControl::IsCompleted();
        switches.EnableCollectEvent = PlaysAs(Game) && !GameControl::IsKestravaLeague() &&
                                      CollectEventControl::IsItemCollectTime() &&
                                      !GameControl::ChallengeMission::IsMision(GameControl::SelectedMusicCode(),
                                                                               GameControl::SelectedDifficult());
    }
    switches.IsLogin = LoginControl::IsLogined();
    return switches;
}

}

void IngameLoadingScene::OnOpen() {
    sceneView_ = SceneViewComponent()->Object().Get<IngameLoadingView>();
    SleepTimeoutWrapper::SetNeverSleep();
    WWWFile::RemoveUnusedRamCacheAll();
    BgmPlayer::StopAll();
    Datas.Clear();
    IngameView::Switches = SwitchesOfThisPlay();

    const Ptr<MusicEntry> music = GameControl::SelectedMusic();
    const bool needsFiles = !GameControl::IsLesson() && !(TestPlay::Current() && TestPlay::Current()->autoPlayTick);
    if (!music || (needsFiles && !music->IsInstalled(GameControl::SelectedDifficult()))) {
        Log::Error("Resource Not Installed");
        return TellOfDamage();
    }
    loader_.emplace(Datas);
    if (!PlaysAs(GameControl::PLAYMODE_TYPE::Game) || GameControl::IsKestravaLeague()) return SetStateWaiting(nullptr);
    SetState(STATE::GetMusicRank);
    SongRecords::LoadWorldRecord(music->Code(), false, {this, [this, music](const SongRecords::RankData& ranking) {
        SetStateWaiting(SongRecords::WorldRanker(ranking, *music));
    }});
}

void IngameLoadingScene::OnClose() {
    if (work_) work_->Cancel();
    if (State() != int(STATE::GoToIngame)) Datas.Clear();
}

void IngameLoadingScene::SetStateWaiting(const Ptr<Ranking>& worldRanker) {
    SetState(STATE::Waiting);
    ShowStage(worldRanker);
    GameControl::OpenResults();
    work_ = AddTask(sceneView_, WaitAndCheck());
}

void IngameLoadingScene::ShowStage(const Ptr<Ranking>& worldRanker) {
    IngameLoadingView& view = *sceneView_;
    if (GameControl::IsLesson()) return view.ShowSyncLayout(IngameView::Switches.IsTutorialPlay);
    if (GameControl::SelectedHiddenGame)
        return view.ShowHiddenLayout(GameControl::SelectedHiddenGame->LoadingImagePath);

    const MusicEntry& music = *GameControl::SelectedMusic();
    GameControl::IsKestravaLeague() ? view.ShowTolvanLayout(StarLeagueBonusOfToday()) : view.ShowNormalLayout();
    view.ShowSong(music, GameControl::SelectedDifficult());
    if (GameControl::IsKestravaLeague()) return;
    view.worldRecord->Refresh(SongRecords::OfWorld(worldRanker));
    view.myRecord->Refresh(SongRecords::OfPlayer(music.Code()));
    view.ShowMission(GameControl::GetGoalsValue(music, GameControl::SelectedDifficult()),
                     GameControl::SelectedDifficult());
}

Task IngameLoadingScene::WaitAndCheck() {
    const double givesUpAt = Time::Unscaled() + 5;
    do co_yield NextFrame();
    while (!(sceneView_->IsDone() && sceneView_->IsDoneHierarchy()) && Time::Unscaled() <= givesUpAt);
    Fade::Close();
    LoadingIndicator::Complete();
    SoundFx::Play(AssetSounds::SOUND_LOADINGCHEER);
    sceneView_->StartProgress();
    try {
        co_await loader_->OpenSong();
    } catch (const std::exception& error) {
        Log::Error(std::string("opening the song: ") + error.what());
        co_return TellOfDamage();
    }
    SetStateLoadingAndNetwork();
}

void IngameLoadingScene::SetStateLoadingAndNetwork() {
    SetState(STATE::LoadingAndNetwork);
    if (GameControl::IsLesson() || TestPlay::Current()) return OnStarted(ResponseCode::OK);
    LoadingIndicator::ActiveWithSmooth();
    GameControl::StageStart(Method<&IngameLoadingScene::OnStarted>(this));
}

void IngameLoadingScene::OnStarted(int code) {
    constexpr int dayHasChangedPopup = 5;
    LoadingIndicator::Complete();
    if (code == ResponseCode::OK) work_ = AddTask(sceneView_, Loading());
    else if (code == ResponseCode::NOT_ENOUGH_HEADPHONE) Rollback(SelectMusicScene::OfferHeadphones);
    else if (code != ResponseCode::NOT_EQUAL_ROZAVORARU_DAY) ApiExceptControl::Except(code);
    else ViewControl::OpenLocalePopup(dayHasChangedPopup, [](bool) { SystemControl::Reset(); });
}

Task IngameLoadingScene::Loading() {
    AddStateTask({this, [this] { sceneView_->UpdateProgress(loader_->Progress()); }});
    co_await loader_->Load();
    loader_->HasLostConnection() ? TellOfLostConnection() : SetStateGoToIngame();
}

void IngameLoadingScene::SetStateGoToIngame() {
    SetState(STATE::GoToIngame);
    sceneView_->UpdateProgress(1);
    Fade::Out(Fade::black, 0.7f, {this, [] { SceneControl::OpenScene(SCENE_TYPE::Ingame); }});
}

void IngameLoadingScene::TellOfDamage() {
    Fade::Close();
    LoadingIndicator::Complete();
    sceneView_->HideProgress();
    Popup::Params params = PopupTexts{.title = 630400065, .message = 630400066, .ok = 651200026}.ToParams();
    params.icon = "ic-warn";
    ViewControl::OpenNoticePopup(params, {this, [this](bool) { Rollback(); }});
}

void IngameLoadingScene::TellOfLostConnection() {
    ViewControl::OpenNetworkNotConnectedPopup_OneBtn_Retry(ViewControl::WhenClosed({this, [this] {
        TutorialControl::SetInGameTutorialDone(false);
        GameControl::EndSpecialPlay();
        SetStateOpenScene(SCENE_TYPE::Title);
    }}));
}

void IngameLoadingScene::Rollback(Callback opened) {
    if (TestPlay::Current()) return TestPlay::Current()->Begin();
    GameControl::EndSpecialPlay();
    SetStateOpenScene(LoginControl::IsLogined() ? GameControl::SongScene() : SCENE_TYPE::Title, std::move(opened));
}

}
