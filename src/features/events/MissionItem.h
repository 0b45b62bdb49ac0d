#pragma once

#include "app/view/parts/FlowTitle.h"
#include "app/view/parts/TimeLeft.h"
#include "features/events/MissionTables.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace kestrava {

/// A mission: what to do, how far the player is, the reward, and a button to go there or to take it.
/// Its layout is "Widgets/MissionItem", 72 high.
class MissionItem : public View {
public:
    using STATUS = MISSION_RESULT_TPYE;

    struct Params {
        std::string title, detail;
        int64_t progress = 0, max = 0;
        Ptr<DownloadPath> iconPath, missionIcon;  // of the reward, and of its kind if that is shown
        std::string itemName;
        int itemValue = 0;
        STATUS status{};
        Delegate<void()> clickedCallback;
    };

    template <class Entry>
    static Params ParamsOf(const OwnMission<Entry>& mission, Delegate<void()> clicked) {
        const Entry& row = *mission.assetData;
        return {row.Name(), row.Description(), mission.info.progress, row.CompleteCount(), row.ItemIconPath(),
                nullptr,    row.ItemName(),    row.RewardQuantity(),  mission.info.status, std::move(clicked)};
    }

    Bound<Image> plate{this, "plate"};
    Bound<Rect> contents{this, "contents"};  // faint once it is done
    Bound<RawImage> kind{this, "kind"};
    Bound<FlowTitle> title{this, "title"};
    Bound<FlowTitle> detail{this, "detail"};
    Bound<Image> gauge{this, "gauge"};
    Bound<Text> progress{this, "progress"};
    Bound<RawImage> rewardIcon{this, "rewardIcon"};
    Bound<Text> rewardName{this, "rewardName"};
    Bound<Text> rewardQuantity{this, "rewardQuantity"};
    // Each of these by status.
    List<Bound<GameObject>> statuses{this, "statuses"};
    Field<std::vector<Skin>> plates{this, "plates"};
    Field<std::vector<Skin>> gauges{this, "gauges"};
    Field<std::vector<Color>> inks{this, "inks"};

    using View::Refresh;
    void Refresh(const Params& params);
    void OnClick() { clicked_(); }
    void OnUpdate() override;

private:
    Delegate<void()> clicked_;
    float share_ = 0;  // towards which the gauge runs
};

/// What is left of an event or a pass: "2d 05:41:08 left". One without an end has no such pill.
void CountDownEvent(TimeLeft& timeLeft, DateTime end, Delegate<void()> ended = {});

}
