#include "data/TimeControl.h"
#include "client/Client.h"
#include "data/texts/LocaleControl.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the clock is the server's, and only its latest answer counts") {
    Session game;
    game.Advance(2);
    const int64_t now = TimeControl::CurrentTimeMs();
    CHECK(std::abs(now - game.Server().Time()) < 100);
    CHECK(TimeControl::CurrentTime().ToString("yyyy-MM-dd HH:mm") == "2025-06-18 12:00");
    CHECK(TimeControl::CurrentDayOfWeek() == 3);

    TimeSpan left;
    CHECK(TimeControl::WithinPeriod(now - 1, now + 5000, left));
    CHECK(left.TotalSeconds() == 5);
    CHECK_FALSE(TimeControl::WithinPeriod(now, now + 1, left));
    CHECK_FALSE(TimeControl::WithinPeriod(now - 1, now, left));
    CHECK(TimeControl::WithinPeriod(now + 1, 0, left));

    std::string answers;
    game.Server().SetTime(now + 3'600'000);
    TimeControl::Refresh([&](const NetworkHandler&) { answers += "first "; }, true);
    TimeControl::Refresh([&](const NetworkHandler&) { answers += "second "; }, true);
    CHECK(TimeControl::CurrentTime().Hour() == 12);  // while the answer is awaited
    game.WaitUntil([] { return !Client::isWork(); });
    CHECK(answers == "second ");
    CHECK(TimeControl::CurrentTime().Hour() == 13);

    game.Server().Next("Platform.getTimestamp", {.httpStatus = 500});
    TimeControl::Refresh([&](const NetworkHandler& handler) { answers = handler.isFailed() ? "failed" : ""; }, true);
    game.WaitUntil([&] { return answers == "failed"; });
    CHECK(TimeControl::CurrentTime().Hour() == 13);  // as it was reckoned before

    game.Server().Next("Platform.getTimestamp", {.httpStatus = 500});
    TimeControl::Open([&](const NetworkHandler&) { answers = "opened"; });
    game.WaitUntil([&] { return answers == "opened"; });
    CHECK_FALSE(TimeControl::IsSynced());
}

TEST_CASE("ends and remaining times are told in the player's language") {
    const Session game({.start = Session::Start::System});
    const struct {
        Language language;
        bool isJapanese;
        int hour, minute;
        const char* text;
    } ends[] = {
        {Language::jaJP, false, 0, 0, "Jun 17 (Tue)"},         {Language::jaJP, false, 23, 55, "Jun 18 (Wed)"},
        {Language::jaJP, false, 23, 49, "Jun 18 (Wed) 11 PM"}, {Language::jaJP, true, 0, 0, "6月17日(火)"},
        {Language::jaJP, true, 23, 55, "6月18日(水) 23:55"},   {Language::zhTW, false, 9, 5, "6月18日(週三) 09:05"},
        {Language::koKR, false, 0, 0, "6. 17. (화)"},
    };
    for (const auto& [language, isJapanese, hour, minute, text] : ends) {
        LocaleControl::SetLanguageCode(language);
        LocaleControl::SetIsOnJapanese(isJapanese);
        CHECK(TimeControl::EndTimeFormat(DateTime(2025, 6, 18, hour, minute), true) == text);
    }

    LocaleControl::SetLanguageCode(Language::enUS);
    CHECK(TimeControl::EndTimeFormat(DateTime(2025, 6, 18, 15)) == "Until Jun 18 (Wed) 3 PM");
    CHECK(TimeControl::GetTimeString(TimeSpan(27, 5, 0)) == "1d 3h");
    CHECK(TimeControl::GetTimeString(TimeSpan(0, 5, 9)) == "5m 9s");
    CHECK(TimeControl::GetTimeString(TimeSpan(0, 0, 59)) == "");
    CHECK(TimeControl::IntConvertToDate(202506) == DateTime(2025, 6, 1));
    CHECK(TimeControl::IntConvertToDate(202513) == DateTime());
}
