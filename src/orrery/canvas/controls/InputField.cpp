#include "orrery/canvas/controls/InputField.h"

#include "orrery/base/text/Utf.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace orrery {

static const Register<InputField> inputField{"InputField"};

namespace {

constexpr size_t longestLine = 1000;  // without a limit: a pasted book must not stall the game

size_t After(std::string_view text, size_t at) {
    if (at < text.size()) Utf::Next(text, at);
    return at;
}

size_t Before(std::string_view text, size_t at) {
    while (at > 0 && (text[--at] & 0xC0) == 0x80) {}
    return at;
}

}

void InputField::SetTextWithoutNotify(std::string text) {
    if (characterLimit > 0) text.resize(Utf::Left16(text, size_t(characterLimit.value)).size());
    const bool atEnd = caret_ >= std::min(text_.value.size(), text.size());
    text_ = std::move(text);
    MoveCaret(atEnd ? GetText().size() : Before(GetText(), caret_ + 1), Marking::No);  // never inside a character
}

void InputField::SetText(std::string text) {
    const std::string before = GetText();
    SetTextWithoutNotify(std::move(text));
    if (GetText() != before) ValueChanged(std::string(GetText()));
}

void InputField::Focus() { Events::Select(Object()); }

void InputField::OnSelect() {
    focused_ = IsInteractable();
    MoveCaret(GetText().size(), Marking::No);
}

void InputField::OnDeselect() {
    if (!std::exchange(focused_, false)) return;
    composing_.clear();
    Input::StopTyping();
    EndEdit(std::string(GetText()));
}

void InputField::OnDisable() {
    Selectable::OnDisable();
    if (std::exchange(focused_, false)) Input::StopTyping();
    if (Events::Selected() == Object()) Events::Select(nullptr);
}

bool InputField::IsIn(State state) const { return state == State::Focus ? focused_ : Selectable::IsIn(state); }

void InputField::OnPointerDown(const Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    const float x = label->GetRect().FromCorner(pointer.position).x;
    size_t at = 0;
    while (at < GetText().size() && (WidthUpTo(at) + WidthUpTo(After(GetText(), at))) / 2 < x)
        at = After(GetText(), at);
    MoveCaret(at, Marking::No);
}

void InputField::OnUpdate() {
    const bool confirms = std::exchange(confirms_, false);
    if (Events::Selected() != Object()) return;
    if (!Object().IsSeen() || !interactable) return Events::Select(nullptr);
    if (!focused_) OnSelect();  // it was chosen while it slept
    const Box place = caret->WorldBounds();
    Input::StartTyping(Box::Between(Canvas::ToScreen(place.Min()), Canvas::ToScreen(place.Max())));

    // While an input method is at work the keys are its own, and so is the Enter that accepts its draft.
    constexpr double acceptSeconds = 0.05;
    if (!composing_.empty() || !Input::Composing().text.empty()) composedAt_ = Time::Unscaled();
    composing_ = Input::Composing().text;
    for (const KeyEvent& event : Input::Keys()) {
        if (!event.down || !focused_ || Time::Unscaled() - composedAt_ < acceptSeconds) continue;
        if (event.control && event.symbol) OnShortcut(event.symbol);
        else Edit(event);
    }
    if (focused_ && !Input::Typed().empty()) Insert(Input::Typed());
    if (confirms && focused_ && Time::Unscaled() - composedAt_ >= acceptSeconds) Navigation::Confirm(*this);
}

// Its keys are read with the frame's text, in OnUpdate; only those that lead elsewhere are left to others.
bool InputField::OnKey(const KeyEvent& event) {
    confirms_ |= event.key == Key::Return && !event.repeat;
    return !composing_.empty() || (event.key != Key::Tab && event.key != Key::Up && event.key != Key::Down);
}

void InputField::Edit(const KeyEvent& event) {
    const std::string& text = GetText();
    const Marking marking = event.shift ? Marking::Yes : Marking::No;
    switch (event.key) {
    case Key::Left: return MoveCaret(Before(text, caret_), marking);
    case Key::Right: return MoveCaret(After(text, caret_), marking);
    case Key::Home: return MoveCaret(0, marking);
    case Key::End: return MoveCaret(text.size(), marking);
    case Key::Backspace:
    case Key::Delete:
        if (mark_ == caret_) mark_ = event.key == Key::Delete ? After(text, caret_) : Before(text, caret_);
        return Insert("");
    default: return;
    }
}

void InputField::OnShortcut(char32_t letter) {
    const auto [from, to] = std::minmax({caret_, mark_});
    if ((letter == 'c' || letter == 'x') && !secret && from != to)
        Input::SetClipboard(GetText().substr(from, to - from));
    if (letter == 'x') Insert("");
    if (letter == 'v') Insert(Input::Clipboard());
    if (letter == 'a') {
        mark_ = 0;
        MoveCaret(GetText().size(), Marking::Yes);
    }
}

// In place of what is marked.
void InputField::Insert(std::string_view typed) {
    const auto [from, to] = std::minmax({caret_, mark_});
    std::string head = GetText().substr(0, from);
    const std::string tail = GetText().substr(to);
    const size_t limit = characterLimit > 0 ? size_t(characterLimit.value) : longestLine;
    for (char32_t character : Utf::To32(typed)) {
        if (character < ' ' || character == 0x7F) continue;
        if (Validate) character = Validate(head + tail, int(Utf::Length16(head)), character);
        if (!character) continue;
        std::string longer = head;
        Utf::Append(longer, character);
        if (Utf::Length16(longer + tail) > limit) break;
        head = std::move(longer);
    }
    const bool changed = std::exchange(text_.value, head + tail) != head + tail;
    MoveCaret(head.size(), Marking::No);
    if (changed) ValueChanged(head + tail);
}

void InputField::MoveCaret(size_t to, Marking marking) {
    caret_ = to;
    if (marking == Marking::No) mark_ = to;
    movedAt_ = Time::Unscaled();
}

// Smaller dots have another size and distance in each language.
std::string InputField::Displayed(std::string_view text) const {
    return secret ? Utf::From32(std::u32string(Utf::To32(text).size(), U'●')) : std::string(text);
}

float InputField::WidthUpTo(size_t bytes) const { return label->WidthOf(Displayed(GetText().substr(0, bytes))); }

void InputField::Arrange(Axis axis) {
    Selectable::Arrange(axis);
    if (axis != Across) return;
    label->text = Displayed(focused_ ? GetText().substr(0, caret_) + composing_ + GetText().substr(caret_) : GetText());
    placeholder->SetEnabled(label->text.value.empty());
    caret->alpha = focused_ && std::fmod(Time::Unscaled() - movedAt_, 1.0) < 0.6;
    if (selection) selection->alpha = focused_;

    const float composed = composing_.empty() ? 0 : label->WidthOf(Displayed(composing_));
    const float caretAt = focused_ ? WidthUpTo(caret_) + composed : 0;
    const float markAt = !focused_ ? 0 : composed > 0 ? caretAt - composed : WidthUpTo(mark_);
    const float room = Rect::Of(*caret->Object().Parent()).Width() - caret->Width();
    const float overhang = std::max(0.f, label->PreferredWidth() - room);
    scrolled_ = std::max(caretAt - room, std::min({scrolled_, caretAt, overhang}));

    label->GetRect().Place(Across, -scrolled_, std::max(room, label->PreferredWidth()));
    caret->Place(Across, caretAt - scrolled_, caret->Width());
    if (selection) selection->Place(Across, std::min(caretAt, markAt) - scrolled_, std::abs(caretAt - markAt));
}

}
