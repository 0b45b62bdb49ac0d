#pragma once

#include "orrery/base/Color.h"
#include "orrery/base/Ref.h"

#include <algorithm>
#include <deque>
#include <initializer_list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace orrery {

class Component;
class GameObject;
class Members;

/// While a tree is copied: which new object or component stands for which old one.
class Copies {
public:
    void Add(const Target& source, Target& copy) { copies_[source.GetLife().Slot()] = &copy; }

    /// References that lead out of the copied tree stay as they are.
    template <class T>
    Ref<T> Of(const Ref<T>& source) const {
        const auto found = source ? copies_.find(source.GetLife().Slot()) : copies_.end();
        if (found == copies_.end()) return source;
        return Ref<T>(dynamic_cast<T*>(found->second), found->second->GetLife());
    }

private:
    std::unordered_map<uint32_t, Target*> copies_;
};

/// A member of a component that layouts, copies and clips reach by its name. Declaring it registers it.
class Member {
public:
    Member(const Member&) = delete;
    Member& operator=(const Member&) = delete;

    /// Takes an attribute of the layout. `self` is the object that has it, `owner` the component that binds there.
    virtual void Read(std::string_view text, GameObject& self, Component* owner);
    /// Takes the value that a clip has reached: a number in x, or a colour.
    virtual void Animate(const Vec4& value);
    /// Takes the object that a `bind` names.
    virtual void Bind(GameObject& part);
    virtual bool IsBound() const { return true; }
    virtual void CopyFrom(const Member& source, const Copies& copies) = 0;
    /// For a list: what `name[index].rest` leads to.
    virtual Member& ItemAt(size_t index, std::string_view rest);
    Member& MemberAt(std::string_view rest);  // itself: only records have members

    const char* const name = "";

protected:
    Member() = default;
    Member(Members* owner, const char* name);
    ~Member() = default;
    [[noreturn]] void Refuse(const std::string& why) const;

private:
    friend class Members;
    Member* const next_ = nullptr;
};

/// What can have named members: every component, and the small records that its lists consist of.
class Members {
public:
    Members() = default;
    Members(const Members&) = delete;
    Members& operator=(const Members&) = delete;

    Member* FindMember(std::string_view name) const;  // null when there is none
    Member& MemberAt(std::string_view path);          // "ruleText", "stars[0]", "items[2].button"; or it throws
    const Member* FindUnbound() const;
    bool IsBound() const { return !FindUnbound(); }
    void CopyFrom(const Members& source, const Copies& copies);

private:
    friend class Member;
    Member* first_ = nullptr;
};

// What a field can be. A type of its own joins by such a function beside it.
void FromText(std::string_view text, bool& value);  // yes, no
void FromText(std::string_view text, int& value);
void FromText(std::string_view text, float& value);
void FromText(std::string_view text, std::string& value);
void FromText(std::string_view text, Vec2& value);  // "12 8"; one number stands for all
void FromText(std::string_view text, Vec3& value);
void FromText(std::string_view text, Vec4& value);
void FromText(std::string_view text, Box& value);    // x y width height
void FromText(std::string_view text, Color& value);  // "pink", "#FF4F9A", "#FF4F9A80"

std::vector<std::string_view> Words(std::string_view text);

template <class T>
void FromText(std::string_view text, std::vector<T>& values) {  // with blanks between them
    values.clear();
    for (const std::string_view word : Words(text)) FromText(word, values.emplace_back());
}

/// For enumerations: which of the words it is. `value = Align(OneOf(text, {"left", "center", "right"}));`
int OneOf(std::string_view text, std::initializer_list<std::string_view> words);

/// What a clip can move. False for every other type.
template <class T>
bool FromClip(const Vec4& key, T& value) {
    if constexpr (std::same_as<T, bool>) value = key.x >= 0.5f;
    else if constexpr (std::is_arithmetic_v<T>) value = T(key.x);
    else if constexpr (std::same_as<T, Color> || std::same_as<T, Vec4>) value = {key.x, key.y, key.z, key.w};
    else if constexpr (std::same_as<T, Box>) value = {key.x, key.y, key.z, key.w};
    else if constexpr (std::same_as<T, Vec2>) value = {key.x, key.y};
    else return false;
    return true;
}

/// A plain value that the layout may set: `Field<float> shakeTime{this, "shakeTime", 0.25f};`
template <class T>
class Field : public Member {
public:
    Field(Members* owner, const char* name, T start = {}) : Member(owner, name), value(std::move(start)) {}
    Field& operator=(T other) {
        value = std::move(other);
        return *this;
    }
    Field& operator=(const Field& other) {
        value = other.value;
        return *this;
    }
    operator const T&() const { return value; }

    void Read(std::string_view text, GameObject&, Component*) override { FromText(text, value); }
    void Animate(const Vec4& key) override {
        if (!FromClip(key, value)) Member::Animate(key);
    }
    void CopyFrom(const Member& source, const Copies&) override { value = static_cast<const Field&>(source).value; }

    T value;
};

/// A value that layouts do not see, but that a copy takes along: `Kept<Pose> pose_{this};`
template <class T>
class Kept : public Member {
public:
    explicit Kept(Members* owner, T start = {}) : Member(owner, ""), value(std::move(start)) {}

    void CopyFrom(const Member& source, const Copies&) override { value = static_cast<const Kept&>(source).value; }

    T value;
};

/// An attribute that goes through a method: `Property<&Image::SetAlpha> alpha_{this, "alpha"};`.
/// It holds nothing: what the method stores must be a Field or Kept to reach a copy.
template <auto set>
class Property;
template <class C, class T, void (C::*set)(T)>
class Property<set> : public Member {
public:
    Property(C* owner, const char* name) : Member(owner, name), owner_(*owner) {}

    void Read(std::string_view text, GameObject&, Component*) override {
        std::remove_cvref_t<T> value{};
        FromText(text, value);
        (owner_.*set)(std::move(value));
    }
    void Animate(const Vec4& key) override {
        std::remove_cvref_t<T> value{};
        if (!FromClip(key, value)) Member::Animate(key);
        (owner_.*set)(std::move(value));
    }
    void CopyFrom(const Member&, const Copies&) override {}

private:
    C& owner_;
};

/// Several parts or small records: `List<Bound<Star>> stars{this, "stars"};`. The layout says how many.
template <class T>
class List : public Member, private std::deque<T> {  // a deque, because members must not move
    using Items = std::deque<T>;

public:
    List(Members* owner, const char* name) : Member(owner, name) {}
    using Items::at, Items::size, Items::empty, Items::begin, Items::end, Items::emplace_back, Items::clear;

    bool IsBound() const override {
        return std::all_of(begin(), end(), [](const T& item) { return item.IsBound(); });
    }
    void CopyFrom(const Member& source, const Copies& copies) override {
        Items::clear();
        for (const T& item : static_cast<const List&>(source)) Items::emplace_back().CopyFrom(item, copies);
    }
    Member& ItemAt(size_t index, std::string_view rest) override {
        if (index > 999) Refuse(" can't be that long");
        while (size() <= index) Items::emplace_back();
        return at(index).MemberAt(rest);
    }
};

}
