#include "features/player/profile/ChangeProfilePopup.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/base/Format.h"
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
    for (const Ptr<DownloadPath>& picture : params.pictures) {
        GameObject& item = itemType->Copy(*itemBase);
        item.name = std::to_string(items_.size());
        item.GetBelow<Profile>()->UpdateFace(picture);
        items_.push_back(item.Get<Toggle>());
    }
    SetSelectedIndex(params.selectedIndex);
    restore->SetActive(params.isCancellable);
    restoreProfile->UpdateFace(selectedIndex_ == -1 ? nullptr : params.pictures.at(size_t(selectedIndex_)));
    btnCancel.SetActive(params.isCancellable);
}

void ChangeProfilePopup::SetSelectedIndex(int index) {
    selectedIndex_ = std::clamp(index, -1, int(items_.size()) - 1);
    for (int at = 0; const Ref<Toggle>& item : items_) {
        const bool isSelected = at++ == selectedIndex_;
        item->SetOnWithoutNotify(isSelected);
        item->Object().GetBelow<Profile>()->UpdateTier(isSelected ? Profile::select : Profile::normal);
    }
    const bool isRestored = selectedIndex_ != -1 && selectedIndex_ == GetParam<Params>().selectedIndex;
    restoreProfile->UpdateTier(isRestored ? Profile::select : Profile::normal);
    btnOk.SetInteractable(selectedIndex_ != -1);
}

// A click on the one that is on leaves it on.
void ChangeProfilePopup::OnValueChanged(Toggle& toggle) {
    if (toggle.IsOn()) SoundFx::Play(AssetSounds::SOUND_SELECT);
    SetSelectedIndex(ParseNumber<int>(toggle.Object().name));
}

void ChangeProfilePopup::OnRestore() {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    SetSelectedIndex(GetParam<Params>().selectedIndex);
}

void ChangeProfilePopup::OnClose() {
    for (const Ref<Toggle>& item : std::exchange(items_, {})) {
        item->Object().SetActive(false);
        Destroy(item->Object());
    }
    selectedIndex_ = -1;
}

}
