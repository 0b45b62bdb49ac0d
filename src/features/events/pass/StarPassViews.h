#pragma once

#include "app/view/View.h"
#include "app/view/parts/Clones.h"
#include "features/events/MissionItem.h"
#include "features/events/StarPassState.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The reward of one tier on one track: Kit/Events/TierSlot.xml.
class StarPassTierRewardItemView : public Component {
public:
    enum class SLOT_TYPE { LOCK, NEW, CLREAR, NORMAL, EMPTY };
    using OnTake = Delegate<void(int tier, bool premium)>;

    static SLOT_TYPE SlotOf(const StarPassState& pass, int tier, bool premium);

    Field<bool> isPremium{this, "premium"};
    List<Bound<GameObject>> slots{this, "slots"};  // by SLOT_TYPE
    Bound<Image> vacancy{this, "vacancy"};
    Bound<Rect> goods{this, "goods"};
    Bound<RawImage> icon{this, "icon"};
    Bound<Text> quantity{this, "quantity"};
    Bound<Animation> stamp{this, "stamp"};

    void Show(const StarPassState& pass, int tier, OnTake take);
    void OnReward();

private:
    int tier_ = 0;
    SLOT_TYPE slotType_ = SLOT_TYPE::EMPTY;
    OnTake take_;
};

/// A tier between its two rewards.
class StarPassTierRewardCellView : public Component {
public:
    Bound<GameObject> reached{this, "reached"};
    Bound<Text> tierNumber{this, "tierNumber"};
    List<Bound<StarPassTierRewardItemView>> items{this, "items"};

    void Show(int tier, const StarPassTierRewardItemView::OnTake& take);
};

/// The missions of the pass: a tab for the day and one for each week, which is locked until it has begun.
class StarPassMissionView : public View {
public:
    using Mission = Ptr<PassMissionControl::MissionInfoData>;

    Clones<Toggle> tabs{this, "tabs"};
    Bound<ScrollRect> list{this, "list"};
    Clones<MissionItem> items{this, "items"};

    Delegate<void(Mission)> Clicked;

    void Refresh() override;
    void OnValueChanged(Toggle& tab);

private:
    int16_t group_ = 0;
};

}
