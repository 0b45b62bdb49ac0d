#include "orrery/canvas/controls/Navigation.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/ScreenKeys.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/InputField.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/scene/Register.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Input.h"

namespace orrery {

static const Register<ScreenKeys> screenKeys{"ScreenKeys"};

namespace {

using Controls = std::vector<Ref<Selectable>>;

Box PlaceOf(const Ref<Element>& element) { return element->GetRect().WorldBounds(); }

bool IsHit(Vec2 world, const GameObject& object) {
    const Ref<GameObject> hit = Canvas::HitTest(world);
    return hit && hit->LiesIn(object);
}

Ref<ScrollRect> AreaAround(const GameObject& object) {
    return object.Parent() ? object.Parent()->GetAbove<ScrollRect>() : nullptr;
}

bool IsUsable(const GameObject& object) {
    for (const GameObject* above = &object; above; above = above->Parent())
        if (const Rect* rect = Rect::Find(*above); rect && !rect->touchable) return false;
    return object.IsSeen();
}

/// The pointer finds it in its middle; or it has been scrolled away in an area that the pointer finds.
bool IsOpen(const GameObject& object) {
    const Vec2 middle = Rect::Of(object).WorldBounds().Center();
    for (Ref<ScrollRect> area = AreaAround(object); area; area = AreaAround(area->Object()))
        if (!area->GetRect().Contains(middle)) return area->IsRunning() && area->draggable && IsOpen(area->Object());
    return IsHit(middle, object);
}

template <class Control>
std::vector<Ref<Control>> Reachable(const GameObject& below = Scene::Root()) {
    std::vector<Ref<Control>> controls = below.GetAllBelow<Control>();
    std::erase_if(controls, [](const auto& one) { return !one->takesFocus || !Navigation::IsReachable(one); });
    return controls;
}

Ref<Selectable> Chosen() {
    const Ref<Selectable> control = Events::Selected() ? Events::Selected()->Get<Selectable>() : nullptr;
    return Navigation::IsReachable(control) ? control : nullptr;
}

Ref<Selectable> Focused() { return Events::IsSelectedByKey() || Events::IsTyping() ? Chosen() : nullptr; }

/// What a key has pressed last.
struct {
    Ref<Selectable> control;
    double at = -1;
} last;

/// The second half of a double Enter is not meant for what the first has brought up, or freed.
void Submit(const Ref<Selectable>& control) {
    const double now = Time::Unscaled();
    if (control != last.control && last.at >= 0 && now - last.at < Events::doubleClickSeconds) return;
    last = {control, now};
    control->Submit();
}

// Where several claim to be it, as in a list of rewards, none is.
Ref<Button> MainButton() {
    std::vector<Ref<Button>> buttons = Scene::Root().GetAllBelow<Button>();
    std::erase_if(buttons, [](const auto& button) { return !button->IsMain() || !Navigation::IsReachable(button); });
    return buttons.size() == 1 ? buttons.front() : nullptr;
}

void GiveFocus(const Ref<Selectable>& control) {
    last = {};
    Events::Select(control->Object(), Events::By::Key);
    for (Ref<ScrollRect> area = AreaAround(control->Object()); area; area = AreaAround(area->Object()))
        area->Reveal(PlaceOf(control));
}

/// How far the focus must travel: what lies in line is nearer than what lies aside. None when it is not that way.
std::optional<float> Distance(const Box& from, const Box& to, Vec2 way) {
    constexpr float gapAsideCounts = 4, middleAsideCounts = 0.1f;
    const int along = way.x != 0 ? Across : Upright, aside = 1 - along;
    const Vec2 offset = to.Center() - from.Center(), reach = (from.Size() + to.Size()) / 2;
    const float ahead = offset[along] * way[along];
    if (ahead < std::min(from.Size()[along], to.Size()[along]) / 2 || ahead < reach[along] / 2) return {};
    return std::max(0.f, ahead - reach[along]) + middleAsideCounts * std::abs(offset[aside]) +
           gapAsideCounts * std::max(0.f, std::abs(offset[aside]) - reach[aside] + 1);
}

Ref<Selectable> Nearest(const Controls& controls, const Ref<Selectable>& from, Vec2 way) {
    Ref<Selectable> nearest;
    float shortest = 0;
    for (const Ref<Selectable>& control : controls) {
        const std::optional<float> distance = Distance(PlaceOf(from), PlaceOf(control), way);
        if (!distance || (nearest && *distance >= shortest)) continue;
        nearest = control;
        shortest = *distance;
    }
    return nearest;
}

Controls InView() {
    Controls controls = Reachable<Selectable>();
    std::erase_if(controls,
                  [](const Ref<Selectable>& control) { return !IsHit(PlaceOf(control).Center(), control->Object()); });
    return controls;
}

/// A list is left only at its end, and entered only at what is in view.
Ref<Selectable> Neighbour(const Ref<Selectable>& from, Vec2 way) {
    if (const Ref<ScrollRect> area = AreaAround(from->Object()); area && (way.x ? area->horizontal : area->vertical))
        if (const Ref<Selectable> next = Nearest(Reachable<Selectable>(area->Object()), from, way)) return next;
    return Nearest(InView(), from, way);
}

/// A screen that offers a choice begins with the first one of its largest list, not with the title bar above it.
Ref<Selectable> FirstChoice() {
    const Controls controls = InView();
    const auto roominess = [](const Ref<Selectable>& control) {
        const Ref<ScrollRect> area = AreaAround(control->Object());
        return area ? PlaceOf(area).width * PlaceOf(area).height : 0;
    };
    const auto first = std::ranges::max_element(controls, {}, roominess);
    return first == controls.end() ? nullptr : *first;
}

/// Without a focus Tab begins where the arrows do.
void FocusNext(int step) {
    const Controls controls = Reachable<Selectable>();
    if (controls.empty()) return;
    const auto now = std::ranges::find(controls, Chosen());
    if (now != controls.end()) {
        const auto count = std::ssize(controls);
        return GiveFocus(controls.at(size_t((now - controls.begin() + step + count) % count)));
    }
    const Ref<Selectable> first = step > 0 ? FirstChoice() : nullptr;
    GiveFocus(first ? first : controls.back());
}

/// That around the focus, or else the largest that can be reached.
Ref<ScrollRect> AreaAtHand() {
    const auto scrolls = [](const Ref<ScrollRect>& area) { return area->IsRunning() && area->Range() != Vec2(); };
    if (const Ref<Selectable> control = Focused())
        if (const Ref<ScrollRect> area = AreaAround(control->Object()); area && scrolls(area)) return area;
    std::vector<Ref<ScrollRect>> areas = Scene::Root().GetAllBelow<ScrollRect>();
    std::erase_if(areas, [&](const auto& area) { return !scrolls(area) || !IsOpen(area->Object()); });
    if (areas.empty()) return {};
    return std::ranges::max(areas, {}, [](const auto& area) { return PlaceOf(area).width * PlaceOf(area).height; });
}

void TurnPage(float pages) {
    if (const Ref<ScrollRect> area = AreaAtHand()) area->TurnPages(pages);
}

void MoveFocus(Vec2 way) {
    constexpr float linePages = 0.25f;
    if (const Ref<Selectable> from = Focused()) {
        if (const Ref<Selectable> next = Neighbour(from, way)) GiveFocus(next);
        else if (way.y != 0) TurnPage(-way.y * linePages);  // a long text has no controls to go to
    } else if (const Ref<Selectable> clicked = Chosen()) {
        GiveFocus(clicked);
    } else if (const Ref<Button> main = MainButton()) {
        GiveFocus(main);
    } else if (const Ref<Selectable> first = FirstChoice()) {
        GiveFocus(first);
    }
}

bool IsTakenByAScreen(const KeyEvent& event) {
    for (const Ref<ScreenKeys>& keys : Scene::Root().GetAllBelow<ScreenKeys>()) {
        if (!keys || !keys->IsRunning() || !IsUsable(keys->Object())) continue;
        const Ref<GameObject> inFront = Canvas::HitTest(PlaceOf(keys).Center());
        if ((!inFront || inFront->LiesIn(keys->Object())) && keys->OnKey(event)) return true;
    }
    return false;
}

void Follow(const KeyEvent& event) {
    const Ref<Selectable> focused = Focused();
    if (focused ? focused->OnKey(event) : IsTakenByAScreen(event)) return;
    switch (event.key) {
    case Key::Tab: return FocusNext(event.shift ? -1 : 1);
    case Key::Left: return MoveFocus({-1, 0});
    case Key::Right: return MoveFocus({1, 0});
    case Key::Up: return MoveFocus({0, 1});
    case Key::Down: return MoveFocus({0, -1});
    case Key::PageUp: return TurnPage(-1);
    case Key::PageDown: return TurnPage(1);
    case Key::Return:
    case Key::Space:
        if (event.repeat) return;
        if (focused) return Submit(focused);
        if (const Ref<Button> main = event.key == Key::Return ? MainButton() : nullptr) Submit(main);
        return;
    default: return;
    }
}

bool Navigates(Key key) {
    return key == Key::Return || key == Key::Tab || key == Key::Space || (key >= Key::Home && key <= Key::Up);
}

}

bool Navigation::IsReachable(const Ref<Selectable>& control) {
    return control && control->IsInteractable() && IsUsable(control->Object()) && IsOpen(control->Object());
}

Ref<Selectable> Navigation::FirstField(const GameObject& form) {
    const std::vector<Ref<InputField>> fields = Reachable<InputField>(form);
    const auto empty = std::ranges::find_if(fields, [](const auto& field) { return field->GetText().empty(); });
    return empty != fields.end() ? *empty : fields.empty() ? nullptr : fields.front();
}

void Navigation::Confirm(const Selectable& field) {
    const std::vector<Ref<InputField>> fields = Reachable<InputField>();
    auto next = std::ranges::find_if(fields, [&](const auto& one) { return one.Get() == &field; });
    if (next != fields.end()) ++next;
    next = std::find_if(next, fields.end(), [](const auto& one) { return one->GetText().empty(); });
    if (next != fields.end()) return GiveFocus(*next);

    Events::Select(nullptr);  // the end of the editing may be what frees the button
    if (const Ref<Button> main = MainButton()) Submit(main);
}

void Navigation::Forget(const Selectable& control) {
    if (last.control.Get() == &control) last.control = nullptr;
}

void Navigation::Update() {
    if (Events::IsTyping() && !Chosen()) Events::Select(nullptr);
    for (const KeyEvent& event : Input::Keys()) try {
            if (event.down && Navigates(event.key)) Follow(event);
        } catch (...) {
            Log::Caught("the key " + LabelOf(event.key));
        }
}

}
