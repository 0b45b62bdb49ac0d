#include "features/leagues/Standings.h"

#include "client/NetworkHandler.h"
#include "data/TimeControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"

namespace kestrava {

namespace {

bool IsFresh(DateTime fetchedAt) {
    const TimeSpan moment = TimeSpan::FromSeconds(10);  // enough for the way through several screens
    const DateTime now = TimeControl::CurrentTime();
    return now - fetchedAt < moment && !LeagueControl::IsReward(now);  // a new week begins with new standings
}

/// Only a token that has expired is renewed as for any other call.
template <class Control>
void FetchFrom(const Delegate<void(int)>& done) {
    Control::GetRank([done](int code) {
        if (code == ResponseCode::ACCESSTOKEN_EXPIRED) Control::GetRank(done);
        else done(code);
    }, NetworkHandler::FLAG_IGNORE);
}

}

void Standings::Fetch(League league, Delegate<void(int)> done) {
    (league == League::Stars ? FetchFrom<KestravaLeagueControl> : FetchFrom<LeagueControl>)(done);
}

void Standings::Renew(Delegate<void()> done) {
    const Ptr<KestravaLeagueControl::RankData> stars = KestravaLeagueControl::Rank;
    const auto renewStars = [done, areFresh = stars && IsFresh(stars->FetchedAt)](int) {
        if (areFresh) done();
        else Fetch(League::Stars, [done](int) { done(); });
    };
    if (IsFresh(LeagueControl::FetchedAt)) renewStars(0);
    else Fetch(League::Weekly, renewStars);
}

}
