#pragma once

#include "client/commands/Command.h"
#include "client/records/LeagueRecords.h"
#include "client/records/LobbyRecords.h"
#include "client/records/StageRecords.h"

namespace kestrava {

/// Stages, and the records that they leave. A start sets `Client::sessionID`, which the completion sends back.
class Game : ICommand {
public:
    /// How a stage went.
    struct Play {
        int score = 0;
        int16_t miss = 0, good = 0, perfect = 0, sPerfect = 0, combo = 0;
        int64_t leaderCardObjectID = 0;
        int16_t missionGood = 0, missionPerfect = 0, missionSPerfect = 0;
        bool missionVerify = false;  // these two: not in the star league
        int collectCount = 0;
        int16_t starMiss = 0, starGood = 0, starPerfect = 0, starSPerfect = 0;  // these: only there
    };

    using OnStart = OnReply<Records<SimpleNotice>, int /*version*/, int /*yearMonth*/, int64_t /*startedAt*/>;
    using StageCompleteDelegate = OnReply<Ptr<Challenge>, int64_t /*transactionID*/, Rewards,
                                          int /*headphones for the league*/, int /*tickets of the event*/>;
    using OnWorldRecords = OnReply<Records<MyRecord>, int /*rank*/, int /*musicPlayCount*/>;
    using OnUserInfo = OnReply<Ptr<LeagueWeeklyInfo::Ranking>, Ptr<ArenaWeeklyInfo::Ranking>, int /*leagueClass*/>;

    static Call stageStart(OnStart callback, int16_t musicCode, int16_t difficult);
    static Call arenaLeagueStart(OnStart callback, int16_t musicCode, int16_t difficult);
    static Call rehearsalStageStart(OnReply<Records<SimpleNotice>, int /*version*/> callback, int16_t musicCode,
                                    int16_t difficult);
    static Call kestravaLeagueStart(OnReply<> callback, int today, int16_t difficult);

    static Call stageComplete(StageCompleteDelegate callback, const Play& play);
    static Call arenaStageComplete(StageCompleteDelegate callback, const Play& play);
    static Call rehearsalStageComplete(StageCompleteDelegate callback, const Play& play);
    static Call kestravaLeagueComplete(StageCompleteDelegate callback, const Play& play);

    static constexpr Command<Rewards(int16_t step)> tutorialStepComplete{"Game", "tutorialStepComplete"};
    static constexpr Command<Rewards(int64_t transactionID)> provideRewardAgain{"Game", "provideRewardAgain"};
    static constexpr Command<void()> giveUpChallenge{"Game", "giveUpChallenge"};
    /// Opens the table of `Record`s.
    static Call getStageStatus(OnReply<Ptr<Challenge>, int /*yearMonth*/> callback);

    static constexpr Command<Ptr<FavoriteInfo>()> getFavorites{"Game", "getFavorites", AssetIgnore};
    static constexpr Command<void(Codes songsAdded, Codes groupsAdded, Codes songsRemoved, Codes groupsRemoved)>
        setFavorites{"Game", "setFavorites", AssetIgnore};

    static constexpr Command<Records<MyRecord>(int16_t musicCode, Text year)> getMyRecords{"Game", "getMyRecords",
                                                                                           Plain, "myRecordList"};
    static Call getMyWorldRecords(OnWorldRecords callback, int16_t musicCode, int16_t worldRecordCode);
    /// Another player's standing. The class is -1 when it is not known.
    static Call getUserInfo(OnUserInfo callback, int64_t targetUserObjectID);
};

}
