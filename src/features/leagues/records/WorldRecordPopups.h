#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/RowList.h"
#include "app/view/popups/Popup.h"
#include "features/leagues/records/MyRecordRewardInfoItemView.h"
#include "features/leagues/records/WorldRecordPage.h"
#include "features/shared/ranks/RankingItem.h"
#include "features/shared/songs/RecordViews.h"

namespace kestrava {

/// A ranking row with the time of its record and the rewards of its place: Kit/Leagues/WorldRow.xml.
class WorldRecordItemView : public Component {
public:
    Bound<RankingItem> item{this, "item"};
    Bound<Text> updateAt{this, "updateAt"};
    Bound<GameObject> notAvailable{this, "notAvailable"};
    Bound<Text> notAvailableText{this, "notAvailableText"};
    Clones<MyRecordRewardInfoItemView> rewards{this, "rewards"};

    void Show(const WorldRecordRow& row, size_t mostRewards);
};

/// One season of a song at a time. Its way back answers OK; its X is to close all popups of records.
class SeasonPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<WorldRecordPage> page;
        int pageIndex = 0;
        size_t pageCount = 1;
        bool isHelpActive = false;
        Delegate<void(int pageIndex)> onSeason;
        Delegate<void()> onGuide;
        Delegate<void(int64_t objectID)> showUserInfo;
    };

    Bound<RecordAlbumView> album{this, "album"};
    Bound<RecordPager> pager{this, "pager"};

protected:
    void OnRefresh() override;
    virtual void ShowPage(const WorldRecordPage& page) = 0;
};

/// The holder of the record, the player's own row, and what the season pays.
class WorldRecordPopup : public SeasonPopup {
public:
    Bound<WorldRecordItemView> holder{this, "holder"};
    Bound<WorldRecordItemView> mine{this, "mine"};
    Bound<Text> userCount{this, "userCount"};
    Bound<Text> minScore{this, "minScore"};
    Clones<MyRecordRewardInfoItemView> rewards{this, "rewards"};
    Bound<GameObject> noReward{this, "noReward"};

protected:
    void ShowPage(const WorldRecordPage& page) override;
};

/// The hundred best, and beside them the player's own place.
class NewWorldRecordPopup : public SeasonPopup {
public:
    Bound<GameObject> help{this, "help"};
    Bound<RowList> places{this, "places"};
    Bound<GameObject> myRecord{this, "myRecord"};
    Bound<Text> myRank{this, "myRank"};
    Bound<GameObject> goal{this, "goal"};  // instead of the place, while the score is too low for one
    Bound<Text> minScore{this, "minScore"};
    Bound<Text> myScore{this, "myScore"};
    Bound<GameObject> noSeason{this, "noSeason"};

    void OnHelp() { GetParam<Params>().onGuide(); }

protected:
    void ShowPage(const WorldRecordPage& page) override;
};

}
