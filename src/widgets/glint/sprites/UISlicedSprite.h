#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. A sprite whose border keeps its size, however large it is made.
class UISlicedSprite : public UISprite {
public:
    void SetFillCenter(bool fill) { Change(slicing_.value.fillCenter, fill); }
    /// With it the border grows with the objects above; without, it has the same size anywhere on its panel.
    void SetIgnoreParentScale(bool ignore) { Change(slicing_.value.ignoreParentScale, ignore); }
    Box InnerUV() { return GetSprite() ? atlas_->ToTexCoords(Shown()->inner) : Box{}; }

    Edges Border() const override;
    Vec2 PivotOffset() const override { return UIWidget::PivotOffset(); }
    void MakePixelPerfect() override { Round(2); }

protected:
    void OnFill(UIGeometry& geometry) override;
    size_t CalcVertexCapacity() const override { return 9 * 4; }
    void Round(float sizeStep);

private:
    struct Slicing {
        bool fillCenter = true;
        bool ignoreParentScale = false;
    };

    Kept<Slicing> slicing_{this};
    Property<&UISlicedSprite::SetFillCenter> fillCenter_{this, "fillCenter"};
    Property<&UISlicedSprite::SetIgnoreParentScale> ignoreParentScale_{this, "ignoreParentScale"};
};

/// Repeats the inner rectangle of its sprite, from its top left corner on.
class UITiledSprite : public UISlicedSprite {
public:
    Edges Border() const override { return {}; }
    void MakePixelPerfect() override { Round(1); }

protected:
    void OnFill(UIGeometry& geometry) override;
};

}
