#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/RewardIcon.h"
#include "app/view/parts/RowList.h"
#include "app/view/popups/Popup.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "features/shared/ranks/PlaceBadge.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// A class, with last week's average and its bonus.
class WeeklyRewardTotalRow : public Component {
public:
    Bound<GameObject> selected{this, "selected"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<Text> average{this, "average"};
    Bound<GameObject> bonusIcon{this, "bonusIcon"};
    Bound<Text> bonus{this, "bonus"};

    void Show(int code);
};

/// What a place earns in each class of a tier.
class WeeklyRewardDetailRow : public Component {
public:
    struct Column : Members {
        Bound<GameObject> selected{this, "selected"};
        Bound<RewardIcon> reward{this, "reward"};
    };

    Bound<PlaceBadge> place{this, "place"};
    List<Column> columns{this, "columns"};

    void Show(int firstClass, int index);
};

/// The rewards of the weekly league: a tab for all classes, and one for each tier, place by place.
class LeagueRewardInfoPopup : public Popup {
public:
    Clones<Toggle> tabs{this, "tabs"};
    Bound<GameObject> totalPage{this, "totalPage"};
    Bound<RowList> totalList{this, "totalList"};
    Bound<GameObject> detailPage{this, "detailPage"};
    List<Bound<LeagueClassView>> headers{this, "headers"};
    Bound<RowList> detailList{this, "detailList"};

    void OnTab(Toggle& tab);

protected:
    void OnBuildContents() override;
    void OnRefresh() override;

private:
    void ShowTotal();
    void ShowTier(int firstClass);
};

}
