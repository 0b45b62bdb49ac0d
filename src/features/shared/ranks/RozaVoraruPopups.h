#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/RowList.h"
#include "app/view/popups/Popup.h"
#include "features/shared/ranks/RankingItem.h"

namespace kestrava {

class StarRewardEntry;

/// A band of places or of per cent, and what it earns.
class RewardItems : public Component {
public:
    Bound<PlaceBadge> place{this, "place"};
    Clones<RewardIcon> items{this, "items"};

    void Refresh(const StarRewardEntry& band);
};

/// What the star league pays.
class RozaVoraruRewardPopup : public Popup {
public:
    Bound<Text> note{this, "note"};
    Bound<RowList> bands{this, "bands"};

protected:
    void OnBuildContents() override;
};

/// The player's place in the week that has ended.
class RozaVoraruRankingPopup : public Popup {
public:
    struct Params : Popup::Params {
        RankingItem::Params itemParams;
    };

    Bound<RankingItem> item{this, "item"};

protected:
    void OnBuildContents() override;
};

/// The price of one more play today.
class RozaVoraruFeePlayPopup : public Popup {
public:
    struct Params : Popup::Params {
        Params() { okLook = OkLook::Pays; }

        bool isInPoints = false;  // or else in diamonds
        int price = 0;
    };

    Bound<Image> currency{this, "currency"};
    Bound<Text> price{this, "price"};

protected:
    void OnBuildContents() override;
};

}
