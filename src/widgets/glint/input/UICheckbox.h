#pragma once

#include "orrery/canvas/Animation.h"
#include "widgets/glint/input/UIEventReceiver.h"
#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. On or off by a click. Those with the same `radioButtonRoot` below it allow only one to be on.
class UICheckbox : public Component, public UIEventReceiver {
public:
    /// `Auto` is added when the change did not come from the player.
    enum FLAG { Unchecked = 0, Checked = 1, Auto = 2 };

    Link<UISprite> checkSprite{this, "checkSprite"};
    Field<float> time{this, "time", 0.2f};  // in which that fades; with 0 it is switched
    Links<GameObject> checkVisibles{this, "checkVisibles"}, uncheckVisibles{this, "uncheckVisibles"};
    Links<Component> checkEnables{this, "checkEnables"}, uncheckEnables{this, "uncheckEnables"};
    Link<Animation> checkAnimation{this, "checkAnimation"};  // backwards when it goes off
    Field<bool> startsChecked{this, "startsChecked", true};
    Link<GameObject> radioButtonRoot{this, "radioButtonRoot"};
    Field<bool> option{this, "option"};  // its parent is that root
    Field<bool> optionCanBeNone{this, "optionCanBeNone"};
    Link<GameObject> eventReceiver{this, "eventReceiver"};                // else its own object
    Field<std::string> functionName{this, "functionName", "OnActivate"};  // its method, which takes the flag as an int
    Listeners<void(FLAG)> onStateChange;

    static inline Ref<UICheckbox> current;  // whose message is being sent

    bool IsChecked() const { return started_ ? checked_ : startsChecked; }
    void SetChecked(bool checked);  // a radio box does not go off by this
    void Set(bool checked);         // before it has started, nobody is told
    void OnUserToggle();

    void OnClick() override { OnUserToggle(); }
    void OnBuild() override;
    void OnStart() override;

private:
    void UpdateState(float seconds);
    void PlayAnimation();

    bool checked_ = true;
    bool started_ = false;
    bool userAction_ = false;
};

/// Shows an object while the checkbox beside it is on; or one elsewhere that has it as its `eventReceiver`.
class UICheckboxControlledObject : public Component {
public:
    Link<GameObject> target{this, "target"};
    Field<bool> inverse{this, "inverse"};

    void OnBuild() override;
    void OnActivate(int flag);

private:
    void OnStateChange(UICheckbox::FLAG flag);

    bool listening_ = false;
};

}
