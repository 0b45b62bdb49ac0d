// The start and the completion of a stage. The server charges and pays; this side keeps its own counts in step.

#include "features/stage/GameControl.h"

#include "client/commands/Game.h"
#include "data/TimeControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/CardItem.h"
#include "features/events/CollectEventControl.h"
#include "features/goods/ProvideControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/services/TrackingControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/StageResults.h"
#include "features/stage/StarLeagueFee.h"
#include "world/schema/ResponseCode.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

bool PlaysChallenge() {
    return GameControl::ChallengeMission::IsMision(GameControl::SelectedMusicCode(), GameControl::SelectedDifficult());
}

// The server has taken them: if this side has counted fewer, the stage goes on all the same.
void SpendHeadphones(int count) {
    if (count < 1) return;
    UserControl::UpdateHeadphone(true);
    const int held = UserControl::Headphone();
    if (held < count) Log::Warning("the server has taken more headphones than this side knew of");
    if (held > 0) UserControl::UseHeadphone(std::min(count, held));
    const Ptr<MusicEntry> music = GameControl::SelectedMusic();
    if (!music) return;
    TrackingControl::TrackEvent("01_economy", "useHP",
                                {music->AnalyticsData(), music->Group ? music->Group->AnalyticsData() : ""},
                                {{"quantity", 1}, {PlaysChallenge() ? "playChallenge" : "playNormal", 1}});
}

void SpendStarLeagueFee() {
    const StarLeagueFee fee = StarLeagueFee::OfNextPlay();
    if (fee.IsTicketPlay()) return SpendHeadphones(fee.amount);
    const bool inPoints = fee.currency == StarLeagueFee::Currency::RhythmPoint;
    inPoints ? UserControl::DecreaseRhythmPoint(fee.amount) : UserControl::DecreaseDiamond(fee.amount);
    TrackingControl::TrackEvent(
        "01_economy", inPoints ? "useRP" : "useDia", {"normal"},
        {{"quantity", fee.amount}, {inPoints ? "kvl_play_rhythmpoint" : "kvl_play_diamond", fee.amount}});
}

void ResultGameStart(const NetworkHandler& handle, const GameControl::Callback& callback) {
    if (!handle.isSucceed()) return callback(handle.code());
    if (GameControl::IsKestravaLeague()) SpendStarLeagueFee();
    else if (GameControl::CostsHeadphone()) SpendHeadphones(1);
    ++LoginControl::GamePlayCount;
    GameControl::SetAnniversaryValue(GameControl::SelectedMusic());
    callback(ResponseCode::OK);
}

Game::OnStart OnRecordedStart(GameControl::Callback callback) {
    return [callback](const NetworkHandler& handle, const Records<SimpleNotice>& notices, int version, int yearMonth,
                      int64_t startedAt) {
        if (handle.isSucceed()) {
            GameControl::CurrentGameStartTime = startedAt ? TimeExtension::MsToDateTime(startedAt) : DateTime();
            const DateTime month = TimeControl::IntConvertToDate(yearMonth);
            GameControl::MyRecordListingTime = month == DateTime() ? TimeControl::CurrentTime() : month;
            if (!GameControl::IsArenaLeague()) RecordControl::startAt = TimeControl::CurrentTimeMs();
            ServerNoticeControl::Receive(notices, version);
        }
        ResultGameStart(handle, callback);
    };
}

Game::Play PlayOf(const GameControl::Results& results) {
    const auto count = [](int notes) { return int16_t(notes); };
    const bool hasLeader = results.LeaderCard && !GameControl::RehearsalModeState();
    return {.score = results.TotalScore,
            .miss = count(results.MissCount),
            .good = count(results.GoodCount),
            .perfect = count(results.PerfectCount),
            .sPerfect = count(results.SPerfectCount),
            .combo = count(results.MaxCombo),
            .leaderCardObjectID = hasLeader ? results.LeaderCard->ObjectID() : 0,
            .missionGood = count(results.GoodCount),
            .missionPerfect = count(results.PerfectCount),
            .missionSPerfect = count(results.SPerfectCount),
            .missionVerify = results.IsChallengeMode,
            .collectCount = results.CollectCount,
            .starMiss = count(results.StarMissCount),
            .starGood = count(results.StarGoodCount),
            .starPerfect = count(results.StarPerfectCount),
            .starSPerfect = count(results.StarSPerfectCount)};
}

// The stage stands, whatever becomes of entering its cards into the book.
Game::StageCompleteDelegate ResultGameComplete(GameControl::StageCompleteCallback callback) {
    return [callback](const NetworkHandler& handle, const Ptr<Challenge>& challenge, int64_t transactionID,
                      const Rewards& rewards, int giftHeadphones, int tickets) {
        if (!handle.isSucceed()) return callback(handle.code(), {}, 0);
        if (tickets > 0) CollectEventControl::SetTicketCount(tickets);
        if (challenge) GameControl::ChallengeMission::SetResult(challenge);
        GameControl::TransactionID = transactionID;
        const Rewards goods = ProvideControl::CreateList(rewards);
        CardBookControl::RegistWithProvideList(goods, [=](int) {
            RecordControl::CheckMonthlyAchievementMusic();
            callback(ResponseCode::OK, goods, giftHeadphones);
        });
    };
}

}

void GameControl::GetStageStatus(Callback callback) {
    Game::getStageStatus([callback](const NetworkHandler& handle, const Ptr<Challenge>& challenge, int yearMonth) {
        if (handle.isSucceed()) {
            RecordControl::Open();
            RecordControl::SetMyRecordReceiveTime(yearMonth);
            RecordControl::CheckMonthlyAchievementMusic();
            RecordControl::startAt = TimeControl::CurrentTimeMs();
            ChallengeMission::Set(challenge);
        }
        callback(handle.code());
    });
}

void GameControl::StageStart(Callback callback) {
    const auto difficult = int16_t(SelectedDifficult());
    if (IsArenaLeague()) {
        Game::arenaLeagueStart(OnRecordedStart(callback), SelectedMusicCode(), difficult);
    } else if (IsKestravaLeague()) {
        Game::kestravaLeagueStart([callback](const NetworkHandler& handle) { ResultGameStart(handle, callback); },
                                  KestravaLeagueControl::Music->Today(), difficult);
    } else if (RehearsalModeState()) {
        const auto onStart = [callback](const NetworkHandler& handle, const Records<SimpleNotice>& notices,
                                        int version) {
            if (handle.isSucceed()) ServerNoticeControl::Receive(notices, version);
            ResultGameStart(handle, callback);
        };
        Game::rehearsalStageStart(onStart, SelectedMusicCode(), difficult);
    } else {
        Game::stageStart(OnRecordedStart(callback), SelectedMusicCode(), difficult);
    }
}

void GameControl::SetAnniversaryValue(const Ptr<MusicEntry>& music) {
    AnniversaryBonusValue = 0;
    if (!music || PlayMode != PLAYMODE_TYPE::Game || IsKestravaLeague() || PlaysChallenge()) return;
    if (!RehearsalModeState()) {
        AnniversaryBonusValue = music->TimeAnniversaryBonusValue();
        return;
    }
    if (SelectedRehearsalRelease() == RehearsalRelease::RELEASE_ON) AnniversaryBonusValue += music->ReleaseBonusValue();
    if (SelectedRehearsalBirthday() == RehearsalBirthday::BIRTHDAY_ON)
        AnniversaryBonusValue += music->BirthdayBonusValue();
}

void GameControl::StageComplete(StageCompleteCallback callback) {
    const auto whatever = [callback](const NetworkHandler&, auto...) { callback(ResponseCode::OK, {}, 0); };
    if (RehearsalModeState()) Game::rehearsalStageComplete(whatever, PlayOf(*ResultsInstance));
    else Game::stageComplete(ResultGameComplete(callback), PlayOf(*ResultsInstance));
}

void GameControl::KestravaLeagueComplete(StageCompleteCallback callback) {
    Game::kestravaLeagueComplete(ResultGameComplete(callback), PlayOf(*ResultsInstance));
}

void GameControl::ArenaLeagueComplete(StageCompleteCallback callback) {
    Game::arenaStageComplete(ResultGameComplete(callback), PlayOf(*ResultsInstance));
}

void GameControl::ProvideRewardAgain(Delegate<void(int code, const Goods& goods)> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Rewards& rewards) {
        callback(handle.code(), ProvideControl::CreateList(rewards));
    };
    Game::provideRewardAgain(onReply, TransactionID);
}

}
