#pragma once

#include "app/view/View.h"
#include "orrery/canvas/controls/Toggle.h"

namespace Ext {

/// A toggle of a group whose members come and go: while the one that is on is away, the others are not held to it.
class ToggleEx : public Toggle {
public:
    void OnBuild() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Ref<ToggleEx>> Fellows(bool on) const;
};

/// Dims its toggle while that is off: by a cover if it has one, else by colour.
class DisableToggle : public ManagedComponent {
public:
    Optional<Toggle> toggle{this, "toggle"};  // without one, that of its own object
    Optional<GameObject> disabledObj{this, "disabledObj"};
    Field<Color> disabledOn{this, "disabledOn"};
    Field<Color> disabledOFF{this, "disabledOFF", {0.5f, 0.5f, 0.5f, 1}};

    bool IsOn() const { return toggle->IsOn(); }
    void SetOn(bool on);

    void OnBuild() override;

private:
    void OnValueChanged(bool on);
};

/// One of several choices: a click shows its check mark and takes those of the others away.
class ToggleSwitch : public kestrava::View {
public:
    Bound<GameObject> checkMarkSelf{this, "checkMarkSelf"};
    List<Bound<GameObject>> checkMark{this, "checkMark"};

    void OnClickToggle(GameObject& clicked);
};

}
