#pragma once

#include "features/play/rules/IngameTouch.h"
#include "features/play/rules/LaneLayout.h"
#include "features/play/rules/LongNoteInfo.h"

namespace kestrava {

/// What stands in for a sliding finger on the keyboard. A long note that a key has begun is carried by any key between
/// the piece behind and the piece ahead, so a bend can be followed key by key or in one step, with a moment's grace.
class LaneKeys {
public:
    static constexpr float graceSec = 0.08f;

    explicit LaneKeys(const LaneLayout& lanes) : lanes_(lanes) {}

    void Clear() { strokes_ = {}; }
    /// In each step in which the chart runs.
    void Follow(std::span<const TouchReport> reports, float sec);

    /// From when the piece's own key has been down in its window, if it was since the last step or just before.
    std::optional<float> Reaches(const Note& piece, float window) const;
    /// Whether no gap between the keys that carry it has been longer than the grace. A key may be `slack` early or
    /// late.
    bool Carries(LongNoteInfo& chain, float slack) const;

    /// The lane that the chain is nearest to at that time.
    int ChannelAt(const LongNoteInfo& chain, float sec) const;
    /// How far that time is from one at which the chain comes over to that lane; endless when it never does.
    float SecondsFromArrival(const LongNoteInfo& chain, int channel, float sec) const;

private:
    /// The last press of one key.
    struct Stroke {
        float from = -1e9f, to = -1e9f;
        bool isDown = false;
    };

    const LaneLayout& lanes_;
    std::array<Stroke, LaneLayout::channelCount> strokes_;
    float sec_ = 0, secBefore_ = 0;
};

}
