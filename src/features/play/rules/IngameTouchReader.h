#pragma once

#include "features/play/rules/IngameTouch.h"
#include "features/play/rules/LaneLayout.h"

namespace SEQ {
class SeqSequencer;
}

namespace kestrava {

/// Makes one list of what fingers, the mouse and the lane keys do: a key is a finger on the middle of its lane.
class IngameTouchReader {
public:
    IngameTouchReader(const LaneLayout& lanes, const SEQ::SeqSequencer& sequencer);

    /// In every frame, also while the chart stands still, or a key that goes up meanwhile would stay down.
    void Read();
    /// A key changes once in each list, however quick it is. The next list of the same frame, while presses wait.
    bool ReadOn();
    bool IsBehind() const { return std::ranges::any_of(waiting_, &KeyEvent::down); }
    std::span<const TouchReport> Reports() const { return reports_; }

private:
    void ReadKeys();
    std::optional<int> ChannelOf(Key key) const;
    void ReportKey(int channel, TouchPhase phase, float sec);

    const LaneLayout& lanes_;
    const SEQ::SeqSequencer& sequencer_;
    std::array<bool, LaneLayout::channelCount> isDown_{};
    std::vector<KeyEvent> waiting_;  // for the next list
    std::vector<TouchReport> reports_;
};

}
