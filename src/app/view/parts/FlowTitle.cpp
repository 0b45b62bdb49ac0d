#include "app/view/parts/FlowTitle.h"

#include "app/frame/SystemControl.h"
#include "orrery/base/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FlowTitle> flowTitle{"FlowTitle"};

void FlowTitle::SetText(const std::string& text) {
    firstText->text = text;
    secondText->text = text;
    Arrange();
}

void FlowTitle::SetColor(Color color) { firstText->color = secondText->color = color; }

void FlowTitle::Arrange() {
    room_ = Room();
    time_ = 0;
    const float width = firstText->PreferredWidth();
    secStart_ = width <= room_ ? 0 : textManualDistance > 0 ? textManualDistance : width + textDistance;
    firstText->GetRect().SetAnchoredPosition({isCenterText && !IsFlowing() ? (room_ - width) / 2 : 0, 0});
    secondText->GetRect().SetAnchoredPosition({secStart_, 0});
    secondText->Object().SetActive(IsFlowing());
}

void FlowTitle::OnUpdate() {
    if (room_ != Room()) Arrange();  // a row gives it its width only after the text is set
    if (!IsFlowing() || SystemControl::IsPaused() || (time_ += Time::Delta()) < waitTime) return;
    for (Rect* copy : {&firstText->GetRect(), &secondText->GetRect()}) {
        Vec2 place = copy->AnchoredPosition() + userDirection.value * movespeed * Time::Delta();
        if (place.x <= -secStart_) place = {place.x + 2 * secStart_, 0};
        copy->SetAnchoredPosition(place);
    }
}

}
