#include "tests/support/Engine.h"

#include "orrery/scene/Timer.h"
#include "orrery/scene/Transform.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

struct Clockwork {
    Stage stage;
    Ref<Component> owner = stage->GetTransform();
    Timer timer;
    int calls = 0;
};

}

TEST_CASE_FIXTURE(Clockwork, "a repeating timer begins at once, never runs twice, and keeps its pace between frames") {
    for (int i = 0; i < 2; ++i) timer.Repeat(owner, 0.25f, [&] { ++calls; });
    CHECK(calls == 1);
    Frames(101);
    CHECK(calls == 41);

    stage->SetActive(false);
    Frames(5);
    CHECK(calls == 41);
    CHECK_FALSE(timer.IsRunning());
}

TEST_CASE_FIXTURE(Clockwork, "a repeating timer outlives a mistake, and can be stopped by any of its calls") {
    int last = 0;
    SUBCASE("the first") { last = 1; }
    SUBCASE("a later one") { last = 3; }
    LogLines log;
    timer.Repeat(owner, 0.1f, [&] {
        if (++calls == last) timer.Stop();
        throw std::runtime_error("no label");
    });
    Frames(10);
    CHECK(calls == last);
    CHECK(log.text.find("no label") != log.text.npos);
}

TEST_CASE_FIXTURE(Clockwork, "a delayed call replaces the one before, and goes with its timer") {
    timer.Once(owner, 0.1f, [&] { calls += 100; });
    timer.Once(owner, 0.25f, [&] { timer.Once(owner, 0, [&] { ++calls; }); });
    Timer().Once(owner, 0.1f, [&] { calls += 100; });
    Frames(3);
    CHECK(calls == 0);
    CHECK(timer.IsRunning());
    Frames(5);
    CHECK(calls == 1);
    CHECK_FALSE(timer.IsRunning());
}
