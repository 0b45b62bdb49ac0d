#include "app/view/parts/FlowTitle.h"

#include "native/SystemControl.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// Before the copies: a title that runs fades out where it leaves its box.
class FadingEnds : public Element {
public:
    void Draw(Painter& painter) override {
        constexpr float softness = 14;
        std::optional<Clipping> clipping = painter.GetBatch().GetClipping();
        const Ref<FlowTitle> title = Object().GetAbove<FlowTitle>();
        if (!clipping || !title->IsFlowing()) return;
        const float width = softness * painter.Scale();
        // At rest its first letter stands at the very edge, and must not be dimmed.
        const float spared = title->IsResting() ? width : 0;
        clipping->fading.x = clipping->box.x - spared;
        clipping->fading.width = clipping->box.width + spared;
        clipping->softness.x = width;
        painter.GetBatch().SetClipping(clipping);  // the title's own box puts the one before back
    }
};

static const Register<FlowTitle> flowTitle{"FlowTitle"};
static const Register<FadingEnds> fadingEnds{"FadingEnds"};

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
