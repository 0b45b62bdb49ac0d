/*
 * Times a popup from the call that opens it to the end of the next frame, first without drawing
 * and then with it. The closing step runs between the runs and is not counted; how far it advances
 * the game is what separates a popup made anew from one used again. The first opening in each mode
 * is reported before the repeated ones, which no longer pay its price.
 */
#include "app/view/ViewControl.h"
#include "benchmarks/support/Drawing.h"
#include "benchmarks/support/Measure.h"
#include "orrery/draw/Typesetter.h"

using namespace kestrava;

// From the call to the end of the frame in which the popup is first seen.
int main() {
    const Laboratory laboratory;
    Typesetter::Prepare();  // as the game does while its window opens
    Session game({.start = Session::Start::Tables});
    const auto open = [&] {
        ViewControl::OpenNetworkFailedPopup(-32003);
        game.Frames(1);
    };
    const auto closeFor = [&](float seconds) {
        // The seconds are copied, because the returned step outlives this parameter.
        return [&game, seconds] {
            Popup::CloseAll(true);
            game.Advance(seconds);
        };
    };

    Report("a standard popup, the first time", Measure(1, open, closeFor(0.5f)).milliseconds, "ms");
    Report("a standard popup, made anew", Measure(50, open, closeFor(0.5f)).milliseconds, "ms", "below 16 ms");
    Report("a standard popup, used again", Measure(50, open, closeFor(0)).milliseconds, "ms", "below 16 ms");

    BeginDrawing(game);
    Report("a drawn frame without a popup", Measure(50, [&] { game.Frames(1); }).milliseconds, "ms");
    const Cost first = Measure(1, open, closeFor(0.5f));
    Report("the first ever that opens one: skins and shaders", first.wall, "ms", "below 16 ms");
    Report("  on the main thread", first.milliseconds, "ms");
    Report("a drawn frame that opens one", Measure(20, open, closeFor(0.5f)).milliseconds, "ms", "below 16 ms");
}
