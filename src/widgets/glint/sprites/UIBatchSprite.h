#pragma once

#include "widgets/glint/sprites/UIAtlas.h"

namespace glint {

/// A fixed pool of light quads that are placed anew in each frame, and drawn by a UIBatchSpriteSorter:
///
///     sorter.BeginUpdate();  notes.BeginUpdate();
///     auto& note = notes.RenderSprite(order);  note.UpdatePosition(at, size, pivot);  note.UpdateUV(notes, frame);
///     notes.EndUpdate(sorter.UpdateRenderingOrder());  sorter.EndUpdate();
class UIBatchSprite : public Component {
public:
    /// One quad. It comes out of the pool as it was left, so what has not changed need not be set again.
    struct DefaultSpriteCache {
        explicit DefaultSpriteCache(size_t quads = 1) : corners(quads * 4) {}

        void UpdatePosition(Vec2 position, Vec2 size, Pivot pivot = Pivot::Center);
        void UpdatePositionAndRotation(Vec2 position, Vec2 size, Pivot pivot, const Quaternion& rotation);
        void UpdateCorners(const std::array<Vec2, 4>& places);
        void UpdateUV(const UIBatchSprite& batch, int spriteIndex, const Box& offsets = {});
        void UpdateUV(const Box& uv);
        void UpdateColor(Color32 color);  // Paint or Light

        /// Takes all quads away; AddQuad then gives the corners of one after the other.
        void Clear() { start = count = 0; }
        UIVertex* AddQuad() {
            if (corners.size() < size_t(count + 1) * 4) corners.resize(size_t(count + 1) * 8);
            return &corners[size_t(count++) * 4];
        }

        int Order = 0;
        int sprIdx = -1;           // -1 again when the atlas has changed
        int start = 0, count = 1;  // the quads from `start` to below `count` are drawn
        UIGeometry corners;        // of each quad: top right, bottom right, bottom left, top left
    };
    using RenderList = std::vector<const DefaultSpriteCache*>;

    /// A sprite with its edges moved.
    struct UVSet {
        int Index = 0;
        Box Offsets;  // edge by edge, in the atlas's coordinates
        Box UV;
    };

    AtlasLink Atlas{this, "atlas"};
    Field<int> SpriteMaxCount{this, "SpriteMaxCount"};
    Field<std::vector<std::string>> SpriteNames{this, "SpriteNames"};  // what a sprite index counts
    Field<std::string> SpriteNamePrefix{this, "SpriteNamePrefix"};
    Field<Pivot> SpriteDefaultPivot{this, "SpriteDefaultPivot", Pivot::Center};
    Field<std::vector<UVSet>> UVSets{this, "UVSets"};  // in a layout each is "index,xMin,xMax,yMin,yMax"

    /// Makes the pool if there is none yet, looks the names up, and takes all quads back.
    void Reset();
    void ChangeSpriteNames();                             // after names or prefix have been set
    Ref<UIAtlas> ChangeAtlas(const Ref<UIAtlas>& atlas);  // gives the old one

    void Clear() { taken_ = 0; }
    void BeginUpdate();
    DefaultSpriteCache& RenderSprite(int order);  // one more than SpriteMaxCount throws
    void EndUpdate(RenderList& list) const;
    int SpriteRenderCount() const { return taken_; }

    /// Empty for a name that the atlas lacks.
    Box GetSpriteUV(int spriteIndex) const { return uvs_.at(spriteIndex); }
    Box CalcSpriteUV(int spriteIndex, const Box& offsets) const;

    void OnStart() override;

protected:
    virtual size_t QuadsOfItem() const { return 1; }

private:
    std::vector<DefaultSpriteCache> pool_;
    int taken_ = 0;
    std::vector<Ptr<UIAtlas::Sprite>> sprites_;  // for each name; none where it is missing
    std::vector<Box> uvs_;
};

void FromText(std::string_view text, UIBatchSprite::UVSet& value);

/// The same with several free quads in each item. More than `QuadCapacity` can be added, but then it allocates.
class UIBatchPolySprite : public UIBatchSprite {
public:
    using PolyCache = DefaultSpriteCache;

    Field<int> QuadCapacity{this, "QuadCapacity", 16};

protected:
    size_t QuadsOfItem() const override { return std::max(QuadCapacity.value, 1); }
};

}
