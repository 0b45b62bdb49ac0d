#pragma once

#include "features/player/UserControl.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

namespace kestrava {

/// A session of a player who is about to choose a song.
struct OnTour : Session {
    explicit OnTour(serving::Sample player = serving::Sample::Week) : Session({.player = player}) {}

    static int Headphones() {
        UserControl::UpdateHeadphone(true);
        return UserControl::Headphone();
    }
    /// Whether both sides count the same money and headphones.
    static bool AgreesWithServer() {
        const Json held = Json::Parse(Server().Holdings(UserControl::ObjectID()));
        const auto both = [&](const char* paid, const char* free) { return held[paid].AsInt() + held[free].AsInt(); };
        return both("diamond", "freeDiamond") == UserControl::Diamond() &&
               both("rhythmPoint", "freeRhythmPoint") == UserControl::RhythmPoint() &&
               both("headphone", "freeHeadphone") == Headphones();
    }

    void PlayToTheResult() {
        Tap("Play/Start");
        tour.PlayStage();
        tour.WaitForResult();
    }

    const Tour tour{*this};
};

}
