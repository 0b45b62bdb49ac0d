// Playing, in each of its modes.

#include "server/Samples.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/leagues/ArenaLeague.h"
#include "server/post/Notices.h"
#include "server/stage/Challenges.h"
#include "server/stage/Records.h"
#include "server/stage/Stages.h"
#include "server/store/Bonuses.h"

namespace serving {

namespace {

// The mode is a template argument so that each call name in the table below gets a plain function
// of its own. What goes out as musicID is the number of the stage session, not the code of the
// song; the completion has to bring it back as its first parameter.
template <StageMode mode>
Json StageStart(Call& call) {
    const int64_t stage = Stages(call.Me()).Start(call.Param<int16_t>(0), call.Param<Difficult>(1), mode);
    return Notices(call.content)
        .Set("musicID", stage)
        .Set("yearMonth", Records(call).YearMonth())
        .Set("startedAt", call.now);
}

Json ArenaStageStart(Call& call) {
    // Has to come before the start, which takes the headphone and opens the session.
    ArenaLeague(call.Me()).Seat();  // or refuses
    return StageStart<StageMode::Arena>(call);
}

// The first parameter is a day of the star league, not a song: the league decides what is played
// on it.
Json StarStageStart(Call& call) {
    Stages stages(call.Me());
    const int64_t stage = stages.StartStar(call.Param<int>(0), call.Param<Difficult>(1));
    return Json::Object({{"tolvanCoinAppear", stages.StarNoteCount()}, {"musicID", stage}});
}

/// What all completions begin with, after the stage's number.
StageResult ReadStageResult(const Call& call) {
    return {.score = call.Param<int>(1),
            .miss = call.Param<int16_t>(2),
            .good = call.Param<int16_t>(3),
            .perfect = call.Param<int16_t>(4),
            .stellar = call.Param<int16_t>(5),
            .combo = call.Param<int16_t>(6),
            .leaderCard = call.Param<int64_t>(7)};
}

// Parameter 8 isn't read here. The transactionID is the stage's number again, the one by which
// ProvideAgain finds the points to repeat.
template <StageMode mode>
Json StageComplete(Call& call) {
    const int stage = call.Param<int>(0);
    StageResult result = ReadStageResult(call);
    result.collected = call.Param<int>(9);
    const Stages::Outcome outcome = Stages(call.Me()).Complete(stage, result, mode);
    return Json::Object({{"challenge", outcome.challenge},
                         {"transactionID", stage},
                         {"ticketCount", outcome.ticketCount},
                         {"reward", outcome.reward}});
}

Json StarStageComplete(Call& call) {
    StageResult result = ReadStageResult(call);
    // The counts of star notes begin where the common parameters end, one for each judgement from
    // miss upwards, the order in which StarCoins reads them.
    for (size_t index = 8; int& count : result.starNotes) count = call.Param<int16_t>(index++);
    // Only the reward is told, as a star stage never touches a challenge.
    return Stages(call.Me()).Complete(call.Param<int>(0), result, StageMode::Star).reward;
}

Json ProvideRewardAgain(Call& call) {
    // Comes first because it refuses a stage that has nothing to pay again; the player's bonus is
    // then left alone.
    const Json points = Stages(call.Me()).ProvideAgain(call.Param<int64_t>(0));
    TakeBonus(call.Me(), stageBonus);
    return points;
}

Json GetStageStatus(Call& call) {
    return Json::Object({{"musicList", Records(call).OfSongs(call.Me())},
                         {"challenge", Challenges(call.Me()).Current()},
                         {"yearMonth", Records(call).YearMonth()}});
}

Json GiveUpChallenge(Call& call) {
    Challenges(call.Me()).GiveUp();
    return {};
}

// Start and completion of a mode belong together: a session is looked up with its mode, so a stage
// started by one pair of calls isn't found by the completion of another. The arena has its own
// start for the seat, but shares the completion.
const Calls stageCalls{
    {"Game.stageStart", StageStart<StageMode::Weekly>},
    {"Game.stageComplete", StageComplete<StageMode::Weekly>},
    {"Game.rehearsalStageStart", StageStart<StageMode::Rehearsal>},
    {"Game.rehearsalStageComplete", StageComplete<StageMode::Rehearsal>},
    {"Arena.stageStart", ArenaStageStart},
    {"Arena.stageComplete", StageComplete<StageMode::Arena>},
    {"RozaVoraru.tolvanStageStart", StarStageStart},
    {"RozaVoraru.tolvanStageComplete", StarStageComplete},
    {"Game.provideRewardAgain", ProvideRewardAgain},
    {"Game.getStageStatus", GetStageStatus},
    {"Game.giveUpChallenge", GiveUpChallenge},
};

/// The rich player unlocked all songs more than a year ago, and has a challenge.
const Listener<SampleMade> stageSamples{"stages", [](Player player, const SampleMade& made) {
    // Two stars on hard for each locked song satisfy HasUnlockedAll on all difficulties, so this
    // player can be offered challenges. The date, 400 days back, keeps these scores out of the
    // month's best.
    if (made.sample != Sample::Rich) return;
    Context& context = player.GetContext();
    for (const MusicData& song : context.content.All<MusicData>())
        if (song.isLocked)
            context.database.Run(
                "INSERT INTO stages (owner, musicID, difficulty, completedAt, score, stars) VALUES (?, ?, ?, ?, ?, 2)",
                {player.Id(), song.code, Difficult::HARD, context.now - 400 * day, 900'000});
    Challenges(player).Set(2123, Difficult::HARD, 1'650'000);
}};

}

}
