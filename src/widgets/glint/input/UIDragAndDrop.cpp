#include "widgets/glint/input/UIDragAndDrop.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintPosition.h"
#include "widgets/glint/UIWidget.h"
#include "widgets/glint/input/BoxCollider.h"
#include "widgets/glint/input/UICamera.h"

namespace glint {

static const Register<UIDragAndDrop> uiDragAndDrop{"UIDragAndDrop"};
static const Register<UIDragAndDropContents> uiDragAndDropContents{"UIDragAndDropContents"};

Vec2 UIDragAndDrop::PivotPosToCenterPos(Vec2 position, Vec2 size, Pivot pivot) {
    return position + (CalcPivotOffset(pivot) + Vec2{0.5f, -0.5f}) * size;
}

Box UIDragAndDrop::MakeCenterRect(Vec2 position, Vec2 size, Pivot pivot) {
    const Vec2 center = PivotPosToCenterPos(position, size, pivot);
    return Box::Between(center - size / 2, center + size / 2);
}

Vec2 UIDragAndDrop::VectorRotation2D(Vec2 vector, float radians) {
    return VectorRotation2D(vector, std::cos(radians), -std::sin(radians));
}

Vec2 UIDragAndDrop::VectorRotation2D(Vec2 vector, float cosine, float sine) {
    return vector * cosine + Vec2{-vector.y, vector.x} * sine;
}

Box UIDragAndDrop::BoundsRect() const {
    if (!Bounds) return MakeCenterRect({}, {2 * GlintPosition::AspectRatio(), 2}, Pivot::Center);
    return MakeCenterRect(Bounds->Position().XY(), Bounds->LossyScale().XY(), BoundsPivot);
}

void UIDragAndDrop::SetInteractable(bool interactable) {
    SetEnabled(interactable);
    for (const Ref<BoxCollider>& collider : Moved().Object().GetAllBelow<BoxCollider>())
        collider->SetEnabled(interactable);
}

Vec2 UIDragAndDrop::NormalizedPos() const {
    const Box target = TargetRect(), bounds = BoundsRect();
    const Vec2 room = bounds.Size() - target.Size();
    Vec2 shares;
    for (const int axis : {0, 1})
        if (Uses(axis) && room[axis] != 0) shares[axis] = (target.Min() - bounds.Min())[axis] / room[axis];
    return shares;
}

void UIDragAndDrop::SetNormalizedPos(Vec2 shares) {
    const Box bounds = BoundsRect();
    MoveCorner(bounds.Min() + (bounds.Size() - TargetRect().Size()) * Vec2{Clamp01(shares.x), Clamp01(shares.y)});
}

void UIDragAndDrop::SetWorldPosition(Vec2 position) {
    const Box wanted = CalcTargetRect(position), bounds = BoundsRect();
    const Vec2 last = bounds.Max() - wanted.Size();
    MoveCorner({std::max(std::min(wanted.x, last.x), bounds.x), std::max(std::min(wanted.y, last.y), bounds.y)});
}

void UIDragAndDrop::SetPosition(Vec2 gamePosition) {
    SetWorldPosition(
        GlintPosition::ConvertGlintLocalPosToWorldPos(GlintPosition::GamePosToGlintLocalPos(gamePosition)));
}

void UIDragAndDrop::MoveCorner(Vec2 corner) {
    const Vec2 size = TargetRect().Size(), to = CenterPosToPivotPos(corner + size / 2, size, TargetPivot);
    const Vec3 from = Moved().Position();
    Moved().SetPosition({UseX ? to.x : from.x, UseY ? to.y : from.y, from.z});
}

void UIDragAndDrop::OnStart() {
    if (const Ref<UIWidget> widget = Object().Get<UIWidget>()) TargetPivot = widget->GetPivot();
    if (const Ref<UIWidget> widget = Bounds ? Bounds->Object().Get<UIWidget>() : nullptr)
        BoundsPivot = widget->GetPivot();
    SetWorldPosition(Moved().Position().XY());
}

void UIDragAndDrop::OnPress(bool pressed) {
    if (pressed == pressed_ || (pressed && !IsRunning())) return;
    pressed_ = pressed;
    holdFrom_ = pressed && DragHoldDistance > 0 ? std::optional(UICamera::currentTouch->pos) : std::nullopt;
    (pressed ? OnEventDragStart : OnEventDrop)(*this);
}

void UIDragAndDrop::OnDrag(Vec2 pixels) {
    if (!IsRunning()) return;
    UICamera::currentTouch->clickNotification = UICamera::ClickNotification::BasedOnDelta;
    if (holdFrom_) {
        const Vec2 moved = UICamera::currentTouch->pos - *holdFrom_;
        const float deadZone = DragHoldDistance / GlintPosition::CurrentRate();
        if (moved.Length() < deadZone) return;
        holdFrom_.reset();
        pixels = moved * (1 - deadZone / moved.Length());
    }
    // Through the camera, so that it stays under the finger in a window of any size.
    const Camera& camera = *UICamera::currentCamera;
    const Vec3 onScreen = camera.WorldToScreenPoint(Moved().Position());
    SetWorldPosition(camera.ScreenToWorldPoint(onScreen + Vec3{pixels.x, pixels.y}).XY());
    OnEventDragging(*this);
}

void UIDragAndDropContents::OnStart() {
    if (!DragAndDropObject) DragAndDropObject = Object().GetAbove<UIDragAndDrop>();
}

void UIDragAndDropContents::OnPress(bool pressed) {
    if (IsRunning() && DragAndDropObject) DragAndDropObject->OnPress(pressed);
}

void UIDragAndDropContents::OnDrag(Vec2 pixels) {
    if (IsRunning() && DragAndDropObject) DragAndDropObject->OnDrag(pixels);
}

}
