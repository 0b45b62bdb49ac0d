#include "foundation/BusKeys.h"
#include "foundation/MiniProfiler.h"
#include "foundation/tasks/AbstractAsyncHandler.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "foundation/tasks/SingleTaskHelper.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

std::string heard;

struct Listener : Target {
    explicit Listener(char name) : name(name) {}
    void Hear() { heard += name; }

    char name;
};

Task Count(int& steps) {
    for (;; ++steps) co_yield NextFrame();
}

}

TEST_CASE("a bus calls its receivers in order, and forgets them by name") {
    const auto notify = [] {
        heard.clear();
        MainBus::Notify("key");
        return heard;
    };
    Listener a('a'), b('b');
    MainBus::Adds("key", {Method<&Listener::Hear>(&a), Method<&Listener::Hear>(&b), Method<&Listener::Hear>(&a)});
    MainBus::Add("KEY", Method<&Listener::Hear>(&b));
    CHECK(notify() == "aba");
    CHECK(MainBus::Remove("key", Method<&Listener::Hear>(&a)));
    CHECK(notify() == "ba");

    MainBus::Add("key", [&] {
        MainBus::RemoveAll();
        MainBus::Add("key", Method<&Listener::Hear>(&b));
    });
    MainBus::Add("key", Method<&Listener::Hear>(&a));
    CHECK(notify() == "baa");
    CHECK(notify() == "b");
    CHECK_FALSE(MainBus::Remove("key", Method<&Listener::Hear>(&a)));
    MainBus::RemoveAll();
}

TEST_CASE("an event has one receiver, which may leave while it hears") {
    using Events = EventTunnel<int, char>;
    heard.clear();
    Events::Regist(1, [](char name) {
        Events::Unregist(1);
        heard += name;
    });
    CHECK_THROWS(Events::Regist(1, [](char) {}));
    Events::Send(1, 'a');
    Events::Send(1, 'b');
    CHECK(heard == "a");
}

TEST_CASE("the manager's tasks run as long as it is there") {
    int steps = 0;
    CHECK_FALSE(CoroutineTaskManager::AddTask(Count(steps)));
    {
        Stage stage;
        stage->Add<CoroutineTaskManager>();
        const auto removed = CoroutineTaskManager::AddTask(Count(steps));
        CoroutineTaskManager::AddTask(Count(steps));
        Frames(1);
        CoroutineTaskManager::RemoveTask(removed);
        Frames(1);
        CHECK(steps == 3);
        CoroutineTaskManager::ClearTasks();
        Frames(1);
        CHECK(steps == 3);
        CoroutineTaskManager::AddTask(Count(steps));
    }
    const int last = steps;
    Frames(2);
    CHECK(steps == last);
}

TEST_CASE("of the signals of one name, only the newest is not cancelled") {
    bool isGone = false;
    const auto first = SingleTaskHelper::GenerateSignal("load");
    const auto second = SingleTaskHelper::GenerateSignal("load", [&] { return isGone; });
    CHECK_FALSE(CancellableSignal::IsCanceled(nullptr));
    CHECK(CancellableSignal::IsCanceled(first));
    CHECK_FALSE(CancellableSignal::IsCanceled(second));
    isGone = true;
    CHECK(CancellableSignal::IsCanceled(second));
    isGone = false;
    CHECK(SingleTaskHelper::Cancel("load"));
    CHECK(CancellableSignal::IsCanceled(second));
    CHECK_FALSE(SingleTaskHelper::Cancel("load"));
}

TEST_CASE("a counter strikes at every third call") {
    CountTiming timing(3, 1);
    std::string strikes;
    while (strikes.size() < 5) strikes += timing.UpdateTiming() ? 'x' : '.';
    CHECK(strikes == ".x..x");
}

TEST_CASE("long work reports each change of its progress, and its end once") {
    struct Sum : AbstractAsyncHandler::Output {
        int total = 0;
    };
    struct Work : AbstractAsyncHandler {
        using AbstractAsyncHandler::Done;
        Ptr<Output> OnCreateOutput() override { return New<Sum>(); }
        void OnStart() override {
            SetProgress(0.5f);
            SetSubProgressRange(1);
            SetSubProgress(0.5f);
            SetProgress(0.1f);
        }
    } work;
    std::vector<float> reports;
    const auto input = New<AbstractAsyncHandler::Input>();
    input->signal = New<CancellableSignal>();
    work.Start(input, [&](bool isDone) { reports.push_back(isDone ? 9 : -9); },
               [&](float share) { reports.push_back(share); });
    work.Update();
    work.Update();
    work.Done();
    CHECK(reports == std::vector{0.75f, 1.f, 9.f});
    CHECK_THROWS(work.Done());
    CHECK((work.Out() && !work.In()));
}

TEST_CASE("profilers keep the slow slices") {
    Time::UseSteps(0.125f);
    MiniProfiler::ResetEnvironment();
    MiniProfilerGroup group;
    group.Ready(0);  // nothing, before it is open
    group.Open("frame", {"draw", "idle"}, {4, 4}, 200);
    for (const int stretches : {1, 2}) {
        for (int i = 0; i < stretches; ++i) {
            group.Ready(0);
            Frame::Run();
            group.Check(0);
        }
        group.Next();
    }
    CHECK(group.ToCsv(group.BuildTimeline(), true).ends_with("\",NO.0,\"draw\",1\r\n0,,,\r\n1,125,250,2\r\n"));
    CHECK(group.BuildLatencyReport(250).empty());
    CHECK(group.ToLatencyReportText(group.BuildLatencyReport(249)) ==
          "LATENCY_REPORT\r\nRANK:0, TAG:draw, LATENCY:250, {P:0, I:0, N:1, T:125, L:250, C:2}\r\n");
}
