#include "app/view/PickerView.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<PickerView> pickerView{"PickerView", {{"OnClose", &PickerView::OnClose}}};

void PickerView::Refresh(const std::optional<std::vector<std::string>>& args, Callback closeCallback,
                         const std::string& initText, std::string okText) {
    closeCallback_ = std::move(closeCallback);
    btnOk.SetText(std::move(okText));
    if (!args) return Show();
    if (picker->Items().empty()) {
        const auto start = std::ranges::find(*args, initText);
        picker->SetItems(*args, start == args->end() ? 0 : int(start - args->begin()));
    }
    Hide();
}

std::string PickerView::HolderText() const {
    return picker->Items().empty() ? "" : picker->Items().at(size_t(picker->Selected()));
}

void PickerView::OnClose(int index) {
    if (index == 1) SoundFx::Play(AssetSounds::SOUND_SELECT);
    Hide();
    closeCallback_(HolderText());
}

}
