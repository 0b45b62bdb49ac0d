#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/canvas/controls/Selectable.h"
#include "orrery/scene/Action.h"

namespace orrery {

class Toggle;

/// Of the toggles below it, one is on at most: `<row with="ToggleGroup">`.
class ToggleGroup : public Component {
public:
    Field<bool> allowSwitchOff{this, "allowSwitchOff"};  // a click on the one that is on switches it off

    void RegisterToggle(Toggle& toggle);
    void UnregisterToggle(Toggle& toggle);
    /// Switches all the others off.
    void NotifyToggleOn(Toggle& toggle, bool notify = true);
    Ref<Toggle> ActiveToggle() const;

private:
    std::vector<Ref<Toggle>> toggles_;
};

/// A check, a radio button, a switch, a tab: `<toggle on="yes" change="OnTab(self)">`.
/// Its parts show the state by `when="on"`.
class Toggle : public Selectable {
public:
    Action change{this, "change"};       // after each change, also from code
    Listeners<void(bool)> ValueChanged;  // in a group, those that go off report first

    bool IsOn() const { return on_; }
    void SetOn(bool on) { Set(on, true); }
    void SetOnWithoutNotify(bool on) { Set(on, false); }

    /// The nearest group above, unless it was given another or none.
    const Ref<ToggleGroup>& Group() const { return group_; }
    void SetGroup(const Ref<ToggleGroup>& group);

    void OnEnable() override;
    void Submit() override;
    void OnPointerClick(const Pointer&) override { Submit(); }

protected:
    bool IsIn(State state) const override;

private:
    friend class ToggleGroup;

    void Set(bool on, bool notify);
    void Report(bool on);

    Field<bool> on_{this, "on"};
    Field<bool> grouped_{this, "grouped", true};  // no: it ignores the groups above it
    Ref<ToggleGroup> group_;
};

}
