#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. Shows its sprite on four corners that move freely. After changing any of its fields, call
/// UpdatePoly.
class UIPolySprite : public UISprite {
public:
    // From its centre, in units.
    Field<Vec2> LT{this, "LT"}, LB{this, "LB"}, RT{this, "RT"}, RB{this, "RB"};
    // What they show, in the atlas's coordinates: the sprite's corners whenever it gets a sprite.
    Vec2 LTUV, LBUV, RTUV, RBUV;
    Field<Box> Padding{this, "Padding"};  // added to those, edge by edge

    void SetRect();  // the corners of its size, and of its sprite
    void SetUV();
    void UpdatePoly() { MarkAsChanged(); }

    Vec2 CurLeftTopPos() const { return InParent(LT); }
    Vec2 CurLeftBottomPos() const { return InParent(LB); }
    Vec2 CurRightTopPos() const { return InParent(RT); }
    Vec2 CurRightBottomPos() const { return InParent(RB); }

protected:
    void OnSprite() override { SetUV(); }
    void OnFill(UIGeometry& geometry) override;

private:
    Vec2 InParent(Vec2 corner) const { return GetTransform().LocalPosition().XY() + corner; }
};

}
