#include "tests/support/Engine.h"

#include "orrery/scene/Tasks.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

struct Guard {  // tells when a task's variables go
    ~Guard() { ++*gone; }
    int* gone;
};

Task Count(int* steps, int until) {
    while (++*steps < until) co_yield NextFrame();
}

Task Fail() {
    co_yield NextFrame();
    throw std::runtime_error("out of stars");
}

Task Everything(std::string* story, int* steps) {
    *story += "begin";
    co_await Count(steps, 3);
    *story += " counted";
    co_await Seconds(0.25f);
    *story += " waited";
    co_await Until([steps] { return *steps == 9; });
    try {
        co_await Fail();
    } catch (const std::runtime_error& error) {
        *story += std::string(" ") + error.what();
    }
    co_yield EndOfFrame();
    *story += " end";
}

Task CancelItself(Ref<RunningTask>* self, int* gone) {
    const Guard guard{gone};
    co_yield NextFrame();
    (*self)->Cancel();
    CHECK(*gone == 0);  // this frame still runs
    co_yield NextFrame();
    FAIL("a cancelled task went on");
}

Task AwaitThat(Ref<RunningTask>* self, int* gone) {
    const Guard guard{gone};
    co_await CancelItself(self, gone);
}

}

TEST_CASE("a task waits for frames, time, conditions and other tasks") {
    Stage stage;
    std::string story;
    int steps = 0;
    const Ref<RunningTask> task = AddTask(stage.object, Everything(&story, &steps));
    CHECK(story == "begin");
    CHECK(steps == 1);
    Frames(2);
    CHECK(story == "begin counted");
    Frames(3);
    CHECK(story == "begin counted waited");
    steps = 9;
    Frames(1);
    CHECK(task);
    Frames(1);
    CHECK(story == "begin counted waited out of stars end");
    CHECK_FALSE(task);
}

TEST_CASE("a parent steps a task as it likes") {
    int steps = 0;
    Task task = Count(&steps, 3);
    CHECK(steps == 0);
    CHECK(task.Step());
    CHECK(task.Step());
    CHECK_FALSE(task.Step());
    CHECK_FALSE(task.Step());
    CHECK(steps == 3);
}

TEST_CASE("an error ends only its task") {
    int steps = 0;  // the task counts on until the stage has gone
    Stage stage;
    LogLines log;
    AddTask(stage.object, Fail());
    AddTask(stage.object, Count(&steps, 9));
    Frames(2);
    CHECK(steps == 3);
    CHECK(log.text == "a task of Stage: out of stars\n");
}

TEST_CASE("a task ends with its owner, and may cancel itself") {
    Stage stage;
    int steps = 0, gone = 0;
    GameObject& owner = stage->AddChild("Owner");
    const Ref<RunningTask> task = AddTask(owner, Count(&steps, 99));
    owner.SetActive(false);
    Frames(1);
    CHECK_FALSE(task);
    CHECK(steps == 1);

    Ref<RunningTask> self;
    self = AddTask(stage.object, AwaitThat(&self, &gone));
    Frames(1);
    CHECK(gone == 2);
    CHECK_FALSE(self);
}

TEST_CASE("a stepped clock stands still while a job is under way") {
    Frames(1);
    const double before = Time::Now();
    {
        const Time::Halt job;
        Frames(3);
        CHECK(Time::Now() == before);
    }
    Frames(1);
    CHECK(Time::Now() > before);
}

TEST_CASE("a stall counts for a wait in real time, but not for one in the game's") {
    Stage stage;
    const Ref<RunningTask> real = AddTask(stage.object, RealSeconds(0.4f)), game = AddTask(stage.object, Seconds(0.4f));
    Time::UseSteps(0.41f);
    Frame::Run();
    CHECK_FALSE(real);
    CHECK(game);
}
