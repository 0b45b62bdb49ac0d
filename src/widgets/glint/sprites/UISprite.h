#pragma once

#include "widgets/glint/UIWidget.h"
#include "widgets/glint/sprites/UIAtlas.h"

namespace glint {

/// Shows one sprite of an atlas: `<UISprite sprite="lamp" x="-40" width="32" height="32" color="pink"/>`.
/// With `pixelPerfect="yes"` it always has its sprite's own size. Without a known name it shows the first sprite.
class UISprite : public UIWidget {
public:
    Field<Box> OuterOffset{this, "OuterOffset"};  // added to the sprite's rectangle, edge by edge
    Field<bool> pixelPerfect{this, "pixelPerfect"};

    const Ref<UIAtlas>& GetAtlas();
    void SetAtlas(const Ref<UIAtlas>& atlas);
    const std::string& SpriteName() const { return name_.value; }
    void SetSpriteName(std::string_view name);
    const Ptr<UIAtlas::Sprite>& GetSprite();
    void SetSprite(const Ptr<UIAtlas::Sprite>& sprite);  // spares the search by name
    void SetAtlasAndSpriteFast(const Ref<UIAtlas>& atlas, const Ptr<UIAtlas::Sprite>& sprite);

    Box Outer() { return GetSprite() ? sprite_->outer : Box{}; }
    Box OuterUV();
    /// The edges that are not stretched, in units.
    virtual Edges Border() const { return {}; }

    Vec2 PivotOffset() const override;
    void MakePixelPerfect() override;

protected:
    void OnPrepare() override { GetSprite(); }
    void OnFill(UIGeometry& geometry) override;
    /// When it has got another sprite, or its atlas has changed.
    virtual void OnSprite() {}

    const Ptr<UIAtlas::Sprite>& Shown() const { return sprite_; }  // as last looked up
    Vec2 UnitsOf(const Box& rect) const;                           // the size of a rectangle of the atlas

    AtlasLink atlas_{this, "atlas"};

private:
    void Show(const Ptr<UIAtlas::Sprite>& sprite);
    void ReadName(std::string name) { SetSpriteName(name); }

    Kept<std::string> name_{this};
    Property<&UISprite::ReadName> spriteName_{this, "sprite"};
    Ptr<UIAtlas::Sprite> sprite_;
    bool stale_ = true;  // the name is still to be looked up
};

}
