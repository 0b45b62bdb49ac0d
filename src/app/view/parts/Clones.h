#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace kestrava {

class Popup;

/// What all Clones share, whatever they hold.
class AnyClones : public Member {
public:
    /// Of the copy that this part of it belongs to; -1 for what lies in none.
    int IndexOf(const GameObject& part) const;
    int IndexOf(const Component& part) const { return IndexOf(part.Object()); }
    GameObject& ObjectAt(size_t index) const { return *objects_.at(index); }

    size_t size() const { return objects_.size(); }
    bool empty() const { return objects_.empty(); }
    void Clear() { KeepFirst(0); }

    void Bind(GameObject& part) override { template_ = part; }
    bool IsBound() const override { return bool(template_); }
    void CopyFrom(const Member& source, const Copies& copies) override;

protected:
    AnyClones(Members* owner, const char* name) : Member(owner, name) {}
    AnyClones(Popup* owner, const char* name);
    ~AnyClones() = default;

    GameObject& AddObject(GameObject& parent);
    GameObject& Home() const { return *template_->Parent(); }
    void KeepFirst(size_t count);

private:
    Popup* const popup_ = nullptr;
    Ref<GameObject> template_;
    std::vector<Ref<GameObject>> objects_;
};

/// The copies of a template, each named by its index: `Clones<RewardIcon> rewards{this, "rewards"};` with
/// `bind="rewards" template="yes"` in the row or grid that is to hold them. `T` is the object, or a component in it.
/// A popup's own go when it closes. For more than a few dozen there is the Scroller.
template <class T = GameObject>
class Clones : public AnyClones {
public:
    template <class Owner>
    Clones(Owner* owner, const char* name) : AnyClones(owner, name) {}

    T& Add() { return Add(Home()); }
    T& Add(GameObject& parent) { return PartOf(AddObject(parent)); }

    /// Those that are there already are used again.
    void Resize(size_t count) {
        KeepFirst(count);
        while (size() < count) Add();
    }
    /// One for each item: `show(T&, item)`.
    template <class Items, class Show>
    void Fill(const Items& items, const Show& show) {
        Resize(std::size(items));
        for (size_t index = 0; const auto& item : items) show(at(index++), item);
    }

    T& at(size_t index) const { return PartOf(ObjectAt(index)); }

    struct Iterator {
        const Clones* list;
        size_t index;

        T& operator*() const { return list->at(index); }
        void operator++() { ++index; }
        bool operator==(const Iterator&) const = default;
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, size()}; }

private:
    static T& PartOf(GameObject& copy) {
        if constexpr (std::same_as<T, GameObject>) return copy;
        else return *copy.GetBelow<T>();
    }
};

}
