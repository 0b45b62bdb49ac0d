#include "orrery/canvas/controls/FocusMemory.h"

#include "orrery/canvas/Canvas.h"

namespace orrery {

namespace {

struct Place {
    Ref<Selectable> control;
    Controls beside;  // what could be reached with it: by any of these its popup or scene is known again
    Box box;
    bool byKey = false;
};

std::vector<Place> places;  // the foremost last
bool isLost = false;
std::optional<Ref<GameObject>> inItsPlace;  // what the pointer found there when the focus was looked for last

bool Meet(const Controls& some, const Controls& others) {
    return std::ranges::any_of(some, [&](const auto& one) { return one && std::ranges::count(others, one); });
}

void Remember(const Ref<Selectable>& control) {
    if (places.empty() || places.back().control != control) {
        if (!Reach::Includes(control)) return;
        Controls beside = Reach::All();
        beside.push_back(control);
        const auto isHere = [&](const Place& place) { return Meet(place.beside, beside); };
        places.erase(std::ranges::find_if(places, isHere), places.end());
        places.push_back({control, std::move(beside)});
    }
    places.back().box = Reach::PlaceOf(control);
    places.back().byKey = Events::IsSelectedByKey();
}

void Lose() {
    Events::Select(nullptr);
    isLost = true;
    inItsPlace.reset();
    std::erase_if(places, [](const Place& place) { return !Meet(place.beside, place.beside); });  // all are gone
}

const Place* PlaceAmong(const Controls& controls) {
    const auto found = std::ranges::find_if(places.rbegin(), places.rend(),
                                            [&](const Place& place) { return Meet(place.beside, controls); });
    return found == places.rend() ? nullptr : &*found;
}

}

void FocusMemory::Update() {
    const Ref<Selectable> selected = Events::Selected() ? Events::Selected()->Get<Selectable>() : nullptr;
    if (selected && selected->Object().IsSeen()) {
        isLost = false;
        return Remember(selected);
    }
    if (selected) Lose();
    if (!isLost || places.empty()) return;

    const Ref<GameObject> hit = Canvas::HitTest(places.back().box.Center());
    if (inItsPlace == hit) return;
    inItsPlace = hit;
    const Controls inView = Reach::InView();
    const Place* const place = PlaceAmong(inView);
    if (!place) return;
    isLost = false;
    if (place->byKey) Events::Select(Reach::Nearest(inView, place->box)->Object(), Events::By::Key);
}

void FocusMemory::Forget(const Selectable& control) {
    if (Events::Selected() == control.Object()) Lose();
}

Ref<Selectable> FocusMemory::Recall() {
    const Controls inView = Reach::InView();
    const Place* const place = PlaceAmong(inView);
    return place ? Reach::Nearest(inView, place->box) : nullptr;
}

}
