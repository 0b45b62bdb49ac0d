#pragma once

#include "orrery/canvas/controls/KeyReach.h"

namespace orrery {

/// Where the focus is in each popup and in the scene below them, so that it goes on from there: when a popup has
/// closed, when a control is used up, and when a list has put another entry in its place.
class FocusMemory {
public:
    /// Each frame. Gives the focus back, once its place can be reached again, or to the list that a choice has led to.
    static void Update();
    /// That control is gone. When it comes back, it may stand for something else.
    static void Forget(const Selectable& control);

    /// The control nearest to where the focus was in what is in front now; none when it has never been there.
    static Ref<Selectable> Recall();
};

}
