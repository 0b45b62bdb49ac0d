#include "client/commands/Game.h"

#include "foundation/containers/Storage.h"

namespace kestrava {

namespace {

struct StageStartResponse : StageStart {
    int64_t musicID = 0;  // despite its name, the session
    int yearMonth = 0;
    int64_t startedAt = 0;
    int16_t tolvanCoinAppear = 0;
    RECORD_EXTENDS(StageStart, musicID, yearMonth, startedAt, tolvanCoinAppear)
};

struct StageCompleteResponse {
    Ptr<Challenge> challenge;
    int64_t transactionID = 0;
    int ticketCount = 0;
    Rewards reward;
    RECORD(challenge, transactionID, ticketCount, reward)
};

struct StageStatusResponse {
    Records<Record> musicList;
    Ptr<Challenge> challenge;
    int yearMonth = 0;
    RECORD(musicList, challenge, yearMonth)
};

struct GetMyWorldRecordsResponse {
    int rank = 0, musicPlayCount = 0;
    Records<MyRecord> myRecordList;
    RECORD(rank, musicPlayCount, myRecordList)
};

struct GetUserInfoResponse {
    struct LeagueInfo : LeagueWeeklyInfo::Ranking {
        int leagueClass = -1;
        RECORD_EXTENDS(Ranking, leagueClass)
    };

    Ptr<LeagueInfo> leagueInfo;
    Ptr<ArenaWeeklyInfo::Ranking> arenaInfo;
    RECORD(leagueInfo, arenaInfo)
};

enum class StarNotes { None, AsAnswered };

Call Start(Wire wire, Game::OnStart callback, int song, int16_t difficult, StarNotes starNotes = StarNotes::None) {
    const auto onReply = [=](const NetworkHandler& handle, const Ptr<StageStartResponse>& reply) {
        if (!reply) return callback(handle, {}, 0, 0, 0);
        Client::sessionID = int32_t(reply->musicID);
        Client::starNoteCount = starNotes == StarNotes::AsAnswered ? reply->tolvanCoinAppear : 0;
        callback(handle, reply->simpleNotice, reply->version, reply->yearMonth, reply->startedAt);
    };
    const auto noticeVersion = int16_t(Client::noticeVersion);
    return wire.Ask<Ptr<StageStartResponse>>(onReply, song, difficult, noticeVersion);
}

int LeagueGiftIn(const Rewards& rewards) {
    for (const Ptr<RecentProvide>& reward : rewards)
        if (reward && reward->tag.find("leagueGiftHeadPhone") != std::string::npos) return reward->quantity;
    return 0;
}

/// The star league answers with its rewards alone. The reply says which it is: the mode may have changed since.
OnReply<Json> PlayResult(Game::StageCompleteDelegate callback) {
    return [callback](const NetworkHandler& handle, const Json& result) {
        const auto reply = result.IsArray() ? StageCompleteResponse{.reward = ReadReply<Rewards>(result)}
                                            : ReadReply<StageCompleteResponse>(result);
        callback(handle, reply.challenge, reply.transactionID, reply.reward, LeagueGiftIn(reply.reward),
                 reply.ticketCount);
    };
}

Call Complete(const char* clazz, const char* method, Game::StageCompleteDelegate callback, const Game::Play& play) {
    return Wire(clazz, method, Wire::AssetIgnore)
        .Ask(PlayResult(callback), int(Client::sessionID), play.score, play.miss, play.good, play.perfect,
             play.sPerfect, play.combo, play.leaderCardObjectID, play.missionVerify, play.collectCount,
             play.missionGood, play.missionPerfect, play.missionSPerfect);
}

}

Call Game::stageStart(OnStart callback, int16_t musicCode, int16_t difficult) {
    return Start({"Game", "stageStart"}, callback, musicCode, difficult);
}

Call Game::arenaLeagueStart(OnStart callback, int16_t musicCode, int16_t difficult) {
    return Start({"Arena", "stageStart"}, callback, musicCode, difficult);
}

Call Game::rehearsalStageStart(OnReply<Records<SimpleNotice>, int> callback, int16_t musicCode, int16_t difficult) {
    const auto onStart = [callback](const NetworkHandler& handle, Records<SimpleNotice> notices, int version, auto...) {
        callback(handle, std::move(notices), version);
    };
    return Start({"Game", "rehearsalStageStart"}, onStart, musicCode, difficult);
}

Call Game::kestravaLeagueStart(OnReply<> callback, int today, int16_t difficult) {
    const auto onStart = [callback](const NetworkHandler& handle, auto...) { callback(handle); };
    return Start({"RozaVoraru", "tolvanStageStart"}, onStart, today, difficult, StarNotes::AsAnswered);
}

Call Game::stageComplete(StageCompleteDelegate callback, const Play& play) {
    return Complete("Game", "stageComplete", callback, play);
}

Call Game::arenaStageComplete(StageCompleteDelegate callback, const Play& play) {
    return Complete("Arena", "stageComplete", callback, play);
}

Call Game::rehearsalStageComplete(StageCompleteDelegate callback, const Play& play) {
    return Complete("Game", "rehearsalStageComplete", callback, play);
}

Call Game::kestravaLeagueComplete(StageCompleteDelegate callback, const Play& play) {
    return Wire("RozaVoraru", "tolvanStageComplete", AssetIgnore)
        .Ask(PlayResult(callback), int(Client::sessionID), play.score, play.miss, play.good, play.perfect,
             play.sPerfect, play.combo, play.leaderCardObjectID, play.starMiss, play.starGood, play.starPerfect,
             play.starSPerfect, play.missionGood, play.missionPerfect, play.missionSPerfect);
}

Call Game::getStageStatus(OnReply<Ptr<Challenge>, int> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const StageStatusResponse& reply) {
        if (handle.isSucceed())
            Storage<int16_t, Record>::Open(reply.musicList, [](const Record& row) { return row.musicID; });
        callback(handle, reply.challenge, reply.yearMonth);
    };
    return Wire("Game", "getStageStatus").Ask<StageStatusResponse>(onReply);
}

Call Game::getMyWorldRecords(OnWorldRecords callback, int16_t musicCode, int16_t worldRecordCode) {
    const auto onReply = [callback](const NetworkHandler& handle, const GetMyWorldRecordsResponse& reply) {
        callback(handle, reply.myRecordList, reply.rank, reply.musicPlayCount);
    };
    return Wire("Game", "getMyWorldRecords").Ask<GetMyWorldRecordsResponse>(onReply, musicCode, worldRecordCode);
}

Call Game::getUserInfo(OnUserInfo callback, int64_t targetUserObjectID) {
    const auto onReply = [callback](const NetworkHandler& handle, const GetUserInfoResponse& reply) {
        callback(handle, reply.leagueInfo, reply.arenaInfo, reply.leagueInfo ? reply.leagueInfo->leagueClass : -1);
    };
    return Wire("Game", "getUserInfo", AnyCode).Ask<GetUserInfoResponse>(onReply, targetUserObjectID);
}

}
