#pragma once

#include "widgets/glint/input/UICheckbox.h"
#include "widgets/glint/input/UIDragAndDrop.h"

namespace glint {

/// Not used by this game. A checkbox with a knob that glides to its end, and can be tapped or dragged there.
class UISwitch : public Component {
public:
    Link<UICheckbox> Chk{this, "Chk"};
    Link<UIDragAndDrop> Button{this, "Button"};               // the knob
    Field<float> Speed{this, "Speed", 0.2f};                  // seconds for the whole track
    Field<float> CheckDistance{this, "CheckDistance", 0.5f};  // the share of it that a drag must pass
    Field<bool> Inverse{this, "Inverse"};                     // "on" is at its beginning
    Field<Color> EnableColor{this, "EnableColor"};
    Field<Color> PressedColor{this, "PressedColor", {0.8f, 0.8f, 0.8f}};
    Field<Color> DisableColor{this, "DisableColor", {0.390625f, 0.390625f, 0.390625f}};
    Links<UIWidget> IgnoreColorUpdates{this, "IgnoreColorUpdates"};

    void SetInteractable(bool interactable);
    void SetImmediate(bool on);
    void UpdateImmediate();  // the knob to its end, without gliding
    static float CalcNormalPos(bool on, bool inverse) { return on != inverse; }

    void OnStart() override;
    void OnLateUpdate() override;

private:
    float End() const { return CalcNormalPos(Chk->IsChecked(), Inverse); }
    void Tint(const GameObject& part, Color color);
    void OnCheck(UICheckbox::FLAG) { gliding_ = true; }
    void OnDragStart(UIDragAndDrop&);
    void OnDragging(UIDragAndDrop&) { dragged_ = true; }
    void OnDragDrop(UIDragAndDrop&);

    bool gliding_ = false;
    bool dragged_ = false;
};

}
