#pragma once

#include "orrery/canvas/controls/Selectable.h"

namespace orrery {

/// Lets the keys do what the pointer does. Tab and the arrows move the focus, and lists follow it; Enter and Space
/// press what has it; without a focus, Enter presses the main button. No key reaches through a popup or a lock.
class Navigation {
public:
    /// Whether the pointer could use it too, if need be after scrolling.
    static bool IsReachable(const Ref<Selectable>& control);
    /// The field that an empty form begins with: the first empty one that can be reached, or else the first.
    static Ref<Selectable> FirstField(const GameObject& form);
    /// Enter in an input field: on to the next empty one, or else to the main button.
    static void Confirm(const Selectable& field);

    /// Gives the focus to what a key has opened. A press that is still meant for what was there before does nothing.
    static void Begin(const Ref<Selectable>& control);

    /// That control is gone. When it comes back, it may stand for something else.
    static void Forget(const Selectable& control);

    static void Update();  // Events does this
};

}
