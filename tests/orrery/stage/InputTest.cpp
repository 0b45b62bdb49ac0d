/*
 * Queues touches, keys and text, then steps frames and reads what each frame shows. What is sent
 * before one frame may take several frames to come out. The queue and what is held are shared by
 * the cases, so each case ends with nothing pressed.
 */
#include "orrery/stage/Input.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace orrery;
using enum TouchPhase;

namespace {

/// The touches of each frame until the screen is left alone: "0b|0e" is finger 0 beginning, then ending.
std::string Course() {
    std::string course;
    // Sent touches show only after a frame, so one runs before the first look. The limit of 99
    // stops the loop if a touch never ends.
    for (Frames(1); !Input::Touches().empty() && course.size() < 99; Frames(1)) {
        if (!course.empty()) course += '|';
        // The phase's number picks its letter, so the letters must keep the order of TouchPhase.
        for (const Touch& touch : Input::Touches())
            course += std::to_string(touch.fingerId) + "bmsec"[int(touch.phase)];
    }
    return course;
}

}

TEST_CASE("every touch is seen to begin and to end, however fast it was") {
    // A row is sent whole before its first frame. Moves between a beginning and an end fold into
    // the end, giving 0b|0e; a second beginning first cancels the touch under way, giving
    // 0b|0c|0b|0e.
    const struct {
        bool multiTouch;
        std::vector<std::pair<int, TouchPhase>> sent;
        const char* course;
    } cases[] = {
        {false, {{0, Began}, {0, Moved}, {0, Moved}, {0, Ended}}, "0b|0e"},
        {false, {{0, Began}, {0, Ended}, {0, Began}, {0, Ended}}, "0b|0e|0b|0e"},
        {false, {{0, Began}, {0, Began}, {0, Ended}}, "0b|0c|0b|0e"},
        {false, {{0, Moved}, {0, Ended}}, ""},
        {false, {{0, Began}, {1, Began}, {1, Ended}, {0, Ended}}, "0b|0e"},
        {true, {{0, Began}, {1, Began}, {1, Ended}, {0, Ended}}, "0b1b|0e1e"},
    };
    for (const auto& one : cases) {
        Input::multiTouchEnabled = one.multiTouch;
        for (const auto& [finger, phase] : one.sent) Input::SendTouch(finger, phase, {});
        CHECK(Course() == one.course);
    }
    Input::multiTouchEnabled = false;
}

TEST_CASE("a touch tells where and when") {
    Input::SendTouch(0, Began, {10, 10}, 1.25);
    Input::SendTouch(0, Moved, {15, 10}, 1.26);
    Input::SendTouch(0, Moved, {30, 5}, 1.27);
    Frames(1);
    CHECK(Input::Touches()[0].position == Vec2{10, 10});
    CHECK(Input::Touches()[0].time == 1.25);
    Frames(1);
    // Both moves fold into one, from {10, 10} to {30, 5}, with the time of the later.
    CHECK(Input::Touches()[0].delta == Vec2{20, -5});
    CHECK(Input::Touches()[0].time == 1.27);
    Frames(1);
    CHECK(Input::Touches()[0].phase == Stationary);
    CHECK(Input::Touches()[0].delta == Vec2{});
    Input::ReleaseAll();
    CHECK(Course() == "0c");
}

TEST_CASE("a key is pressed for one frame and held until it is released or the focus goes") {
    Input::SendKey({KeyNamed("Escape")});
    Frames(1);
    CHECK(Input::IsBackPressed());
    Input::SendKey({.key = Key::Escape, .repeat = true});
    Frames(1);
    CHECK(!Input::IsBackPressed());
    CHECK(Input::IsHeld(Key::Escape));

    Input::SendKey({Key::D});
    Input::ReleaseAll();
    Frames(1);
    // The press of D and the releases of Escape and D all fall into this frame.
    CHECK(Input::Keys().size() == 3);
    CHECK(!Input::IsHeld(Key::Escape));
    CHECK(!Input::IsHeld(Key::D));
}

TEST_CASE("text comes only while typing, and stays in order with the keys") {
    Input::SendText("lost");
    Frames(1);
    CHECK(Input::Typed() == "");

    Input::StartTyping({});
    Input::SendComposition({"かん", 2});
    Frames(2);
    CHECK(Input::Composing().text == "かん");
    Input::SendText("漢");
    Input::SendKey({Key::Backspace});
    Input::SendText("b");
    Frames(1);
    // Within a frame keys count before text, so 漢 has to come a frame ahead of the Backspace that
    // followed it, while b can share that key's frame.
    CHECK(Input::Typed() == "漢");
    CHECK(Input::Composing().text == "");
    CHECK(Input::Keys().empty());
    Frames(1);
    CHECK(Input::WasPressed(Key::Backspace));
    CHECK(Input::Typed() == "b");
    Input::StopTyping();
    Input::ReleaseAll();
    Frames(1);
}
