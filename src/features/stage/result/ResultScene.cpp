#include "features/stage/result/ResultScene.h"

#include "app/frame/ApiExceptControl.h"
#include "app/frame/SceneControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/CardItem.h"
#include "features/events/CollectEventControl.h"
#include "features/goods/ProvideControl.h"
#include "features/music/MusicEntry.h"
#include "features/play/TestPlay.h"
#include "features/services/TrackingControl.h"
#include "features/shared/ViewData.h"
#include "features/stage/StageResults.h"
#include "features/stage/result/ResultControl.h"
#include "features/stage/result/ResultView.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

const RegisterScene<ResultScene> resultScene{SCENE_TYPE::Result};

/// All rows count at one pace, so that the largest takes the whole time.
float ShareCounted(int value, int largest, float elapsed, float seconds) {
    return value < 1 ? 1 : Clamp01(elapsed / (float(value) / float(largest) * seconds));
}

float ShareOf(int value, int largest) { return largest > 0 ? float(value) / float(largest) : 0; }

void Cheer(bool isChallenge, bool isCleared) {
    using enum VoiceControl::VoiceType;
    if (isChallenge && VoiceControl::Speak(isCleared ? Challenge_Success : Challenge_Fail)) return;
    SoundFx::Play(isCleared ? AssetSounds::SOUND_RESULTCHEER : AssetSounds::SOUND_MISSIONFAILED);
}

ResultCardScoreItem::StaticParams GetCardScoreItemStaticData(const CardScore& member, bool isLeader) {
    const Ptr<ThemeEntry> theme = member.Card ? member.Card->Card->Theme : nullptr;
    return {isLeader, member.Artist->Name(), theme ? theme->Name() : LocaleControl::GetString(100703003),
            ViewData::GetSmallCardViewData(member.Card, member.Artist, true)};
}

}

void ResultScene::OnOpen() {
    Capabilities.insert("topView");
    BgmPlayer::PlaySingle(AssetSounds::BGM_RESULT);
    sceneView_ = SceneViewComponent()->Object().Get<ResultView>();
    rehearsalMode_ = GameControl::RehearsalModeState();
    goal_ = GameControl::IsKestravaLeague()
                ? GameControl::noGoal
                : GameControl::GetGoalsValue(*GameControl::SelectedMusic(), GameControl::SelectedDifficult());
    isChallengeMission_ = goal_ >= 0;
    BindEvents();
    InitView();
    SetState(STATE::Wait);
    work_ = AddTask(sceneView_, WaitForPictures());
    VoiceControl::Speak(VoiceControl::VoiceType::Result_Clear);
}

void ResultScene::OnClose() {
    if (work_) work_->Cancel();
    TopViewControl::Instance()->TouchLockEnable(false);
    SceneControl::IsUpdateGC = true;
}

void ResultScene::OnBack() {
    if (State() != int(STATE::Complete)) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    SetStateLeave(GameControl::SongScene());
}

void ResultScene::BindEvents() {
    using enum ResultView::EVENT;
    ResultView& view = *sceneView_;
    view.BindEvent(Card, Method<&ResultView::ShowCardList>(&view));
    view.BindEvent(Note, Method<&ResultView::ShowNoteCount>(&view));
    view.BindEvent(Lobby, Method<&ResultScene::OnLobby>(this));
    view.BindEvent(SelectMusic, Callback(this, [this] { SetStateLeave(GameControl::SongScene()); }));
    view.BindEvent(Retry, Method<&ResultScene::OnRetry>(this));
    view.BindEvent(Skip, Method<&ResultScene::OnSkip>(this));
    view.BindEvent(StarSound, Callback(this, [this] {
        if (!isAnimationSkip_) SoundFx::Play(AssetSounds::SOUND_STAR, 1);
    }));
    MainBus::Add(BusKey::AutographResultRefresh, Method<&AutographLabel::Refresh>(&*view.selectMusicLabel));
}

void ResultScene::InitView() {
    ResultView& view = *sceneView_;
    const MusicEntry& music = *GameControl::SelectedMusic();
    view.backdrop->ShowSong(music, Results().BestArtist());
    view.musicView->Refresh({ViewData::GetAlbumItemViewData(music), rehearsalMode_});
    InitContents();
    if (Results().GoodCount < Results().LongExceptCount)
        Log::Warning(Format("BAD GOOD COUNT:{0}", Results().GoodCount - Results().LongExceptCount));

    const bool hasOtherNews = Results().IsCollectEvent || GameControl::IsKestravaLeague();
    if (rehearsalMode_) view.scoreView->SetRehesalProgress(GameControl::RehearsalProgress, 0);
    else if (!hasOtherNews || goal_ != GameControl::noGoal) view.scoreView->SetMission(goal_);
    if (!rehearsalMode_ && Results().IsCollectEvent)
        view.scoreView->SetCollectCount(CollectEventControl::IconPath(), Results().CollectCount);

    view.btnRetry->Object().SetActive(GameControl::LeagueMode == GameControl::LEAGUE_TYPE::Weekly &&
                                      !GameControl::SelectedHiddenGame);
    view.retryCost->Object().SetActive(GameControl::CostsHeadphone());
    view.selectMusicLabel->Refresh();
    view.ShowNoteCount();
    ShowNoteCounts(0);
    view.SetWaysOpen(false);
    view.SetTouchLock(true);
    TopViewControl::Instance()->TouchLockEnable(true);
}

void ResultScene::InitContents() {
    std::vector<ResultCardScoreItem::StaticParams> rows;
    for (const CardScore& member : Results().CardScoresWithScore)
        rows.push_back(GetCardScoreItemStaticData(member, rows.empty()));
    const auto counted = [this, members = Results().CardScoresWithScore](int index) {
        const int score = members.at(size_t(index)).Score, best = members.front().Score;
        const float share = ShareCounted(score, best, scoresElapsed_, sceneView_->scoreAnimTime);
        return ResultCardScoreItem::Params{int(score * double(share)), ShareOf(score, best) * share,
                                           GameControl::IsKestravaLeague()};
    };
    sceneView_->cardScoreView->SetData(std::move(rows), {this, counted});
}

Task ResultScene::WaitForPictures() {
    const double givesUpAt = Time::Unscaled() + 5;
    LoadingIndicator::ActiveWithSmooth();
    do co_yield NextFrame();
    while (!sceneView_->IsDoneHierarchy() && Time::Unscaled() <= givesUpAt);
    SetState(STATE::WaitDone);
    Fade::In(Fade::black, 0.3f);
    SetStateCompleteStage();
}

void ResultScene::SetStateCompleteStage() {
    SetState(STATE::CompleteStage);
    TrackingControl::TrackEvent(ADJUST_TOKEN::INGAME_CLEAR);
    const auto onCompleted = Method<&ResultScene::ResultPlayComplete>(this);
    if (TestPlay::Current()) onCompleted(ResponseCode::OK, {}, 0);
    else if (GameControl::IsArenaLeague()) GameControl::ArenaLeagueComplete(onCompleted);
    else if (GameControl::IsKestravaLeague()) GameControl::KestravaLeagueComplete(onCompleted);
    else GameControl::StageComplete(onCompleted);
}

void ResultScene::ResultPlayComplete(int code, const GameControl::Goods& grants, int giftHeadphones) {
    LoadingIndicator::Complete();
    if (code != ResponseCode::OK) return ApiExceptControl::Except(code);
    whelmCount_ = giftHeadphones;
    ProvideControl::Clear();
    ProvideControl::AddRewards(grants, "clearReward");
    const Ptr<Provide> reward = ProvideControl::FindProvide("clearReward");
    int points = reward ? reward->FreeRhythmPoint : 0;
    for (const char* const bonus : {"burningTime", "combackBonus", "leagueBonus"}) {
        ProvideControl::AddRewards(grants, bonus);
        points += ProvideControl::AddResultRhythmPoint(bonus, "clearReward");
    }
    TrackingControl::TrackEvent("01_economy", "earnRP", {"normal"},
                                {{"quantity", points},
                                 {isChallengeMission_ ? "FREE_challengePlay" : "FREE_play", points},
                                 {"FREE_quantity", points}});
    const Ptr<Provide> weekly = ProvideControl::FindProvide("leagueBonus");
    sceneView_->scoreView->SetWeeklyBonus(weekly ? std::optional(weekly->Data.Quantity()) : std::nullopt);
    CheckChallenge();
    work_ = AddTask(sceneView_, CountUp());
}

void ResultScene::CheckChallenge() {
    SetState(STATE::CheckChallenge);
    if (!isChallengeMission_) return;
    isChallengeMissionCleared_ = Results().TotalScore >= goal_;
    if (isChallengeMissionCleared_) GameControl::ChallengeMission::Clear();
    else GameControl::ChallengeMission::CheckMissionStateClear();
}

Task ResultScene::CountUp() {
    using enum ResultScoreView::StageType;
    ResultView& view = *sceneView_;
    const auto play = [this](const char* sound) {
        if (!isAnimationSkip_) SoundFx::Play(sound);
    };
    SetState(STATE::StarAnim);
    const auto verdict = isChallengeMission_ && !isChallengeMissionCleared_     ? FAILED
                         : rehearsalMode_ && GameControl::RehearsalProgress < 1 ? FINISHED
                                                                                : CLEARED;
    view.musicView->StartAnim(verdict == FAILED ? 0 : Results().StarCount);
    if (verdict == FAILED) view.backdrop->DarkenFigure();
    if (verdict != FINISHED) Cheer(isChallengeMission_, verdict == CLEARED);
    co_await PlayOut(view.musicView->starAniBase);

    SetState(STATE::NoteCountAnim);
    play(AssetSounds::SOUND_RESULTSCORE2S);
    co_await CountFor(view.noteCountAnimTime, &ResultScene::ShowNoteCounts);
    SetState(STATE::ScoreAnimWait);
    co_await CountFor(view.scoreAnimWaitTime, nullptr);
    SetState(STATE::NoteToScoreAnim);
    view.ShowCardList();
    view.contentsBase->Play();
    co_await PlayOut(view.contentsBase);

    SetState(STATE::ScoreAnim);
    if (verdict != FINISHED)
        play(verdict == CLEARED ? AssetSounds::SOUND_RESULTCHEER : AssetSounds::SOUND_MISSIONFAILED);
    play(AssetSounds::SOUND_RESULTSCORE2S);
    co_await CountFor(std::max(view.scoreAnimTime.value, view.totalAnimTime.value), &ResultScene::ShowScores);
    view.scoreView->SetBonusScore(Results().AnniversaryBonusScore);

    SetState(STATE::StageAnim);
    if (!isChallengeMission_ && verdict == CLEARED) SoundFx::Play(AssetSounds::SOUND_EXCELLENT);
    view.scoreView->SetSuccess(verdict);
    co_await PlayOut(view.scoreView->stageBase);
    if (rehearsalMode_ || TestPlay::Current()) SetStateComplete();
    else if (GameControl::IsKestravaLeague()) SetStateResultReward();
    else SetStateNewRecord();
}

Task ResultScene::CountFor(float seconds, void (ResultScene::*show)(float elapsed)) {
    for (float elapsed = 0; elapsed < seconds && !isAnimationSkip_; elapsed += Time::Delta()) {
        if (show) (this->*show)(elapsed);
        co_yield NextFrame();
    }
    if (show) (this->*show)(std::numeric_limits<float>::infinity());
}

Task ResultScene::PlayOut(Ref<Animation> animation) {
    while (animation->IsPlaying()) {
        if (isAnimationSkip_) animation->SetNormalizedTime(1);
        co_yield NextFrame();
    }
}

void ResultScene::ShowNoteCounts(float elapsed) {
    const GameControl::Results& results = Results();
    const ResultControl::Notes notes =
        ResultControl::NoteList({results.SPerfectCount, results.PerfectCount, results.GoodCount,
                                 rehearsalMode_ ? results.RehearsalMiss : results.MissCount});
    const float seconds = sceneView_->noteCountAnimTime;
    int given = 0;
    for (const ResultControl::Note& note : notes) given += note.Count;
    for (const ResultControl::Note& note : notes) {
        const float share = ShareCounted(note.Count, notes.front().Count, elapsed, seconds);
        sceneView_->noteCounts.at(size_t(note.Index))
            ->Refresh(int(float(note.Count) * share), ShareOf(note.Count, given) * share);
    }
    sceneView_->maxCombo->Refresh(int(float(results.MaxCombo) * Clamp01(elapsed / seconds)), 0);
}

void ResultScene::ShowScores(float elapsed) {
    const float share = Clamp01(elapsed / sceneView_->totalAnimTime);
    scoresElapsed_ = elapsed;
    sceneView_->cardScoreView->Refresh();
    sceneView_->scoreView->SetTotalScore(Results().TotalScore, share);
    if (rehearsalMode_) sceneView_->scoreView->SetRehesalProgress(GameControl::RehearsalProgress, share);
}

void ResultScene::OnSkip() {
    if (State() < int(STATE::StarAnim)) return;
    isAnimationSkip_ = true;
    SoundFx::StopAll();
    sceneView_->SetTouchLock(false);
}

}
