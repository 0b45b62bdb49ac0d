#pragma once

#include "app/view/View.h"
#include "features/goods/store/PointRewardControl.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// One gauge of the panel.
class PointRewardGaugeView : public View {
public:
    Bound<Text> timeText{this, "timeText"};
    Bound<Image> gagueImage{this, "gagueImage"};
    Bound<Text> currentPoint{this, "currentPoint"};
    Bound<Text> maxPoint{this, "maxPoint"};

    GameObject& baseObj() const { return *Object().Parent(); }  // its button
    void Fill(const PointRewardGauges& gauges, size_t index);
};

/// Beside a menu's offers: how far its one or two gauges are filled, how long they run, and what they give.
class PointRewardItemView : public View {
public:
    enum class EVENT { TITLE_DETAIL, ITEM_DEC_FIRST, ITEM_DEC_SECOND, REFRESH };
    using Params = PointRewardGauges;

    Bound<Text> title{this, "title"};
    Bound<Text> rewardTitleText{this, "rewardTitleText"};
    Bound<Text> rewardText{this, "rewardText"};
    List<Bound<PointRewardGaugeView>> pointRewardList{this,
                                                      "pointRewardList"};  // one for a single gauge, two for a pair

    Params& GetParam() { return paramBuffer_ = {}; }
    void SetParam(Params params) { paramBuffer_ = std::move(params); }
    void Refresh() override;
    void OnUpdate() override;
    void OnClickDetail(int index);

private:
    size_t ItemCount() const { return paramBuffer_.currentPoint.size(); }
    /// False when a gauge has ended.
    bool ShowTimes();
    void TellSameTimeOnce();

    Params paramBuffer_;
    DateTime lastTime_;
};

}
