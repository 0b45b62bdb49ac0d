#include "features/music/select/SelectMusicLeagueView.h"

#include "app/view/parts/TimeLeft.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectMusicLeagueView> selectMusicLeagueView{"SelectMusicLeagueView",
                                                                   {{"OnReward", &SelectMusicLeagueView::OnReward}}};

void SelectMusicLeagueView::Refresh() {
    const auto& own = KestravaLeagueControl::Rank;
    const bool hasPlace = own && own->Rank() >= 0;
    ranking->text = hasPlace ? Format("{0:N0}", own->Rank() + 1) : "-";
    share->text = hasPlace ? RankingItem::ShareText(own->Rate()) : "";
    totalScore->text = Format("{0:N0}", own ? own->TotalScore() : 0.);
}

void SelectMusicLeagueView::UpdateRemainingTime(TimeSpan left) { remainingTime->text = TimeLeft::AsLongClock(left); }

}
