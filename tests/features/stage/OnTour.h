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

    void PlayToTheResult() {
        Tap("Play/Start");
        tour.PlayStage();
        tour.WaitForResult();
    }

    const Tour tour{*this};
};

}
