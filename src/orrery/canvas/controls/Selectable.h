#pragma once

#include "orrery/base/Delegate.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/draw/Skin.h"
#include "orrery/scene/Bound.h"
#include "orrery/stage/Screen.h"

namespace orrery {

struct KeyEvent;

/// Base of all controls. The parts below it follow its states by `when`, `shift`, `colorWhen` and skin variants.
class Selectable : public Element, public PressHandler, public SelectHandler {
public:
    enum class Selection { Normal, Highlighted, Pressed, Selected, Disabled };

    /// For a control that shows its state by tinting one graphic.
    struct ColorBlock {
        Color normal, highlighted, pressed{0.8f, 0.8f, 0.8f, 1}, selected, disabled{0.8f, 0.8f, 0.8f, 0.5f};
        float multiplier = 1;
        float fadeDuration = 0.1f;

        Color Of(Selection selection) const;
    };

    Field<bool> interactable{this, "interactable", true};
    Field<bool> takesFocus{this, "focus", true};  // no: only the pointer uses it
    Field<bool> tints{this, "tints"};             // `targetGraphic` takes `colors`
    Ref<Graphic> targetGraphic;                   // the first one from here downwards, unless told
    ColorBlock colors;
    Field<std::string> sound{this, "sound"};  // heard when the player uses it, not when code does

    /// The game says what the names of sounds stand for.
    static inline Delegate<void(const std::string& name)> playSound;

    /// Whether the player can use it now.
    bool IsInteractable() const { return interactable && IsRunning(); }
    Selection CurrentSelection() const;
    const Mood& DrawnMood() const { return mood_; }
    /// As Enter does to the selected one.
    virtual void Submit() {}
    /// A key while it has the focus; true when it has a use for it.
    virtual bool OnKey(const KeyEvent&) { return false; }
    virtual Screen::Cursor HoverCursor() const { return takesFocus ? Screen::Cursor::Hand : Screen::Cursor::Arrow; }
    /// For sheets of the kit: it looks as if it were in this state.
    void Pose(const std::string& state) { posed_.value = StateNamed(state); }

    void Arrange(Axis axis) override;
    void Draw(Painter& painter) override;
    bool CatchesPointer() const override { return true; }
    void OnDisable() override;
    void OnPointerEnter() override { hovered_ = true; }
    void OnPointerExit() override { hovered_ = false; }
    void OnPointerDown(const Pointer&) override { pressed_ = true; }
    void OnPointerUp(const Pointer&) override { pressed_ = false; }

protected:
    /// Called before it is drawn in another state than the last time.
    virtual void DoStateTransition(Selection selection, bool instant);
    virtual bool IsIn(State state) const;
    void PlaySound() const {
        if (!sound.value.empty()) playSound(sound);
    }

    /// Whether one of its parts shows the focus; otherwise it draws the kit's ring.
    virtual bool ShowsFocus() const;

private:
    void DrawFocusRing(Painter& painter);

    Kept<std::optional<State>> posed_{this};
    Property<&Selectable::Pose> pose_{this, "pose"};
    std::optional<Selection> shown_;
    Mood mood_;
    SkinPrint ring_;
    std::optional<double> drawnAt_;
    bool hovered_ = false;
    bool pressed_ = false;
};

}
