#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class TolvanAccountInfoUpdatePopup;

/// Lets the player edit the details of the maker's account, and ask for a new password.
class TolvanAccountInfoUpdateAssist : public PopupAssist<TolvanAccountInfoUpdateAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &TolvanAccountInfoUpdateAssist::Ask); }

private:
    void Ask();
    void RequestNewPassword();
    void OnPasswordMailed(bool isSent);
    void Save(bool isOk);
    void OnSaved(bool isSaved);

    Ref<TolvanAccountInfoUpdatePopup> popup_;
};

}
