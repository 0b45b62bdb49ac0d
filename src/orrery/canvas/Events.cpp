#include "orrery/canvas/Events.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/stage/Input.h"

namespace orrery {

namespace {

Ref<GameObject> hovered, pressed, dragged, selected;
Pointer pointer;
std::optional<int> finger;  // the one that is followed
bool dragging = false;
bool isSecondHalf = false;  // the press under way
bool selectedByKey = false;
bool isPointerHidden = false;

struct Tap {
    Vec2 position;
    Ref<GameObject> control;
    double at = -1;
};
Tap lastTap;

/// The nearest object from there upwards with a running component of that kind.
template <class Handler>
Ref<GameObject> Taker(const Ref<GameObject>& from) {
    for (GameObject* object = from.Get(); object; object = object->Parent())
        for (const auto& component : object->Components())
            if (component->IsRunning() && dynamic_cast<Handler*>(component.get())) return object;
    return {};
}

template <class Handler, class... Parameter, class... Argument>
void Send(Ref<GameObject> object, void (Handler::*event)(Parameter...), const Argument&... arguments) {
    for (size_t i = 0; object && i < object->Components().size(); ++i) {
        Component& component = *object->Components()[i];
        auto* const handler = dynamic_cast<Handler*>(&component);
        if (!handler || !component.IsRunning()) continue;
        try {
            (handler->*event)(arguments...);
        } catch (...) {
            Log::Caught("an event for " + component.Describe());
        }
    }
}

void Hover(const Ref<GameObject>& object) {
    const Ref<Selectable> control = object ? object->Get<Selectable>() : nullptr;
    Screen::SetCursor(std::exchange(isPointerHidden, false)  ? Screen::Cursor::None
                      : control && control->IsInteractable() ? control->HoverCursor()
                                                             : Screen::Cursor::Arrow);
    if (object == hovered) return;
    Send(std::exchange(hovered, object), &PressHandler::OnPointerExit);
    Send(hovered, &PressHandler::OnPointerEnter);
}

void Begin() {
    const Ref<GameObject> hit = Canvas::HitTest(pointer.position);
    pointer.pressPosition = pointer.position;
    dragged = Taker<DragHandler>(hit);
    if (const Ref<ScrollRect> area = dragged ? dragged->Get<ScrollRect>() : nullptr) area->velocity = {};
    isSecondHalf = Events::IsSecondHalf(pointer.position);
    if (isSecondHalf) return;
    pressed = Taker<PressHandler>(hit);
    Events::Select(Taker<SelectHandler>(hit));
    Send(pressed, &PressHandler::OnPointerDown, pointer);
}

void Move() {
    if (!dragged) return;
    if (!dragging) {
        const bool isKnob = dragged == pressed;  // it follows at once, and stays pressed
        if (!isKnob && (pointer.position - pointer.pressPosition).Length() < Events::dragThreshold) return;
        dragging = true;
        if (!isKnob) Send(std::exchange(pressed, nullptr), &PressHandler::OnPointerUp, pointer);
        Send(dragged, &DragHandler::OnBeginDrag, pointer);
    }
    Send(dragged, &DragHandler::OnDrag, pointer);
}

void End(TouchPhase phase) {
    finger.reset();
    const Ref<GameObject> object = std::exchange(pressed, nullptr);
    if (phase == TouchPhase::Ended && !dragging && !isSecondHalf) lastTap = {pointer.position, object, Time::Now()};
    Send(object, &PressHandler::OnPointerUp, pointer);
    if (std::exchange(dragging, false)) Send(dragged, &DragHandler::OnEndDrag, pointer);
    if (phase == TouchPhase::Ended && object && object == Taker<PressHandler>(Canvas::HitTest(pointer.position)))
        Send(object, &PressHandler::OnPointerClick, pointer);
}

void FollowTouches() {
    for (const Touch& touch : Input::Touches()) {
        const bool begins = !finger && touch.phase == TouchPhase::Began;
        if (!begins && finger != touch.fingerId) continue;
        const Vec2 position = Canvas::ToWorld(touch.position);
        pointer.delta = begins ? Vec2() : position - pointer.position;
        pointer.position = position;
        finger = touch.fingerId;
        if (begins) Begin();
        if (pointer.delta != Vec2()) Move();
        if (touch.IsOver()) End(touch.phase);
        return;
    }
    if (finger) End(TouchPhase::Canceled);
}

/// Over a scroll bar or a slider, the wheel still moves the area around it.
Ref<GameObject> WheelTaker(const Ref<GameObject>& from) {
    const Ref<GameObject> taker = Taker<DragHandler>(from);
    return taker && taker->Get<Selectable>() && !taker->Get<ScrollRect>() ? WheelTaker(taker->Parent()) : taker;
}

void FollowMouse() {
    const std::optional<Vec2> mouse = Input::MousePosition();
    const Ref<GameObject> hit = mouse && !dragging ? Canvas::HitTest(Canvas::ToWorld(*mouse)) : nullptr;
    Hover(Taker<PressHandler>(hit));
    if (Input::Wheel().y == 0) return;
    lastTap = {};  // what the wheel brings under the mouse is meant
    Send(WheelTaker(hit), &DragHandler::OnWheel, Input::Wheel().y);
}

}

const Ref<GameObject>& Events::Selected() { return selected; }
bool Events::IsSelectedByKey() { return selectedByKey; }
bool Events::IsTyping() { return Input::IsTyping(); }
bool Events::IsFocusSeen() { return IsSelectedByKey() || IsTyping(); }
void Events::HidePointer() { isPointerHidden = true; }

// By the game's time, which leaves out a frame that hung: until it was over, nobody saw what had come up.
bool Events::IsSecondHalf(Vec2 world) {
    return lastTap.at >= 0 && Time::Now() - lastTap.at < doubleClickSeconds &&
           (world - lastTap.position).Length() < dragThreshold &&
           lastTap.control != Taker<PressHandler>(Canvas::HitTest(world));
}

void Events::Forget(const GameObject& control) {
    if (lastTap.control.Get() == &control) lastTap.control = nullptr;
}

void Events::Select(const Ref<GameObject>& object, By means) {
    selectedByKey = means == By::Key;
    if (object == selected) return;
    Send(std::exchange(selected, object), &SelectHandler::OnDeselect);
    Send(selected, &SelectHandler::OnSelect);
}

void Events::Update() {
    if (!enabled) {
        if (finger) End(TouchPhase::Canceled);
        return Hover(nullptr);
    }
    FollowTouches();
    FollowMouse();
    Navigation::Update();
}

}
