#include "orrery/stage/TouchQueue.h"

#include <algorithm>

namespace orrery {

void TouchQueue::Advance(bool multiTouch) {
    constexpr size_t room = 32;  // for both hands at once: no frame of a song allocates
    touches_.reserve(room);
    waiting_.reserve(room);
    std::erase_if(touches_, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : touches_) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }
    size_t kept = 0;
    for (const Touch sent : waiting_) {
        const auto before = std::span(waiting_).first(kept);
        const bool behind = std::ranges::find(before, sent.fingerId, &Touch::fingerId) != before.end();
        if (behind || !Apply(sent, multiTouch)) waiting_[kept++] = sent;
    }
    waiting_.resize(kept);
}

/// False when it must wait for the next step.
bool TouchQueue::Apply(const Touch& sent, bool multiTouch) {
    const auto touch = std::ranges::find(touches_, sent.fingerId, &Touch::fingerId);
    if (touch == touches_.end()) {
        if (sent.phase != TouchPhase::Began) return true;
        if (multiTouch || touches_.empty()) touches_.push_back(sent);
        else if (touches_.front().IsOver()) return false;
        return true;
    }
    if (touch->phase == TouchPhase::Began || touch->IsOver()) return false;
    if (sent.phase == TouchPhase::Began) {  // its end was never reported
        touch->phase = TouchPhase::Canceled;
        return false;
    }
    if (sent.phase == TouchPhase::Moved && sent.position == touch->position) return true;
    const Vec2 position = sent.phase == TouchPhase::Canceled ? touch->position : sent.position;
    *touch = {sent.fingerId, sent.phase, position, touch->delta + position - touch->position, sent.time};
    return true;
}

}
