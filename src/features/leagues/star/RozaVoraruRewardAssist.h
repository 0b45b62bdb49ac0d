#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Shows what the star league pays. The caller learns whether it was closed by OK.
class RozaVoraruRewardAssist : public PopupAssist<RozaVoraruRewardAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &RozaVoraruRewardAssist::OpenList); }

private:
    void OpenList() {
        constexpr PopupTexts texts{.icon = 21700030, .title = 21700031, .message = 21700032, .ok = 21700033};
        OpenPopup("Custom/Popup_RozaVoraru_Reward", texts.ToParams(), &RozaVoraruRewardAssist::OnListClosed);
    }
    void OnListClosed(bool isOk) { Complete(isOk); }
};

}
