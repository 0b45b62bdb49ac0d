#pragma once

#include "native/SeqContext.h"

namespace SEQ {

/// A cursor that runs through a chart by the mixer's clock, so that notes and sound can't drift apart.
class SeqSequencer : public orrery::Target {
public:
    enum class STATE { Stop, Playing, Paused };

    static orrery::Ref<SeqSequencer> Link(int seqId);  // the one that is open under this id, if there is one

    /// Stands stopped at `tick`. Throws a ChartError when the context is not open.
    void Open(orrery::Ptr<SeqContext> context, int tick, int viewEventCapacity);
    void Close();
    bool IsOpened() const { return seqId_ >= 0 && context_->IsOpened(); }
    int SeqId() const { return seqId_; }  // -1 when closed; after a failure, its code
    const orrery::Ptr<SeqContext>& Context() const { return context_; }

    // False when it is so already, or closed. None of them moves the cursor.
    bool Play(double after = 0);  // it will move on after so many seconds
    bool Pause();
    bool Stop();
    STATE State() const { return IsOpened() ? state_ : STATE::Stop; }
    bool IsPlaying() const { return State() == STATE::Playing; }
    bool IsPaused() const { return State() == STATE::Paused; }
    bool IsStopped() const { return State() == STATE::Stop; }
    bool IsEnd() const;

    /// While playing, moves the cursor to this frame's time, or towards it by the longest step. 1 while it plays on; 0
    /// at the chart's end, and otherwise.
    int Update(double longestStep = 1e9);
    bool IsBehind() const { return IsPlaying() && isBehind_; }  // further steps will bring it to the frame's time

    /// Lists the events from `beforeStartEventId` on whose ticks lie in the window, both ends included, by id and at
    /// most as many as the capacity. `isSkip` leaves out those that have ended before the cursor. Allocates nothing.
    bool ViewEvent(int tickStart, int duration, bool isSkip, int beforeStartEventId);
    const std::vector<int>& ViewEventList() const { return view_; }

    const SEQTempo* GetTempo() const;  // the one in force; null when closed
    const SEQTempo* GetTempoContext(int tempoId) const;
    int TempoId() const { return tempoId_; }

    // Where the last update or seek has left the cursor. Measures and beats count from 0.
    int Tick() const { return int(tick_); }
    double TickReal() const { return tick_; }
    float Sec() const { return float(sec_); }
    int Ms() const { return int(sec_ * 1000); }
    float SecAt(double realTime) const;  // the chart's second at the `time` of a touch or key
    double NormalizedTime() const;
    float Measure() const;
    float Beat() const;
    float Measure01() const;
    float Beat01() const;
    int TickInBeat() const;
    int TickInMeasure() const;
    int TickInTempo() const { return int(TicksInTempo()); }
    float BeatInMeasure() const;
    float BeatInTempo() const;
    float MeasureInTempo() const { return IsOpened() ? float(MeasuresInTempo()) : 0; }

    // Seeking keeps the state, and stays inside the chart. A second before the start is ignored.
    void SetTick(int tick);
    void SetTickReal(double tick);  // to the whole tick before it
    void SetSec(float sec);
    void SetMs(int ms) { SetSec(float(ms) * 0.001f); }
    void SetNormalizedTime(double fraction);

private:
    bool Enter(STATE state);
    void MoveTo(double tick, double sec);
    double TicksInTempo() const { return IsOpened() ? tick_ - GetTempo()->tick : 0; }
    double MeasuresInTempo() const;

    orrery::Ptr<SeqContext> context_;
    int seqId_ = -1;
    STATE state_ = STATE::Stop;
    double origin_ = 0;  // while playing: the mixer's time of the chart's second 0
    double tick_ = 0;
    double sec_ = 0;
    bool isBehind_ = false;
    int tempoId_ = 0;
    std::vector<int> view_;
    size_t viewCapacity_ = 0;
};

}
