#include "widgets/glint/UIRoot.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace glint {

static const Register<UIRoot> uiRoot{"UIRoot"};

int UIRoot::ActiveHeight() const {
    const int height = std::max(2, Screen::Height());
    if (height < minimumHeight) return minimumHeight;
    if (height > maximumHeight) return maximumHeight;
    return automatic ? height : manualHeight;
}

float UIRoot::PixelSizeAdjustment() const { return float(ActiveHeight()) / std::max(2, Screen::Height()); }

void UIRoot::OnUpdate() {
    if (ActiveHeight() == 0) return;
    const float size = 2.f / ActiveHeight();
    Transform& place = Object().GetTransform();
    if (place.LocalScale() != Vec3{size, size, size}) place.SetLocalScale({size, size, size});
}

}
