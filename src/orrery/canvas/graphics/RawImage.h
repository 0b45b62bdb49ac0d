#pragma once

#include "orrery/base/Ptr.h"
#include "orrery/canvas/graphics/Graphic.h"

namespace orrery {

class Texture;

/// Shows a texture that code gives it: a download, a film. Without one it draws nothing. `<picture round="12"/>`.
class RawImage : public Graphic {
public:
    /// When the shapes differ: pulled to the rectangle, cut to cover it, or whole inside it.
    enum class Fit { Stretch, Cover, Contain };

    Ptr<Texture> texture;
    Field<Box> uv{this, "uv", {0, 0, 1, 1}};  // the part that is shown, from the lower left corner
    Field<Fit> fit{this, "fit"};
    Field<float> round{this, "round"};   // the radius of its corners
    Field<bool> stands{this, "stands"};  // on something: its lower corners are square
    Field<float> soft{this, "soft"};     // how far it fades towards its edges

    std::optional<float> Measure(Axis axis) const override;
    void Draw(Painter& painter) override;
};

void FromText(std::string_view text, RawImage::Fit& fit);

}
