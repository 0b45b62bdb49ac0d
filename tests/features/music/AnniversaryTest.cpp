/*
 * Checks the release bonus of a song against a table of release days and stage starts. Each case
 * builds a bare music row, sets the static start time of the stage and asks a new entry for its
 * bonus.
 */
#include "features/music/MusicEntry.h"
#include "features/stage/GameControl.h"
#include "tools/session/Session.h"
#include "world/schema/TimeExtension.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a song scores more in the days around its release, over the year's end, and a leap day in leap years") {
    const Session game({.start = Session::Start::Tables});
    // The bonus runs from midnight three days before the day until the last second of the third
    // day after. For 10 May, 7 May 00:00:00 and 13 May 23:59:58 count, while 13 May 23:59:59 does
    // not.
    const struct {
        DateTime release, stageStart;
        bool hasBonus;
    } cases[]{
        {DateTime(2020, 5, 10), DateTime(2025, 5, 6, 23, 59, 59), false},
        {DateTime(2020, 5, 10), DateTime(2025, 5, 7), true},
        {DateTime(2020, 5, 10), DateTime(2025, 5, 13, 23, 59, 58), true},
        {DateTime(2020, 5, 10), DateTime(2025, 5, 13, 23, 59, 59), false},
        {DateTime(2020, 12, 30), DateTime(2026, 1, 2), true},
        {DateTime(2020, 1, 2), DateTime(2025, 12, 30), true},
        {DateTime(2020, 2, 29), DateTime(2024, 2, 26), true},
        {DateTime(2020, 2, 29), DateTime(2025, 2, 28), false},
    };
    for (const auto& [release, stageStart, hasBonus] : cases) {
        CAPTURE(stageStart.ToString("yyyy-MM-dd HH:mm:ss"));
        MusicData row;
        row.releaseDate = TimeExtension::DateTimeToUnixTimeMs(release);
        // The bonus goes by this static time, so it has to be set before the entry is asked.
        GameControl::CurrentGameStartTime = stageStart;
        CHECK(MusicEntry(New<MusicData>(row)).TimeAnniversaryBonusValue() ==
              (hasBonus ? float(GameControl::ReleaseBonusValue) : 0));
    }
}
