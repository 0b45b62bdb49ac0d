/*
 * Tests two popups that change by themselves as time passes: a gauge that asks a callback how far
 * it has come, and a clock that runs to a given moment. The cases move time on and read what the
 * popup then shows.
 */
#include "tests/app/view/Support.h"

#include "app/view/popups/GaugePopup.h"
#include "app/view/popups/RemainTimePopup.h"
#include "data/TimeControl.h"

namespace kestrava {

TEST_CASE("a gauge can be cancelled until it is full, and then shows what its opener has written since") {
    Session game;
    float progress = -1;
    int tips = 0;
    const auto params = New<GaugePopup::Params>();
    // Copies only the part that all popups have, so the gauge's own settings stay as they are.
    static_cast<Popup::Params&>(*params) = Question();
    params->progressCallback = [&](GaugePopup&) { return progress; };
    params->delayTime = params->displayTerm = 1;
    params->delegateTipMessage = [&] { return "tip " + std::to_string(++tips); };
    const auto& popup = dynamic_cast<GaugePopup&>(*ViewControl::OpenPopup("System/Popup_Gauge", params));

    game.Advance(0.5f);
    CHECK(popup.gauge->fillAmount == 0);
    CHECK(game.TextOf("Foot") == "Keep");
    CHECK_FALSE(game.Sees("Tip"));
    game.Advance(2);
    CHECK(game.TextOf("Tip") == "tip 3");

    // The popup shares these parameters with the test, so the new title reaches it. The progress
    // of 1.5 fills the gauge to 1 and no further, as -1 left it at 0.
    params->title = "Done";
    progress = 1.5f;
    game.Frames(1);
    CHECK(popup.gauge->fillAmount == 1);
    CHECK(game.TextOf("Head") == "Done");
    CHECK(game.TextOf("Foot") == "Sell");
}

TEST_CASE("a gauge that is closed stops asking, also when it is opened again at once") {
    Session game;
    int asked = 0;
    GaugePopup::Params params;
    params.progressCallback = [&](GaugePopup&) { return float(++asked) / 100; };
    const Ref<Popup> popup = ViewControl::OpenPopup("System/Popup_Gauge", params);
    game.Frames(3);
    popup->Close();
    ViewControl::OpenPopup("System/Popup_Gauge", GaugePopup::Params());
    game.Frames(3);
    // One question for each of the first three frames; the second opening has no callback and
    // shows no gauge.
    CHECK(asked == 3);
    CHECK_FALSE(game.Sees("Contents/Gauge"));
}

TEST_CASE("the clock of a popup counts down to the server's time, from days to seconds") {
    Session game({.start = Session::Start::Tables});
    const auto open = [&](TimeSpan left) {
        RemainTimePopup::Param params;
        params.EndTime = TimeControl::CurrentTime() + left;
        Popup::CloseAll(true);
        ViewControl::OpenPopup("System/Popup_RemainTime_Notice_1Btn", params);
        game.Advance(0.5f);
    };
    open(TimeSpan(0, 0, -1));
    CHECK_FALSE(game.Sees("Clock"));
    open(TimeSpan(26, 3, 5));
    // Half a second has passed, and the part of a second left over is dropped: 05 becomes 04. The
    // hours run on past 24.
    CHECK(game.TextOf("Clock/Time") == "26:03:04");
    open(TimeSpan(0, 0, 2));
    game.Advance(3);
    // The end was passed 1.5 seconds ago, and the clock stays at zero.
    CHECK(game.TextOf("Clock/Time") == "00:00:00");
}

}
