#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. Shows a share of its sprite: from the left, from the bottom, or clockwise; inverted, from the
/// other end.
class UIFilledSprite : public UISprite {
public:
    /// The radial ones turn around the lower left corner, the middle of the lower edge, and the centre.
    enum class FillDirection { Horizontal, Vertical, Radial90, Radial180, Radial360 };

    void SetFillDirection(FillDirection direction) { Change(fill_.value.direction, direction); }
    float FillAmount() const { return fill_.value.amount; }
    void SetFillAmount(float amount) { Change(fill_.value.amount, Clamp01(amount)); }
    void SetInvert(bool invert) { Change(fill_.value.invert, invert); }

protected:
    void OnFill(UIGeometry& geometry) override;
    size_t CalcVertexCapacity() const override { return 4 * 4; }

private:
    struct Fill {
        FillDirection direction = FillDirection::Radial360;
        float amount = 1;
        bool invert = false;
    };

    // Both take shares of the sprite, from its lower left corner.
    void AddPiece(UIGeometry& geometry, const std::array<Vec2, 4>& corners);
    void AddFan(UIGeometry& geometry, Vec2 center, std::initializer_list<Vec2> spokes);

    Kept<Fill> fill_{this};
    Property<&UIFilledSprite::SetFillDirection> fillDirection_{this, "fillDirection"};
    Property<&UIFilledSprite::SetFillAmount> fillAmount_{this, "fillAmount"};
    Property<&UIFilledSprite::SetInvert> invert_{this, "invert"};
};

void FromText(std::string_view text, UIFilledSprite::FillDirection& value);  // horizontal, radial90 …

}
