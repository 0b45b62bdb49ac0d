// What the store costs: to open once its pictures are on disk, to change its page, and in each frame.

#include "benchmarks/support/Measure.h"
#include "features/store/StoreAssist.h"
#include "features/store/StorePopup.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    constexpr int weeklyPicks = 101, premiumPacks = 2000;
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    const auto rest = [&] {  // drawing these frames would take most of the run
        Screen::SetDrawing(false);
        game.Advance(0.5f);
    };
    Ref<StorePopup> store;
    const auto open = [&] {
        store = nullptr;
        StoreAssist::Open(StoreType::None, {}, weeklyPicks,
                          [&](const Ref<Popup>& popup) { store = popup->Object().Get<StorePopup>(); });
        game.WaitUntil([&] { return bool(store); });
        Screen::SetDrawing(true);
        game.Frames(1);
    };
    const auto close = [&] {
        rest();
        store->Close();
        rest();
        Screen::SetDrawing(true);
        game.Frames(2);  // the film behind it is where it would be, had it been watched all the time
        Screen::SetDrawing(false);
    };
    Report("opening, the first time: its pictures are fetched", Measure(1, open, close).milliseconds, "ms");
    const Cost opening = Measure(5, open, close);
    Report("opening, with its calls and its first frame", opening.milliseconds, "ms");
    Report("  with the wait for server and driver", opening.wall, "ms", "below 100");

    open();
    rest();
    Screen::SetDrawing(true);
    const auto turn = [&] {
        store->SetState(store->CurrentCode() == weeklyPicks ? premiumPacks : weeklyPicks);
        game.Frames(1);
    };
    Report("another page and its first frame", Measure(10, turn).milliseconds, "ms");
    rest();
    Screen::SetDrawing(true);
    const auto frame = [&] { game.Frames(1); };
    Report("a frame, with the driver's share", Measure(20, frame).milliseconds, "ms");
    Report("  draw calls", Renderer::DrawCalls(), "");
    Screen::SetDrawing(false);
    Report("a frame without drawing", Measure(300, frame).milliseconds, "ms");
}
