#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/LeagueControl.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

/// A headphone from a member of the player's league.
class TakeHeadphonePopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> profilePath;
        std::string nickname;
        int headphone = 1;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<Text> nickname{this, "nickname"}, headphone{this, "headphone"};

protected:
    void OnBuildContents() override;
};

/// Takes the headphones that the league has sent, and shows each. It asks only after a stage or the title.
class TakeHeadphoneAssist : public PopupAssist<TakeHeadphoneAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &TakeHeadphoneAssist::Begin); }

private:
    using Gifts = std::vector<LeagueControl::LeagueTakeHeadphone>;

    void Begin();
    void OnTaken(int code, Gifts gifts);
    void ShowNext();

    Gifts gifts_;
    size_t shown_ = 0;
};

}
