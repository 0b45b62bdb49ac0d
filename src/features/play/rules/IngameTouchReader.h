#pragma once

#include "features/play/rules/IngameTouch.h"
#include "features/play/rules/LaneLayout.h"

namespace SEQ {
class SeqSequencer;
}

namespace kestrava {

/// Makes one list of what fingers, the mouse and the lane keys do: a key is a finger on the middle of its lane. A frame
/// is played in short steps, each with its own list, so that a song is judged as it was played, however slow it is.
class IngameTouchReader {
public:
    static constexpr double stepSec = 0.01;  // how far the chart goes on, at most, from one list to the next

    IngameTouchReader(const LaneLayout& lanes, const SEQ::SeqSequencer& sequencer);

    /// In every frame, also while the chart stands still, or a key that goes up meanwhile would stay down.
    void Listen();
    /// What they have done until the second that the chart has come to.
    std::span<const TouchReport> Read();

private:
    void ReadKeys();
    void ReadFingers();
    bool IsDue(double time) const;
    std::optional<int> ChannelOf(Key key) const;
    void ReportKey(int channel, TouchPhase phase, float sec);

    const LaneLayout& lanes_;
    const SEQ::SeqSequencer& sequencer_;
    std::array<bool, LaneLayout::channelCount> isDown_{};
    std::vector<KeyEvent> waitingKeys_;  // a key changes once in each list, however quick it is
    std::vector<Touch> waitingTouches_;
    TouchQueue fingers_;
    std::vector<TouchReport> reports_;
};

}
