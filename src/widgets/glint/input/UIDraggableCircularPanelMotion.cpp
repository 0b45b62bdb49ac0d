#include "widgets/glint/input/UIDraggableCircularPanel.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/input/UICamera.h"

namespace glint {

static const Register<UIDraggableCircularPanelContents> uiDraggableCircularPanelContents{
    "UIDraggableCircularPanelContents"};

void UIDraggableCircularPanel::OnStart() {
    if (items_.empty() && BasePositionTransfrom) BuildItems();
    if (!ExternalPanel) ExternalPanel = Object().Get<UIPanel>();
    if (testItemCount != -1) SetItemCount(testItemCount, 0, true);
    if (!ScrollBar) return;
    ScrollBar->onChange.Add(Method<&UIDraggableCircularPanel::OnScrollBar>(this));
    ScrollBar->onEnd.Add(Method<&UIDraggableCircularPanel::OnScrollBarPressEnd>(this));
    ScrollBar->SetAlpha(ShowScrollBars == ShowCondition::Always || IsScrollEnabled());
}

void UIDraggableCircularPanel::OnPress(bool pressed) {
    if (IsRunning()) Press(pressed);
}

void UIDraggableCircularPanel::OnDrag(Vec2) {
    if (!UseDragBounds || ExternalPanel->isHit) Drag();
}

void UIDraggableCircularPanel::Press(bool pressed) {
    if (IsLock && pressed) return;  // a list that was locked while it was held is still let go
    if (!pressed) dragging_ = false;
    if (std::exchange(pressed_, pressed) == pressed || !IsRunning()) return;
    if (pressed) {
        holding_ = DragHoldDistance > 0;
        momentum_ = IsPaged() ? CalcDragPageMomentum(momentum_) : 0;
        momentumGain_ = 1;
        draggedWay_ = 0;
        dragHitPosition_ = UICamera::lastHit.point;
        return OnEventDragStart();
    }
    UpdateDragAccumulate();
    PlayDragAnimation();
    OnEventDragEnd();
    if (!holding_) OnEventDragSucceed();
}

void UIDraggableCircularPanel::Drag() {
    if (IsLock || !pressed_ || !IsRunning()) return;  // a touch that began under the lock has no grip
    dragging_ = true;
    UICamera::currentTouch->clickNotification = UICamera::ClickNotification::BasedOnDelta;
    const Transform& place = Object().GetTransform();
    const Ray ray = UICamera::currentCamera->ScreenPointToRay(UICamera::currentTouch->pos);
    const std::optional<float> distance = ray.HitPlane(place.Position(), place.Rotation() * Vec3{0, 0, 1});
    if (!distance) return;

    Vec3 back = dragHitPosition_ - ray.At(*distance);
    if (holding_) {
        const float deadZone = DragHoldDistance / (Screen::Height() / 2);
        if (back.XY().Length() < deadZone) return;
        holding_ = false;
        back.x = MoveTowards(back.x, 0, deadZone);
    }
    dragHitPosition_ = ray.At(*distance);
    if (back.XY() == Vec2{}) return;

    const float way = BasePositionTransfrom->GetTransform().WorldToLocal().Vector(back).x;
    momentum_ = (momentum_ + way * DragMomentumAmount) * Clamp01(momentumGain_);
    momentumGain_ *= DragMomentumTimeScale;
    draggedWay_ += way;
    SetScroll(position_ + way * DragFixedScale, false);
    OnEventDragging();
}

void UIDraggableCircularPanel::Coast(float distance) { momentum_ = momentumAtStart_ = distance; }

/// The way that it would go if it were let go now.
float UIDraggableCircularPanel::CalcDragMomentumAll() {
    float extra = draggedWay_ * DragMomentumAccumulateScale;
    if (std::abs(extra) >= 1)
        extra = std::copysign(std::pow(std::abs(extra), DragMomentumAccumulateAcceleration), extra);
    return IsPaged() ? CalcDragPageMomentum(extra + momentum_) : extra + momentum_;
}

/// The way to the item that this momentum reaches.
float UIDraggableCircularPanel::CalcDragPageMomentum(float momentum) {
    const float most = (std::max(PageMoveLimit.value, 1.f) - 0.4f) * Pitch();
    const int page = FloatToInt((Pitch() / 2.f + position_ + std::clamp(momentum, -most, most)) / Pitch());
    // An endless list wraps as it moves: wrapping the goal would send it all the way back round.
    return (IsCircular() ? page * Pitch() : CalcScrollBounds(page * Pitch())) - position_;
}

void UIDraggableCircularPanel::CalcNextFirstIndex() {
    const std::optional<float> spring = springTarget_;  // looking ahead must not disarm it
    next_.now = CalcIndex(FloatToInt((position_ + (pressed_ ? CalcDragMomentumAll() : momentum_)) / Pitch()));
    springTarget_ = spring;
    if (!pressed_ && IsPaged()) page_.now = next_.now;
}

void UIDraggableCircularPanel::OnLateUpdate() {
    const float delta = UpdateRealTimeDelta();
    const bool paging = IsPaged() && IsMoving();  // together, the two would carry it past its page
    if (springTarget_ && !pressed_ && !paging && delta > 0) StepSpring(delta);
    if (IsMoving() && !pressed_) StepMomentum(delta);
    if (ScrollBar && ShowScrollBars != ShowCondition::Always) FadeScrollBar(delta);
}

void UIDraggableCircularPanel::StepSpring(float delta) {
    const float step = (*springTarget_ - position_) * Clamp01(SpringSpeed * delta);
    SetScroll(std::abs(step) > 0.001f ? position_ + step : FloatToInt(*std::exchange(springTarget_, {})), false);
}

void UIDraggableCircularPanel::StepMomentum(float delta) {
    const float left = momentumAtStart_ != 0 ? momentum_ / momentumAtStart_ : 1;
    const float fastest = Lerp(DragMomentumUpdateSpeedMinimum.value, 1.f, left);
    const float step = momentum_ * std::min(DragMomentumUpdateStrength * delta, fastest);
    float target = position_ + step;
    momentum_ -= step;
    if (std::abs(momentum_) <= std::max(DragMomentumStopDistance.value, 0.0001f)) {
        target = FloatToInt(target + momentum_);
        StopDragAnimation();
    }
    SetScroll(target, false);
}

void UIDraggableCircularPanel::UpdateScrollbars() {
    if (!ScrollBar) return;
    movingBar_ = true;
    ScrollBar->SetScrollValue(IsScrollEnabled() ? NormalizedPos() : 0);
    movingBar_ = false;
}

void UIDraggableCircularPanel::FadeScrollBar(float delta) {
    const bool shown = IsScrollEnabled() && (ShowScrollBars == ShowCondition::OnlyIfNeeded || dragging_);
    const float alpha = Clamp01(ScrollBar->Alpha() + (shown ? 6 : -3) * delta);
    if (alpha != ScrollBar->Alpha()) ScrollBar->SetAlpha(alpha);
}

void UIDraggableCircularPanel::OnScrollBar(UIScrollBar& bar) {
    if (movingBar_) return;
    if (!std::exchange(barGrabbed_, true)) {
        StopDragAnimation();
        OnScrollStartAndStop(false);
    }
    SetNormalizedPos(bar.ScrollValue());
}

void UIDraggableCircularPanel::OnScrollBarPressEnd(UIScrollBar&) {
    barGrabbed_ = false;
    OnScrollStartAndStop(true);
    Coast(IsPaged() ? CalcDragPageMomentum(momentum_) : momentum_);
}

void UIDraggableCircularPanelContents::OnStart() {
    if (draggableCircularPanel) return;
    draggableCircularPanel = panel ? Ref(panel->Object().GetOrAdd<UIDraggableCircularPanel>())
                                   : Object().GetAbove<UIDraggableCircularPanel>();
}

void UIDraggableCircularPanelContents::OnPress(bool pressed) {
    if (!handingOver_ && IsRunning() && draggableCircularPanel) draggableCircularPanel->Press(pressed);
}

void UIDraggableCircularPanelContents::OnDrag(Vec2) {
    if (!IsRunning() || !draggableCircularPanel) return;
    draggableCircularPanel->Drag();
    UICamera::currentTouch->pressed = draggableCircularPanel->Object();
    handingOver_ = true;  // a button on the control is let go; the list is not
    UICamera::Send(Object(), &UIEventReceiver::OnPress, false);
    handingOver_ = false;
}

}
