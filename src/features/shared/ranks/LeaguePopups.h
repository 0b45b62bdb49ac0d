#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/canvas/Animation.h"

// What the result of a stage may have to tell of the league. Each is locked until its animation has ended.

namespace kestrava {

/// The player's row climbs over that of the one who has been overtaken.
class LeagueRankingReversalPopup : public Popup {
public:
    struct Params : Popup::Params {
        RankingItem::Params highItemParams, lowItemParams;
    };

    Bound<RankingItem> high{this, "high"};
    Bound<RankingItem> low{this, "low"};
    Bound<Animation> animation{this, "animation"};

protected:
    void OnBuildContents() override;
    virtual void OnOvertaken() {}
};

/// Another card now stands beside the player's name.
class LeagueLeaderCardPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> profilePath;
        int16_t specialUserCode = 0;
        std::string nickname;
        int score = 0;
        std::string noRecord;
        CardSmallViewParams prevCardParams, nextCardParams;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickname{this, "nickname"};
    Bound<Text> score{this, "score"};
    Bound<CardSmallView> prevCard{this, "prevCard"};
    Bound<CardSmallView> nextCard{this, "nextCard"};
    Bound<Animation> animation{this, "animation"};

protected:
    void OnBuildContents() override;
};

}
