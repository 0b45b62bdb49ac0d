#pragma once

#include "client/commands/Command.h"
#include "client/records/LeagueRecords.h"

namespace kestrava {

/// The weekly league.
class LeagueWeekly : ICommand {
public:
    static constexpr Command<Ptr<LeagueWeeklyInfo>()> getRank{"LeagueWeekly", "getRank"};
    static constexpr Command<Ptr<LeagueWeeklyReward>()> getWeeklyReward{"LeagueWeekly", "getReward"};
    static constexpr Command<Records<GiveSendHeadphone>()> takeLeagueGiftAll{"LeagueWeekly", "takeLeagueGiftAll"};
    static constexpr Command<void()> jumpUp{"LeagueWeekly", "jumpUp"};
};

/// The arena of the weekly league's highest class.
class Arena : ICommand {
public:
    static constexpr Command<void(int16_t code)> enterArena{"Arena", "enterArena"};
    static constexpr Command<Ptr<ArenaWeeklyInfo>()> getRank{"Arena", "getArenaRank"};
    static constexpr Command<Ptr<ArenaLeagueReward>()> getArenaReward{"Arena", "getArenaReward"};
    static constexpr Command<Ptr<DailyMic>()> getDailyMic{"Arena", "getDailyMic", AssetIgnore};
    static constexpr Command<ArenaBasicInfo()> getArenaData{"Arena", "getArenaData", AssetIgnore};
};

/// The star league.
class KestravaLeague : ICommand {
public:
    static constexpr Command<Ptr<KestravaLeagueRank>()> GetRank{"RozaVoraru", "getRank"};
    static constexpr Command<Ptr<KestravaLeagueMusic>()> GetMusic{"RozaVoraru", "getWeekPlayMusic"};
    static constexpr Command<Ptr<kestrava::ChangeMusic>()> ChangeMusic{"RozaVoraru", "changeMusic"};
    static constexpr Command<Ptr<KestravaLeagueReward>()> GetReward{"RozaVoraru", "getTolvanStageReword"};
};

}
