#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// One option of a rehearsal. It has a switch, which is on for the value 0, or a toggle for each value.
class RehearsalOptionView : public View {
public:
    Optional<Toggle> onOff{this, "onOff"};
    List<Bound<Toggle>> toggles{this, "toggles"};

    /// Shows the value, and from then on tells of each that the player chooses.
    void Offer(int value, Delegate<void(int value)> chosen);
    void OnSwitch() { chosen_(onOff->IsOn() ? 0 : 1); }
    void OnValueChanged(int value);

private:
    Delegate<void(int)> chosen_;
};

/// How a rehearsal is played: with which deck and bonuses, with sound effects, and with the counts of hits on stage.
class RehearsalConfigPopup : public Popup {
public:
    struct Params : Popup::Params {
        Delegate<void(int value)> onEventDeck, onEventRelease, onEventBirthday, onEventSoundEffect, onEventHUD;
    };

    Bound<RehearsalOptionView> deck{this, "deck"}, release{this, "release"}, birthday{this, "birthday"};
    Bound<RehearsalOptionView> soundEffect{this, "soundEffect"}, hud{this, "hud"};

    /// Stores each choice at once.
    static void Ask(Delegate<void()> closed);

protected:
    void OnBuildContents() override;
};

/// Says what a rehearsal is and costs, unless the player has had enough of that for today.
class RehearsalCautionPopup : public Popup {
public:
    Bound<Toggle> dayCheck{this, "dayCheck"};
    Bound<Text> DayCheckText{this, "DayCheckText"};

    static void Ask(Delegate<void(bool rehearses)> answer);
    void OnToday();

protected:
    void OnBuildContents() override;
};

}
