#pragma once

#include "orrery/draw/Sprite.h"
#include "widgets/glint/Link.h"
#include "widgets/glint/UIGeometry.h"

#include <span>

namespace glint {

/// Named sprites on one texture. Sprites and batches that are given no atlas take the nearest one above them.
class UIAtlas : public Component {
public:
    enum class Coordinates { Pixels, TexCoords };

    struct Sprite {
        std::string name;
        Box outer;
        Box inner;      // within the border of a sliced one; the tile of a tiled one
        Edges padding;  // counts for its pivot; in shares of its size
    };

    /// A picture for Fill. Any thread may make it.
    struct Art {
        std::string name;
        Picture picture;
        Edges border;  // pixels
        Edges padding;
    };

    /// Packs the pictures into a new texture, in place of all that it had; a sprite's index is that of its picture.
    /// `pixelSize` is units for one pixel. When it is filled again, for another size of the window, all that shows
    /// its sprites follows, and a sprite that keeps its name stays the same record.
    void Fill(std::span<const Art> pictures, float pixelSize = 1);

    // All of these answer for the replacement, when there is one.
    const Ptr<UIMaterial>& SpriteMaterial() const { return Last().content_.value.material; }
    void SetSpriteMaterial(const Ptr<UIMaterial>& material);
    Ptr<Texture> GetTexture() const { return SpriteMaterial() ? SpriteMaterial()->mainTexture : nullptr; }
    const std::vector<Ptr<Sprite>>& SpriteList() const { return Last().content_.value.sprites; }
    void SetSpriteList(std::vector<Ptr<Sprite>> sprites);
    Coordinates GetCoordinates() const { return Last().content_.value.coordinates; }
    void SetCoordinates(Coordinates coordinates);  // converts the rectangles of all sprites
    float PixelSize() const { return Last().content_.value.pixelSize; }
    void SetPixelSize(float size);  // 0.25 to 4

    Ptr<Sprite> GetSprite(std::string_view name) const;  // or none
    int FindSpriteIndex(std::string_view name) const;    // or -1
    /// The names that contain all words of `match`, in any case.
    std::vector<std::string> GetListOfSprites(std::string_view match = "") const;

    // A rectangle in the atlas's own coordinates as texture coordinates, back, and as pixels.
    Box ToTexCoords(const Box& rect) const;
    Box FromTexCoords(const Box& uv) const;
    Box ToPixels(const Box& rect) const;

    const Ref<UIAtlas>& Replacement() const { return replacement_.Get(); }
    void SetReplacement(const Ref<UIAtlas>& atlas);  // one that leads back to this one throws
    bool References(const Ref<UIAtlas>& atlas) const;
    static bool CheckIfRelated(const Ref<UIAtlas>& a, const Ref<UIAtlas>& b);

    /// Whatever shows its sprites looks them up again.
    void MarkAsDirty() { revision_ = ++latestRevision_; }
    /// Changes whenever it, or an atlas that stands in for it, is marked.
    unsigned Revision() const { return Replacement() ? std::max(revision_, Replacement()->Revision()) : revision_; }

private:
    struct Content {
        Ptr<UIMaterial> material;
        std::vector<Ptr<Sprite>> sprites;
        std::map<std::string, int, std::less<>> indexes;
        Coordinates coordinates = Coordinates::Pixels;
        float pixelSize = 1;
    };

    const UIAtlas& Last() const { return Replacement() ? Replacement()->Last() : *this; }
    Content& Edit();
    Vec2 TextureSize() const;

    Kept<Content> content_{this};
    Link<UIAtlas> replacement_{this, "replacement"};
    static inline PerProcess<unsigned> latestRevision_ = 0;
    unsigned revision_ = ++latestRevision_;
};

/// The atlas of a sprite or a batch: the one that it was given, else the nearest one above its object.
class AtlasLink : public Link<UIAtlas> {
public:
    using Link::Link, Link::operator=;

    /// True when it is another atlas than at the last call, or that one has changed.
    bool Update(const GameObject& object);

private:
    unsigned revision_ = 0;
};

}
