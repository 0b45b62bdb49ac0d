#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Shows a freely chosen rectangle of its atlas, such as the filled part of a bar.
class UIDynamicSprite : public UISprite {
public:
    /// It keeps its rectangle when its sprite changes; otherwise it then shows the whole of the new one.
    Field<bool> IsAdvanced{this, "IsAdvanced"};

    Box OffsetRect();  // in the atlas's coordinates
    void SetOffsetRect(Box rect);
    Box UV() { return GetAtlas()->ToTexCoords(OffsetRect()); }
    void SetUV(const Box& uv) { SetOffsetRect(GetAtlas()->FromTexCoords(uv)); }
    Box Padding() const { return rects_.value.padding; }  // added edge by edge, for drawing only
    void SetPadding(Box padding) { Change(rects_.value.padding, padding); }
    Box RenderingRect();
    Box RenderingUV() { return GetAtlas()->ToTexCoords(RenderingRect()); }

    void ResetUV() { SetOffsetRect(Outer()); }
    void ResetUV_All();
    void MakePixelPerfect() override;

protected:
    void OnSprite() override;
    void OnFill(UIGeometry& geometry) override;

private:
    struct Rects {
        Box offset, padding;
    };
    void ReadOffsetRect(Box rect) { Change(rects_.value.offset, rect); }

    Kept<Rects> rects_{this};
    Property<&UIDynamicSprite::ReadOffsetRect> offsetRect_{this, "Rect"};
    Property<&UIDynamicSprite::SetPadding> padding_{this, "Padding"};
};

/// Lets a clip move the rectangle of a dynamic sprite.
class UIDynamicSpriteUVAnimation : public Component {
public:
    Field<Box> OffsetRect{this, "OffsetRect"};
    Link<UIDynamicSprite> sprite{this, "target"};  // else the one on its own object

    void ResetUV() { OffsetRect = sprite->OffsetRect(); }

    void OnStart() override;
    void OnLateUpdate() override;

private:
    Box last_;
};

}
