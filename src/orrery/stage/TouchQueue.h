#pragma once

#include "orrery/base/Math.h"

#include <span>
#include <vector>

namespace orrery {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

/// A finger on the screen, or the mouse with its left button down. It is seen to begin and to end in different
/// frames, however short it was; `time` tells the truth.
struct Touch {
    int fingerId = 0;  // the mouse is 0; fingers take the lowest free number
    TouchPhase phase = TouchPhase::Began;
    Vec2 position;    // pixels from the lower left corner
    Vec2 delta;       // since the last frame
    double time = 0;  // Time::Real() at which it began, last moved or ended

    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Canceled; }
};

/// Tells what fingers did step by step, so that each of them begins or ends only once in each.
class TouchQueue {
public:
    void Send(const Touch& touch) { waiting_.push_back(touch); }
    void Advance(bool multiTouch);  // without it, a second finger is not reported
    std::span<const Touch> Touches() const { return touches_; }
    std::span<const Touch> Waiting() const { return waiting_; }  // for later steps

private:
    bool Apply(const Touch& sent, bool multiTouch);

    std::vector<Touch> touches_, waiting_;
};

}
