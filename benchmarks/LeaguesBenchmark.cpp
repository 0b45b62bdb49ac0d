/*
 * Opens the weekly league, the missions and the pass ten times each and measures the time until a
 * popup is there; closing it again is left out of the cost.
 */
#include "benchmarks/support/Measure.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "tools/session/Session.h"

using namespace kestrava;

// From the call until the popup is there, with what it asks of the server on the way.
int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    const auto report = [&game](const char* name, void (*open)()) {
        const auto show = [&] {
            open();
            game.WaitUntil([] { return Popup::OpenCount() > 0; });
        };
        // The popup has to be closed between the runs, or the next wait would find it open and end
        // at once.
        const auto leave = [&] {
            game.Advance(1);
            game.Press(Key::Escape);
            game.Advance(1);
        };
        Report(name, Measure(10, show, leave).milliseconds, "ms", "below 50 ms");
    };
    report("the weekly league opens", [] { LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague); });
    report("the missions open", [] { MissionAssist::Open({}); });
    report("the pass opens", [] { StarPassAssist::Open({}); });
}
