#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/Rect.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Makes a sprite of the toolkit as large as a rectangle of a canvas, whenever it wakes. Its touch area follows.
class SpriteResizer : public Component {
public:
    Bound<GameObject> sprite{this, "sprite"};
    Bound<Rect> rectTransform{this, "rectTransform"};
    Field<bool> expands{this, "expands"};  // it also grows to the shape of the screen

    void UpdateResize();
    void OnEnable() override { UpdateResize(); }
};

}
