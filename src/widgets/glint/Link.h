#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace glint {

/// The object at "../Knob", seen from `from`; or it throws.
GameObject& Follow(GameObject& from, std::string_view path);

/// Another part that a toolkit component works with, or none. A layout names it by `bind`, or by its path from the
/// component's own object: `<UIFollower target="../Cursor"/>`.
template <class T>
class Link : public Member {
public:
    Link() = default;
    Link(Members* owner, const char* name) : Member(owner, name) {}
    Link& operator=(const Ref<T>& part) {
        path_.clear();
        part_ = part;
        return *this;
    }

    // A path is followed when it is first needed: while a layout is read, what it leads to may be still to come.
    const Ref<T>& Get() const {
        if (!path_.empty()) Take(Follow(*from_, std::exchange(path_, {})));
        return part_;
    }
    explicit operator bool() const { return bool(Get()); }
    T* operator->() const { return &*Get(); }
    T& operator*() const { return *Get(); }

    void Read(std::string_view path, GameObject& self, Component*) override {
        path_ = path;
        from_ = self;
    }
    void Bind(GameObject& part) override { Take(part); }
    void CopyFrom(const Member& source, const Copies& copies) override {
        *this = copies.Of(static_cast<const Link&>(source).Get());
    }

private:
    void Take(GameObject& part) const {
        if constexpr (std::same_as<T, GameObject>) part_ = part;
        else if constexpr (std::same_as<T, Component>) part_ = part.Components().back().get();  // not its place
        else part_ = part.Get<T>();
        if (!part_) Refuse(" wants a " + TypeName(typeid(T)) + ", and " + part.Path() + " has none");
    }

    mutable Ref<T> part_;
    mutable std::string path_;
    Ref<GameObject> from_;
};

/// Several of them: `bind="Signs[1]"`, or paths with blanks between them.
template <class T>
class Links : public List<Link<T>> {
public:
    using List<Link<T>>::List;

    void Add(const Ref<T>& part) { this->emplace_back() = part; }
    bool Contains(const Ref<T>& part) const {
        return std::any_of(this->begin(), this->end(), [&](const Link<T>& link) { return link.Get() == part; });
    }
    void Read(std::string_view paths, GameObject& self, Component* owner) override {
        for (const std::string_view path : Words(paths)) this->emplace_back().Read(path, self, owner);
    }
};

}
