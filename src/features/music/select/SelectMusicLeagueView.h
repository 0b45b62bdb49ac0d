#pragma once

#include "app/view/View.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The player's place and total in the star league, and the time left. Its layout is "Widgets/SelectMusicLeagueView".
class SelectMusicLeagueView : public View {
public:
    enum class EVENT { Reward };

    Bound<Text> ranking{this, "ranking"};
    Bound<Text> share{this, "share"};
    Bound<Text> totalScore{this, "totalScore"};
    Bound<Text> remainingTime{this, "remainingTime"};

    /// Place and total as they were last fetched.
    void Refresh() override;
    void UpdateRemainingTime(TimeSpan left);
    void OnReward() { DoEvent(EVENT::Reward); }
};

}
