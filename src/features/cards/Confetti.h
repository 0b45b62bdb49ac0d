#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Skin.h"

namespace kestrava {

/// Many small lights that move over its rectangle from the moment it wakes: `<Confetti motion="burst" count="40"/>`.
/// Where each one is follows from its number and the time, so it keeps nothing. At low quality it shows nothing.
class Confetti : public Graphic {
public:
    /// Paper that flutters down; sparks that fly from the middle, once; sparks that come and go where they are.
    enum class Motion { Fall, Burst, Twinkle };

    Field<Motion> motion{this, "motion"};
    Field<int> count{this, "count", 24};
    Field<float> flake{this, "flake", 14};  // the size of the largest one
    Field<float> seconds{this, "seconds", 3};
    Field<float> clear{this, "clear"};  // so much of its width, in the middle, is left to words
    Field<bool> isColorful{this, "colorful"};

    void OnEnable() override;
    void Draw(Painter& painter) override;

private:
    struct Flake {
        Vec2 place, size;  // shares of the rectangle, and of `flake`
        float alpha;
    };

    Flake FlakeAt(int index, float laps) const;

    SkinPrint print_;
    double start_ = 0;
    bool isShown_ = true;
};

void FromText(std::string_view text, Confetti::Motion& motion);

}
