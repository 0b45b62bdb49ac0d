#include "app/view/Popup.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// Three long texts for a developer, one below the other. They scroll when they don't fit.
class DebugPopup : public Popup {
protected:
    Task ResizeBackground() override;
};

static const Register<DebugPopup> debugPopup{"DebugPopup"};

// The layout's column stacks the texts.
Task DebugPopup::ResizeBackground() {
    co_yield EndOfFrame();
    float height = 0;
    for (const Optional<Text>& text : messageText) height += text->PreferredHeight();
    scroller->SetEnabled(height > fixedHeight);
}

}
