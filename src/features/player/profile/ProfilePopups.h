#pragma once

#include "app/view/popups/Popup.h"
#include "features/player/profile/ChangeBgItem.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

/// A popup about one profile picture. As it is, it tells where a picture that is not for sale comes from.
class ProfilePurchaseNonePopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string artistName;
        Ptr<DownloadPath> profilePath;
    };

    Bound<Profile> profile{this, "profile"};

protected:
    void OnBuildContents() override;
};

/// The picture that the player has just bought.
class ProfilePurchaseCompletePopup : public ProfilePurchaseNonePopup {};

/// A picture with its price.
class ProfilePurchasePopup : public ProfilePurchaseNonePopup {
public:
    struct Params : ProfilePurchaseNonePopup::Params {
        std::string groupName;
        bool inRhythmPoints = false;  // or else in diamonds
        int price = 0, balance = 0;
    };

    Bound<Text> groupName{this, "groupName"};
    Bound<Text> balanceText{this, "balanceText"};                       // the price stands on the button
    Field<std::vector<Skin>> cashTypeSprites{this, "cashTypeSprites"};  // diamonds, rhythm points
    Bound<Image> cashTypeImage{this, "cashTypeImage"};

protected:
    void OnBuildContents() override;
};

/// Asks whether to use a picture. At the first start, the chosen lobby background stands beside it.
class ProfileEquipmentPopup : public ProfilePurchaseNonePopup {
public:
    struct Params : ProfilePurchaseNonePopup::Params {
        bool isTutorial = false;
        std::string bgName, bgSelectText, bgTitle;
        Ptr<DownloadPath> bgPath;
    };

    Bound<ChangeBgItem> bg{this, "bg"};
    Bound<Text> bgSelectText{this, "bgSelectText"};

protected:
    void OnBuildContents() override;
};

}
