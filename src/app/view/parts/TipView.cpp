#include "app/view/parts/TipView.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TipView> tipView{"TipView"};

void TipView::Setup(float delayTime, float displayTerm, OnMessageCallback callback) {
    if (!callback) return;
    SetText(callback());
    Hide();
    callback_ = std::move(callback);
    displayTerm_ = displayTerm;
    nextAt_ = Time::Now() + delayTime;
    OnUpdate();
}

void TipView::SetText(const std::string& text) {
    if (!text.empty()) message->text = text;
}

void TipView::Stop() {
    callback_ = nullptr;
    Hide();
}

void TipView::OnUpdate() {
    if (!callback_ || Time::Now() < nextAt_) return;
    Show();
    nextAt_ = Time::Now() + displayTerm_;
    if (displayTerm_ > 0) SetText(callback_());
    else callback_ = nullptr;
}

}
