#pragma once

#include "widgets/glint/UIWidget.h"
#include "widgets/glint/sprites/UIBatchSprite.h"

namespace glint {

/// Draws the quads of several batch sprites as one widget. Their positions are in its own space, at scale 1.
class UIBatchSpriteSorter : public UIWidget {
public:
    Field<Vec2> ClippingSize{this, "ClippingSize", {1, 1}};  // what a clipping panel takes for its size
    Field<bool> IsSorting{this, "IsSorting"};                // by ascending order, else as they were added
    Field<int> RectangleMaxNum{this, "RectangleMaxNum"};     // more can be drawn, but then it allocates

    void SetAtlas(const Ref<UIAtlas>& atlas);

    void BeginUpdate();
    UIBatchSprite::RenderList& UpdateRenderingOrder();  // for the EndUpdate of its batch sprites
    void EndUpdate();

    Vec2 RelativeSize() const override { return ClippingSize; }
    void OnStart() override;

protected:
    void OnPrepare() override;
    void OnFill(UIGeometry& geometry) override;
    Vec2 FillOffset() const override { return {}; }
    size_t CalcVertexCapacity() const override { return std::max(RectangleMaxNum.value, 0) * 4; }

private:
    AtlasLink atlas_{this, "atlas"};
    UIBatchSprite::RenderList items_;
    UIGeometry quads_;  // the items as they were at EndUpdate
};

}
