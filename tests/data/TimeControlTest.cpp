/*
 * Checks the clock that follows the server, and how dates, deadlines and remaining times are
 * written for the player. The clock test runs a session against its own server, moves that
 * server's time by an hour and makes requests fail, so its steps build on each other. The format
 * tests start from fixed dates and change the language and the zone, which hold for the whole
 * process.
 */
#include "data/TimeControl.h"
#include "client/Client.h"
#include "data/texts/LocaleControl.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

// TZ counts westwards: EDT4 is four hours behind UTC, JST-9 nine ahead. Without tzset the C
// library may go on using the old zone.
void UseZone(const char* zone) {
    setenv("TZ", zone, true);
    tzset();
}

}

TEST_CASE("the clock is the server's, and only its latest answer counts") {
    Session game;
    game.Advance(2);
    const int64_t now = TimeControl::CurrentTimeMs();
    CHECK(std::abs(now - game.Server().Time()) < 100);
    CHECK(TimeControl::CurrentTime().ToString("yyyy-MM-dd HH:mm") == "2025-06-18 12:00");
    CHECK(TimeControl::CurrentDayOfWeek() == 3);

    TimeSpan left;
    // These checks turn on single milliseconds, so no frame may pass after now was read.
    CHECK(TimeControl::WithinPeriod(now - 1, now + 5000, left));
    CHECK(left.TotalSeconds() == 5);
    // Both ends are outside the period: neither a start nor an end at this very moment counts as
    // within.
    CHECK_FALSE(TimeControl::WithinPeriod(now, now + 1, left));
    CHECK_FALSE(TimeControl::WithinPeriod(now - 1, now, left));
    // An end of 0 sets no limit, and here even a start still to come is accepted.
    CHECK(TimeControl::WithinPeriod(now + 1, 0, left));

    std::string answers;
    game.Server().SetTime(now + 3'600'000);
    TimeControl::Refresh([&](const NetworkHandler&) { answers += "first "; }, true);
    TimeControl::Refresh([&](const NetworkHandler&) { answers += "second "; }, true);
    CHECK(TimeControl::CurrentTime().Hour() == 12);  // while the answer is awaited
    // Waiting for the client to be idle, and not for the second answer, gives a late first one the
    // chance to show itself.
    game.WaitUntil([] { return !Client::isWork(); });
    CHECK(answers == "second ");
    CHECK(TimeControl::CurrentTime().Hour() == 13);

    game.Server().Next("Platform.getTimestamp", {.httpStatus = 500});
    TimeControl::Refresh([&](const NetworkHandler& handler) { answers = handler.isFailed() ? "failed" : ""; }, true);
    game.WaitUntil([&] { return answers == "failed"; });
    CHECK(TimeControl::CurrentTime().Hour() == 13);  // as it was reckoned before

    game.Server().Next("Platform.getTimestamp", {.httpStatus = 500});
    TimeControl::Open([&](const NetworkHandler&) { answers = "opened"; });
    // Open calls back even when the server fails, so whoever waits for it can go on; IsSynced
    // tells the difference.
    game.WaitUntil([&] { return answers == "opened"; });
    CHECK_FALSE(TimeControl::IsSynced());
}

TEST_CASE("each language has its dates, with the times of the player's clock") {
    const Session game({.start = Session::Start::System});
    const DateTime time(2025, 6, 18, 9, 5);
    const struct {
        Language language;
        const char *shortDate, *longDate, *birthday, *year, *moment, *untilNine, *untilMidnight;
    } dates[] = {
        {Language::enUS, "Jun 18", "Jun 18, 2025", "Jun 18", "2025", "Jun 18, 9:05 AM", "Until Jun 18, 9:00 AM",
         "Until Jun 17"},
        {Language::jaJP, "2025/06/18", "2025/06/18", "6月18日", "2025年", "2025/06/18 09:05", "2025/06/18 09:00まで",
         "2025/06/17まで"},
        {Language::zhTW, "2025/06/18", "2025/06/18", "6月18日", "2025年", "2025/06/18 09:05", "2025/06/18 09:00 截止",
         "2025/06/17 截止"},
    };
    LocaleControl::SetIsOnJapanese(true);
    for (const auto& in : dates) {
        LocaleControl::SetLanguageCode(in.language);
        CHECK(TimeControl::ShortDate(time) == in.shortDate);
        CHECK(TimeControl::LongDate(time) == in.longDate);
        CHECK(TimeControl::Birthday(time) == in.birthday);
        CHECK(TimeControl::YearName(time) == in.year);
        CHECK(TimeControl::TimeFormat(time) == in.moment);
        // An end is rounded up to the minute, so 8:59:59 reads as 9:00. Midnight is written as the
        // day before, without a time.
        CHECK(TimeControl::EndTimeFormat(DateTime(2025, 6, 18, 8, 59, 59)) == in.untilNine);
        CHECK(TimeControl::EndTimeFormat(DateTime(2025, 6, 18)) == in.untilMidnight);
    }

    LocaleControl::SetLanguageCode(Language::enUS);
    UseZone("EDT4");
    // Plain dates are not moved to the player's zone; only those with a time are. 9:05 in Japan is
    // 0:05 UTC, and so 8:05 PM of the day before at four hours behind.
    CHECK(TimeControl::LongDate(time) == "Jun 18, 2025");
    CHECK(TimeControl::TimeFormat(time) == "Jun 17, 8:05 PM");
    CHECK(TimeControl::TermFormat(time, DateTime(2025, 6, 23)) == "Jun 17 – Jun 22, 11:00 AM");
    // 13:00 in Japan is midnight here, so the day before is named again; the flag leaves out the
    // word Until.
    CHECK(TimeControl::EndTimeFormat(DateTime(2025, 6, 18, 13), true) == "Jun 17");
    CHECK(TimeControl::TimeOfDay(DateTime(2025, 6, 18)) == "11:00 AM");
    // Back to the zone in which the other expectations are written.
    UseZone("JST-9");
}

TEST_CASE("remaining times have two numbers, and months are read from numbers") {
    const Session game({.start = Session::Start::System});
    // 27 hours and 5 minutes are 1 day, 3 hours and 5 minutes, of which the two largest parts are
    // kept.
    CHECK(TimeControl::GetTimeString(TimeSpan(27, 5, 0)) == "1d 3h");
    CHECK(TimeControl::GetTimeString(TimeSpan(0, 5, 9)) == "5m 9s");
    // Less than a minute gives no text at all.
    CHECK(TimeControl::GetTimeString(TimeSpan(0, 0, 59)) == "");
    CHECK(TimeControl::IntConvertToDate(202506) == DateTime(2025, 6, 1));
    // There is no month 13, so the result is the default date.
    CHECK(TimeControl::IntConvertToDate(202513) == DateTime());
}
