#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Component.h"

namespace glint {

/// Moves a gauge's value to a target in a time that grows with the distance. Its owner brings the clock.
class UIGaugeNormalizedAction : public Component {
public:
    enum class ACTION_STATE { None, Add, Erase };

    // For filling and for draining: the seconds that the way from 0 to 1 takes, and the power that eases it.
    Field<float> ActionSecTimeFullLengthAdd{this, "ActionSecTimeFullLengthAdd", 2};
    Field<float> ActionAccelAdd{this, "ActionAccelAdd", 1.5f};
    Field<float> ActionSecTimeFullLengthErase{this, "ActionSecTimeFullLengthErase", 4};
    Field<float> ActionAccelErase{this, "ActionAccelErase", 1.5f};

    float Value() const { return value_; }
    float ValueDestination() const { return destination_; }
    ACTION_STATE State() const { return state_; }
    bool IsAction() const { return state_ != ACTION_STATE::None; }

    void Set(float value);  // at once
    void Stop() { Set(destination_); }
    /// Sets out anew from where it is. False when it is there already, or has jumped there.
    bool Play(float value, float now);
    void Update_(float now);

private:
    float FullLength() const;
    float Acceleration() const { return state_ == ACTION_STATE::Add ? ActionAccelAdd : ActionAccelErase; }

    ACTION_STATE state_ = ACTION_STATE::None;
    float value_ = 0, source_ = 0, destination_ = 0;
    float start_ = 0, length_ = 0;
};

}
