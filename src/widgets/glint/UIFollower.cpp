#include "widgets/glint/UIFollower.h"

#include "orrery/scene/Register.h"

namespace glint {

static const Register<UIFollower> uiFollower{"UIFollower"};

void UIFollower::OnLateUpdate() {
    Transform& own = Object().GetTransform();
    if (target && target->LocalPosition() != own.LocalPosition()) own.SetLocalPosition(target->LocalPosition());
}

}
