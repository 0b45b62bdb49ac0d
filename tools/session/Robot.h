#pragma once

#include "orrery/base/Log.h"
#include "orrery/base/Random.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/controls/Selectable.h"
#include "tools/session/Session.h"

#include <deque>

namespace kestrava {

/// Plays without a plan: it presses what can be pressed, types, goes back, lets time jump and restarts, while the
/// server now and then fails. It throws a PilotError with its last steps when the game is stuck, has made a mistake,
/// has lost track of what the player owns, or has left a flow without an answer.
class Robot {
public:
    Robot(Session& game, uint32_t seed);
    ~Robot();
    Robot(const Robot&) = delete;

    void Play(int steps);
    /// The layouts and calls that it has reached, and what the game held in the lobby every quarter of an hour.
    std::string Report() const;

private:
    void Step();
    void Press();
    void PressKey();
    void Type();
    void Scroll();
    void Wait();
    void StayAway();
    void SpoilNextCall();
    void Restart();
    void Perform();
    void GoHome();
    void FollowLink();

    std::vector<Ref<Selectable>> AwaitControls();
    void Tap(const Selectable& control, bool isHasty = false);
    void Observe();
    void RestInLobby();
    void CompareHoldings();
    float Minutes() const { return float(Time::Now() - startedAt_) / 60; }
    void OnLog(Log::Level level, const std::string& line);
    void Note(std::string step);
    [[noreturn]] void Fail(const std::string& why) const;

    template <class Items>
    const auto& AnyOf(const Items& items) {
        return *(std::begin(items) + random_.Range(0, int(std::size(items))));
    }

    Session& game_;
    const uint32_t seed_;
    const double startedAt_ = Time::Now();
    Random random_;
    int step_ = 0, comparisons_ = 0;
    std::deque<std::string> lastSteps_;
    std::string mistake_;
    std::map<std::string, int> pressed_;  // it prefers what it has tried least
    std::set<std::string> layouts_, calls_;
    std::string held_;                // in the lobby, every quarter of an hour
    float nextCount_ = 5;             // minutes
    bool mayHaveLostAnswer_ = false;  // since the sign-in
};

}
