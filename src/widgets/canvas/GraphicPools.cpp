#include "widgets/canvas/GraphicPools.h"

#include "orrery/scene/Register.h"
#include "widgets/canvas/UIExtension.h"

namespace Ext {

static const Register<GraphicCache> graphicCache{"GraphicCache"};
static const Register<GraphicPool> graphicPool{"GraphicPool"};
static const Register<ImageCache> imageCache{"ImageCache"};
static const Register<ImagePool> imagePool{"ImagePool"};
static const Register<AnimatedImageCache> animatedImageCache{"AnimatedImageCache"};
static const Register<AnimatedImagePool> animatedImagePool{"AnimatedImagePool"};

Ref<GraphicCache> GraphicPool::At(int index) const { return dynamic_cast<GraphicCache*>((*this)[index].Get()); }

Ref<GraphicCache> GraphicPool::ShowCache(int index, Vec2 anchoredPosition) {
    ShowCache(index);
    const Ref<GraphicCache> shown = At(index);
    if (shown) shown->GetRectTransform().SetAnchoredPosition(anchoredPosition);
    return shown;
}

Ref<SpritesComponent> ImageCache::SharedSprites() const {
    const auto* const pool = dynamic_cast<ImagePool*>(GetPool().Get());
    if (!pool) return {};
    return pool->sprites;
}

void ImageCache::SetSpriteIndex(int index) {
    const Ref<SpritesComponent> sprites = SharedSprites();
    if (sprites && std::exchange(spriteIndex_, index) != index)
        UIExtension::TrySetSprite(GetImage(), sprites->GetSprite(index));
}

void AnimatedImageCache::SetAnimationIndex(int index) {
    if (Anims() && index != AnimationIndex()) Anims()->SetClip(index);
}

void AnimatedImageCache::SetPlaying(bool play) {
    if (!Anims()) return;
    if (play) OrreryExtension::ForcePlay(Anims()->Ani(), true);
    else OrreryExtension::ForceStop(Anims()->Ani(), false);
}

}
