#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/AttendanceAssist.h"
#include "features/events/CollectEventAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/ComebackAttendanceAssist.h"
#include "features/events/attendance/AttendancePopup.h"
#include "features/events/collect/MusicAnniversaryAssist.h"
#include "features/music/MusicControl.h"
#include "features/stage/StageTuning.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"

namespace kestrava {

namespace {

void PreviewBirthday(Easel&) {
    auto params = PopupTexts{.icon = 31011001, .title = 31012001, .message = 31023003, .ok = 31014001}
                      .ToParams<AttendanceRewardPopup::Params>();
    for (const int16_t icon : {222, 223, 224, 219}) params.rewards.push_back(RewardFace::Of({0, icon, 12'000}));
    params.isBirthday = true;
    params.birthdayIconPath = ExtraResourceControl::FindPath(401);
    params.dayTxt = "Sep 18";
    params.nameTxt = "Ilsabet, Norriven, Oriandra";
    ViewControl::OpenPopup("Custom/Popup_Attendance_Reward", params);
}

void ComeBackOnThirdDay(Easel& easel) {
    Client::isComebackAttendance = true;
    Session::Server().Next("Attendance.comebackAttendanceGetAndTake",
                           {.result = R"({"status":{"comebackAttendanceID":1,"isTakeReward1":true,"isTakeReward2":true},
                                          "take":[{"tag":"comeback-3","item":9,"quantity":5}]})"});
    ComebackAttendanceAssist::Open({});
    easel.pilot.WaitFor("Popup_Comeback_Attendance");
}

void OpenFreeBox(Easel& easel) {
    CollectEventAssist::Open({});
    easel.pilot.Tap("Premium/Free");
    easel.pilot.WaitFor("Prompt");
}

void OpenCalendar(Easel& easel) {
    AttendanceAssist::Open(true, {});
    easel.pilot.WaitFor("Popup_Attendance");
}

const Sample attendanceSamples[] = {
    {"Custom/Popup_Attendance", OpenCalendar},
    {"Custom/Popup_Attendance#longest month",
     [](Easel& easel) {
    OpenCalendar(easel);
    easel.pilot.WaitFor("Popup_Attendance").Get<AttendancePopup>()->monthText->text =
        TimeControl::MonthName(DateTime(2025, 9, 1));
}},
    {"Widgets/CalendarItemView",
     [](Easel& easel) {
    OpenCalendar(easel);
    easel.CloseUp("Days/17");
}},
    {"Custom/Popup_Attendance_Reward", PreviewBirthday},
    {"Custom/Popup_Comeback_Attendance", ComeBackOnThirdDay},
    {"Custom/Popup_Collect_Event",
     [](Easel& easel) {
    CollectEventControl::PlayGotcha(1, CollectEventBoxOpenType::PremiumBoxFree,
                                    [](int, const Rewards&) { CollectEventAssist::Open({}); });
    easel.pilot.WaitFor("Popup_Collect_Event");
}},
    {"Custom/Popup_Collect_Event#free",
     [](Easel& easel) {
    CollectEventAssist::Open({});
    easel.pilot.WaitFor("Popup_Collect_Event");
}},
    {"Custom/Popup_CollectEvent_Open", OpenFreeBox},
    {"Custom/Popup_Anniversary",
     [](Easel&) {
    StageTuning::BirthdayBonusDays = StageTuning::ReleaseBonusDays = 180;  // nearly everybody celebrates
    MusicAnniversaryAssist::Open(std::prev(MusicControl::Map().end(), 3)->first);
}},
};

}

}
