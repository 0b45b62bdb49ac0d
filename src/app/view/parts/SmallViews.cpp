#include "app/view/parts/SmallViews.h"

#include "foundation/OrreryExtension.h"
#include "foundation/ScreenHelper.h"
#include "foundation/Setting.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Camera.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static const Register<ForceAwakeView> forceAwakeView{"ForceAwakeView"};
static const Register<SetupPrefab> setupPrefab{"SetupPrefab"};
static const Register<TouchScreen> touchScreen{"TouchScreen"};
static const Register<BackgroundImage> backgroundImage{"BackgroundImage"};
static const Register<MoveFromRotate> moveFromRotate{"MoveFromRotate"};
static const Register<Decoration> decoration{"Decoration"};
static const Register<CameraFOV> cameraFOV{"CameraFOV"};

void ForceAwakeView::OnBuild() {
    for (const Ref<View>& view : Object().GetAllBelow<View>()) OrreryExtension::ForceAwake(view);
    OnAwake();
}

GameObject& SetupPrefab::Info::Setup(Vec2 position, std::string name) const {
    if (name.empty()) name = prefab->name;
    for (const Ref<GameObject>& earlier : OrreryExtension::FindAll(parent, name))
        if (!earlier->IsTemplate()) DestroyImmediate(earlier);
    GameObject& copy = prefab->Copy(*parent);
    copy.name = std::move(name);
    Transform& transform = copy.GetTransform();
    transform.SetLocalScale({1, 1, 1});
    transform.SetLocalPosition({position.x, position.y, 0});
    transform.SetLocalEulerAngles({});
    return copy;
}

void MoveFromRotate::OnUpdate() {
    if (!targetA || !targetB) return;
    const float turn = targetA->LocalEulerAngles().y;
    if (turn > 90 && turn < 270) return;  // its back is to the player
    const float fromFront = turn <= 90 ? turn : turn - 360;
    OrreryExtension::SetAnchoredPositionX(*targetB, Lerp(minValue.value, maxValue.value, 0.5f - fromFront / 180));
}

void Decoration::OnEnable() { Object().Get<Graphic>()->SetEnabled(!Setting::IsLowQuality()); }

static float WidthFactor(ScreenType screen) {
    switch (screen) {
    case ScreenType::ratio_3v2:
    case ScreenType::ratio_4v3: return 0.7f;
    case ScreenType::ratio_16v10:
    case ScreenType::ratio_16v9: return 1;
    case ScreenType::ratio_18v9:
    case ScreenType::ratio_18_5v9: return 1.05f;
    default: return 1.1f;
    }
}

void CameraFOV::OnStart() {
    const Vec2 design = designTimeSize, screen = Screen::Size();
    if (screen == design) return;
    const float halfWidth = design.x / design.y * std::tan(Radians(designTimeVerticalFieldOfView) / 2);
    const float halfHeight = WidthFactor(ScreenHelper::GetScreenRatio()) * halfWidth * screen.y / screen.x;
    Object().Get<Camera>()->fieldOfView = Degrees(2 * std::atan(halfHeight));
}

}
