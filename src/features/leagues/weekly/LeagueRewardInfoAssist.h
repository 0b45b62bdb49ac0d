#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Shows what the classes and places of the weekly league pay, and marks the player's. The caller learns whether it was
/// closed by OK.
class LeagueRewardInfoAssist : public PopupAssist<LeagueRewardInfoAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &LeagueRewardInfoAssist::OpenInfo); }

private:
    void OpenInfo() {
        OpenPopup("Custom/Popup_League_Reward_Info", PopupTexts{.icon = 21700213, .title = 21700208}.ToParams(),
                  &LeagueRewardInfoAssist::OnInfoClosed);
    }
    void OnInfoClosed(bool isOk) { Complete(isOk); }
};

}
