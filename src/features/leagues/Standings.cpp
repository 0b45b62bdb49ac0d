#include "features/leagues/Standings.h"

#include "client/NetworkHandler.h"
#include "data/TimeControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"

namespace kestrava {

static bool IsFresh(DateTime fetchedAt) {
    const TimeSpan moment = TimeSpan::FromSeconds(10);  // enough for the way through several screens
    const DateTime now = TimeControl::CurrentTime();
    return now - fetchedAt < moment && !LeagueControl::IsReward(now);  // a new week begins with new standings
}

void Standings::Renew(Delegate<void()> done, Manner manner) {
    const int option = manner == Manner::InBackground ? NetworkHandler::FLAG_IGNORE : 0;
    const Ptr<KestravaLeagueControl::RankData> stars = KestravaLeagueControl::Rank;
    const auto renewStars = [done, option, areFresh = stars && IsFresh(stars->FetchedAt)](int) {
        if (areFresh) done();
        else KestravaLeagueControl::GetRank([done](int) { done(); }, option);
    };
    if (IsFresh(LeagueControl::FetchedAt)) renewStars(0);
    else LeagueControl::GetRank(renewStars, option);
}

}
