#include "widgets/canvas/Spinners.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace Ext {

static const Register<AddTorque> addTorque{"AddTorque"};
static const Register<Rotate> rotate{"Rotate"};

static constexpr float torqueSeconds = 0.02f;  // how long the push of one frame acts

static void Turn(Transform& transform, float degrees) {
    transform.SetLocalEulerAngles(transform.LocalEulerAngles() + Vec3{0, degrees, 0});
}

void AddTorque::InitTouchValue() {
    tempVector_ = {};
    speed_ = 0;
}

void AddTorque::OnUpdate() {
    if (isAvailableRotate && !Input::Touches().empty()) FollowTouch();
    if (speed_ == 0) return;
    Turn(Object().GetTransform(), Degrees(speed_ * Time::Delta()));
    speed_ *= Clamp01(1 - angularDrag * Time::Delta());
}

void AddTorque::FollowTouch() {
    const Touch& touch = Input::Touches().front();
    if (touch.phase == TouchPhase::Began) speed_ = 0;
    if (touch.phase != TouchPhase::Moved || cDirection == CardDirection::NONE) return;
    const int axis = cDirection == CardDirection::LANDSCAPE ? 0 : 1;
    tempVector_[axis] = touch.delta[axis];
    const float movedPower = tempVector_.x * tempVector_.x + tempVector_.y * tempVector_.y;
    const float power = touch.delta[axis] < 0 ? movedPower : -movedPower;
    speed_ = std::clamp(speed_ + power * amount * torqueSeconds, -value.value, value.value);
}

void Rotate::OnUpdate() { Turn(Object().GetTransform(), 100 * Time::Delta()); }

}
