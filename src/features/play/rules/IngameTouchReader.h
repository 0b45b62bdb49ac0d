#pragma once

#include "features/play/rules/IngameTouch.h"
#include "features/play/rules/LaneLayout.h"

namespace SEQ {
class SeqSequencer;
}

namespace kestrava {

/// Makes lists of what fingers, the mouse and the lane keys do: a key is a finger on the middle of its lane. However
/// quick they are, a key changes once in each list, and one finger is new; a frame brings as many lists as it takes.
class IngameTouchReader {
public:
    IngameTouchReader(const LaneLayout& lanes, const SEQ::SeqSequencer& sequencer);

    /// In every frame, also while the chart stands still, or a key that goes up meanwhile would stay down.
    void Read();
    /// The next list of the same frame, while presses wait.
    bool ReadOn();
    bool IsBehind() const;
    std::span<const TouchReport> Reports() const { return reports_; }

private:
    void ReadList();
    void ReadKeys();
    float SecLifted(const TouchReport& report) const;
    std::optional<int> ChannelOf(Key key) const;
    void ReportKey(int channel, TouchPhase phase, float sec);

    const LaneLayout& lanes_;
    const SEQ::SeqSequencer& sequencer_;
    std::array<bool, LaneLayout::channelCount> isDown_{};
    std::vector<KeyEvent> waitingKeys_;
    TouchQueue fingers_;
    std::vector<TouchReport> reports_;
};

}
