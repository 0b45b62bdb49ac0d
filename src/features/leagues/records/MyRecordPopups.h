#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/RowList.h"
#include "app/view/popups/Popup.h"
#include "features/leagues/records/MyRecordRewardInfoItemView.h"
#include "features/shared/songs/RecordViews.h"

namespace kestrava {

/// A month, with the song's best score if it was played.
class MyRecordInfoCellView : public Component {
public:
    Bound<GameObject> played{this, "played"};
    Bound<Text> month{this, "month"};
    Bound<Text> score{this, "score"};

    void Show(int monthIndex);
};

/// A song's best scores in the months of one year.
class MyRecordInfoPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<MusicEntry> song;
        std::vector<std::string> years;
        bool isHelpActive = false;
        Delegate<void(int pageIndex)> onYear;
        Delegate<void()> onWorldRecord, onReward, onGuide;
    };

    Bound<GameObject> help{this, "help"};
    Bound<RecordAlbumView> album{this, "album"};
    Bound<Text> scoreValue{this, "scoreValue"};
    Bound<RecordPager> pager{this, "pager"};
    Bound<RowList> months{this, "months"};
    Bound<Text> achievementValue{this, "achievementValue"};

    /// With the records that were fetched last.
    void ShowYear(int pageIndex);

    void OnWorldRecord() { GetParam<Params>().onWorldRecord(); }
    void OnReward() { GetParam<Params>().onReward(); }
    void OnHelp() { GetParam<Params>().onGuide(); }

protected:
    void OnBuildContents() override;
};

/// So many achieved songs, and what they earn.
class MyRecordRewardInfoCellView : public Component {
public:
    Bound<Text> title{this, "title"};
    Clones<MyRecordRewardInfoItemView> items{this, "items"};
    Bound<GameObject> selected{this, "selected"};  // the player would get this
};

/// What the month's achieved songs earn. Its way back answers OK; its X is to close all popups of records.
class MyRecordRewardInfoPopup : public Popup {
public:
    Bound<Text> period{this, "period"};
    Bound<Text> achievementValue{this, "achievementValue"};
    Bound<RowList> tiers{this, "tiers"};

protected:
    void OnBuildContents() override;
};

}
