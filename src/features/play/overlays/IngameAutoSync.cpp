#include "features/play/overlays/IngameAutoSync.h"

#include "data/texts/LocaleControl.h"
#include "features/play/IngameView.h"
#include "foundation/Setting.h"
#include "native/SeqSequencer.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SyncNote> syncNote{"SyncNote"};
static const Register<IngameAutoSync> ingameAutoSync{
    "IngameAutoSync",
    {
        {"OnTouchToStart", &IngameAutoSync::OnTouchToStart},
        {"OnReplayAndSyncApply", &IngameAutoSync::OnReplayAndSyncApply},
        {"OnReset", &IngameAutoSync::OnReset},
        {"OnNext", &IngameAutoSync::OnNext},
    },
};

using enum IngameAutoSync::STATE;

namespace {

constexpr float farthestTap = 0.2f, widestSpread = 0.2f, inTime = 0.05f;
constexpr size_t allowedBadTaps = 2, droppedGaps = 2;
constexpr float markerAppearsAt = 0.875f;  // of the note's way
constexpr float markerSettles = 30;        // design pixels a second

// "+0.04": hundredths, cut off.
std::string Signed(float seconds) {
    const int hundredths = int(std::abs(seconds) * 100 + 0.001f);
    return Format("{0}{1}.{2:D2}", seconds < 0 ? "−" : "+", hundredths / 100, hundredths % 100);
}

}

void SyncNote::Clear(float y) {
    DeltaSec.reset();
    Show(Look::None, y);
}

void SyncNote::Show(Look look, float y) {
    look_ = look;
    y_ = y;
    Base->SetY(y);
    for (size_t index = 0; index < looks.size(); ++index) looks.at(index)->SetActive(index == size_t(look));
}

void SyncNote::ShowTiming(float seconds) {
    DeltaSec = seconds;
    isTimingAppear_ = true;
    timing->text = Signed(seconds);
    timingAnimation->Play("appear");
}

void SyncNote::HideTiming() {
    if (std::exchange(isTimingAppear_, false)) timingAnimation->Play("disappear");
}

std::optional<float> IngameAutoSync::CalculateTotalSyncSec(std::vector<float> offsets) {
    if (offsets.size() + allowedBadTaps < noteCount) return {};
    std::ranges::sort(offsets);
    struct DistanceInfo {
        float Start, End;
    };
    std::vector<DistanceInfo> gaps;
    for (size_t index = 1; index < offsets.size(); ++index) gaps.push_back({offsets[index - 1], offsets[index]});

    // Where the widest gap is an outer one, an outlier goes with it.
    for (size_t round = 0; round < droppedGaps; ++round)
        gaps.erase(std::ranges::max_element(gaps, {}, [](const DistanceInfo& gap) { return gap.End - gap.Start; }));
    const float least = gaps.front().Start, most = gaps.back().End;
    if (most - least >= widestSpread) return {};
    return std::clamp((least + most) / 2, Setting::CALI_MIN, Setting::CALI_MAX);
}

void IngameAutoSync::OnBuild() {
    IngameView::IsTutorialNext = false;
    calibrationBefore_ = Setting::Calibration();
    GameObject& pattern = marker->Object();
    while (syncNotes_.size() < noteCount) syncNotes_.push_back(pattern.Copy(*pattern.Parent()).Get<SyncNote>());
    ShowStep();
}

void IngameAutoSync::OnUpdate() {
    const Ref<IngameView> view = IngameView::Instance();
    if (!view || !view->IsLoaded()) return;
    switch (state_) {
    case Step0_Initial:
        view->SyncModeOnBackDel = Method<&IngameAutoSync::OnBack>(this);
        TryOut(0);
        return SetState(Step1_CheckYourRhythm);
    case Step1_CheckYourRhythm:
        if (view->State() == IngameView::STATE::ReadyToStart) SetState(Step1_CheckYourRhythmReady);
        return;
    case Step2_DefaultPlay:
    case Step6_SyncPlay: return UpdatePlay(*view);
    case Step3_Wait:
        if (SettleMarkers()) SetState(Step3_WaitFinally);
        return;
    case Step7_SyncWait:
        if (SettleMarkers()) ShowVerdict();
        return;
    case Step3_WaitFinally:
        if (Time::Now() >= stateSince_ + 0.5) ShowResult();
        return;
    default: return;
    }
}

void IngameAutoSync::SetState(STATE state) {
    state_ = state;
    stateSince_ = Time::Now();
    ShowStep();

    IngameView& view = *IngameView::Instance();
    if (state == Step2_DefaultPlay || state == Step6_SyncPlay) view.GameFireRun();
    const bool isOver = state == Step4_2_Bad || state == Step8_Great;
    if (isOver && view.Stage().GetRules().switches.IsTutorialPlay && !std::exchange(hasToldTutorial_, true))
        view.DoEvent(IngameView::EVENT::DeprecatedInterface_SendLeague);
}

void IngameAutoSync::ShowStep() {
    Step1->SetActive(state_ == Step1_CheckYourRhythm || state_ == Step1_CheckYourRhythmReady);
    Step1Touch->SetActive(state_ == Step1_CheckYourRhythmReady);
    Step3->SetActive(state_ == Step3_Wait || state_ == Step3_WaitFinally || state_ == Step7_SyncWait);
    Step4_1->SetActive(state_ == Step4_1_Nice);
    Step4_2->SetActive(state_ == Step4_2_Bad);
    Step8->SetActive(state_ == Step8_Great);
}

void IngameAutoSync::TryOut(float seconds) {
    IngameView::Instance()->ResyncNotes(seconds);
    for (const auto& one : syncNotes_) one->Clear(SyncStart);
}

void IngameAutoSync::UpdatePlay(IngameView& view) {
    auto next = syncNotes_.begin();
    for (const Note& note : view.Stage().Notes())
        if (note.IsPlayNote && !note.IsLongMiddle() && next != syncNotes_.end()) Follow(**next++, note, view);
    if (view.State() != IngameView::STATE::Stopped) return;

    view.Reset();
    for (const auto& one : syncNotes_) one->HideTiming();
    SetState(state_ == Step2_DefaultPlay ? Step3_Wait : Step7_SyncWait);
}

void IngameAutoSync::Follow(SyncNote& one, const Note& note, const IngameView& view) {
    if (one.CurrentLook() == SyncNote::Look::Stop || note.PosCali01 < markerAppearsAt) return;
    const float y = Mix<float>(SyncStart, SyncCenter, (note.PosCali01 - markerAppearsAt) / (1 - markerAppearsAt));
    one.Show(note.IsJudged() ? SyncNote::Look::Stop : SyncNote::Look::Note, y);
    if (!note.IsHit()) return;

    const SEQ::SeqContext& chart = *view.Stage().Sequencer().Context();
    const float late = chart.TickToSec(note.JudgeTick) - chart.TickToSec(note.TickCali);
    if (std::abs(late) > farthestTap) return;
    for (const auto& other : syncNotes_) other->HideTiming();
    one.ShowTiming(late);
}

bool IngameAutoSync::SettleMarkers() {
    bool haveSettled = true;
    for (const auto& one : syncNotes_) {
        const float y = MoveTowards(one->Y(), SyncCenter, markerSettles * Time::Delta());
        const bool isThere = std::abs(y - SyncCenter) < 0.01f;
        const SyncNote::Look verdict = one->DeltaSec ? SyncNote::Look::Check : SyncNote::Look::Missed;
        one->Show(isThere ? verdict : one->CurrentLook(), y);
        haveSettled &= isThere;
    }
    return haveSettled;
}

std::optional<float> IngameAutoSync::MeasuredOffset() const {
    std::vector<float> offsets;
    for (const auto& one : syncNotes_)
        if (one->DeltaSec) offsets.push_back(*one->DeltaSec);
    return CalculateTotalSyncSec(offsets);
}

void IngameAutoSync::ShowResult() {
    const std::optional<float> result = MeasuredOffset();
    totalSyncSec_ = result.value_or(0);
    TotalSync->text = Signed(totalSyncSec_);
    SetState(result ? Step4_1_Nice : Step4_2_Bad);
}

void IngameAutoSync::ShowVerdict() {
    const std::optional<float> left = MeasuredOffset();
    verdict->text = LocaleControl::GetString(left && std::abs(*left) <= inTime ? 630400056 : 630400060);
    SetState(Step8_Great);
}

void IngameAutoSync::OnTouchToStart() {
    if (!IngameView::Instance()) return;
    IngameView::Instance()->PlaySfx(INGAME_SFX::SELECT);
    SetState(Step2_DefaultPlay);
}

void IngameAutoSync::OnReplayAndSyncApply() {
    if (!IngameView::Instance()) return;
    Setting::SetCalibration(totalSyncSec_);
    TryOut(totalSyncSec_);
    IngameView::Instance()->PlaySfx(INGAME_SFX::SELECT);
    SetState(Step6_SyncPlay);
}

void IngameAutoSync::OnReset() {
    if (!IngameView::Instance()) return;
    TryOut(0);
    IngameView::Instance()->PlaySfx(INGAME_SFX::CANCEL);
    SetState(Step2_DefaultPlay);
}

void IngameAutoSync::OnNext() {
    if (!IngameView::Instance() || std::exchange(isLeaving_, true)) return;
    IngameView::Instance()->FinishLesson(IngameView::EVENT::DeprecatedInterface_ClearAutoSync);
}

// The last step says that the timing is saved.
void IngameAutoSync::OnBack() {
    if (state_ == Step4_1_Nice) return OnReplayAndSyncApply();
    if (state_ != Step8_Great) Setting::SetCalibration(calibrationBefore_);
    OnNext();
}

}
