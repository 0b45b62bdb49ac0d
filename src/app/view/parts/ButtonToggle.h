#pragma once

#include "app/view/View.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Task.h"

namespace Ext {

/// A switch between two named sides, with a knob that glides from one to the other.
class ButtonToggle : public kestrava::View {
public:
    /// One side. The layout names its parts with the side in front: `bind="onButton"`, `offColor="dusk"`.
    struct Item {
        Field<Color> backgroundColor;
        Bound<Button> button;
        Bound<Transform> target;        // where the knob rests
        Optional<Graphic> text;         // a text or an image,
        Field<std::string> textString;  // and what it shows
        Field<Skin> textSprite;
    };

    Optional<Graphic> background{this, "background"};
    Item onItem{{this, "onColor"}, {this, "onButton"}, {this, "onTarget"},
                {this, "onText"},  {this, "onString"}, {this, "onSprite"}};
    Item offItem{{this, "offColor"}, {this, "offButton"}, {this, "offTarget"},
                 {this, "offText"},  {this, "offString"}, {this, "offSprite"}};
    Bound<Transform> follower{this, "follower"};
    Optional<Text> followerOn{this, "followerOn"};
    Optional<Text> followerOff{this, "followerOff"};
    Field<float> totalTime{this, "totalTime", 0.2f};
    Field<float> switchTime{this, "switchTime", 0.1f};  // when the texts swap and the change is told
    Field<bool> isCallOnChangeEventImmediately{this, "isCallOnChangeEventImmediately"};
    Field<bool> isAfterChangeText{this, "isAfterChangeText"};  // the texts don't swap on the way

    Delegate<void(bool isOn)> onValueChanged;
    /// Holds a change back until it calls `proceed`. The loading indicator is completed when the knob arrives.
    Delegate<void(Delegate<void()> proceed)> onPopupOpenEvent;

    bool IsOn() const { return isOn_; }
    bool IsMoving() const { return bool(slide_); }
    /// At once, also while the knob glides. An empty text keeps the one before.
    void Setup(bool isOn, const std::string& onText = {}, const std::string& offText = {});
    void SetSwitch(bool isOn);
    void SetText(const std::string& onText, const std::string& offText);
    void SetText(const Skin& onSprite, const Skin& offSprite);
    void SetFollowerText(const std::string& onText, const std::string& offText);
    void SetButton(bool enabled);

    virtual void OnClick(bool isOn);

protected:
    struct Slide {
        bool isOn;
        bool swapsTexts, tellsAtOnce, endsLoading;
        float from = 0, to = 0;
        bool isTold = false;
    };
    void Begin(Slide slide);

private:
    static Task Glide(Ref<ButtonToggle> self, Ptr<Slide> slide);
    static void Arrive(const Ref<ButtonToggle>& self);
    static void EndLoading(Slide& slide);
    void ShowTexts(const Item& on, const Item& off);
    void Switch(Slide& slide);

    Field<bool> isOn_{this, "isOn"};
    Ptr<Slide> slide_;  // the one that is under way
};

/// One whose owner may refuse the change.
class RehearsalToggle : public ButtonToggle {
public:
    Delegate<void(bool isOn, Delegate<void(bool next)> answer)> onValueChangedStart;

    void OnClick(bool isOn) override;
};

}
