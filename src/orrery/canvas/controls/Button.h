#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/canvas/controls/Selectable.h"
#include "orrery/scene/Action.h"

namespace orrery {

/// `<button click="OnBuy(3)">`. What it looks like is up to its children: see Kit/Button.xml.
class Button : public Selectable {
public:
    Action click{this, "click"};  // first what the layout names,
    Listeners<void()> Clicked;    // then these

    Field<bool> main{this, "main"};  // Enter presses it while nothing has the focus

    virtual bool IsMain() const { return main; }
    /// As a click does; nothing while it is not interactable.
    void Press();

    void Submit() override { Press(); }
    void OnPointerClick(const Pointer&) override { Press(); }
};

}
