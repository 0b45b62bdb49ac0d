/*
 * Plays the attendance calendar, the gift for coming back and the boxes of the collect event as a
 * player with a week's history, partly through the popups and partly by calling the controls.
 * Answers come back through Answers objects, which Await waits on. Granted rewards open popups of
 * their own, and TakeAllUntil clears these before a case goes on. The clock is an input as well:
 * cases move the server's time and then relaunch or refresh, so that the client takes it over.
 */
#include "data/TimeControl.h"
#include "features/events/AttendanceAssist.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/events/CollectEventAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/ComebackAttendanceAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/StarPassControl.h"
#include "features/events/attendance/AttendanceViews.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "features/stage/StageResults.h"
#include "orrery/base/text/Format.h"
#include "tools/session/Holdings.h"
#include "tools/session/Session.h"
#include "world/packing/Periods.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct Visitor : Session {
    Visitor() : Session({.player = serving::Sample::Week}) {}

    /// Through the popups of what was granted, until that one is back.
    void TakeAllUntil(const Delegate<bool()>& isDone) {
        // Half a second passes before isDone is asked, and no popup is confirmed once it holds. A
        // hidden or locked popup is left for a later round. After 60 rounds, 30 seconds of game
        // time, the REQUIRE ends the case. isDone is called many times, so it must not change
        // anything.
        for (int popups = 0; popups < 60 && (Advance(0.5f), !isDone()); ++popups)
            if (const Ref<Popup> popup = Popup::Focused(); popup && !popup->Object().IsHidden() && !popup->IsLocked()) {
                // Read before OnOk, which may close the popup and take its text with it.
                told += TextOf(popup->Object().name) + "\n";
                popup->OnOk();
            }
        REQUIRE(isDone());
    }
    // Takes today's reward without the calendar and returns the server's code, so a case can act
    // as if another device had been there first.
    int Check() {
        Answers<int, Rewards> taken;
        AttendanceSystemControl::CheckAttendance(taken, "");
        return std::get<int>(Await(taken));
    }
    int OpenBox(CollectEventBoxOpenType type) {
        Answers<int, Rewards> box;
        CollectEventControl::PlayGotcha(1, type, box);
        return std::get<int>(Await(box));
    }

    std::string told;  // by the popups on the way
};

}

TEST_CASE_FIXTURE(Visitor, "the seventh day in a row brings its reward and the bonus, once") {
    Answers<bool> changed;
    AttendanceAssist::Open(false, changed);
    WaitFor("Popup_Attendance");
    CHECK(AttendanceSystemControl::ConsecutiveCount == 6);
    Advance(0.3f);
    Press(Key::Escape);  // takes it, instead of leaving without
    TakeAllUntil([&] { return !changed.IsEmpty(); });
    CHECK(Await(changed));
    CHECK(AttendanceSystemControl::ConsecutiveCount == 7);
    CHECK(told.find("Now yours:\nDiamonds ×10, Headphones ×10, Premium pack ×1") != told.npos);
    // However many popups were confirmed on the way, the reward was asked for once. Asking again
    // on the same day is refused.
    CHECK(Server().Requests("checkAttendance").size() == 1);
    CHECK(Check() == ResponseCode::ATTENDANCE_HAD_REWARD);
    CHECK(StarPassControl::StarPassPremiumState());
    CHECK(HoldingsInDispute() == "");

    AttendanceAssist::Open(false, changed);
    // The reward of the day is already taken, so this time the calendar reports no change.
    CHECK_FALSE(Await(changed));
}

TEST_CASE_FIXTURE(Visitor, "a missed day looks neither taken nor as if it were to come") {
    AttendanceAssist::Open(false, {});
    GameObject& calendar = WaitFor("Popup_Attendance/Days");
    // Looks a cell up by the number it shows, since its place in the grid depends on the weekday
    // the month begins with. Without such a cell the answer is false.
    const auto shows = [&](int day, const char* part) {
        for (const auto& cell : calendar.GetAllBelow<CalendarItemView>())
            if (cell->dayText->Shown() == std::to_string(day)) return cell->Object().Find(part)->IsActive();
        return false;
    };
    // Today is the 18th. The 11th was missed: over, but without a check. The 12th is the first of
    // the six days taken and shows both, and the 19th is still to come and shows neither.
    for (const auto& [day, isOver, isTaken] : {std::tuple{11, true, false}, {12, true, true}, {19, false, false}}) {
        CHECK(shows(day, "Over") == isOver);
        CHECK(shows(day, "Check") == isTaken);
    }
}

TEST_CASE_FIXTURE(Visitor, "a reward that was taken elsewhere ends the calendar") {
    Answers<bool> changed;
    AttendanceAssist::Open(false, changed);
    WaitFor("Popup_Attendance");
    // Takes the reward behind the open calendar, which still offers it. Its own Ok then comes too
    // late, yet it has to close and report a change.
    CHECK(Check() == ResponseCode::OK);
    Tap("Popup_Attendance/Ok");
    TakeAllUntil([&] { return !changed.IsEmpty(); });
    CHECK(Await(changed));
}

TEST_CASE_FIXTURE(Visitor,
                  "a gift for coming back is shown even if it names no day; after midnight the next one follows") {
    const int diamonds = UserControl::Diamond();
    Client::isComebackAttendance = true;
    // The tag names no day of the gift, and the same answer is given twice: once for today and
    // once for the day after midnight. Each brings 5 diamonds, hence the 10 below.
    Server().Next(
        "Attendance.comebackAttendanceGetAndTake",
        {.result = R"({"status":{"comebackAttendanceID":1},"take":[{"tag":"x","item":9,"quantity":5}]})", .times = 2});
    Answers<> done;
    ComebackAttendanceAssist::Open(done);
    WaitFor("Popup_Reward");
    // Puts the last opening on an earlier day, which has the effect of midnight passing while the
    // first reward is still on show.
    AttendanceSystemControl::ComebackLastOpenTime = DateTime(2025, 5, 31);
    TakeAllUntil([&] { return !done.IsEmpty(); });
    CHECK(UserControl::Diamond() == diamonds + 10);
    CHECK_FALSE(Client::isComebackAttendance);
}

TEST_CASE_FIXTURE(Visitor, "the server opens a box only for its price, and the premium one four times a day") {
    using enum CollectEventBoxOpenType;
    constexpr int refused = -9005;
    // Four premium boxes open: one free, one for the item and two for diamonds. A further try of
    // each kind is refused, and the general box still opens after that, so it does not count among
    // the four.
    const std::pair<CollectEventBoxOpenType, int> openings[] = {
        {PremiumBoxFree, 1000},       {PremiumBoxFree, refused}, {PremiumBoxUseItem, 1000},
        {PremiumBoxUseItem, refused}, {PremiumBoxDiamond, 1000}, {PremiumBoxDiamond, 1000},
        {PremiumBoxDiamond, refused}, {GeneralBox, 1000},
    };
    for (const auto& [type, code] : openings) CHECK(OpenBox(type) == code);
    // The player starts with 640, as the case about the stage's answer shows, so these openings
    // took 500 tickets in all.
    CHECK(CollectEventControl::TicketCount() == 140);
    CHECK(CollectEventControl::CheckExceedBoxOpenCount());
}

TEST_CASE_FIXTURE(Visitor, "the premium box is free again at midnight, or when a clock that ran ahead is set right") {
    using enum CollectEventBoxOpenType;
    CHECK(OpenBox(PremiumBoxFree) == 1000);
    // In minutes: 35 hours, from noon on the 18th to 23:00 on the 19th, past one midnight.
    StayAway(35 * 60);
    CHECK(CollectEventControl::GetPremiumBoxOpenAvailable());
    CHECK(OpenBox(PremiumBoxFree) == 1000);
    // 1 and not 2, because the count began again at midnight.
    CHECK(CollectEventControl::PremiumBoxOpenCount() == 1);
    // The wait after a free box is eight hours, which would last until 07:00. Midnight comes
    // sooner and ends it.
    CHECK(CollectEventControl::GetPremiumBoxNextOpenTime() == DateTime(2025, 6, 20));  // in an hour

    // Sets the clock back by the 35 hours, so the last opening now lies in the future. That must
    // not keep the box shut.
    Server().SetTime(serving::LocalServer::testTime);
    Answers<int> fetched;
    // The event is asked for inside the refresh's callback, so that its answer is judged by the
    // corrected time.
    TimeControl::Refresh([&](const NetworkHandler&) { CollectEventControl::GetCollectEventInfo(fetched); }, true);
    Await(fetched);
    CHECK(CollectEventControl::GetPremiumBoxOpenAvailable());
    CHECK(OpenBox(PremiumBoxFree) == 1000);
}

TEST_CASE_FIXTURE(Visitor, "the free box waits for a touch, then the clock runs, and diamonds open another") {
    Answers<bool> closed;
    CollectEventAssist::Open(closed);
    Tap("Premium/Free");
    WaitFor("Prompt");
    // Three seconds without a touch, after which Touch is still there to be tapped: the box does
    // not open by itself.
    Advance(3);
    Tap("Touch");
    WaitUntilGone("Popup_CollectEvent_Open");
    TakeAllUntil([&] { return Sees("Premium/Remaining"); });
    // Compared down to the minutes, since the seconds run on while the popups are confirmed. It is
    // eight hours less that time.
    CHECK(TextOf("Premium/Remaining").starts_with("Free again in 07:59:"));
    const auto opened = [&](int boxes) {
        return TextOf("Premium/Caption").find(Format("Opened today: {0}/4", boxes)) != std::string::npos;
    };
    CHECK(opened(1));
    CHECK(HoldingsInDispute() == "");

    const int tickets = CollectEventControl::TicketCount();
    Tap("Premium/Diamonds");
    Tap("Foot/Ok");
    WaitFor("Prompt");
    Advance(3);
    Tap("Touch");
    WaitUntilGone("Popup_CollectEvent_Open");
    // Sees stands first so that the caption is read once it is back on screen, not while the
    // opening still covers it.
    TakeAllUntil([&] { return Sees("Premium/Caption") && opened(2); });
    CHECK(CollectEventControl::TicketCount() == tickets);
    CHECK(HoldingsInDispute() == "");
    Tap("Frame/Close");
    CHECK_FALSE(Await(closed));
}

TEST_CASE_FIXTURE(Visitor, "tickets can be spent until the later of the event's two ends") {
    const int64_t now = TimeControl::CurrentTimeMs(), hour = 3'600'000;
    // First the event ended an hour ago but its tickets last another hour; then the tickets have
    // no end of their own and the event's counts. Both come to now + hour.
    const std::pair<std::optional<int64_t>, std::optional<int64_t>> ends[]{{now - hour, now + hour}, {now + hour, {}}};
    for (const auto& [end, itemEnd] : ends) {
        const auto row = EventManagementControl::GetOpenCollect()->model;
        row->timeEndAt = end;
        row->eventItemEndAt = itemEnd;
        Answers<bool> closed;
        CollectEventAssist::Open(closed);
        WaitFor("Popup_Collect_Event");
        // Time for the popup to close itself, as it would if it took the event for over.
        Advance(2);
        CHECK(closed.IsEmpty());
        CHECK(CollectEventControl::GetItemEndTime() == TimeExtension::MsToDateTime(now + hour));
        Press(Key::Escape);
        Await(closed);
    }
}

TEST_CASE_FIXTURE(Visitor, "a stage's answer replaces the tickets, unless it names none") {
    GameControl::ResultsInstance = New<GameControl::Results>();
    // 0 stands for an answer without a number and leaves the 640 alone. 655 becomes the new count
    // and is not added to the old.
    for (const auto& [named, held] : {std::pair{0, 640}, {655, 655}}) {
        Server().Next("Game.stageComplete", {.result = R"({"ticketCount":)" + std::to_string(named) + "}"});
        GameControl::StageComplete({});
        WaitUntil(std::not_fn(Client::isWork));
        CHECK(CollectEventControl::TicketCount() == held);
    }
}

TEST_CASE_FIXTURE(Visitor, "a new year begins with an empty calendar, pass and purse") {
    Server().SetTime(*packing::Periods::Moment("year+1y", Server().Time()));
    // The client starts afresh under the new date, so nothing from the old year is left in its
    // memory.
    Relaunch();
    Answers<int> fetched;
    AttendanceSystemControl::GetAttendanceInfo(fetched);
    CHECK(Await(fetched) == ResponseCode::OK);
    CHECK(AttendanceSystemControl::ConsecutiveCount == 0);
    // January has 31 days.
    CHECK(AttendanceControl::DayCount() == 31);
    CHECK(AttendanceConsecutiveControl::LastConsecutive() == 25);
    CHECK(StarPassControl::DisplayData->GetCurrentExperience(true) == 0);
    CHECK(CollectEventControl::TicketCount() == 0);
}

TEST_CASE_FIXTURE(Visitor, "two weeks away bring a gift, and a second sign-in on that day no other") {
    // Signs in again without a relaunch, so the flag has to be taken from the new answer and not
    // from a fresh start.
    const auto signIn = [&] {
        Answers<int, Rewards> login;
        LoginControl::LoginAuto(login);
        REQUIRE(std::get<int>(Await(login)) == ResponseCode::OK);
    };
    // 14 × 24 × 3,600,000 = 1,209,600,000 ms further on.
    Server().SetTime(Server().Time() + 14ll * 24 * 3'600'000);
    Relaunch();
    REQUIRE(Client::isComebackAttendance);
    Answers<> done;
    ComebackAttendanceAssist::Open(done);
    Tap("Days/0/Take");
    TakeAllUntil([&] { return !done.IsEmpty(); });
    signIn();
    CHECK_FALSE(Client::isComebackAttendance);
}
