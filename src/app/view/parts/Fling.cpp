#include "app/view/parts/Fling.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Fling> fling{"Fling"};

void Fling::OnBuild() {
    scrollRect_ = Object().Get<ScrollRect>();
    scrollRect_->BeganDrag.Add({this, [this] { seconds_ = 0; }});
    InitScroll();
}

void Fling::InitScroll() {
    scrollRect_->decelerationRate = minRate;
    seconds_.reset();
}

void Fling::OnUpdate() {
    if (!seconds_) return;
    *seconds_ += Time::UnscaledDelta();
    scrollRect_->decelerationRate = 1 - *seconds_ * speed;
    if (scrollRect_->decelerationRate <= minRate || *seconds_ > maxTime) InitScroll();
}

}
