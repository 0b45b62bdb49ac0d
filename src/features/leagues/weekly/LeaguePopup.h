#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/leagues/weekly/WeeklyRecordView.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The player's class, the standings of the group, and the songs that count this week.
class LeaguePopup : public Popup {
public:
    enum class TYPE { WeeklyLeague, KestRavaLeague, Arena };  // the last two only say where they are

    struct Params : Popup::Params {
        TYPE type = TYPE::WeeklyLeague;
        bool isHelpActive = false;
        Delegate<void()> onHelp, onWeeklyLeagueReward;
        Delegate<void(int place)> onWeeklyLeagueItem;
        Delegate<void(int musicCode)> onWeeklyLeagueRecord;
    };

    List<Bound<Toggle>> tabs{this, "tabs"};
    Bound<GameObject> help{this, "help"};
    List<Bound<GameObject>> pages{this, "pages"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> monthlyAchievement{this, "monthlyAchievement"};
    Bound<RowList> standings{this, "standings"};
    Bound<WeeklyRecordView> records{this, "records"};

    void OnTab();
    void OnHelp() { GetParam<Params>().onHelp(); }
    void OnReward() { GetParam<Params>().onWeeklyLeagueReward(); }

protected:
    void OnBuildContents() override;

private:
    void ShowRow(GameObject& cell, int place);
};

}
