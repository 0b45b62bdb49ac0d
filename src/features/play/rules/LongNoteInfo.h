#pragma once

#include "features/play/rules/Note.h"

#include <span>
#include <string>

namespace kestrava {

struct IngameTouch;

/// One long note: a chain of pieces that a finger follows from its start to its end.
struct LongNoteInfo {
    /// Links the pieces that belong to `start`, which is one of `notes`.
    static void Create(Note& start, std::span<Note> notes);

    void Clear();
    void Release() { IsReleased = IsReleasedEvenOnce = true; }
    /// The pieces are hit in their order: the start, the one that is held, or the one after it.
    bool IsWithinReach(const Note& piece) const;
    /// Whether the finger that follows it is on that lane.
    bool IsTouchedAt(int channel) const;
    std::string ToString() const;  // for the log

    Note* Start = nullptr;
    Note* Last = nullptr;
    Note* Current = nullptr;
    const IngameTouch* Touch = nullptr;  // a place in the pool: it may have a new finger by now
    float ComboDuration = 0;             // how far the next hold tick has come
    bool IsKeyed = false;                // a key has begun it: see LaneKeys
    float CarriedUntil = 0;
    float HeldUntil = 0;  // the second of the chart; 0 before it is held
    bool IsMiss = false, IsMissEvenOnce = false;
    bool IsReleased = false, IsReleasedEvenOnce = false;
};

}
