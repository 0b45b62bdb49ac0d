#include "features/play/IngameView.h"

#include "app/view/overlays/Fade.h"
#include "data/AssetSounds.h"
#include "data/files/AssetFolders.h"
#include "data/tables/ConfigControl.h"
#include "features/play/IngameTuning.h"
#include "features/stage/GameControl.h"
#include "foundation/ScreenHelper.h"
#include "native/BgmPlayer.h"
#include "native/SeqSequencer.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static float EarphonesDelay() { return GameControl::IsBluetooth() ? GameControl::BluetoothEarphonesDelayTime() : 0; }

static const Register<IngameView> ingameView{
    "IngameView",
    {
        {"OnPauseButton", &IngameView::OnPauseButton},
        {"OnClickRetry", &IngameView::OnClickRetry},
        {"OnClickLobby", &IngameView::OnClickLobby},
        {"OnClickSelectMusic", &IngameView::OnClickSelectMusic},
    },
};

NoteTiming IngameView::Timing(float calibration) {
    return {NoteTiming::DefaultNoteSyncSec + float(Setting::NoteSync()) * 0.04f,
            NoteTiming::DefaultCalibrationSec + calibration};
}

JudgementWindows IngameView::ApplyJudgeTimming() {
    JudgementWindows windows;
    for (const auto& [value, key] : {std::pair{&windows.SEC_JUDGEMENT, GameConfig::SEC_JUDGEMENT_DEFAULT},
                                     {&windows.SEC_JUDGEMENT_LONG, GameConfig::SEC_JUDGEMENT_LONG_DEFAULT},
                                     {&windows.SEC_JUDGEMENT_LONGEND, GameConfig::SEC_JUDGEMENT_LONGEND_DEFAULT},
                                     {&windows.RATE_JUDGEMENTS[1], GameConfig::RATE_JUDGEMENT_GOOD},
                                     {&windows.RATE_JUDGEMENTS[2], GameConfig::RATE_JUDGEMENT_PERFECT},
                                     {&windows.RATE_JUDGEMENTS[3], GameConfig::RATE_JUDGEMENT_SPERFECT}})
        if (const float configured = ConfigControl::GetSafe(*value, key); configured > 0) *value = configured;
    return windows;
}

void IngameView::OnBuild() {
    instance_ = this;
    BindPopups();
    isUnfocused_ = !Screen::IsFocused();
    Screen::FocusChanged.Add(Method<&IngameView::OnFocusChanged>(this));
}

void IngameView::Load(IngameLoadingDatas datas, DIFFICULT_MODE difficult, bool isChallengeMission) {
    if (!datas.IsSucceed()) throw std::invalid_argument(Describe() + " wants a stage that is loaded to its end");
    datas_ = std::move(datas);
    isChallengeMission_ = isChallengeMission;
    if (datas_.LoadedIngameSfxs.empty()) LoadSfxs();
    LoadStage(difficult);
    OpenOverlays();

    voices_ = {Voice::InGame_Ready, Voice::InGame_Rave_Entry, Voice::InGame_Rave_Miss, Voice::Game_Over,
               Voice::Challenge_Game_Over};
    std::erase_if(voices_, [](Voice voice) { return !VoiceControl::IsVoiceUse(voice); });
    const bool isTutorial = Rules().IsCustomMode && !Rules().IsSyncMode;
    if (!isTutorial) PlayVoiceOr(Voice::InGame_Ready, std::nullopt);
}

Ptr<MiniAudioCS> IngameView::OpenSfx(INGAME_SFX effect) {
    using Sounds = AssetSounds;
    static const std::array names{Sounds::SOUND_RAVE1,      Sounds::SOUND_RAVE2,         Sounds::SOUND_RAVE3,
                                  Sounds::SOUND_RAVE4,      Sounds::SOUND_RAVEFAIL,      Sounds::SOUND_PAUSE,
                                  Sounds::SOUND_RESUMEBEEP, Sounds::SOUND_SELECT,        Sounds::SOUND_CANCEL,
                                  Sounds::SOUND_GAMEOVER,   Sounds::SOUND_APRILFOOLSFAIL};
    return MiniAudioCS::OpenOneshot(AssetFolders::PATH_BUILTIN_SOUNDFX + names.at(size_t(effect)), false);
}

void IngameView::LoadSfxs() {
    datas_.LoadedIngameSfxs.clear();
    for (int effect = 0; effect < int(INGAME_SFX::MaxNum); ++effect)
        datas_.LoadedIngameSfxs.push_back(OpenSfx(INGAME_SFX(effect)));
}

void IngameView::LoadStage(DIFFICULT_MODE difficult) {
    song_.Take(datas_.LoadedAudio);
    for (Note& note : datas_.LoadedNotes)
        if (note.Raw.objectId == Chart::songObject) note.SecOrigin = note.Raw.sec - EarphonesDelay();

    stage_.emplace(datas_,
                   IngameStage::Rules{Switches, difficult, ApplyJudgeTimming(), GameControl::isFoolHardOn, IsAutoPlay});
    stage_->Sounded = Method<&IngameView::OnSound>(this);
    stage_->LifeLost = Method<&IngameView::OnLifeLost>(this);
    stage_->SongStartReached = {this, [this](const Note& start) {
        if (!isPaused_) song_.Start(start.SecOrigin, datas_.LoadedSequencer->SecAt(Time::Unscaled()));
    }};
    touchReader_.emplace(stage_->Lanes(), stage_->Sequencer());
}

void IngameView::OpenOverlays() {
    screen->Show(&*stage_, &datas_);
    hud->Open(*stage_, datas_);
    pauseButton->Object().SetActive(!Rules().IsSyncMode);
    bluetoothMark->SetActive(GameControl::IsBluetooth());

    if (Rules().IsSyncMode) Layout::Open("Overlays/IngameAutoSync", *Root);
    else if (Rules().IsCustomMode && Rules().IsTutorialPlay) Layout::Open("Overlays/IngameTutorial", *Root);
    if (!Rules().EnableThemeBonus || Rules().IsCustomMode) return;
    themeBonus->Open(datas_.LoadedRaveBonus, stage_->Cards());
    themeBonus->FeverGranted = {this, [this](FEVER level) {
        if (stage_) stage_->SetFeverState(level);
    }};
}

void IngameView::Unload() {
    if (instance_ == this) instance_ = nullptr;
    if (!stage_) return;
    if (reopening_) reopening_->Cancel();
    StopCountdown();
    Stop();
    if (screen) screen->Show(nullptr, nullptr);
    if (hud) hud->Close();
    touchReader_.reset();
    stage_.reset();
    song_.Take(nullptr);
    datas_.Clear();
}

void IngameView::Reset() {
    if (stage_) stage_->Reset();
}

void IngameView::ResyncNotes(float calibration) {
    if (stage_) stage_->ResyncNotes(Timing(calibration));
}

void IngameView::OnUpdate() {
    if (!stage_) return;
    touchReader_->Listen();
    if (state_ == STATE::Waiting) GameReady();
    if (state_ == STATE::Intro && !themeBonus->IsOpened()) OnDelayTime();
    if (state_ == STATE::DelayTime && Time::Unscaled() > startsAt_) GameFireRun();

    if (state_ == STATE::Running && IsPauseTouchedByOtherFinger()) OnPauseButton();
    if (state_ == STATE::Running) {
        UpdateGame();
    } else {
        touchReader_->Read();
        stage_->UpdateEmpty();
    }

    UpdateScreenSaver();
    UpdatePointer();
    if (pausePopup->GetActiveType() == IngamePaused::ACTIVE::ACTIVATES) RefreshRestart();
}

// Whoever has left a song standing may have gone for the night.
void IngameView::UpdateScreenSaver() {
    const bool isPlaying = stage_ && datas_.LoadedSequencer->IsPlaying();
    if (std::exchange(wasPlaying_, isPlaying) == isPlaying) return;
    isPlaying ? SleepTimeoutWrapper::SetNeverSleep() : SleepTimeoutWrapper::SetSystemSetting();
}

// Whoever plays by keys has left the mouse somewhere on the lanes.
void IngameView::UpdatePointer() {
    if (!Input::Keys().empty()) mouseAtLastKey_ = Input::MousePosition();
    const bool isOnStage = (stage_ && datas_.LoadedSequencer->IsPlaying()) || state_ >= STATE::EndingRaveFinal;
    if (isOnStage && mouseAtLastKey_ == Input::MousePosition()) Events::HidePointer();
}

void IngameView::GameReady() {
    state_ = STATE::Idle;
    if (Fade::IsActive()) Fade::In(Fade::black, 1, Method<&IngameView::GameStart>(this), -10001);
    else GameStart();
}

void IngameView::GameStart() {
    if (!stage_ || state_ != STATE::Idle) return;
    state_ = STATE::ReadyToStart;
    if (Rules().IsCustomMode) return;
    state_ = STATE::Intro;
    themeBonus->Play();
}

void IngameView::OnDelayTime() {
    state_ = STATE::DelayTime;
    startsAt_ = Time::Unscaled() + Random::Shared().Range(1, IngameTuning::DelayMillisecondsMax) / 1000.0;
}

void IngameView::GameFireRun() {
    if (!stage_) return;
    state_ = STATE::Running;
    isPaused_ = false;
    if (TestPlayTime > 0) stage_->SkipTo(TestPlayTime);
    StartChart();
    if (popupPanel->IsActive()) Pause();
    else if (isSuspended_ || isUnfocused_) HoldUp();
}

// Notes wait for the song's first beat, which has a way to the ear. Later the song joins the notes.
void IngameView::StartChart() {
    SEQ::SeqSequencer& sequencer = *datas_.LoadedSequencer;
    sequencer.Play(sequencer.Sec() > 0 ? 0 : MiniAudioCS::SongLead() + EarphonesDelay());
}

void IngameView::UpdateGame() {
    SEQ::SeqSequencer& sequencer = *datas_.LoadedSequencer;
    const bool playing = sequencer.IsPlaying();
    bool hasRunOut = false;
    do {
        hasRunOut = playing && sequencer.Update(IngameTouchReader::stepSec) < 1;
        stage_->UpdateGame(playing, touchReader_->Read());
    } while (sequencer.IsBehind() && !isLifeLost_);
    song_.UpdateAudioSync(sequencer.Sec());
    screen->songSec = song_.HeardSec(sequencer.Sec());

    // Not while the notes are walked: whoever hears of it may unload the stage.
    if (std::exchange(isLifeLost_, false)) return OnGameOver();
    if (!hasRunOut) return;
    Stop();
    if (sequencer.IsEnd() && !Rules().IsCustomMode) OnEnd();
}

void IngameView::OnLifeLost() {
    if (!GameControl::RehearsalModeState()) isLifeLost_ = true;
    else GameControl::RehearsalProgress = Reached();
}

float IngameView::Reached() const { return Stage().Sequencer().Sec() / Stage().Notes().back().Sec; }

void IngameView::Pause() {
    if (!stage_) return;
    isPaused_ = true;
    datas_.LoadedSequencer->Pause();
    song_.Pause(datas_.LoadedSequencer->Sec());
}

// The song is placed by the time of the frame, as the chart is: the focus comes back between two frames.
void IngameView::Resume() {
    isPaused_ = false;
    if (!stage_ || state_ != STATE::Running) return;  // a pause before the start must not set the chart going
    StartChart();
    song_.Resume(datas_.LoadedSequencer->SecAt(Time::Unscaled()));
}

void IngameView::Stop() {
    state_ = STATE::Stopped;
    song_.Stop();
    datas_.LoadedSequencer->Stop();
    if (screen) screen->songSec.reset();
}

void IngameView::ForceStageClear() {
    if (!stage_) return;
    stage_->MissAllNotes();
    Stop();
    OnEnd();
}

void IngameView::OnEnd() {
    pauseButton->interactable = false;
    if (Stage().Score().CurrentRaveBonus() < 1 || Stage().Gauge().CurrentFeverState() < FEVER::Fever) return OnClose();
    state_ = STATE::EndingRaveFinal;
    stage_->ApplyRaveBonus();
    hud->ShowFinale(Stage().Renderer.Shown().raveComplete.value);
    stage_->Renderer.HideTopRaveBonus();
    hud->collectDisappear->Play();
    PlaySfx(INGAME_SFX::RAVE4);
    Wait::Active(3, true, {this, [this](const Wait::Handle&) { OnClose(); }});
}

void IngameView::OnClose() {
    state_ = STATE::Ending;
    const auto tell = [this] { DoEvent(std::exchange(ForceClear, false) ? EVENT::ForceClear : EVENT::Clear); };
    Fade::Out(Fade::black, 0.5f, {this, tell}, -100);
}

void IngameView::FinishLesson(EVENT event) {
    Stop();
    state_ = STATE::Ending;
    PlaySfx(INGAME_SFX::SELECT);
    Fade::Out(Fade::black, 0.6f, {this, [this, event] { DoEvent(event); }}, -10001);
}

int IngameView::PlaySfx(INGAME_SFX effect) {
    if (!BgmPlayer::IsEffectSound || size_t(effect) >= datas_.LoadedIngameSfxs.size()) return -1;
    const Ptr<MiniAudioCS>& sound = datas_.LoadedIngameSfxs[size_t(effect)];
    return sound ? sound->Play(0.7f) : -1;
}

void IngameView::PlayVoiceOr(Voice voice, std::optional<INGAME_SFX> effect) {
    if (std::ranges::count(voices_, voice)) VoiceControl::PlayVoice(voice);
    else if (effect) PlaySfx(*effect);
}

// On the first of April every miss has its joke, and a lost fever no sound of its own.
void IngameView::OnSound(INGAME_SFX effect) {
    using enum INGAME_SFX;
    const bool isApril = GameControl::isAprilHardOn;
    if (effect == RAVE4) PlayVoiceOr(Voice::InGame_Rave_Entry, effect);
    else if (effect == RAVEFAIL) PlayVoiceOr(Voice::InGame_Rave_Miss, isApril ? std::nullopt : std::optional(effect));
    else if (effect != APRILFOOLSFAIL || isApril) PlaySfx(effect);
}

}
