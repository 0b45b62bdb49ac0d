/*
 * Covers what lies over the rest of the screen: the loading indicator, waits, fades and toasts.
 * The session moves time by frames or seconds, and the cases check when an overlay shows, blocks
 * touches, calls back and goes. A popup opened underneath serves as the probe, since its OK button
 * can be hit only while nothing in front takes the touch. The overlays are used through static
 * calls, so a new request meets whatever the last one left running.
 */
#include "tests/app/view/Support.h"

#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/overlays/Wait.h"
#include "orrery/scene/Scene.h"

namespace kestrava {

// The hit test returns what is in front at the centre of the button, so anything that blocks
// touches there makes this false.
static bool IsOkTouchable(Session& game) {
    const Rect& ok = Rect::Of(game.WaitFor("Foot/Ok"));
    return Canvas::HitTest(ok.WorldBounds().Center()) == ok.Object();
}

TEST_CASE("the loading indicator stays until both requesters are done, and never flickers") {
    Session game;
    const Locks locks(LoadingIndicator::SCREEN_LOCK);
    ViewControl::OpenNoticePopup(Question());
    LoadingIndicator::Active();
    LoadingIndicator::Complete();
    game.Frames(1);
    // Asking twice counts as one request, which a single Complete ends. After it only the second
    // requester keeps the indicator up.
    LoadingIndicator::Active();
    LoadingIndicator::Active();
    LoadingIndicator::ActiveTwo();
    LoadingIndicator::Complete();
    game.Frames(5);
    CHECK_FALSE(IsOkTouchable(game));

    // It stays for one frame more and is gone after the next. A request in that gap, like the one
    // above, finds it still up, so the lock is heard only once.
    LoadingIndicator::CompleteTwo();
    game.Frames(1);
    CHECK(LoadingIndicator::IsActive());
    game.Frames(1);
    CHECK(IsOkTouchable(game));
    CHECK(locks.heard == "+-");
}

TEST_CASE("a smooth indicator locks at once, and appears when the wait gets long") {
    Session game;
    LoadingIndicator::ActiveWithSmooth();
    const Rect& circle = *Scene::Root().GetBelow<LoadingIndicator>()->circleCanvasGroup;
    // The steps add up: nothing at 0.45 seconds, half at 0.75 and all of it at 1.05.
    for (const auto& [seconds, alpha] : {std::pair{0.45f, 0.f}, {0.3f, 0.5f}, {0.3f, 1.f}}) {
        game.Advance(seconds);
        CHECK(circle.alpha.value == doctest::Approx(alpha).epsilon(0.1));
    }
}

TEST_CASE("waits call back when they are over, and hold the touches back while any locks") {
    Session game;
    const Locks locks(Wait::SCREEN_LOCK);
    ViewControl::OpenNoticePopup(Question());
    std::vector<float> seen;
    const auto note = [&](const Wait::Handle& wait) { seen.push_back(wait->progress); };
    // Even a wait of no length calls back in the next frame, not from within Active.
    Wait::Active(0, true, note);
    const Wait::Handle stopped = Wait::Active(5, true, note);
    CHECK(seen.empty());
    game.Frames(1);
    CHECK(seen == std::vector{1.f});
    CHECK_FALSE(IsOkTouchable(game));
    CHECK(Wait::Stop(stopped));
    CHECK_FALSE(Wait::Complete(stopped));
    CHECK(locks.heard == "+-");

    // At 2.5 frames the progress is 0.4, 0.8 and then 1. These three calls and the one from before
    // make four, so the stopped wait has added none.
    Wait::ActiveWithProgress(2.5f * Pilot::frameSeconds, false, note);
    CHECK(IsOkTouchable(game));
    game.Frames(5);
    CHECK(seen.size() == 4);
    CHECK(seen.at(1) == doctest::Approx(0.4).epsilon(0.01));
    CHECK_FALSE(Wait::IsActive());
}

TEST_CASE("the callback of a wait may stop and begin waits") {
    Session game;
    std::string heard;
    Wait::Handle second;
    Wait::ActiveWithProgress(9, true, [&](const Wait::Handle& self) {
        Wait::Stop(self);
        Wait::Stop(second);
        Wait::Active(9, true, [&](auto&) {
            heard += "third ";
            Wait::Active(0, true, [&](auto&) { heard += "fourth"; });
        });
    });
    // Due in the same frame, but the callback of the first wait stops it before its turn. That
    // callback holds the handle by reference, because it is set only here.
    second = Wait::Active(0, false, [&](auto&) { heard += "second "; });
    game.Frames(1);
    Wait::CompleteAll();
    game.Frames(1);
    CHECK(heard == "third fourth");
}

TEST_CASE("a fade out stays until it is closed, a fade in closes by itself") {
    Session game;
    const Locks locks(Fade::SCREEN_LOCK);
    int calls = 0;
    Fade::Out(Fade::black, 0.5f, [&] { ++calls; });
    const Graphic& fill = *game.WaitFor("Fade/Fill").Get<Graphic>();
    game.Advance(0.25f);
    CHECK(fill.Alpha() == doctest::Approx(0.5).epsilon(0.05));
    game.Advance(1);
    CHECK((calls == 1 && Fade::IsActive() && !Fade::IsRunning() && fill.Alpha() == 1));

    // A fade of no length ends within the call, so its callback has run before the next line.
    Fade::In(Fade::white, 0, [&] { ++calls; });
    CHECK((calls == 2 && !Fade::IsActive()));
    CHECK(locks.heard == "++-");

    Fade::In(Fade::black, 1);
    game.Advance(0.25f);
    Fade::Out(Fade::black, 1, [&] { ++calls; });  // it goes on from where that one stands
    CHECK(fill.Alpha() == doctest::Approx(0.75).epsilon(0.05));
    // Closing a fade halfway drops its callback, so the count stays at 2.
    Fade::Close();
    game.Advance(0.5f);
    CHECK(calls == 2);
    CHECK_FALSE(game.Sees("Fade/Fill"));
}

TEST_CASE("a fade covers popups only when it is asked to") {
    Session game;
    ViewControl::OpenNoticePopup(Question());
    Fade::Out(Fade::black, 0);
    CHECK(IsOkTouchable(game));
    // With -100 as the last argument the fade lies over the popup; without it, behind.
    Fade::Out(Fade::black, 0, {}, -100);
    CHECK_FALSE(IsOkTouchable(game));
}

TEST_CASE("a fade or toast that is begun by the callback of another keeps its own") {
    Session game;
    std::string heard;
    // The callback begins the next fade while the first is still ending. Clearing the callback
    // after the call would lose the new one.
    Fade::In(Fade::black, 0.1f, [&] { Fade::Out(Fade::black, 0.1f, [&] { heard += "fade "; }); });
    // The next toast takes its place before it has ended, so its callback must not run.
    Toast::Active("replaced", true, 0, [&] { heard += "never "; });
    Toast::Active("first", true, 0, [&] { Toast::Active("second", true, 0, [&] { heard += "toast"; }); });
    game.Advance(1);
    CHECK(heard == "fade toast");
}

TEST_CASE("a touch sends a toast away, if it may") {
    Session game;
    for (const bool isTouchable : {false, true}) {
        Toast::Active("Saved", isTouchable);
        game.Tap("=Saved");
        game.Advance(0.3f);
        CHECK(Toast::IsActive() != isTouchable);
        game.Advance(3);
        CHECK_FALSE(Toast::IsActive());
    }
}

}
