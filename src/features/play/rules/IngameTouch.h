#pragma once

#include "foundation/Prelude.h"
#include "orrery/stage/Input.h"

namespace kestrava {

struct Note;

/// What a finger or a lane key did in this step, in the units of the lanes and the seconds of the chart.
struct TouchReport {
    static constexpr int firstKeyId = 1000;  // a key's id is this and its channel

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Canceled; }
    bool IsKey() const { return Id >= firstKeyId; }

    int Id = 0;
    TouchPhase Phase = TouchPhase::Began;
    Vec2 Pos;
    float Sec = 0;
};

/// One finger on the lanes, and the note that it seems to mean.
struct IngameTouch : TouchReport {
    int ChannelId() const { return IsAlreadyAutoAim() ? AutoAimChannelId : OriginChannelId; }
    bool IsAlreadyAutoAim() const { return AutoAimChannelId >= 0; }
    void ClearAutoAim() { SetAutoAim(-1, 1e9f, nullptr); }
    void SetAutoAim(int channel, float distance, const Note* note) {
        AutoAimChannelId = channel;
        AutoAimDistance = distance;
        AutoAimNote = note;
    }

    int AutoAimChannelId = -1;
    float AutoAimDistance = 1e9f;
    const Note* AutoAimNote = nullptr;
    int OriginChannelId = -1;  // the lane under the finger
    int OldChannelId = -1;     // the one that it counted for in the step before
    bool EraseMask = false;    // not reported in this step
};

/// What the fingers do to one lane. Lost and End last for one step.
struct TrackInfo {
    enum class TRACK_STATE { None = -1, Idle, UseBegan, UseMoved, Use, Lost, End };

    bool IsHeld() const { return State >= TRACK_STATE::UseBegan && State <= TRACK_STATE::Use; }

    TRACK_STATE State = TRACK_STATE::None;  // None: the chart has no such lane
    const IngameTouch* Touch = nullptr;
    bool HasJudged = false;  // in this step: one press hits one note
};

}
