#include "app/view/popups/TogglePopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TogglePopup> togglePopup{"TogglePopup"};

void TogglePopup::OnBuildContents() {
    Popup::OnBuildContents();
    ResetToggle(0);
}

void TogglePopup::ResetToggle(int onNum) {
    DisableToggle& chosen = *toggles.at(size_t(onNum));
    chosen.SetOn(true);
    group->NotifyToggleOn(*chosen.toggle);
}

}
