#include "widgets/canvas/CaretStick.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<CaretStick> caretStick{"CaretStick"};

void CaretStick::OnSelect() {
    const Ref<InputField> input = Object().Get<InputField>();
    if (!input) return;
    input->placeholder->Object().SetActive(false);
    if (std::exchange(alreadyFixed_, true)) return;
    input->caret->SetAnchoredPosition(input->caret->AnchoredPosition() + padding);
}

void CaretStick::OnDeselect() {
    const Ref<InputField> input = Object().Get<InputField>();
    if (input && input->GetText().empty()) input->placeholder->Object().SetActive(true);
}

}
