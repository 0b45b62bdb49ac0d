#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/canvas/controls/Selectable.h"
#include "orrery/canvas/graphics/Text.h"

namespace orrery {

/// One line that the player types into, with an input method too: Kit/Field.xml.
class InputField : public Selectable {
public:
    Bound<Text> label{this, "label"};  // in a rectangle that clips
    Bound<Rect> caret{this, "caret"};
    Optional<Rect> selection{this, "selection"};      // behind what is marked, or being composed
    Optional<Text> placeholder{this, "placeholder"};  // drawn while there is no text
    Field<int> characterLimit{this, "limit"};         // in 16-bit units; 0: none
    Field<bool> secret{this, "secret"};               // a password: dots, and no copying

    /// Sees each character that is typed or pasted, and answers the one to insert; 0 refuses it.
    Delegate<char32_t(const std::string& text, int position, char32_t character)> Validate;
    Listeners<void(const std::string&)> ValueChanged;  // also by SetText
    Listeners<void(const std::string&)> EndEdit;       // on Enter, and when the keys go elsewhere

    const std::string& GetText() const { return text_; }
    void SetText(std::string text);
    void SetTextWithoutNotify(std::string text);
    bool IsFocused() const { return focused_; }
    void Focus();

    bool OnKey(const KeyEvent& event) override;
    Screen::Cursor HoverCursor() const override { return Screen::Cursor::Text; }
    void OnUpdate() override;
    void OnDisable() override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnPointerDown(const Pointer& pointer) override;
    void Arrange(Axis axis) override;

protected:
    bool IsIn(State state) const override;
    bool ShowsFocus() const override { return true; }

private:
    enum class Marking { No, Yes };

    void Edit(const KeyEvent& event);
    void OnShortcut(char32_t letter);
    void Insert(std::string_view typed);
    void MoveCaret(size_t to, Marking marking);
    std::string Displayed(std::string_view text) const;
    float WidthUpTo(size_t bytes) const;

    Field<std::string> text_{this, "text"};
    std::string composing_;
    size_t caret_ = 0;  // in bytes
    size_t mark_ = 0;   // the other end of what is marked
    double movedAt_ = 0;
    double composedAt_ = -1;
    float scrolled_ = 0;
    bool focused_ = false;
    bool confirms_ = false;  // Enter has come in this frame
};

}
