#include "widgets/canvas/ScreenFitters.h"

#include "foundation/OrreryExtension.h"
#include "foundation/ScreenHelper.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/input/UIButton.h"

namespace Ext {

static const Register<KVSAnchor> kvsAnchor{"KVSAnchor"};
static const Register<ResolutionInspection> resolutionInspection{"ResolutionInspection"};
static const Register<CanvasPadding> canvasPadding{"CanvasPadding"};
static const Register<AutoResizer> autoResizer{"AutoResizer"};
static const Register<TargetImageSizeConvert> targetImageSizeConvert{"TargetImageSizeConvert"};

void FromText(std::string_view text, KVSAnchor::AnchorPoint& point) {
    point = KVSAnchor::AnchorPoint(OneOf(
        text, {"top", "top left", "top right", "left", "center", "right", "bottom left", "bottom", "bottom right"}));
}

void FromText(std::string_view text, ResolutionInspection::ChangeType& type) {
    type = ResolutionInspection::ChangeType(
        OneOf(text, {"none", "auto", "all", "width", "height", "half auto", "half", "max"}));
}

void EditorResolutionChecker::OnBuild() {
    Screen::Resized.Add(Method<&EditorResolutionChecker::OnScreenChanged>(this));
    OnScreenChanged();
}

void KVSAnchor::Excute() {
    static constexpr Vec2 sides[]{{0, 1}, {-1, 1}, {1, 1}, {-1, 0}, {0, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}};
    const Vec2 side = sides[size_t(anchorPosition.value)];
    Vec2 place = ScreenHelper::GetScreenPosition() * side / 2 + offset;
    if (side.y > 0) place.x -= side.x * Screen::SafeArea().x / 2;
    Object().GetTransform().SetLocalPosition({place.x, place.y, 0});
    if (const auto button = Object().GetBelow<glint::UIButtonCode>()) button->SetRect(place.x, place.y);
}

void ResolutionInspection::Inspection() {
    const bool halves = changeType == ChangeType::HalfSize_Auto || changeType == ChangeType::HalfSize_Fixed;
    const Vec2 screen = ScreenHelper::GetScreenPosition();
    if (Rect* rect = Rect::Find(Object())) {
        const Vec2 size = changeType == ChangeType::Auto ? ScreenHelper::BaseSize : rect->SizeDelta();
        if (!halves) rect->SetSizeDelta(Apply(size, screen));
        return;
    }
    Transform& transform = Object().GetTransform();
    const Vec3 scale = transform.LocalScale();
    const Vec2 half{scale.x < 0 ? -0.5f : 0.5f, scale.y < 0 ? -0.5f : 0.5f};
    const Vec2 size = Apply(scale.XY(), halves ? screen * half : screen);
    transform.SetLocalScale({size.x, size.y, scale.z});
}

Vec2 ResolutionInspection::Apply(Vec2 size, Vec2 screen) const {
    const float shape = ScreenHelper::GetAspectRatio(Screen::Size());
    switch (changeType) {
    case ChangeType::Auto:
    case ChangeType::HalfSize_Auto:
        return {shape >= ScreenHelper::RATIO_16V9 ? screen.x : size.x,
                shape <= ScreenHelper::RATIO_16V9 ? screen.y : size.y};
    case ChangeType::Fixed_All:
    case ChangeType::HalfSize_Fixed: return screen;
    case ChangeType::Fixed_Width: return {screen.x, size.y};
    case ChangeType::Fixed_Height: return {size.x, screen.y};
    case ChangeType::MaxSize: return ScreenHelper::MaxSize;
    case ChangeType::Invalid: break;
    }
    return size;
}

Box CanvasPadding::GetSafeArea() {
    const Box safe = Screen::SafeArea();
    const float inset = std::max(safe.x, Screen::Size().x - safe.Max().x);
    return {inset, 0, Screen::Size().x - 2 * inset, Screen::Size().y};
}

void CanvasPadding::Check() {
    const Box area = GetSafeArea();
    Rect::Of(Object()).SetAnchors({area.x / Screen::Size().x, 0}, {area.Max().x / Screen::Size().x, 1});
}

void AutoResizer::UpdateScreenSize() {
    if (!target) return;
    const Vec2 scale = OrreryExtension::CalcExpandAspectScale(target->SizeDelta());
    target->SetLocalScale({scale.x, scale.y, 0});
}

void TargetImageSizeConvert::ConvertImageSize(const Ref<Rect>& target) {
    if (target) targetTransform = target;
    if (!targetTransform || !convertTransform) return;
    const Vec2 needed = targetTransform->Size() * targetTransform->LocalScale().XY() + padding;
    for (const Axis axis : {Across, Upright})
        if ((axis == Across ? widthConvert : heightConvert) && needed[axis] > defaultSize.value[axis])
            convertTransform->SetSize(axis, needed[axis] * convertTransform->LocalScale().XY()[axis]);
}

}
