#include "benchmarks/support/Measure.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    const Laboratory laboratory;
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Rich});
    game.Advance(40);  // each banner has come once
    const Cost idle = Measure(600, [&] { game.Frames(); });
    Report("an idle frame of the lobby", idle.milliseconds, "ms", "below 0.3 ms");
    Report("  allocations", idle.allocations, "", "0");
    Screen::SetDrawing(true);
    game.Frames(3);
    Report("  draw calls", Renderer::DrawCalls(), "", "12 at most");
}
