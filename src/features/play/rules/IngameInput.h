#pragma once

#include "features/play/rules/IngameTouch.h"
#include "features/play/rules/JudgementWindows.h"
#include "features/play/rules/LaneLayout.h"

namespace kestrava {

/// Turns fingers into the states of the lanes. A finger near a note counts for that note's lane.
class IngameInput {
public:
    using Tracks = std::array<TrackInfo, LaneLayout::channelCount>;

    IngameInput(const LaneLayout& layout, const JudgementWindows& windows);
    IngameInput(const IngameInput&) = delete;
    IngameInput& operator=(const IngameInput&) = delete;

    void Clear();
    /// Once a step. `candidates` are the notes near the line. While the chart stands still, no touch is read.
    void UpdateInput(bool playing, float sec, std::span<const TouchReport> reports, std::span<Note* const> candidates);
    /// Puts one of two fingers of its own down on the note's lane, for this step.
    void UpdateAutoPlay(const Note& note);

    TrackInfo& Track(int channel) { return tracks_.at(channel); }
    const Tracks& TouchTrackInfo() const { return tracks_; }
    bool IsAnyLaneHeld() const;

private:
    using enum TrackInfo::TRACK_STATE;
    static constexpr size_t touchCapacity = 16;

    void MakeIngameTouches(std::span<const TouchReport> reports);
    void AddTouch(const TouchReport& report);
    bool ContainsTrack(IngameTouch& touch, float sec, std::span<Note* const> candidates) const;
    bool Aim(IngameTouch& touch, float sec, std::span<Note* const> candidates) const;
    bool CanAimAt(const IngameTouch& touch, const Note& note, float sec) const;
    void UpdateInputParse(const IngameTouch& touch);
    /// Only if no other finger holds the lane.
    void LetGo(int channel, TrackInfo::TRACK_STATE state, const IngameTouch& touch);
    void SetTrack(int channel, TrackInfo::TRACK_STATE state, const IngameTouch* touch = nullptr);
    bool IsHeld(int channel) const { return channel >= 0 && tracks_.at(channel).IsHeld(); }

    const LaneLayout& layout_;
    JudgementWindows windows_;
    Tracks tracks_;
    std::array<IngameTouch, touchCapacity> pool_;  // chains know a finger by its place in here
    std::vector<IngameTouch*> touches_;            // those in use, the oldest first
    std::array<IngameTouch, 2> autoTouches_;
    bool wasPlaying_ = true;
};

}
