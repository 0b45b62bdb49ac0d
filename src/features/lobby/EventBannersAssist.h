#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/lobby/EventBannersPopup.h"

namespace kestrava {

enum class URI_RESULT;

/// Lists the events and news as banners, and follows the one that the player picks.
class EventBannersAssist : public PopupAssist<EventBannersAssist> {
public:
    static void Open(Callback callback);
    static void CloseOthers();  // all popups but the banners

private:
    void Fetch(void (EventBannersAssist::*next)());
    void OpenBanners();
    void OnBannersClosed() { Complete(); }
    void OnNewsItem(int64_t id);
    void OnFollowed();
    void RenewBanners();
    void UpdateBanner();

    Ref<EventBannersPopup> popup_;
};

}
