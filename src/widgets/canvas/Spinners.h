#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace Ext {

/// Lets the player spin its object about the upright axis by dragging anywhere.
class AddTorque : public Component {
public:
    /// Which drags spin it: none, those across, or upright ones.
    enum class CardDirection { NONE, LANDSCAPE, PORTRAIT };

    static inline PerRun<bool> isAvailableRotate{true};

    Field<float> amount{this, "amount", 50};
    Field<float> value{this, "value", 25};             // the highest speed, in radians a second
    Field<float> angularDrag{this, "angularDrag", 1};  // the share of the speed that a second takes
    CardDirection cDirection = CardDirection::LANDSCAPE;

    void InitTouchValue();  // also stops it

    void OnUpdate() override;

private:
    void FollowTouch();

    Vec2 tempVector_;
    float speed_ = 0;
};

/// Turns its object about the upright axis, 100 degrees a second.
class Rotate : public Component {
public:
    void OnUpdate() override;
};

}
