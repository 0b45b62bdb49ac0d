#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/leagues/weekly/WeeklyRecordView.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "features/shared/ranks/LeagueStarClassView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The player's class, the standings of the group, and the songs that count this week.
class LeaguePopup : public Popup {
public:
    enum class TYPE { WeeklyLeague, KestRavaLeague, Arena };  // the last two lead on to where they are played

    struct Params : Popup::Params {
        TYPE type = TYPE::WeeklyLeague;
        bool isHelpActive = false;
        Delegate<void()> onHelp, onWeeklyLeagueReward, onStarRewards, onStarSongs;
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
    Bound<LeagueStarClassView> starPlace{this, "starPlace"};
    Bound<TimeLeft> starTimeLeft{this, "starTimeLeft"};

    void OnTab();
    void OnHelp() { GetParam<Params>().onHelp(); }
    void OnReward() { GetParam<Params>().onWeeklyLeagueReward(); }
    void OnStarRewards() { GetParam<Params>().onStarRewards(); }
    void OnStarSongs() { GetParam<Params>().onStarSongs(); }
    void OnWeeklyLeague() { tabs.at(size_t(TYPE::WeeklyLeague))->SetOn(true); }

protected:
    void OnBuildContents() override;
    void OnRefresh() override;

private:
    void ShowRow(GameObject& cell, int place);
};

}
