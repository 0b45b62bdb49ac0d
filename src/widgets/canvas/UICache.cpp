#include "widgets/canvas/UICache.h"

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/scene/Tasks.h"

namespace Ext {

void UICache::Assign(Ref<GameObject> object) {
    gameObject = object.Get();
    animation = OrreryExtension::FindComponent<Animation>(object);
    graphic = OrreryExtension::FindComponent<Graphic>(object);
    rectTransform = OrreryExtension::FindComponent<Rect>(object);
}

void UICache::CopyFrom(const Member& source, const Copies& copies) {
    Assign(copies.Of(static_cast<const UICache&>(source).gameObject));
}

void UICache::Rebuild(bool visible) {
    Rebuild();
    SetActive(visible);
}

void UICache::Destroy(float delay) const { DestroyAfter(gameObject, delay); }

void UICache::ChangeAnim(std::string_view clip) const {
    if (animation) animation->SetClip(clip);
}

void UICache::AnimationPlayAndShow(bool play, bool isRewind) const {
    SetActive(play);
    if (play && animation && (isRewind || !animation->IsPlaying())) OrreryExtension::ForcePlay(animation, true);
}

void UICache::AnimationPlayAndShow(bool play, float time) const {
    SetActive(play);
    if (play) OrreryExtension::ForcePlay(animation, time);
}

bool UICache::AnimationAutoHide() const {
    if (!IsActive() || !animation || (animation->IsPlaying() && animation->NormalizedTime() < 1)) return false;
    SetActive(false);
    return true;
}

}
