#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

/// When something last happened: an effect is drawn from its age, so nothing needs to be stepped or hidden.
class Moment {
public:
    void Mark() { at_ = Time::Now(); }
    void Forget() { at_ = never; }
    float Age() const { return float(Time::Now() - at_); }
    /// How far an effect of this length has come; 1 when it is over.
    float Share(float seconds) const { return seconds > 0 ? Clamp01(Age() / seconds) : 1; }

private:
    static constexpr double never = -1e6;

    double at_ = never;
};

/// A value on its way to another. A new aim starts from where it is, so it never jumps.
template <class T>
class Glide {
public:
    void To(const T& target, float seconds) {
        from_ = Value();
        to_ = target;
        seconds_ = seconds;
        start_.Mark();
    }
    void Set(const T& value) { To(value, 0); }
    T Value() const { return IsMoving() ? T(from_ + (to_ - from_) * start_.Share(seconds_)) : to_; }
    const T& Target() const { return to_; }
    bool IsMoving() const { return start_.Share(seconds_) < 1; }

private:
    T from_{}, to_{};
    float seconds_ = 0;
    Moment start_;
};

}
