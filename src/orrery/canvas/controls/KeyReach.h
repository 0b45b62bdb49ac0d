#pragma once

#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/scene/Scene.h"

namespace orrery {

using Controls = std::vector<Ref<Selectable>>;

/// What the keys can get to: the controls that the pointer could use too, if need be after scrolling.
class KeyReach {
public:
    static bool Includes(const Ref<Selectable>& control);
    /// The same for a place, whether or not its control can be used.
    static bool IncludesPlace(const GameObject& object) { return IsUsable(object) && IsOpen(object); }
    static bool IsUsable(const GameObject& object);  // seen, and no touch goes through it
    static bool IsOpen(const GameObject& object);    // nothing lies in front of it

    /// In the order of the tree.
    template <class Control = Selectable>
    static std::vector<Ref<Control>> All(const GameObject& below = Scene::Root()) {
        std::vector<Ref<Control>> controls = below.GetAllBelow<Control>();
        std::erase_if(controls, [](const auto& one) { return !one->takesFocus || !Includes(one); });
        return controls;
    }
    static Controls InView();
    static bool IsInView(const Ref<Selectable>& control);
    /// Where several claim to be it, as in a list of rewards, none is.
    static Ref<Button> MainButton();
    /// A screen that offers a choice begins with the first one of its largest list, not with the title bar above it.
    static Ref<Selectable> FirstChoice();

    static Ref<ScrollRect> AreaAround(const GameObject& object);
    /// The area whose entries are copies of a template. What a layout itself puts into an area is a form.
    static Ref<ScrollRect> ListAround(const GameObject& object);

    static Box PlaceOf(const Ref<Element>& element) { return element->GetRect().WorldBounds(); }
    static float SizeOf(const Ref<ScrollRect>& area);
    static Ref<Selectable> Nearest(const Controls& controls, const Box& place);
    static Ref<Selectable> Nearest(const Controls& controls, const Box& place, Vec2 way);
};

}
