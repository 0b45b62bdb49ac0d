#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/FlowTitle.h"
#include "app/view/popups/Popup.h"
#include "features/events/attendance/AttendanceViews.h"

namespace kestrava {

/// The month as a calendar of rewards, below a gauge for the days in a row. While today's reward waits, OK and the
/// back key take it.
class AttendancePopup : public Popup {
public:
    struct Month {
        struct Day {
            std::optional<RewardFace> face;
            bool isTaken = false;
        };
        struct Step {
            int days = 0;
            RewardFace face;
        };

        DateTime today;
        std::string monthText, brithdayText;
        std::vector<Day> days;    // all of the month
        std::vector<Step> steps;  // the shortest first
        int consecutiveCount = 0;
    };

    struct Params : Popup::Params {
        Delegate<Month()> monthFunc;
        Delegate<void(int day)> onClickedItemHandler;
        Delegate<void()> onAutoReceive;  // the reception has been played to its end
        Delegate<bool()> noticeChanged;  // true when it has told of a new day or month
    };

    Bound<Text> monthText{this, "monthText"};
    Bound<Text> year{this, "year"};
    Bound<Text> newDayNote{this, "newDayNote"};
    Bound<GameObject> birthdayObj{this, "birthdayObj"};
    Bound<FlowTitle> birthdayMessage{this, "birthdayMessage"};
    Bound<Image> gauge{this, "gauge"};
    Bound<ScrollRect> scrollRect{this, "scrollRect"};
    Bound<GameObject> attendanceTouchLock{this, "attendanceTouchLock"};
    Clones<ConsecutionItemView> consecutionItems{this, "consecutionItems"};
    Clones<CalendarItemView> calendarItems{this, "calendarItems"};
    Field<float> fillSpeed{this, "fillSpeed", 0.2f};  // of the gauge in a second

    void TouchLock(bool isOn);
    /// Stamps that day, lets the gauge run on, and flashes the step that it reaches.
    void PlayReceive(int day);

protected:
    void OnBuildContents() override;
    void OnRefresh() override;
    bool OnClickOverride(GameObject&) override;

private:
    int FirstCell() const;
    float GaugeTarget() const;
    void RefreshConsecutive();
    void RefreshCalendar(bool isStreakNew);
    void OnCell(int day);
    Task Receive(int day);

    Month month_;
};

/// What a day with several rewards brings; on a birthday with the artists' names.
class AttendanceRewardPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::vector<RewardFace> rewards;
        bool isBirthday = false;
        Ptr<DownloadPath> birthdayIconPath;
        std::string dayTxt, nameTxt;
    };

    Bound<GameObject> birthDayRewardView{this, "birthDayRewardView"};
    Bound<RawImage> birthdayIcon{this, "birthdayIcon"};
    Bound<Text> dayText{this, "dayText"};
    Bound<Text> nameText{this, "nameText"};
    Clones<> cells{this, "cells"};

protected:
    void OnBuildContents() override;
};

/// Seven days of gifts for a player who has come back. Today's can be pressed, like OK.
class ComebackAttendancePopup : public Popup {
public:
    enum class MASK { None, Today, Check };
    struct Day {
        std::string day, name;
        RewardFace face;
        MASK mask{};
    };
    struct Params : Popup::Params {
        std::vector<Day> days;
    };

    Clones<class ComebackItemView> itemList{this, "itemList"};

protected:
    void OnBuildContents() override;
};

class ComebackItemView : public View {
public:
    Bound<Button> button{this, "button"};
    Bound<Text> day{this, "day"};
    Bound<Text> name{this, "name"};
    Bound<RewardFaceView> reward{this, "reward"};
    Bound<GameObject> accept{this, "accept"};
    Bound<GameObject> check{this, "check"};

    Delegate<void()> Receipt;

    void OnClick() { Receipt(); }
    void ShowDay(const ComebackAttendancePopup::Day& params);
};

}
