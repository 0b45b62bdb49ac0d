#pragma once

#include "widgets/glint/IgnoreTimeScale.h"
#include "widgets/glint/Link.h"

namespace glint {

/// Draws its object to a place, ever more slowly, and switches itself off there.
class SpringPosition : public IgnoreTimeScale {
public:
    Field<Vec3> target{this, "target"};
    Field<float> strength{this, "strength", 10};
    Field<bool> worldSpace{this, "worldSpace"};
    Field<bool> ignoreTimeScale{this, "ignoreTimeScale"};
    Link<GameObject> eventReceiver{this, "eventReceiver"};
    Field<std::string> callWhenFinished{this, "callWhenFinished"};  // its method, which takes the spring
    Delegate<void(SpringPosition&)> onFinished;

    static SpringPosition& Begin(GameObject& object, Vec3 target, float strength);

    void OnEnable() override;
    void OnUpdate() override;

private:
    float threshold_ = 0;  // so near counts as there
};

}
