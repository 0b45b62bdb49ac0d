#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/parts/TimeLeft.h"
#include "app/view/popups/Popup.h"
#include "features/events/pass/StarPassViews.h"

namespace kestrava {

/// The season's pass: tier and points, then the rewards of each tier or the missions.
class StarPassPopup : public Popup {
public:
    enum class TAB_TYPE { TIER_REWARD_VIEW, MISSION_VIEW };

    struct Params : Popup::Params {
        TAB_TYPE openTabType{};
        StarPassTierRewardItemView::OnTake onTake;
        Delegate<void()> onTakeAll, onBuyTiers;
        Delegate<void(StarPassMissionView::Mission)> onMission;
    };

    struct TabMenu : Members {
        Bound<Toggle> toggle{this, "toggle"};
        Bound<GameObject> newMark{this, "newMark"};
        Bound<GameObject> page{this, "page"};
    };

    Bound<Text> seasonEndTime{this, "seasonEndTime"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Bound<Text> tierLevel{this, "tierLevel"};
    Bound<Text> pointText{this, "pointText"};
    Bound<Image> gauge{this, "gauge"};
    Bound<Rect> gaugeTail{this, "gaugeTail"};
    List<TabMenu> tabs{this, "tabs"};
    Bound<RowList> tiers{this, "tiers"};
    Bound<Text> highlightTitle{this, "highlightTitle"};
    Bound<RawImage> highlightGoods{this, "highlightGoods"};
    Bound<GameObject> takeAll{this, "takeAll"};
    Bound<GameObject> takeAllMark{this, "takeAllMark"};
    Bound<StarPassMissionView> missionView{this, "missionView"};

    void OnClickTabMenu();
    void OnClickRewardAllBtn() { GetParam<Params>().onTakeAll(); }
    void OnTierBuyBtn() { GetParam<Params>().onBuyTiers(); }

protected:
    void OnBuildContents() override;
    void OnRefresh() override;

private:
    void SetTitleView(const Term& season);
    void SetTierPointView(const StarPassState& pass);
    void SetHighlight(const StarPassState& pass);

    int listedTier_ = 0;  // for which the list was last brought into place
};

}
