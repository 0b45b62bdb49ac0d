#include "orrery/canvas/controls/FocusMemory.h"

#include "orrery/canvas/Canvas.h"

namespace orrery {

namespace {

struct Place {
    Ref<Selectable> control;
    Controls beside;  // what could be reached then: by these its popup or scene is known again
    Ref<Canvas> canvas;
    Box box;
    bool byKey = false;
};

std::vector<Place> places;  // the foremost last
bool isLost = false, wasByKey = false;
std::optional<Ref<GameObject>> inItsPlace;  // what the pointer found there when the focus was looked for last

/// Most of it can still be reached. One bar may belong to many scenes.
bool IsAmong(const Place& place, const Controls& controls) {
    const auto isThere = [&](const auto& one) { return one && std::ranges::count(controls, one) > 0; };
    return std::ranges::count_if(place.beside, isThere) * 2 >= std::ssize(place.beside);
}

void Remember(const Ref<Selectable>& control) {
    if (places.empty() || places.back().control != control) {
        if (!KeyReach::Includes(control)) return;
        Controls beside = KeyReach::All();
        const auto isHere = [&](const Place& place) { return IsAmong(place, beside); };
        places.erase(std::ranges::find_if(places, isHere), places.end());
        places.push_back({control, std::move(beside), control->Object().GetAbove<Canvas>()});
    }
    places.back().box = KeyReach::PlaceOf(control);
    places.back().byKey = Events::IsSelectedByKey();
}

void Lose() {
    wasByKey = Events::IsFocusSeen();  // a form chooses its first field itself
    Events::Select(nullptr);
    isLost = true;
    inItsPlace.reset();
    std::erase_if(places, [](const Place& place) {
        return std::ranges::none_of(place.beside, &Ref<Selectable>::operator bool);  // with its scene
    });
}

const Place* PlaceAmong(const Controls& controls) {
    const auto found = std::ranges::find_if(places.rbegin(), places.rend(),
                                            [&](const Place& place) { return IsAmong(place, controls); });
    return found == places.rend() ? nullptr : &*found;
}

/// Where a choice has led on to another, that one's first entry. Not in another scene, which may have its own keys.
Ref<Selectable> NextChoice(const Place& place) {
    if (place.canvas) place.canvas->GetRect().Rebuild();  // it may have come in this very frame
    const Ref<Selectable> first = KeyReach::MainButton() ? nullptr : KeyReach::FirstChoice();
    const bool isListed = first && KeyReach::ListAround(first->Object());
    return isListed && first->Object().GetAbove<Canvas>() == place.canvas ? first : nullptr;
}

}

void FocusMemory::Update() {
    const Ref<Selectable> selected = Events::Selected() ? Events::Selected()->Get<Selectable>() : nullptr;
    if (selected && selected->Object().IsSeen()) {
        isLost = false;
        return selected->takesFocus ? Remember(selected) : void();
    }
    if (selected) Lose();
    if (!isLost || places.empty()) return;

    const Ref<GameObject> hit = Canvas::HitTest(places.back().box.Center());
    if (inItsPlace == hit) return;
    inItsPlace = hit;
    const Controls inView = KeyReach::InView();
    const Place* const place = PlaceAmong(inView);
    const Ref<Selectable> next = place ? KeyReach::Nearest(inView, place->box) : NextChoice(places.back());
    if (!next) return;
    isLost = false;
    // Whoever has gone on with the pointer has no focus to get back.
    if (wasByKey && (place ? *place : places.back()).byKey) Events::Select(next->Object(), Events::By::Key);
}

void FocusMemory::Forget(const Selectable& control) {
    if (Events::Selected() == control.Object()) Lose();
}

Ref<Selectable> FocusMemory::Recall() {
    const Controls inView = KeyReach::InView();
    const Place* const place = PlaceAmong(inView);
    return place ? KeyReach::Nearest(inView, place->box) : nullptr;
}

}
