#pragma once

#include "orrery/scene/Class.h"
#include "orrery/scene/Component.h"

#include <vector>

namespace orrery {

class Transform;

/// A place in the tree of the scene. What it shows and does, its components do.
class GameObject final : public Target {
public:
    explicit GameObject(std::string name) : name(std::move(name)) {}
    ~GameObject() override;

    std::string name;  // data, not decoration: handlers read it
    int layer = 0;     // 0 to 31: cameras and touches choose by it

    // The tree. An object without parent is asleep.
    GameObject& AddChild(std::string name) { return Adopt(std::make_unique<GameObject>(std::move(name))); }
    GameObject& Adopt(std::unique_ptr<GameObject> child, size_t index = last);
    void SetParent(GameObject& parent, size_t index = last);  // also changes the place among its siblings
    GameObject* Parent() const { return parent_; }
    GameObject& Child(size_t index) const { return *children_.at(index); }
    size_t ChildCount() const { return children_.size(); }
    size_t SiblingIndex() const;
    std::string Path() const;

    /// A deep copy with all components and the values of their members; references inside it lead to the copies.
    GameObject& Copy(GameObject& parent) const;

    // Inactive objects and all below them sleep: no hooks, no tasks, no drawing.
    void SetActive(bool active);
    bool IsActive() const { return active_; }  // its own flag
    bool IsAwake() const { return awake_; }    // and that of all above it
    bool IsTemplate() const { return template_; }
    void SetTemplate(bool is);  // a template sleeps; its copies do not
    bool IsCopy() const { return copy_; }

    // Hidden objects are moved away: nobody sees them, but they go on.
    void Show() { hidden_ = false; }
    void Hide() { hidden_ = true; }
    bool IsHidden() const { return hidden_ || doomed_; }
    bool IsSeen() const;                         // awake, and neither it nor anything above it hidden
    bool LiesIn(const GameObject& other) const;  // it is that one, or lies somewhere below it

    /// Where it is. An object that has no such component yet gets a plain one.
    Transform& GetTransform();
    Transform* FindTransform() const { return transform_; }

    Component& Add(Class& type);
    template <class T>
    T& Add() {
        return static_cast<T&>(Add(Class::Of<T>()));
    }
    template <class T>
    T& GetOrAdd() {
        const Ref<T> found = Get<T>();
        return found ? *found : Add<T>();
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

    /// The member of this name that one of its components has; null when none has.
    Member* FindMember(std::string_view name) const;

    /// The child at "A/B/C", awake or not. An empty path is the object itself.
    Ref<GameObject> Find(std::string_view path) const;

    // Components by class, base class or interface: here, first or all of the tree from here, nearest upwards.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetBelow() const;
    template <class T>
    std::vector<Ref<T>> GetAllBelow() const;
    template <class T>
    Ref<T> GetAbove() const;

    static constexpr size_t last = size_t(-1);

private:
    friend class Scene;
    friend void Destroy(const Ref<GameObject>& object);
    friend void DestroyImmediate(const Ref<GameObject>& object);

    void Refresh();
    std::unique_ptr<GameObject> Release();  // from its parent
    std::unique_ptr<GameObject> Die();
    void NotifyDestroy();
    void EndLives();
    Component& Attach(Class& type);
    std::unique_ptr<GameObject> CopyTree(Copies& copies) const;
    void CopyMembers(const GameObject& source, const Copies& copies);
    template <class T>
    void Collect(std::vector<Ref<T>>& found) const;

    GameObject* parent_ = nullptr;
    Transform* transform_ = nullptr;
    std::vector<std::unique_ptr<Component>> components_;
    std::vector<std::unique_ptr<GameObject>> children_;
    bool active_ = true;
    bool awake_ = false;
    bool template_ = false;
    bool copy_ = false;
    bool hidden_ = false;
    bool doomed_ = false;
    bool dying_ = false;
};

/// At the end of the frame. Until then the object is still there, but no longer seen.
void Destroy(const Ref<GameObject>& object);
/// At once: it leaves the tree, its components are told, and every Ref to them is absent.
void DestroyImmediate(const Ref<GameObject>& object);

template <class T>
Ref<T> GameObject::Get() const {
    for (const auto& component : components_)
        if (T* found = dynamic_cast<T*>(component.get())) return Ref<T>(found, component->GetLife());
    return {};
}

template <class T>
Ref<T> GameObject::GetBelow() const {
    if (Ref<T> found = Get<T>()) return found;
    for (const auto& child : children_)
        if (Ref<T> found = child->GetBelow<T>()) return found;
    return {};
}

template <class T>
std::vector<Ref<T>> GameObject::GetAllBelow() const {
    std::vector<Ref<T>> found;
    Collect(found);
    return found;
}

template <class T>
void GameObject::Collect(std::vector<Ref<T>>& found) const {
    for (const auto& component : components_)
        if (T* one = dynamic_cast<T*>(component.get())) found.emplace_back(one, component->GetLife());
    for (const auto& child : children_) child->Collect(found);
}

template <class T>
Ref<T> GameObject::GetAbove() const {
    for (const GameObject* object = this; object; object = object->parent_)
        if (Ref<T> found = object->Get<T>()) return found;
    return {};
}

inline GameObject& Component::Object() const {
    if (!object_) ThrowMissing(typeid(GameObject), "a component has none before OnBuild");
    return *object_;
}

}
