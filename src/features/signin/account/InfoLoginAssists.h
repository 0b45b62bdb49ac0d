#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/signin/SignInChoices.h"

namespace kestrava {

/// Asks which kind of account the player wants to link. The hub does the linking.
class InfoLoginAssist : public PopupAssist<InfoLoginAssist, bool, ACCOUNT_TYPE> {
public:
    static void Open(bool isSign, Callback callback) { Start(std::move(callback), &InfoLoginAssist::Ask, isSign); }

private:
    void Ask(bool isSign);
    void OnAnswered(const Popup::Result& result) { Complete(result.isOk, ACCOUNT_TYPE(result.selectedButtonIndex)); }
};

/// Asks whether to log out, and tells of which kind of account.
class InfoLogoutAssist : public PopupAssist<InfoLogoutAssist, bool, ACCOUNT_TYPE> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &InfoLogoutAssist::Ask); }

private:
    void Ask();
    void OnAnswered(bool isOk) { Complete(isOk, type_); }

    ACCOUNT_TYPE type_{};
};

}
