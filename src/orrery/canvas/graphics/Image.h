#pragma once

#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Skin.h"

namespace orrery {

/// Shows a skin, an icon or a packed picture; without one, its plain colour. `<image skin="ic-gift" size="22"/>`.
/// Below a control it takes the skin's variant for the state, where there is one: "button-second:pressed".
class Image : public Graphic {
public:
    /// What `fillAmount` does: nothing; the skin is drawn that wide, with both its ends; it is cut off.
    enum class Fill { None, Grow, Horizontal, Vertical, Radial };

    Field<Skin> sprite{this, "skin"};  // `image->sprite = Skin::Named("ic-lock");`
    Field<Fill> fill{this, "fill"};
    Field<float> fillAmount{this, "amount", 1};
    Field<bool> clockwise{this, "clockwise", true};  // a radial fill begins at the top
    Field<float> band{this, "band"};                 // of a ring: its radial fill gets round ends that wide
    Field<bool> preserveAspect{this, "keepShape"};
    Field<bool> covers{this, "cover"};  // it keeps its shape and fills the rectangle, as a ground does

    std::optional<float> Measure(Axis axis) const override;
    void Draw(Painter& painter) override;
    bool HidesScreen() const override;  // as a photo can that is a scene's ground

    void SetSquare(float size);

private:
    void DrawSlice(Painter& painter, const Box& box, float share, Color shade) const;

    Property<&Image::SetSquare> size_{this, "size"};
    SkinPrint print_;
};

void FromText(std::string_view text, Image::Fill& fill);

}
