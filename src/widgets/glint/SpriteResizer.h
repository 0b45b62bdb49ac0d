#pragma once

#include "orrery/canvas/Rect.h"
#include "widgets/glint/Link.h"

namespace glint {

/// Not used by this game. Has the widget beside it fill a rectangle of the canvas whenever it is switched on.
class SpriteResizer : public Component {
public:
    enum class TYPE { Fixed, Expand };  // Expand makes it larger where the screen is wider or taller than the design

    Link<Rect> rectTransform{this, "rectTransform"};  // else the nearest above
    Field<TYPE> type{this, "type"};

    void UpdateResize();
    void OnEnable() override { UpdateResize(); }
};

void FromText(std::string_view text, SpriteResizer::TYPE& type);

}
