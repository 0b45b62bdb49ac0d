#pragma once

#include "foundation/containers/Pool.h"
#include "orrery/canvas/graphics/Image.h"
#include "widgets/canvas/AnimationClips.h"
#include "widgets/canvas/SpritesComponent.h"

namespace Ext {

/// A pooled object that draws something.
class GraphicCache : public PoolCache {
public:
    using Needs = Rect;
};

/// A pool whose objects are shown at a place.
class GraphicPool : public Pool {
public:
    using Pool::ShowCache;

    // Absent for a bad index, and for an object of another kind.
    Ref<GraphicCache> At(int index) const;
    Ref<GraphicCache> ShowCache(int index, Vec2 anchoredPosition);
};

/// A pool whose images share one list of pictures.
class ImagePool : public GraphicPool {
public:
    Optional<SpritesComponent> sprites{this, "sprites"};
};

/// A pooled image that shows one of its pool's pictures.
class ImageCache : public GraphicCache {
public:
    Ref<Image> GetImage() const { return Object().GetBelow<Image>(); }
    Ref<SpritesComponent> SharedSprites() const;
    int SpriteIndex() const { return spriteIndex_; }
    void SetSpriteIndex(int index);  // nothing without shared pictures

private:
    int spriteIndex_ = -1;
};

/// A pooled image with clips to choose from.
class AnimatedImageCache : public ImageCache {
public:
    Ref<AnimationClips> Anims() const { return Object().GetBelow<AnimationClips>(); }
    int AnimationIndex() const { return Anims() ? Anims()->SelectedIndex() : -1; }
    void SetAnimationIndex(int index);
    bool IsPlaying() const { return Anims() && Anims()->IsPlaying(); }
    void SetPlaying(bool play);  // from the start; a stopped one stays as it is
};

class AnimatedImagePool : public ImagePool {};

}
