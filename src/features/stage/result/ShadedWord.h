#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/draw/Sprite.h"

namespace kestrava {

/// A word in large letters, which turn from `color` at their top into `foot`, within an outline of their own colour:
/// `<ShadedWord text="@651200030" size="41" outline="5" color="white" foot="pinkhi" rim="#5A1140"/>`.
class ShadedWord : public Text {
public:
    Field<Color> foot{this, "foot"}, rim{this, "rim"};

    void Draw(Painter& painter) override;

private:
    void Print(float scale, float fontSize);

    // As it was last printed, and from what.
    Sprite sprite_;
    Vec2 origin_;  // of its baseline, in pixels from the upper left corner
    std::string printed_;
    float scale_ = 0;
    unsigned edition_ = 0;
};

}
