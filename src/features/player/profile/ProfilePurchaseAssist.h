#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/goods/store/StoreControl.h"
#include "features/player/ProfileControl.h"

namespace kestrava {

/// Sells one profile picture. The caller learns whether it was bought, and whether the player wants to leave:
/// that is, closed the popup with the new picture by anything but OK.
class ProfilePurchaseAssist : public PopupAssist<ProfilePurchaseAssist, bool, bool> {
public:
    static void Open(int profileCode, Callback callback) {
        Start(std::move(callback), &ProfilePurchaseAssist::Offer, profileCode);
    }

private:
    void Offer(int profileCode);
    StoreControl::Payment Cost() const;
    void RequestProfilePurchase(bool isOk);
    void OnAnswered(const NetworkHandler& handle);
    void OpenCompletePopup();
    void OnCompleteClosed(bool isOk);
    void OpenResultPopup(int code);
    void GiveUp() { Complete(false, false); }

    Ptr<ProfileControl::Data> profile_;
};

}
