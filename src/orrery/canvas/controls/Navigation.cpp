#include "orrery/canvas/controls/Navigation.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/ScreenKeys.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/FocusMemory.h"
#include "orrery/canvas/controls/InputField.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace orrery {

static const Register<ScreenKeys> screenKeys{"ScreenKeys"};

namespace {

Ref<Selectable> Selected() { return Events::Selected() ? Events::Selected()->Get<Selectable>() : nullptr; }
Ref<Selectable> Chosen() { return KeyReach::Includes(Selected()) ? Selected() : nullptr; }
Ref<Selectable> Focused() { return Events::IsFocusSeen() ? Chosen() : nullptr; }

/// What the focus moves on from, though it may be used up.
Ref<Selectable> Here() {
    const Ref<Selectable> selected = Selected();
    const bool isThere = selected && selected->takesFocus && KeyReach::IncludesPlace(selected->Object());
    return isThere ? selected : FocusMemory::Recall();
}

/// What a key has pressed last.
struct {
    Ref<Selectable> control;
    double at = -1;
} last;

/// The second half of a double Enter is not meant for what the first has brought up, or freed.
void Submit(const Ref<Selectable>& control) {
    const double now = Time::Now();
    if (control != last.control && last.at >= 0 && now - last.at < Events::doubleClickSeconds) return;
    last = {control, now};
    control->Submit();
}

void GiveFocus(const Ref<Selectable>& control) {
    last = {};
    Events::Select(control->Object(), Events::By::Key);
    for (Ref<ScrollRect> area = KeyReach::AreaAround(control->Object()); area;
         area = KeyReach::AreaAround(area->Object())) {
        area->entry = control;
        area->Reveal(KeyReach::PlaceOf(control));
    }
}

/// A list is left only at its end, and entered only at what is in view.
Ref<Selectable> Neighbour(const Ref<Selectable>& from, Vec2 way) {
    const Ref<ScrollRect> area = KeyReach::AreaAround(from->Object());
    const Box place = KeyReach::PlaceOf(from);
    if (area && (way.x ? area->horizontal : area->vertical))
        if (const Ref<Selectable> next = KeyReach::Nearest(KeyReach::All(area->Object()), place, way)) return next;
    return KeyReach::Nearest(KeyReach::InView(), place, way);
}

/// Where Tab stops. A list is one stop, at what had the focus last or else at the first in view: from there the arrows
/// move within it.
Controls Stops(const Ref<Selectable>& here) {
    enum Worth { OutOfView, InView, Last, Now };
    Controls stops;
    Ref<ScrollRect> list;
    Worth worth{};
    for (const Ref<Selectable>& control : Scene::Root().GetAllBelow<Selectable>()) {
        if (control != here && (!control->takesFocus || !KeyReach::Includes(control))) continue;
        const Ref<ScrollRect> around = KeyReach::ListAround(control->Object());
        const bool isNew = std::exchange(list, around) != around || !around;
        const Worth own = control == here                           ? Now
                          : !around || !KeyReach::IsInView(control) ? OutOfView
                          : control == around->entry                ? Last
                                                                    : InView;
        if (isNew) stops.push_back(control);
        else if (own > worth) stops.back() = control;
        worth = isNew ? own : std::max(own, worth);
    }
    return stops;
}

/// Without a focus Tab begins with the first choice.
void FocusNext(int step) {
    const Ref<Selectable> here = Here();
    const Controls stops = Stops(here);
    if (stops.empty()) return;
    if (here && here == Selected()) {
        const auto count = std::ssize(stops), now = std::ranges::find(stops, here) - stops.begin();
        return GiveFocus(stops.at(size_t((now + step + count) % count)));
    }
    const Ref<Selectable> first = here ? here : step > 0 ? KeyReach::FirstChoice() : nullptr;
    GiveFocus(first ? first : stops.back());
}

/// That around the focus, or else the largest that can be reached.
Ref<ScrollRect> AreaAtHand() {
    const auto scrolls = [](const Ref<ScrollRect>& area) { return area->IsRunning() && area->Range() != Vec2(); };
    if (const Ref<Selectable> control = Focused())
        if (const Ref<ScrollRect> area = KeyReach::AreaAround(control->Object()); area && scrolls(area)) return area;
    std::vector<Ref<ScrollRect>> areas = Scene::Root().GetAllBelow<ScrollRect>();
    std::erase_if(areas, [&](const auto& area) { return !scrolls(area) || !KeyReach::IncludesPlace(area->Object()); });
    return areas.empty() ? nullptr : std::ranges::max(areas, {}, KeyReach::SizeOf);
}

void TurnPage(float pages) {
    if (const Ref<ScrollRect> area = AreaAtHand()) area->TurnPages(pages);
}

/// The first arrow shows where the focus is. But it goes on from the main button, which Enter would press already.
void MoveFocus(Vec2 way) {
    constexpr float linePages = 0.25f;
    const Ref<Selectable> main = KeyReach::MainButton(), here = Here(), from = here ? here : main;
    if (!from) {
        if (const Ref<Selectable> first = KeyReach::FirstChoice()) GiveFocus(first);
        return;
    }
    const bool isUnseen = from != Focused() && KeyReach::Includes(from);
    if (isUnseen && from != main) return GiveFocus(from);
    if (const Ref<Selectable> next = Neighbour(from, way)) return GiveFocus(next);
    if (isUnseen) GiveFocus(from);
    if (way.y != 0) TurnPage(-way.y * linePages);  // a long text has no controls to go to
}

bool IsTakenByAScreen(const KeyEvent& event) {
    for (const Ref<ScreenKeys>& keys : Scene::Root().GetAllBelow<ScreenKeys>()) {
        if (!keys || !keys->IsRunning() || !KeyReach::IsUsable(keys->Object())) continue;
        const Ref<GameObject> inFront = Canvas::HitTest(KeyReach::PlaceOf(keys).Center());
        if ((!inFront || inFront->LiesIn(keys->Object())) && keys->OnKey(event)) return true;
    }
    return false;
}

void Follow(const KeyEvent& event) {
    const Ref<Selectable> focused = Focused();
    if (focused ? focused->OnKey(event) : IsTakenByAScreen(event)) return;
    if (const Ref<Selectable> clicked = focused ? nullptr : Chosen(); clicked && clicked->OnKey(event))
        return GiveFocus(clicked);  // a slider or a wheel moves with the first key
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
        if (const Ref<Button> main = event.key == Key::Return ? KeyReach::MainButton() : nullptr) Submit(main);
        return;
    default: return;
    }
}

bool Navigates(Key key) {
    return key == Key::Return || key == Key::Tab || key == Key::Space || (key >= Key::Home && key <= Key::Up);
}

}

bool Navigation::IsReachable(const Ref<Selectable>& control) { return KeyReach::Includes(control); }

Ref<Selectable> Navigation::FirstField(const GameObject& form) {
    const std::vector<Ref<InputField>> fields = KeyReach::All<InputField>(form);
    const auto empty = std::ranges::find_if(fields, [](const auto& field) { return field->GetText().empty(); });
    return empty != fields.end() ? *empty : fields.empty() ? nullptr : fields.front();
}

void Navigation::Confirm(const Selectable& field) {
    const std::vector<Ref<InputField>> fields = KeyReach::All<InputField>();
    auto next = std::ranges::find_if(fields, [&](const auto& one) { return one.Get() == &field; });
    if (next != fields.end()) ++next;
    next = std::find_if(next, fields.end(), [](const auto& one) { return one->GetText().empty(); });
    if (next != fields.end()) return GiveFocus(*next);

    Events::Select(nullptr);  // the end of the editing may be what frees the button
    if (const Ref<Button> main = KeyReach::MainButton()) Submit(main);
}

void Navigation::Begin(const Ref<Selectable>& control) {
    GiveFocus(control);
    last.at = Time::Now();
}

void Navigation::Forget(const Selectable& control) {
    if (last.control.Get() == &control) last.control = nullptr;
    FocusMemory::Forget(control);
}

void Navigation::Update() {
    if (Events::IsTyping() && !Chosen()) Events::Select(nullptr);
    for (const KeyEvent& event : Input::Keys()) try {
            FocusMemory::Update();  // a frame that hangs gets many keys at once
            if (event.down && Navigates(event.key)) Follow(event);
        } catch (...) {
            Log::Caught("the key " + LabelOf(event.key));
        }
    FocusMemory::Update();  // before a form that comes back takes the keys for its fields
}

}
