#pragma once

#include "app/view/popups/Popup.h"
#include "features/leagues/weekly/WeeklyRecordView.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/LeagueClassView.h"

namespace kestrava {

/// Another player: face, class, leader card, best collection and the songs of the week.
class UserInfoPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<Ranking> ranking;
        int leagueClass = -1;
        std::string groupName;  // of the best collection
        CardBookStatusView::Param statusParams;
        bool isHelpButton = false;
        Delegate<void()> onHelp, onReward, onCardBook;
        Delegate<void(int musicCode)> onRecord;
    };

    Bound<GameObject> help{this, "help"};
    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickName{this, "nickname"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<GameObject> noClass{this, "noClass"};
    Bound<CardSmallView> card{this, "card"};
    Bound<Text> artistName{this, "artistName"};
    Bound<Text> themeName{this, "themeName"};
    Bound<CardBookStatusView> status{this, "status"};
    Bound<Text> groupName{this, "groupName"};
    Bound<WeeklyRecordView> records{this, "records"};

    void OnHelp() { GetParam<Params>().onHelp(); }
    void OnReward() { GetParam<Params>().onReward(); }
    void OnCardBook() { GetParam<Params>().onCardBook(); }

protected:
    void OnBuildContents() override;
};

}
