#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/controls/InputField.h"

namespace Ext {

/// Not used by this game. Takes the placeholder of the input field on its object away as soon as the player selects the
/// field.
class CaretStick : public ManagedComponent, public SelectHandler {
public:
    Field<Vec2> padding{this, "padding"};  // moves the caret once; across, the text places it anew

    void OnSelect() override;
    void OnDeselect() override;

private:
    bool alreadyFixed_ = false;
};

}
