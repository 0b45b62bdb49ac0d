#include "app/view/parts/PickerView.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<PickerView> pickerView{"PickerView", {{"OnClose", &PickerView::OnClose}}};

void PickerView::Refresh(const std::optional<std::vector<std::string>>& args, Callback closeCallback,
                         const std::string& initText, std::string okText) {
    closeCallback_ = std::move(closeCallback);
    btnOk.SetText(std::move(okText));
    if (!args) return Open();
    if (picker->Items().empty()) SetHolderText(*args, initText);
    Hide();
}

// The keys turn the wheel at once.
void PickerView::Open() {
    const Events::By means = Events::IsSelectedByKey() ? Events::By::Key : Events::By::Other;
    Show();
    GetRectTransform().Rebuild();
    Events::Select(picker->Object(), means);
}

void PickerView::SetHolderText(const std::vector<std::string>& list, const std::string& text) {
    const auto found = std::ranges::find(list, text);
    if (!list.empty()) picker->SetItems(list, found == list.end() ? 0 : int(found - list.begin()));
}

void PickerView::AddItem(std::string name) {
    std::vector<std::string> items = picker->Items();
    items.push_back(std::move(name));
    picker->SetItems(std::move(items), picker->Selected());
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
