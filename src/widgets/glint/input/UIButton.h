#pragma once

#include "widgets/glint/Link.h"
#include "widgets/glint/input/BoxCollider.h"
#include "widgets/glint/input/UIEventReceiver.h"

namespace glint {

class TweenColor;

/// Not used by this game. Tints a widget while its object is pressed.
class UIButtonColor : public Component, public UIEventReceiver {
public:
    using Needs = BoxCollider;

    Link<GameObject> tweenTarget{this, "tweenTarget"};             // else its own object
    Links<GameObject> includeHierarchy{this, "includeHierarchy"};  // all widgets below these follow
    Field<Color> defaultColor{this, "defaultColor"};
    Field<Color> pressed{this, "pressed", {0.5f, 0.5f, 0.5f}};
    Field<float> duration{this, "duration", 0.2f};
    bool animLock = false;  // being switched on leaves its colour alone

    void PressColor(bool isPressed);
    void UpdateColor(bool immediate) { FadeTo(RestColor(), immediate); }
    bool IsPressed() const { return pressed_; }
    BoxCollider& ButtonCollider() const { return *Object().Get<BoxCollider>(); }

    void OnPress(bool isPressed) override;
    void OnBuild() override { Tween(); }
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual Color RestColor() const { return defaultColor; }
    virtual void OnEnableVirtual() {}

private:
    TweenColor& Tween();
    void FadeTo(Color color, bool immediate);

    Ref<TweenColor> tween_;
    bool pressed_ = false;
};

/// The same, and it can be greyed out. With a UIButtonMessage it is a whole button:
/// `<UIButton class="UIButtonMessage" size="56 56"><UISprite sprite="pause" width="40" height="40"/></UIButton>`
class UIButton : public UIButtonColor {
public:
    Field<Color> disabledColor{this, "disabledColor", {0.5f, 0.5f, 0.5f}};

    bool IsInteractable() const { return ButtonCollider().IsEnabled(); }
    void SetInteractable(bool interactable);

protected:
    Color RestColor() const override { return IsInteractable() ? defaultColor : disabledColor; }
    void OnEnableVirtual() override { UpdateColor(true); }
};

/// Tells code when its object is clicked, pressed or let go.
class UIButtonMessage : public Component, public UIEventReceiver {
public:
    enum class Trigger { OnClick, OnPress, OnRelease };

    Field<Trigger> trigger{this, "trigger"};
    Listeners<void(GameObject& button)> onClick;
    Link<GameObject> target{this, "target"};
    Field<std::string> functionName{this, "functionName"};  // the target's method, which takes the button
    Field<bool> includeChildren{this, "includeChildren"};

    void OnClick() override { Send(Trigger::OnClick); }
    void OnPress(bool isPressed) override { Send(isPressed ? Trigger::OnPress : Trigger::OnRelease); }

private:
    void Send(Trigger cause);
    void SendTo(Ref<GameObject> receiver);
};

void FromText(std::string_view text, UIButtonMessage::Trigger& value);  // click, press, release

/// The rectangle of a collider in the space of its parent, for code that tests touches by itself.
class UIButtonCode : public Component {
public:
    using Needs = BoxCollider;

    Field<bool> isDynamic{this, "isDynamic"};  // measured each time it is switched on

    Box Rect() const { return rect_.value_or(Box{}); }
    void SetRect(float left, float top);
    void Measure();

    void OnEnable() override;

private:
    std::optional<Box> rect_;
};

}
