#include "app/view/parts/Carousel.h"
#include "benchmarks/support/Measure.h"
#include "orrery/draw/Renderer.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    const Laboratory laboratory;
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Rich});
    game.Advance(2);
    for (const Ref<Carousel>& news : Scene::Root().GetAllBelow<Carousel>()) news->refreshTime = 0;  // or it would turn
    game.Advance(12);  // each sparkle has been lit once, and the ticker's next text comes later
    const Cost idle = Measure(600, [&] { game.Frames(); });
    Report("an idle frame of the lobby", idle.milliseconds, "ms", "below 0.3 ms");
    Report("  allocations", idle.allocations, "", "0");
    Screen::SetDrawing(true);
    game.Frames(3);
    Report("  draw calls", Renderer::DrawCalls(), "", "12 at most");
}
