#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace orrery {
class Animation;
class Graphic;
class Rect;
}

namespace Ext {

/// An object of a canvas with its components at hand: `UICache blindBase{this, "blindBase"};`.
/// The layout may leave it out; then nothing that is asked of it does anything.
class UICache : public Member {
public:
    UICache() = default;
    UICache(Members* owner, const char* name) : Member(owner, name) {}
    explicit UICache(const Ref<GameObject>& object) { UICache::Assign(object); }
    virtual ~UICache() = default;

    virtual void Assign(Ref<GameObject> object);
    /// Looks for the components again.
    void Rebuild() { Assign(gameObject); }
    void Rebuild(bool visible);

    /// It was given an object; IsValid tells whether that is still there.
    explicit operator bool() const { return gameObject.GetLife().WasSet(); }
    bool IsValid() const { return bool(gameObject); }
    bool Is(const GameObject& object) const { return gameObject.Get() == &object; }

    bool IsActive() const { return gameObject && gameObject->IsActive(); }
    void SetActive(bool active) const {
        if (gameObject) gameObject->SetActive(active);
    }
    void Show() const {
        if (gameObject) gameObject->Show();
    }
    void Hide() const {
        if (gameObject) gameObject->Hide();
    }
    void Destroy(float delay = 0) const;

    /// Makes that clip the current one, without playing it.
    void ChangeAnim(std::string_view clip) const;
    /// Switches the object on and plays its clip, or switches it off. Without `isRewind` a playing clip goes on.
    void AnimationPlayAndShow(bool play, bool isRewind = true) const;
    void AnimationPlayAndShow(bool play, float time) const;
    /// Switches the object off once its clip has ended, and tells when it does.
    bool AnimationAutoHide() const;

    void Bind(GameObject& part) override { Assign(part); }
    void CopyFrom(const Member& source, const Copies& copies) override;

    Ref<GameObject> gameObject;
    Ref<Animation> animation;
    Ref<Graphic> graphic;
    Ref<Rect> rectTransform;
};

}
