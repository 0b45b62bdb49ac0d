#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/signin/SignInChoices.h"

namespace kestrava {

/// Lets the player choose a way to sign in. The answer is absent, or None, when nothing was chosen.
class TitleLoginAssist : public PopupAssist<TitleLoginAssist, std::optional<LOGIN_INDEX>> {
public:
    static void Open(Delegate<void(LOGIN_INDEX chosen)> callback, LOGIN_INDEX toggleIndex);

private:
    void Ask(LOGIN_INDEX toggleIndex);
    void OnHelp();
    void OnAnswered(const Popup::Result& result);

    Ref<Popup> popup_;
};

}
