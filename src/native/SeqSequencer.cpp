#include "native/SeqSequencer.h"

#include "native/SeqIds.h"
#include "orrery/base/text/Format.h"
#include "orrery/sound/Mixer.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace SEQ {

using orrery::Mixer;

namespace {

constexpr int SEQ_ERROR_CONTEXT_BAD_ID = -202;

float Fraction(double number) { return float(number - std::floor(number)); }

}

orrery::Ref<SeqSequencer> SeqSequencer::Link(int seqId) { return SeqIds<SeqSequencer>::Find(seqId); }

void SeqSequencer::Open(orrery::Ptr<SeqContext> context, int tick, int viewEventCapacity) {
    Close();
    if (const int contextId = context ? context->ContextId() : -1; contextId < 0) {
        seqId_ = SEQ_ERROR_CONTEXT_BAD_ID;
        throw kestrava::ChartError(
            orrery::Format("seq.seq_sequencer_open({0}, {1}, {2}) = {3}", contextId, tick, viewEventCapacity, seqId_));
    }
    context_ = std::move(context);
    seqId_ = SeqIds<SeqSequencer>::Add(*this);
    viewCapacity_ = size_t(std::max(0, viewEventCapacity));
    view_.reserve(viewCapacity_);
    SetTick(tick);
}

void SeqSequencer::Close() {
    view_.clear();
    SeqIds<SeqSequencer>::Remove(std::exchange(seqId_, -1));
    state_ = STATE::Stop;
}

bool SeqSequencer::Play(double after) {
    if (!Enter(STATE::Playing)) return false;
    origin_ = Mixer::Now() + after - sec_;
    return true;
}

bool SeqSequencer::Pause() { return IsPlaying() && Enter(STATE::Paused); }

bool SeqSequencer::Stop() {
    view_.clear();
    return Enter(STATE::Stop);
}

bool SeqSequencer::Enter(STATE state) { return IsOpened() && std::exchange(state_, state) != state; }

bool SeqSequencer::IsEnd() const { return IsOpened() && Tick() >= context_->info_.tickLength; }

int SeqSequencer::Update(double longestStep) {
    if (!IsPlaying()) return 0;
    const double now = Mixer::Now() - origin_, sec = std::min(now, sec_ + longestStep);
    if (sec >= context_->info_.secLength) MoveTo(context_->info_.tickLength, context_->info_.secLength);
    else if (sec - sec_ > 1e-9) MoveTo(context_->chart_.SecToTick(sec), sec);  // rounding must not undo a seek
    isBehind_ = sec < now && !IsEnd();
    return IsEnd() ? 0 : 1;
}

bool SeqSequencer::ViewEvent(int tickStart, int duration, bool isSkip, int beforeStartEventId) {
    view_.clear();
    if (!IsOpened()) return false;
    const int64_t tickEnd = int64_t(tickStart) + duration;
    for (int id = std::max(0, beforeStartEventId); view_.size() < viewCapacity_; ++id) {
        const SEQEvent* event = context_->GetEvent(id);
        if (!event || event->tick > tickEnd) break;
        if (event->tick >= tickStart && !(isSkip && event->tickEnd < Tick())) view_.push_back(id);
    }
    return true;
}

const SEQTempo* SeqSequencer::GetTempo() const { return GetTempoContext(tempoId_); }
const SEQTempo* SeqSequencer::GetTempoContext(int tempoId) const {
    return IsOpened() ? context_->GetTempo(tempoId) : nullptr;
}

float SeqSequencer::SecAt(double realTime) const { return float(IsPlaying() ? Mixer::At(realTime) - origin_ : sec_); }
double SeqSequencer::NormalizedTime() const { return IsOpened() ? tick_ / context_->info_.tickLength : 0; }

float SeqSequencer::Measure() const { return IsOpened() ? float(GetTempo()->measureStart + MeasuresInTempo()) : 0; }
float SeqSequencer::Beat() const { return IsOpened() ? float(tick_ / context_->info_.tickPerBeat) : 0; }
float SeqSequencer::Measure01() const { return IsOpened() ? Fraction(MeasuresInTempo()) : 0; }
float SeqSequencer::Beat01() const { return IsOpened() ? Fraction(MeasuresInTempo() * GetTempo()->beatPerMeasure) : 0; }
int SeqSequencer::TickInBeat() const { return IsOpened() ? TickInTempo() % context_->info_.tickPerBeat : 0; }
int SeqSequencer::TickInMeasure() const { return IsOpened() ? TickInTempo() % GetTempo()->tickPerMeasure : 0; }
float SeqSequencer::BeatInMeasure() const { return IsOpened() ? Measure01() * float(GetTempo()->beatPerMeasure) : 0; }
float SeqSequencer::BeatInTempo() const { return float(IsOpened() ? TicksInTempo() / context_->info_.tickPerBeat : 0); }

double SeqSequencer::MeasuresInTempo() const { return TicksInTempo() / GetTempo()->tickPerMeasure; }

void SeqSequencer::SetTick(int tick) {
    if (!IsOpened()) return;
    tick = std::clamp(tick, 0, context_->info_.tickLength);
    MoveTo(tick, context_->chart_.TickToSec(tick));
    origin_ = Mixer::Now() - sec_;
}

void SeqSequencer::SetTickReal(double tick) { SetTick(tick > 0 ? int(std::min<double>(tick, INT_MAX)) : 0); }

void SeqSequencer::SetSec(float sec) {
    if (const int tick = IsOpened() ? context_->SecToTick(sec) : -1; tick >= 0) SetTick(tick);
}

void SeqSequencer::SetNormalizedTime(double fraction) {
    if (IsOpened()) SetTick(int(std::clamp(fraction, 0.0, 1.0) * context_->info_.tickLength));
}

void SeqSequencer::MoveTo(double tick, double sec) {
    tick_ = tick;
    sec_ = sec;
    const std::vector<SEQTempo>& tempos = context_->tempos_;
    tempoId_ = int(std::ranges::upper_bound(tempos, Tick(), {}, &SEQTempo::tick) - tempos.begin()) - 1;
}

}
