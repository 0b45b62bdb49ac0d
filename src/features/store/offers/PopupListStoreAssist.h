#pragma once

#include "app/view/popups/PopupAssist.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

class PopupListStoreEntry;
class PopupListStorePopup;

/// The daily shop, with the packages that the player may still buy today.
class PopupListStoreAssist : public PopupAssist<PopupListStoreAssist> {
public:
    /// With `notice` it is the lobby's own offer: the player can wave it away for the day, and it keeps quiet when
    /// there is nothing to sell.
    static void Open(Callback callback, bool notice);
    /// Closes the shop only if the player says so once more.
    static void OpenWarningPopup(const Ref<Popup>& listPopup);

private:
    void Begin(bool notice);
    void CheckAvailable();
    void OnAvailable(int code);
    void OpenPopupListStorePopup();
    void SoldOutPopup();
    void OnBuy(int code);
    void OnDetail(int code);
    void UpdatePopup();
    void Finish() { Complete(); }

    std::vector<Ptr<PopupListStoreEntry>> dataList_;
    Ref<PopupListStorePopup> popup_;
    DateTime lastOpenTime_;
    bool noticePopup_ = false;
};

}
