#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/popups/Popup.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/canvas/Animation.h"
#include "orrery/scene/Timer.h"

// The popups that end a week, in the order in which they come.

namespace kestrava {

/// A popup with a final ranking. Whoever has come first is celebrated, and cannot leave for a moment.
class FinalRankingPopup : public Popup {
public:
    Bound<GameObject> topEffect{this, "topEffect"};

protected:
    void CelebrateIfFirst(int myRank);

private:
    Timer celebration_;
};

/// Last week's standings, with the places that go up and down.
class LeagueRankingPopup : public FinalRankingPopup {
public:
    struct Params : Popup::Params {
        int trophyIndex = 0, myRank = -1, promote = 0, degrade = 0;
        std::vector<RankingItem::Params> itemParams;
    };

    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<RowList> standings{this, "standings"};

protected:
    void OnBuildContents() override;
};

/// The class that was played, and the one to which a ticket leads.
class LeagueJumpUpPopup : public Popup {
public:
    struct Params : Popup::Params {
        int64_t ticketCount = 0;
        int lastClassIndex = 0, jumpUpClassIndex = 0;
    };

    Bound<Text> tickets{this, "tickets"};
    Bound<Image> ticketIcon{this, "ticketIcon"};
    Bound<LeagueClassView> lastClass{this, "lastClass"};
    Bound<LeagueClassView> jumpUpClass{this, "jumpUpClass"};

protected:
    void OnBuildContents() override;
};

/// Asks whether to spend the ticket.
class LeagueJumpUpUsePopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string ticketText;  // a format for the count
        int64_t ticketCount = 0;
        int jumpUpClassIndex = 0;
    };

    Bound<Text> tickets{this, "tickets"};
    Bound<LeagueClassView> jumpUpClass{this, "jumpUpClass"};

protected:
    void OnBuildContents() override;
};

/// The player's place, and the way from the old class to the new one.
class LeagueResultPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> profilePath;
        int16_t specialUserCode = 0;
        std::string nickname;
        int rank = 0;  // from 1; 0: not known
        int leagueTrophyIndex = 0, updateTrophyIndex = 0;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickname{this, "nickname"};
    Bound<Text> place{this, "place"};
    Bound<LeagueClassView> current{this, "current"};
    Bound<LeagueClassView> next{this, "next"};
    Bound<Animation> animation{this, "animation"};  // with the clips "promote" and "degrade"

protected:
    void OnBuildContents() override;
};

}
