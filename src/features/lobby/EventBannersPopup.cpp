#include "features/lobby/EventBannersPopup.h"

#include "data/TimeControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EventBannersPopup> eventBannersPopup{"EventBannersPopup"};

void EventBannersPopup::OnBuildContents() {
    Popup::OnBuildContents();
    UpdateBanner(GetParam<Params>().banners);
    clock_.Repeat(this, 0.1f, Method<&EventBannersPopup::ShowTime>(this));
}

void EventBannersPopup::UpdateBanner(const EventBannersView::Param& banners) {
    bannerView->Show(banners, GetParam<Params>().onClickListener);
}

void EventBannersPopup::ShowTime() { timeLabel->text = TimeControl::ClockFormat(TimeControl::CurrentTime()); }

}
