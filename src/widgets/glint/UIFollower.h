#pragma once

#include "orrery/scene/Transform.h"
#include "widgets/glint/Link.h"

namespace glint {

/// Not used by this game. Keeps its object at the local position of another.
class UIFollower : public Component {
public:
    using Needs = Transform;

    Link<Transform> target{this, "target"};

    void OnLateUpdate() override;
};

}
