#pragma once

#include "app/view/popups/Popup.h"
#include "features/lobby/news/EventBannersView.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// The banners of all events and news, beside the server's clock that they go by.
class EventBannersPopup : public Popup {
public:
    struct Params : Popup::Params {
        EventBannersView::Param banners;
        Delegate<void(int64_t id)> onClickListener;
    };

    Bound<Text> timeLabel{this, "timeLabel"};
    Bound<EventBannersView> bannerView{this, "bannerView"};

    void UpdateBanner(const EventBannersView::Param& banners);

protected:
    void OnBuildContents() override;

private:
    void ShowTime();

    Timer clock_;
};

}
