#include "widgets/glint/UICache.h"

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/Animation.h"
#include "orrery/scene/Tasks.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/sprites/UISprite.h"
#include "widgets/glint/sprites/UITexture.h"

namespace glint {

void UICache::Assign(const Ref<GameObject>& object) {
    if (!object) {
        *this = {};
        return;
    }
    gameObject = object;
    transform = object->GetTransform();
    animation = object->Get<Animation>();
    sprite = object->Get<UISprite>();
    texture = sprite ? nullptr : object->Get<UITexture>();
    widget = sprite ? Ref<UIWidget>(sprite) : Ref<UIWidget>(texture);
}

void UICache::Rebuild(const Ref<GameObject>& object, bool visible) {
    Assign(object);
    SetActive(visible);
}

void UICache::SetActive(bool active) const { GlintTools::SetActiveSelf(gameObject, active); }

void UICache::ChangeAnim(std::string_view name) const {
    if (animation) animation->SetClip(name);
}

void UICache::AnimationPlayAndShow(bool play, bool isRewind) const {
    SetActive(play);
    if (play && animation && (isRewind || !animation->IsPlaying())) OrreryExtension::ForcePlay(animation, true);
}

void UICache::AnimationPlayAndShow(bool play, float fromSeconds) const {
    SetActive(play);
    if (play) OrreryExtension::ForcePlay(animation, fromSeconds);
}

void UICache::PlayAnimation(std::string_view name) const {
    SetActive(true);
    if (animation && animation->SetClip(name)) OrreryExtension::ForcePlay(animation, true);
}

bool UICache::AnimationAutoHide() const {
    if (!gameObject || !gameObject->IsActive() || !animation) return false;
    if (animation->IsPlaying() && animation->NormalizedTime() < 1) return false;
    SetActive(false);
    return true;
}

void UICache::Destroy(const UICache& cache, float delay) { DestroyAfter(cache.gameObject, delay); }

}
