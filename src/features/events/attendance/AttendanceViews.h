#pragma once

#include "app/view/View.h"
#include "features/events/attendance/AttendanceTables.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A reward's picture with its number: plain for money, on a badge for cards, and none for anything else.
class RewardFaceView : public View {
public:
    Bound<RawImage> rewardImage{this, "rewardImage"};
    Bound<Text> rewardText{this, "rewardText"};
    Bound<GameObject> badge{this, "badge"};
    Bound<Text> badgeText{this, "badgeText"};

    void ShowFace(const RewardFace& face);
};

/// A day of the calendar.
class CalendarItemView : public View {
public:
    enum class MASK { None, Today, Check, Changed, Missed };  // Changed: just taken, and it has completed a streak

    enum class EVENT { Receipt };

    struct Params {
        int day = 0;  // 0: outside the month
        MASK mask = MASK::None;
        bool isToday = false;
        std::optional<RewardFace> face;
    };

    Bound<Button> button{this, "button"};
    Bound<GameObject> outside{this, "outside"};
    Bound<GameObject> open{this, "open"};
    Bound<GameObject> gift{this, "gift"};
    Bound<GameObject> birthday{this, "birthday"};
    Bound<GameObject> waiting{this, "waiting"};  // today's, still to be taken
    Bound<GameObject> over{this, "over"};        // taken or missed
    Bound<GameObject> check{this, "check"};
    Bound<GameObject> today{this, "today"};
    Bound<Rect> cake{this, "cake"};
    Bound<Text> dayText{this, "dayText"};
    Bound<RewardFaceView> reward{this, "reward"};
    Bound<Animation> animation{this, "animation"};

    void ShowDay(const Params& params);
    void OnClick() { DoEvent(EVENT::Receipt); }
    void PlayCheckEffect();

private:
    Params params_;
};

/// A step of the streak, on its gauge.
class ConsecutionItemView : public View {
public:
    Bound<Text> day{this, "day"};
    Bound<RewardFaceView> reward{this, "reward"};
    Bound<GameObject> ahead{this, "ahead"};
    Bound<GameObject> reached{this, "reached"};
    Bound<GameObject> check{this, "check"};
    Bound<Animation> anim{this, "anim"};
    Field<float> rewardAlpha{this, "rewardAlpha", 0.3f};

    void SetChecked(bool isChecked);
    bool IsChecked() const { return check->IsActive(); }
};

}
