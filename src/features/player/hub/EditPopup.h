#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

/// The player's nickname and picture side by side, to pick the one that is to change.
class EditPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string nickname, nicknameTitle, profileTitle;
        Ptr<DownloadPath> profilePath;
        Delegate<void()> nicknameClickedCallback, profileClickedCallback;
    };

    Bound<Text> textNickname{this, "textNickname"};
    Bound<Text> textNickTitle{this, "textNickTitle"};
    Bound<Text> textProfileTitle{this, "textProfileTitle"};
    Bound<Profile> profile{this, "profile"};

    void RefreshNickname(std::string nickname) { textNickname->text = std::move(nickname); }
    void RefreshProfile(const Ptr<DownloadPath>& profilePath) { profile->UpdateFace(profilePath); }
    void OnNicknameClick() { GetParam<Params>().nicknameClickedCallback(); }
    void OnProfileClick() { GetParam<Params>().profileClickedCallback(); }

protected:
    void OnBuildContents() override;
};

}
