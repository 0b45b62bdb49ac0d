#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/shared/ranks/RankingItemParams.h"

namespace kestrava {

/// The player's group in the league, with the rivals whom the stage has passed, and the headphones that this brings.
class GiveHeadphonePopup : public Popup {
public:
    struct Params : Popup::Params {
        int headphone = 0;
        std::vector<RankingItemParams> itemParams;  // those who were passed are of the type Degrade
    };

    Bound<Text> headphone{this, "headphone"};
    Bound<ScrollRect> list{this, "list"};
    Clones<> items{this, "items"};

protected:
    void OnBuildContents() override;
};

}
