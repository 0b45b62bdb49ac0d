#include "widgets/glint/input/UICamera.h"

#include "orrery/base/SortInPlace.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/UIWidget.h"
#include "widgets/glint/input/BoxCollider.h"

namespace glint {

namespace {

const Register<UICamera> uiCamera{"UICamera"};

PerProcess<std::vector<UICamera*>> cameras;  // those that run, the highest depth first
PerProcess<std::vector<UIPanel*>> panels;
Ref<GameObject> selected;

PerProcess<std::array<UICamera::MouseOrTouch, 10>> touches;
PerProcess<UICamera::MouseOrTouch> keyboard{.id = -100};
PerProcess<UICamera::MouseOrTouch> scripted{.id = -200};
PerProcess<int> scriptedFramesLeft = -1;

UICamera::MouseOrTouch* GetTouch(int id) {
    auto slot = std::ranges::find_if(touches, [id](const auto& touch) { return touch.use && touch.id == id; });
    if (slot != touches.end()) return &*slot;
    slot = std::ranges::find(touches, false, &UICamera::MouseOrTouch::use);
    return slot != touches.end() ? &(*slot = {.id = id}) : nullptr;
}

bool IsCulled(const GameObject& object) {
    for (Ref<UIPanel> panel = object.GetAbove<UIPanel>(); panel; panel = panel->Object().Parent()->GetAbove<UIPanel>())
        if (!panel->isHit) return true;
    return false;
}

int DepthOf(const GameObject& object) {
    const Ref<UIWidget> widget = object.Get<UIWidget>();
    return widget ? widget->Depth() : 0;
}

/// Even an object that was switched off while it was held learns that it is let go.
void NotifyRelease(Ref<GameObject> object) {
    const bool asleep = object && !object->IsActive();
    if (asleep) object->SetActive(true);
    UICamera::Notify(object, &UIEventReceiver::OnPress, false);
    if (asleep && object) object->SetActive(false);
}

void NotifySelect(bool is) {
    if (!selected) return;
    const Ref<UICamera> before = UICamera::current;
    if (const Ref<UICamera> camera = UICamera::FindCameraForLayer(selected->layer)) {
        UICamera::current = camera;
        UICamera::currentCamera = camera->CachedCamera();
    }
    UICamera::Notify(selected, &UIEventReceiver::OnSelect, is);
    UICamera::current = before;
}

}

void UICamera::AddRaycastingPanel(UIPanel& panel) { panels.push_back(&panel); }
void UICamera::RemoveRaycastingPanel(UIPanel& panel) { std::erase(panels, &panel); }

void UICamera::OnEnable() {
    cameras.push_back(this);
    SortInPlace(cameras, [](UICamera* a, UICamera* b) { return a->CachedCamera().depth > b->CachedCamera().depth; });
    FitScreen();
}

void UICamera::OnDisable() { std::erase(cameras, this); }

Ref<UICamera> UICamera::EventHandler() { return cameras.empty() ? nullptr : cameras.front(); }

Ref<UICamera> UICamera::FindCameraForLayer(int layer) {
    const auto found =
        std::ranges::find_if(cameras, [layer](UICamera* one) { return one->CachedCamera().Sees(layer); });
    return found != cameras.end() ? *found : nullptr;
}

bool UICamera::Raycast(Vec2 position, RaycastHit& hit) {
    return std::ranges::any_of(cameras, [&](const UICamera* camera) { return camera->RaycastOwn(position, hit); });
}

bool UICamera::RaycastOwn(Vec2 position, RaycastHit& hit) const {
    const Camera& camera = *(currentCamera = CachedCamera());
    if (!camera.PixelRect().Contains(position)) return false;
    const Ray ray = camera.ScreenPointToRay(position);
    for (UIPanel* panel : panels)
        panel->isHit = !panel->IsClipping() || ray.HitBox(panel->ClipBox(), panel->Object().GetTransform());

    // Compared by their z, not by the distance: that is too large a number to tell near neighbours apart.
    const Matrix toCamera = camera.GetProjection().toCamera;
    const float range = rangeDistance > 0 ? rangeDistance.value : camera.farClip - camera.nearClip;
    std::optional<std::pair<float, int>> foremost;
    for (const BoxCollider* collider : BoxCollider::All()) {
        GameObject& object = collider->Object();
        if (!camera.Sees(object.layer) || !(eventReceiverMask >> object.layer & 1) || !object.IsSeen()) continue;
        const std::optional<float> distance = collider->Hit(ray);
        if (!distance || *distance > range || IsCulled(object)) continue;
        const std::pair rank{-toCamera.Point(object.GetTransform().Position()).z, DepthOf(object)};
        if (foremost && rank < *foremost) continue;
        foremost = rank;
        hit = {object, ray.At(*distance)};
    }
    return foremost.has_value();
}

Ref<GameObject> UICamera::HoveredObject() {
    RaycastHit hit;
    return Input::MousePosition() && Raycast(*Input::MousePosition(), hit) ? hit.object : nullptr;
}

Ref<GameObject> UICamera::SelectedObject() { return selected; }

void UICamera::SetSelectedObject(const Ref<GameObject>& object) {
    const Ref<GameObject> wanted = object;  // what `object` refers to may change in an event
    if (wanted == selected) return;
    NotifySelect(false);
    selected = wanted;
    NotifySelect(true);
}

void UICamera::SetCustomInput(GameObject& object, int frames) {
    const Camera& camera = FindCameraForLayer(object.layer)->CachedCamera();
    SetCustomInput(frames, camera.WorldToScreenPoint(object.GetTransform().Position()).XY());
}

void UICamera::SetCustomInput(int frames, Vec2 position) {
    scripted.pos = position;
    scripted.use = false;
    scriptedFramesLeft = std::max(frames, 0);
}

void UICamera::FitScreen() {
    if (ManualWidth == 0 || ManualHeight == 0) return;
    CachedCamera().orthographicSize = std::max(ManualWidth / Screen::Size().x, ManualHeight / Screen::Size().y);
}

void UICamera::OnUpdate() {
    FitScreen();
    if (EventHandler().Get() != this) return;
    struct Dispatch {  // also ends when a receiver throws
        ~Dispatch() {
            current = nullptr;
            currentTouch = nullptr;
            currentTouchID = -1;
        }
    } dispatch;
    current = this;
    if (EnableProcessTouch && useTouch) ProcessTouches();
    if (EnableProcessOthers && selected) ProcessOthers();
    if (useTouch && scriptedFramesLeft >= 0) ProcessCustomInput();
}

void UICamera::ProcessTouches() {
    for (const Touch& touch : Input::Touches()) {
        if (!allowMultiTouch && touch.fingerId != 0) continue;
        if (MouseOrTouch* pointer = GetTouch(allowMultiTouch ? touch.fingerId : 1))
            ProcessPointer(*pointer, touch.position, touch.phase == TouchPhase::Began, touch.IsOver());
    }
}

void UICamera::ProcessCustomInput() {
    ProcessPointer(scripted, scripted.pos, !scripted.use, scriptedFramesLeft-- == 0);
}

void UICamera::ProcessOthers() {
    std::string text = Input::Typed();
    if (useKeyboard && Input::WasPressed(Key::Delete)) text += '\b';
    if (!text.empty()) Notify(selected, &UIEventReceiver::OnInput, text);
    if (!useKeyboard) return;
    for (const KeyEvent& event : Input::Keys()) {
        if (event.key == Key::Return && !event.repeat) {
            keyboard.current = selected;
            ProcessTouch(keyboard, event.down, !event.down);
        } else if (event.down && (event.key == Key::Escape || (event.key >= Key::Right && event.key <= Key::Up))) {
            Notify(selected, &UIEventReceiver::OnKey, event.key);
        }
    }
}

void UICamera::ProcessPointer(MouseOrTouch& pointer, Vec2 position, bool pressed, bool released) {
    pointer.delta = pressed || !pointer.use ? Vec2{} : position - pointer.pos;
    pointer.pos = lastTouchPosition = position;
    pointer.use = !released;
    pointer.current = Raycast(position, lastHit) ? lastHit.object : fallThrough;
    if (pressed) pointer.pressedCam = currentCamera;
    else if (pointer.pressed) currentCamera = pointer.pressedCam;
    ProcessTouch(pointer, pressed, released);
}

void UICamera::ProcessTouch(MouseOrTouch& pointer, bool pressed, bool released) {
    currentTouch = &pointer;
    currentTouchID = pointer.id;
    if (pressed) {
        NotifyRelease(pointer.pressed);  // its last touch ended while touches were switched off
        pointer.pressed = pointer.current;
        pointer.clickNotification = ClickNotification::Always;
        pointer.totalDelta = {};
        pointer.dragStarted = false;
        Notify(pointer.pressed, &UIEventReceiver::OnPress, true);
        if (pointer.pressed != selected) SetSelectedObject(nullptr);
    } else if (pointer.pressed && pointer.delta != Vec2{}) {
        Drag(pointer);
    }
    if (released) Release(pointer);
}

void UICamera::Drag(MouseOrTouch& pointer) {
    pointer.totalDelta += pointer.delta;
    const float moved = pointer.totalDelta.Length();
    if (!pointer.dragStarted) {
        if (moved <= touchDragThreshold) return;
        pointer.dragStarted = true;
        pointer.delta = pointer.totalDelta;
    }
    Notify(pointer.pressed, &UIEventReceiver::OnDrag, pointer.delta);
    if (pointer.clickNotification == ClickNotification::BasedOnDelta &&
        moved > std::max(touchClickThreshold.value, Screen::Height() * 0.1f))
        pointer.clickNotification = ClickNotification::None;
}

void UICamera::Release(MouseOrTouch& pointer) {
    NotifyRelease(pointer.pressed);
    const Ref<GameObject> pressed = std::exchange(pointer.pressed, nullptr);
    pointer.dragStarted = false;
    if (!pressed) return;
    const bool clicks = pointer.clickNotification != ClickNotification::None;
    if (pointer.current != pressed && !(clicks && pointer.totalDelta.Length() < touchDragThreshold))
        return Notify(pointer.current, &UIEventReceiver::OnDrop, *pressed);
    SetSelectedObject(pressed);
    if (!clicks) return;
    pointer.clickTime = Time::Real();
    Notify(pressed, &UIEventReceiver::OnClick);
}

}
