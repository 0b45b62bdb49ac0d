#include "widgets/glint/SpringPosition.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

static const Register<SpringPosition> springPosition{"SpringPosition"};

SpringPosition& SpringPosition::Begin(GameObject& object, Vec3 target, float strength) {
    SpringPosition& spring = object.GetOrAdd<SpringPosition>();
    spring.target = target;
    spring.strength = strength;
    spring.onFinished = nullptr;
    spring.SetEnabled(true);
    return spring;
}

void SpringPosition::OnEnable() {
    IgnoreTimeScale::OnEnable();
    threshold_ = 0;
}

void SpringPosition::OnUpdate() {
    Transform& place = Object().GetTransform();
    const Vec3 from = worldSpace ? place.Position() : place.LocalPosition();
    if (threshold_ == 0) threshold_ = (target.value - from).Length() * 0.001f;
    const float delta = ignoreTimeScale ? UpdateRealTimeDelta() : Time::Delta();
    Vec3 to = GlintMath::SpringLerp(from, target.value, strength, delta);
    const bool arrived = (target.value - to).Length() <= threshold_;
    if (arrived) to = target;
    worldSpace ? place.SetPosition(to) : place.SetLocalPosition(to);
    if (!arrived) return;

    SetEnabled(false);  // first: a listener may send it on its way again
    onFinished(*this);
    GlintTools::SendMessage(eventReceiver.Get(), callWhenFinished.value, "self", Object());
}

}
