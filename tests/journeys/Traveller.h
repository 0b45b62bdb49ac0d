#pragma once

#include "tests/features/stage/OnTour.h"

#include <doctest/doctest.h>
#include <set>

namespace kestrava {

/// A player on a long way through the game, by taps and keys alone.
struct Traveller : Session {
    explicit Traveller(SessionOptions options) : Session(std::move(options)) {}

    /// Agrees to whatever opens, and closes what stays open all the same, until that is there.
    void GoOnUntil(const Delegate<bool()>& isThere, std::string_view what);
    void ReachLobby();
    void GoHome();  // from anywhere, by the way back
    /// Goes through what a popup has granted until it is back, and closes it.
    void TakeAllAndReturnTo(const std::string& popup);

    /// From the lobby to the songs, through a stage without a fault, and back. Returns its score.
    int PlaySong(const std::string& title, const std::string& level = "Easy");
    void ChooseSong(const std::string& title);
    /// Presses a button of the lobby's dock, and gives its popup or scene a moment to come.
    void Enter(const std::string& place);

    const Tour tour{*this};
    std::set<std::string> met;  // the popups that have been agreed to
};

}
