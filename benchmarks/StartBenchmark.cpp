// What the player waits for at a start, and what the title costs while nothing happens.

#include "benchmarks/support/Measure.h"
#include "foundation/BusKeys.h"
#include "orrery/draw/Picture.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    const Laboratory laboratory;
    std::optional<Session> game;
    const Cost server = Measure(1, [] { Session::Server(); });
    const Cost picture = Measure(1, [&] {
        game.emplace(SessionOptions{.start = Session::Start::Entry});
        game->WaitFor("EntryScene");
        Screen::Screenshot();
    });
    Report("start: the local server", server.wall, "ms");
    Report("start: from there to the first picture", picture.wall, "ms", "both together below 500 ms");

    // The clock is stepped: this is the work, without the seconds for which the logos stay.
    Report("first start: to the prompt, with all downloads", Measure(1, [&] { game->PlayToTitle(); }).wall, "ms");
    const Cost again = Measure(5, [&] {
        game->Relaunch();
        game->WaitFor("Main/Start");
    });
    Report("second start: to the prompt, all tables loaded", again.wall, "ms", "below 1000 ms");

    game->Advance(2);
    const Cost idle = Measure(600, Frame::Run);
    Report("a frame of the idle title, without drawing", idle.milliseconds, "ms", "below 0.3 ms");
    Report("its allocations", idle.allocations, "");
    MainBus::Add(BusKey::SelectMusicTouched, [] {});
    const Cost message = Measure(100, [] { MainBus::Notify(BusKey::SelectMusicTouched); });
    Report("allocations of a message on the bus", message.allocations, "", "none");
}
