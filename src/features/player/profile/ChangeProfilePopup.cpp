#include "features/player/profile/ChangeProfilePopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeProfilePopup> changeProfilePopup{
    "ChangeProfilePopup",
    {
        {"OnValueChanged", &ChangeProfilePopup::OnValueChanged},
        {"OnRestore", &ChangeProfilePopup::OnRestore},
    },
};

void ChangeProfilePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    for (const Ptr<DownloadPath>& picture : params.pictures)
        items.Add().Object().GetBelow<Profile>()->UpdateFace(picture);
    SetSelectedIndex(params.selectedIndex);
    restore->SetActive(params.isCancellable);
    restoreProfile->UpdateFace(selectedIndex_ == -1 ? nullptr : params.pictures.at(size_t(selectedIndex_)));
    btnCancel.SetActive(params.isCancellable);
}

void ChangeProfilePopup::SetSelectedIndex(int index) {
    selectedIndex_ = std::clamp(index, -1, int(items.size()) - 1);
    for (int at = 0; Toggle & item : items) {
        const bool isSelected = at++ == selectedIndex_;
        item.SetOnWithoutNotify(isSelected);
        item.Object().GetBelow<Profile>()->UpdateTier(isSelected ? Profile::select : Profile::normal);
    }
    const bool isRestored = selectedIndex_ != -1 && selectedIndex_ == GetParam<Params>().selectedIndex;
    restoreProfile->UpdateTier(isRestored ? Profile::select : Profile::normal);
    btnOk.SetInteractable(selectedIndex_ != -1);
}

// A click on the one that is on leaves it on.
void ChangeProfilePopup::OnValueChanged(Toggle& toggle) { SetSelectedIndex(items.IndexOf(toggle)); }

void ChangeProfilePopup::OnRestore() { SetSelectedIndex(GetParam<Params>().selectedIndex); }

}
