#include "orrery/canvas/controls/KeyReach.h"

#include "orrery/canvas/Canvas.h"

namespace orrery {

namespace {

bool IsHit(Vec2 world, const GameObject& object) {
    const Ref<GameObject> hit = Canvas::HitTest(world);
    return hit && hit->LiesIn(object);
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

template <class Measure>
Ref<Selectable> Least(const Controls& controls, const Measure& measure) {
    Ref<Selectable> nearest;
    float shortest = 0;
    for (const Ref<Selectable>& control : controls) {
        const std::optional<float> distance = measure(KeyReach::PlaceOf(control));
        if (!distance || (nearest && *distance >= shortest)) continue;
        nearest = control;
        shortest = *distance;
    }
    return nearest;
}

}

bool KeyReach::Includes(const Ref<Selectable>& control) {
    return control && control->IsInteractable() && IncludesPlace(control->Object());
}

bool KeyReach::IsUsable(const GameObject& object) {
    for (const GameObject* above = &object; above; above = above->Parent())
        if (const Rect* rect = Rect::Find(*above); rect && !rect->touchable) return false;
    return object.IsSeen();
}

// The pointer finds it in its middle; or it has been scrolled away in an area that the pointer finds.
bool KeyReach::IsOpen(const GameObject& object) {
    const Vec2 middle = Rect::Of(object).WorldBounds().Center();
    for (Ref<ScrollRect> area = AreaAround(object); area; area = AreaAround(area->Object()))
        if (!area->GetRect().Contains(middle)) return area->IsRunning() && area->draggable && IsOpen(area->Object());
    return IsHit(middle, object);
}

bool KeyReach::IsInView(const Ref<Selectable>& control) { return IsHit(PlaceOf(control).Center(), control->Object()); }

Controls KeyReach::InView() {
    Controls controls = All();
    std::erase_if(controls, [](const Ref<Selectable>& control) { return !IsInView(control); });
    return controls;
}

Ref<Button> KeyReach::MainButton() {
    std::vector<Ref<Button>> buttons = Scene::Root().GetAllBelow<Button>();
    std::erase_if(buttons, [](const auto& button) { return !button->IsMain() || !Includes(button); });
    return buttons.size() == 1 ? buttons.front() : nullptr;
}

Ref<Selectable> KeyReach::FirstChoice() {
    const Controls controls = InView();
    const auto roominess = [](const Ref<Selectable>& control) {
        const Ref<ScrollRect> area = AreaAround(control->Object());
        return area ? SizeOf(area) : 0;
    };
    const auto first = std::ranges::max_element(controls, {}, roominess);
    return first == controls.end() ? nullptr : *first;
}

float KeyReach::SizeOf(const Ref<ScrollRect>& area) {
    const Box place = PlaceOf(area);
    return place.width * place.height;
}

Ref<ScrollRect> KeyReach::AreaAround(const GameObject& object) {
    return object.Parent() ? object.Parent()->GetAbove<ScrollRect>() : nullptr;
}

Ref<ScrollRect> KeyReach::ListAround(const GameObject& object) {
    const Ref<ScrollRect> area = AreaAround(object);
    for (const GameObject* part = &object; area && part != &area->Object(); part = part->Parent())
        if (part->IsCopy()) return area;
    return {};
}

Ref<Selectable> KeyReach::Nearest(const Controls& controls, const Box& place) {
    return Least(controls, [&](const Box& to) { return std::optional((to.Center() - place.Center()).Length()); });
}

Ref<Selectable> KeyReach::Nearest(const Controls& controls, const Box& place, Vec2 way) {
    return Least(controls, [&](const Box& to) { return Distance(place, to, way); });
}

}
