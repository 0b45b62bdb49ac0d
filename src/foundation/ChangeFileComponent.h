#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Not used by this game. Gives an image the size of its picture, for code that has just changed that.
class ChangeFileComponent : public ManagedComponent {
public:
    Bound<Graphic> graphic{this, "graphic"};
    Field<bool> isNotSetNativeSize{this, "isNotSetNativeSize"};

    void SetNativeSize() {
        if (!isNotSetNativeSize) graphic->SetNativeSize();
    }
};

}
