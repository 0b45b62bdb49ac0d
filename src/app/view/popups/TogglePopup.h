#pragma once

#include "app/view/parts/Toggles.h"
#include "app/view/popups/Popup.h"

namespace kestrava {

/// A popup with a group of choices, which opens on the first.
class TogglePopup : public Popup {
public:
    List<Bound<DisableToggle>> toggles{this, "toggles"};
    Bound<ToggleGroup> group{this, "group"};

    void ResetToggle(int onNum);

protected:
    void OnBuildContents() override;
};

}
