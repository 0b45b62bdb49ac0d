#include "app/view/popups/InputPopup.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Utf.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InputPopup> inputPopup{"InputPopup"};

namespace {

// A copy: the callback may close the popup, whose next opening drops the list.
template <class Callback>
Callback At(const std::vector<Callback>& callbacks, size_t index) {
    return index < callbacks.size() ? callbacks[index] : nullptr;
}

}

void InputPopup::OnAwake() {
    ruleColor_ = verify->color;
    for (size_t i = 0; i < input.size(); ++i)
        if (input.at(i)) Listen(*input.at(i), i);
}

void InputPopup::Listen(InputField& field, size_t index) {
    field.ValueChanged.Add({this, [this, index](const std::string& text) { OnValueChanged(index, text); }});
    field.EndEdit.Add({this, [this, index](const std::string& text) {
        if (listening_) At(GetParam<Params>().endEditCallback, index)(*this, text);
    }});
    field.Validate = {this, [this, index](const std::string& text, int position, char32_t character) {
        const ValidateCallback validate = listening_ ? At(GetParam<Params>().onValidateCallback, index) : nullptr;
        return validate ? validate(*this, text, position, character) : character;
    }};
}

void InputPopup::OnValueChanged(size_t index, const std::string& text) {
    if (!listening_) return;
    const Params& params = GetParam<Params>();
    if (params.isAutoDisableIfEmpty) OnCheckEmpty();
    At(params.updateCallback, index)(*this, text);
    ShowCounter();
}

void InputPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    SetVerifyString(params.verify);
    btnOk.SetInteractable(true);
    for (const auto& field : input) {
        if (!field) continue;
        field->SetText("");
        field->Object().SetActive(true);
    }

    listening_ = true;
    for (size_t i = 0; i < params.defaultInputValues.size(); ++i) {
        const DefaultInput& start = params.defaultInputValues[i];
        const Ref<InputField> field = GetInputField(int(i));
        if (!field) continue;
        field->characterLimit = start.characterLimit;
        field->SetText(start.text);
        if (start.placeHolder) field->placeholder->text = *start.placeHolder;
    }
    if (params.isAutoDisableIfEmpty) OnCheckEmpty();
    ShowCounter();
}

// The player can type at once: when it opens, when it comes back, and on each of its pages.
void InputPopup::OnLateUpdate() {
    const Ref<Selectable> chosen = Events::Selected() ? Events::Selected()->Get<Selectable>() : nullptr;
    if (Navigation::IsReachable(chosen)) {
        if (Events::IsTyping() && chosen->Object().LiesIn(Object())) offered_ = chosen;
        if (offered_ && offered_->Object().IsSeen()) return;
    }
    if (!Navigation::IsReachable(offered_)) {
        contentsBase.rectTransform->Rebuild();  // or the fields of a new page would still lie in one heap
        offered_ = Navigation::FirstField(Object());
    }
    if (offered_) Events::Select(offered_->Object());
}

void InputPopup::OnClose() {
    listening_ = false;
    offered_ = nullptr;
    for (int i = 0; i < InputCount(); ++i) SetInputString(i, "");
}

bool InputPopup::OnClickOverride(GameObject&) {
    const ValidCheckCallback tryConfirm = GetParam<Params>().tryConfirmCallback;
    return !IsOK() || !tryConfirm || tryConfirm(*this);
}

void InputPopup::OnCheckEmpty() {
    const auto isEmpty = [](const auto& field) { return field && field->GetText().empty(); };
    btnOk.SetInteractable(std::ranges::none_of(input, isEmpty));
}

void InputPopup::ShowCounter() {
    const Ref<InputField> field = GetInputField();
    if (!counter || !field) return;
    const int limit = field->characterLimit;
    counter->text = limit > 0 ? Format("{0} / {1}", Utf::Length16(field->GetText()), limit) : "";
}

Ref<InputField> InputPopup::GetInputField(int index) const {
    if (index < 0 || index >= InputCount()) return {};
    return input.at(size_t(index));
}

std::string InputPopup::InputString(int index) const {
    const Ref<InputField> field = GetInputField(index);
    return field ? field->GetText() : "";
}

void InputPopup::SetInputString(int index, std::string text) {
    if (const Ref<InputField> field = GetInputField(index)) field->SetText(std::move(text));
}

void InputPopup::ClearInputFields() {
    for (const auto& field : input)
        if (field) field->Object().SetActive(false);
}

std::string InputPopup::VerifyString() const { return verify ? verify->text.value : ""; }

void InputPopup::SetVerifyString(std::string text) {
    if (!verify) return;
    const bool isFault = !text.empty() && text != GetParam<Params>().verify;
    verify->color = isFault ? Palette::Named("redhi") : ruleColor_;
    if (InputCount() == 1 && input.at(0))  // of several, only the opener knows which one is wrong
        if (const Ref<GameObject> outline = input.at(0)->Object().Find("Error")) outline->SetActive(isFault);
    verifyBase.SetActive(!text.empty());
    verify->text = std::move(text);
}

}
