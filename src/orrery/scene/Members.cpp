#include "orrery/scene/Members.h"

#include <charconv>

namespace orrery {

namespace {

template <class Number>
void ReadNumber(std::string_view text, Number& value) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("'" + std::string(text) + "' is no " + TypeName(typeid(Number)));
}

void ReadNumbers(std::string_view text, std::initializer_list<float*> values) {
    const std::vector<std::string_view> words = Words(text);
    if (words.size() != 1 && words.size() != values.size())
        throw std::invalid_argument("'" + std::string(text) + "' is not " + std::to_string(values.size()) + " numbers");
    for (size_t i = 0; float* value : values) ReadNumber(words[i++ % words.size()], *value);
}

}

std::vector<std::string_view> Words(std::string_view text) {
    constexpr std::string_view blanks = " \t\n";
    std::vector<std::string_view> words;
    for (size_t start = text.find_first_not_of(blanks); start != text.npos;) {
        const size_t end = text.find_first_of(blanks, start);
        words.push_back(text.substr(start, end - start));
        start = text.find_first_not_of(blanks, end);
    }
    return words;
}

int OneOf(std::string_view text, std::initializer_list<std::string_view> words) {
    if (const auto found = std::ranges::find(words, text); found != words.end()) return int(found - words.begin());
    std::string wanted;
    for (const std::string_view word : words) wanted += (wanted.empty() ? "" : ", ") + std::string(word);
    throw std::invalid_argument("'" + std::string(text) + "' is none of " + wanted);
}

void FromText(std::string_view text, Vec2& value) { ReadNumbers(text, {&value.x, &value.y}); }
void FromText(std::string_view text, Vec3& value) { ReadNumbers(text, {&value.x, &value.y, &value.z}); }
void FromText(std::string_view text, Vec4& value) { ReadNumbers(text, {&value.x, &value.y, &value.z, &value.w}); }
void FromText(std::string_view text, Box& box) { ReadNumbers(text, {&box.x, &box.y, &box.width, &box.height}); }
void FromText(std::string_view text, Color& value) { value = Palette::Named(text); }
void FromText(std::string_view text, int& value) { ReadNumber(text, value); }
void FromText(std::string_view text, float& value) { ReadNumber(text, value); }
void FromText(std::string_view text, std::string& value) { value = text; }
void FromText(std::string_view text, bool& value) {
    if (text != "yes" && text != "no") throw std::invalid_argument("'" + std::string(text) + "' is neither yes nor no");
    value = text == "yes";
}

Member::Member(Members* owner, const char* name) : name(name), next_(owner->first_) { owner->first_ = this; }

void Member::Read(std::string_view, GameObject&, Component*) { Refuse(" takes no text"); }
void Member::Animate(const Vec4&) { Refuse(" can't be moved by a clip"); }
void Member::Bind(GameObject&) { Refuse(" takes no part"); }
Member& Member::ItemAt(size_t, std::string_view) { Refuse(" is no list"); }

Member& Member::MemberAt(std::string_view rest) {
    if (!rest.empty()) Refuse(" has no member '" + std::string(rest) + "'");
    return *this;
}

void Member::Refuse(const std::string& why) const { throw std::invalid_argument(name + why); }

Member* Members::FindMember(std::string_view name) const {
    for (Member* member = first_; member; member = member->next_)
        if (member->name == name) return member;
    return nullptr;
}

Member& Members::MemberAt(std::string_view path) {
    const size_t bracket = path.find('[');
    const std::string_view name = path.substr(0, bracket);
    Member* member = FindMember(name);
    if (!member) throw std::invalid_argument("there is no member '" + std::string(name) + "'");
    if (bracket == path.npos) return *member;

    const size_t close = path.find(']', bracket);
    int index = -1;
    if (close != path.npos) FromText(path.substr(bracket + 1, close - bracket - 1), index);
    if (index < 0) throw std::invalid_argument("'" + std::string(path) + "' has no index");
    const std::string_view rest = path.substr(close + 1);
    return member->ItemAt(size_t(index), rest.starts_with('.') ? rest.substr(1) : rest);
}

void Members::CopyFrom(const Members& source, const Copies& copies) {
    // The same class registers the same members in the same order.
    const Member* other = source.first_;
    for (Member* member = first_; member; member = member->next_, other = other->next_)
        member->CopyFrom(*other, copies);
}

const Member* Members::FindUnbound() const {
    for (const Member* member = first_; member; member = member->next_)
        if (!member->IsBound()) return member;
    return nullptr;
}

}
