#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// What the player's own lobby shows. Nothing is stored unless the player confirms.
class MyLobbyConfigPopup : public Popup {
public:
    struct Option {
        int index = 0;
        Delegate<void(int index)> onChange;
    };
    struct Params : Popup::Params {
        bool liveThemeOpen = false;   // the game has live themes,
        bool liveThemeState = false;  // and the player a lead theme
        Option liveTheme, emblem, lobbyType;
    };

    Bound<Toggle> liveTheme{this, "liveTheme"}, emblem{this, "emblem"};  // on: they are shown, which is index 0
    List<Bound<Toggle>> lobbyTypeToggles{this, "lobbyTypeToggles"};
    Bound<GameObject> liveThemeItemObj{this, "liveThemeItemObj"}, emblemItemObj{this, "emblemItemObj"};
    Bound<GameObject> noLiveThemeObj{this, "noLiveThemeObj"};

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& clicked) override;
};

}
