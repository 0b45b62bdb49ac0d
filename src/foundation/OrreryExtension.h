#pragma once

#include "foundation/SceneLoader.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/scene/Transform.h"

namespace orrery {
class Animation;
class Rect;
class Texture;
struct Edges;
struct Sprite;
}

namespace Ext {

/// An object, or that of a component, however it is held. It is absent when what it is made of is absent.
class AnyObject {
public:
    AnyObject(std::nullptr_t = nullptr) {}
    AnyObject(GameObject& object) : object_(&object) {}
    AnyObject(const Component& component) : object_(&component.Object()) {}
    template <class Handle>
        requires requires(const Handle& handle) {
            bool(handle);
            *handle;
        }
    AnyObject(const Handle& handle) : AnyObject(handle ? AnyObject(*handle) : AnyObject()) {}

    explicit operator bool() const { return object_ != nullptr; }
    GameObject* operator->() const { return object_; }
    GameObject& operator*() const { return *object_; }

private:
    GameObject* object_ = nullptr;
};

}

/// Small helpers over the engine, so that all features hide, search and animate by the same rules.
/// What takes an AnyObject or a Ref does nothing, or finds nothing, when that is absent.
namespace Ext::OrreryExtension {

// A hidden object goes on, unseen. An absent one counts as hidden.
inline void HideTransform(AnyObject object) {
    if (object) object->Hide();
}
inline void ShowTransform(AnyObject object) {
    if (object) object->Show();
}
inline bool IsHideTransform(AnyObject object) { return !object || object->IsHidden(); }
// Hiding is a flag and has no direction: these are the same three.
inline void HideTransformVer2(AnyObject object) { HideTransform(object); }
inline void ShowTransformVer2(AnyObject object) { ShowTransform(object); }
inline bool IsHideTransformVer2(AnyObject object) { return IsHideTransform(object); }

// By name, never the target itself: first its children, then the same below each of them. "Find" stays with the
// children; "Partial" takes every name that contains the text.
Ref<GameObject> Search(AnyObject target, std::string_view name, bool isPartial = false);
inline Ref<GameObject> SearchPartial(AnyObject target, std::string_view name) { return Search(target, name, true); }
std::vector<Ref<GameObject>> SearchAll(AnyObject target, std::string_view name, bool isPartial = false);
inline auto SearchPartialAll(AnyObject target, std::string_view name) { return SearchAll(target, name, true); }
std::vector<Ref<GameObject>> FindAll(AnyObject target, std::string_view name, bool isPartial = false);
inline auto FindPartialAll(AnyObject target, std::string_view name) { return FindAll(target, name, true); }

// By path, "A/B/C". An empty one is the root itself.
inline Ref<GameObject> FindObject(AnyObject root, std::string_view path) { return root ? root->Find(path) : nullptr; }
Ref<Transform> FindTransform(AnyObject root, std::string_view path);
void DestroyChild(AnyObject parent, std::string_view path);  // at once

template <class T>
Ref<T> FindComponent(AnyObject root, std::string_view path = "") {
    const Ref<GameObject> object = FindObject(root, path);
    return object ? object->Get<T>() : nullptr;
}
template <class T>
Ref<T> FindComponentInChildren(AnyObject root, std::string_view path = "") {
    const Ref<GameObject> object = FindObject(root, path);
    return object ? object->GetBelow<T>() : nullptr;
}
/// From the target upwards, the one that is highest.
template <class T>
Ref<T> GetComponentInParentRoot(AnyObject target) {
    if (!target) return {};
    const Ref<T> higher = GetComponentInParentRoot<T>(target->Parent());
    return higher ? higher : target->Get<T>();
}
/// The first of each branch.
template <class T>
std::vector<Ref<T>> GetComponentsInFirstChildren(AnyObject target, bool childrenOnly, bool includeInactive) {
    if (!target) return {};
    if (!childrenOnly && !includeInactive && !target->IsActive()) return {};
    if (!childrenOnly && target->Get<T>()) return {target->Get<T>()};
    std::vector<Ref<T>> found;
    for (size_t i = 0; i < target->ChildCount(); ++i)
        for (const Ref<T>& one : GetComponentsInFirstChildren<T>(target->Child(i), false, includeInactive))
            found.push_back(one);
    return found;
}
/// "Game/Popups/Store", without the first `skipParent` names.
std::string GetHirarchyPath(AnyObject object, int skipParent = 0);

/// Without a parent it goes with the open scenes.
GameObject& CreateObject(std::string name, AnyObject parent, Vec3 position, Vec3 scale, const Quaternion& rotation);
template <class T>
T& CreateObject(std::string name, AnyObject parent = {}, Vec3 position = {}, Vec3 scale = {1, 1, 1},
                const Quaternion& rotation = {}) {
    return CreateObject(std::move(name), parent, position, scale, rotation).Add<T>();
}
inline void Destroy(AnyObject object) {
    if (object) orrery::Destroy(*object);
}
/// Wakes an inactive object for a moment, so that its components are built.
void ForceAwake(AnyObject object);

// Single coordinates. For a Rect, x and y are those of its anchored position. The rarer ones are in Axes.h.
void SetLocalPositionX(Transform& transform, float x);
void SetLocalPositionY(Transform& transform, float y);
void SetLocalPositionZ(Transform& transform, float z);
void SetLocalPositionXY(Transform& transform, float x, float y);
void SetLocalPositionX(Rect& rect, float x);
void SetLocalPositionY(Rect& rect, float y);
void SetLocalPositionXY(Rect& rect, float x, float y);
inline void SetAnchoredPositionX(Rect& rect, float x) { SetLocalPositionX(rect, x); }
inline void SetAnchoredPositionY(Rect& rect, float y) { SetLocalPositionY(rect, y); }
inline void SetAnchoredPositionXY(Rect& rect, float x, float y) { SetLocalPositionXY(rect, x, y); }
void SetSizeDeltaWidth(Rect& rect, float width);
void SetSizeDeltaHeight(Rect& rect, float height);

// For widgets whose size is their scale. Its z becomes 0.
void SetSize(AnyObject object, Vec2 size);
void SetWidth(AnyObject object, float width);
void SetHeight(AnyObject object, float height);

/// Enables it, shows where it is, and plays.
void ForcePlay(const Ref<Animation>& animation, bool rewind);
void ForcePlay(const Ref<Animation>& animation, float seconds);
/// Stops and disables it. With `rewind` its first frame stays to be seen.
void ForceStop(const Ref<Animation>& animation, bool rewind);

constexpr Color32 ToColor32(uint32_t rgba) {
    return {uint8_t(rgba >> 24), uint8_t(rgba >> 16), uint8_t(rgba >> 8), uint8_t(rgba)};
}
Color32 ToColor32(std::string_view hex);  // "0xB8FFF12C"; or it throws

/// A sprite's pixels and so many around them. One that is then as wide as its texture gives the texture itself.
Ptr<Texture> ToTexture2D(const Sprite& sprite, const Edges& addPixels);

inline auto LoadSceneAsync(std::string name, bool isAdditive = false) {
    return SceneLoader::Load(std::move(name), isAdditive ? SceneLoader::Mode::Additive : SceneLoader::Mode::Replace);
}
inline auto LoadSceneAsync(int sceneBuildIndex, bool isAdditive = false) {
    return LoadSceneAsync(SceneLoader::NameOf(sceneBuildIndex), isAdditive);
}
inline void LoadScene(std::string name, bool isAdditive = false) { LoadSceneAsync(std::move(name), isAdditive); }
inline void LoadScene(int sceneBuildIndex, bool isAdditive = false) { LoadSceneAsync(sceneBuildIndex, isAdditive); }

/// Gives memory that nothing uses back to the system, unless that was done a second or less before `now`.
bool UnloadUnusedAndGC(DateTime now);
void UnloadUnused();
/// Takes the textures of these names from all that show them. Each goes unless a cache or a caller still holds it.
void TexturesForcedUnloading(const std::vector<std::string>& names);

Vec2 ScreenSize();  // in pixels
/// The factors that give a rectangle of this shape the shape of the screen; neither is below 1.
Vec2 CalcExpandAspectScale(Vec2 size);
inline Vec2 CalcExpandAspectSize(Vec2 size) { return size * CalcExpandAspectScale(size); }

float Floor(float value, int digits);
void LogHuge(const std::string& text);
void Quit();

}
