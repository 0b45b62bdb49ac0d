#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The player's place in the star league.
class LeagueStarClassView : public View {
public:
    Bound<Text> ranking{this, "ranking"};

    /// As it was last fetched; "-" without a place.
    void Refresh() override;
};

}
