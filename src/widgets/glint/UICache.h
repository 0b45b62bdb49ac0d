#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace orrery {
class Animation;
}

namespace glint {

class UISprite;
class UITexture;
class UIWidget;

/// One prepared object with its parts at hand, shown while its clip plays.
struct UICache {
    UICache() = default;
    explicit UICache(const Ref<GameObject>& object) { Assign(object); }

    void Assign(const Ref<GameObject>& object);  // an absent one empties it
    void Rebuild(const Ref<GameObject>& object, bool visible);
    void Rebuild(bool visible) { Rebuild(Ref(gameObject), visible); }
    bool IsValid() const { return bool(gameObject); }
    void SetActive(bool active) const;

    void ChangeAnim(std::string_view name) const;  // an unknown name changes nothing
    /// Shows it and plays its clip, from the start when asked to or when it was not playing; or switches it off.
    void AnimationPlayAndShow(bool play, bool isRewind) const;
    void AnimationPlayAndShow(bool play, float fromSeconds) const;
    void PlayAnimation(std::string_view name) const;
    /// Switches it off when its clip has ended. True only in the call that does so.
    bool AnimationAutoHide() const;

    static void Destroy(const UICache& cache, float delay = 0);

    Ref<GameObject> gameObject;
    Ref<Transform> transform;
    Ref<Animation> animation;
    Ref<UISprite> sprite;
    Ref<UITexture> texture;  // only without a sprite
    Ref<UIWidget> widget;    // whichever of the two it has
};

}
