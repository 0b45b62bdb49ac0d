#include "foundation/_2DSystem.h"

#include "orrery/base/text/Format.h"
#include "orrery/draw/Camera.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace Ext {

static const Register<_2DSystem> system2D{"_2DSystem"};

Ref<Camera> _2DSystem::Camera() { return instance_ ? instance_->Object().Get<orrery::Camera>() : nullptr; }

void _2DSystem::DoResize(int width, int height) {
    if (width != 0) manualWidth = width;
    if (height != 0) manualHeight = height;
    Object().GetOrAdd<orrery::Camera>().orthographicSize = Screen::Size().y / 2 * float(manualWidth) / Screen::Size().x;
}

void _2DSystem::OnBuild() {
    instance_ = this;
    DoResize(0, 0);
}

void _2DSystem::OnUpdate() {
    if (autoResize) DoResize(0, 0);
}

void ScreenEx::Init() {
    if (real_ == Vec2()) real_ = Screen::Size();
}

std::string ScreenEx::ToString() {
    const auto pair = [](Vec2 value) { return Format("({0:F1}, {1:F1})", value.x, value.y); };
    return Format("[ScreenEx] real : {0}, unreal : {1}, ratio : {2}\nmanual : {3}, xRatio : {4}, yRatio : {5}",
                  pair(Real()), pair(Unreal()), Ratio(), pair(Manual()), Ratios().x, Ratios().y);
}

}
