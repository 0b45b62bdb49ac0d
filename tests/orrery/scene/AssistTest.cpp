#include "tests/support/Engine.h"

#include "orrery/scene/Assist.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

/// A flow that can go wrong in every way.
struct Gift : Assist<Gift, bool, std::string> {
    static void Open(Ref<Component> lobby, Callback callback) { Start(std::move(callback), &Gift::Ask, lobby); }

    void Ask(Ref<Component> lobby) {
        Hide(lobby);
        server = Answer(&Gift::OnAnswer);
    }
    void OnAnswer(int code) {
        if (code < 0) throw std::runtime_error("a negative gift");
        if (code > 0) Complete(true, std::to_string(code));
    }
    static Task Break() {
        co_yield NextFrame();
        throw std::runtime_error("a broken task");
    }
    void BreakLater() { AddTask(Break()); }
    void SlipAtEnd() {
        UntilEnd([] { throw std::runtime_error("a broken lock"); });
    }

    static inline Delegate<void(int)> server;
};

struct Lobby : Component {};

}

TEST_CASE("a flow ends exactly once, on every way out") {
    Stage stage;
    Lobby& lobby = stage->Add<Lobby>();
    std::vector<std::string> results;
    const Gift::Callback note = [&](bool ok, std::string gift) { results.push_back(ok ? gift : "none"); };
    const auto hidden = [&] { return stage->IsHidden(); };
    LogLines log;
    Gift::Open(lobby, note);
    CHECK(hidden());

    SUBCASE("with an answer, and only the first") {
        Gift::server(0);
        CHECK_FALSE(hidden());
        CHECK(results.empty());
        Gift::server(5);
        Gift::server(6);
        Frames(1);
        Gift::server(7);
        CHECK(results == std::vector<std::string>{"5"});
    }
    SUBCASE("by a mistake in its code") {
        Gift::server(-1);
        CHECK(results == std::vector<std::string>{"none"});
        CHECK(log.text == "Gift on Gift: a negative gift\n");
    }
    SUBCASE("by a mistake in its task") {
        Gift::Instance()->BreakLater();
        Frames(1);
        CHECK(results == std::vector<std::string>{"none"});
    }
    SUBCASE("when what it has locked can't be undone") {
        Gift::Instance()->SlipAtEnd();
        Gift::server(5);
        CHECK(results == std::vector<std::string>{"5"});
        CHECK(log.text == "Gift on Gift: a broken lock\n");
    }
    SUBCASE("when it is opened again, or destroyed") {
        Gift::Open(lobby, note);
        CHECK(results.size() == 1);
        CHECK(hidden());
        Destroy(Gift::Instance()->Object());
        Frames(1);
        CHECK(results.size() == 2);
    }
    SUBCASE("without a word when the game closes") {
        AnyAssist::AbandonAll();
        Frames(1);
        CHECK(results.empty());
    }
    CHECK_FALSE(hidden());
    CHECK_FALSE(Gift::Instance());
}

TEST_CASE("the caller of a flow may start it again, or throw") {
    Stage stage;
    Lobby& lobby = stage->Add<Lobby>();
    LogLines log;
    int calls = 0;
    Gift::Open(lobby, [&](bool, std::string) {
        ++calls;
        CHECK_FALSE(stage->IsHidden());
        Gift::Open(lobby, [&](bool, std::string) { ++calls; });
        throw std::runtime_error("the caller slipped");
    });
    Gift::server(5);
    CHECK(calls == 1);
    CHECK(log.text == "Gift on Gift: the caller slipped\n");
    Frames(1);
    CHECK(Gift::Instance());
    CHECK(stage->IsHidden());
    Gift::server(6);
    CHECK(calls == 2);
    CHECK_FALSE(stage->IsHidden());
}
