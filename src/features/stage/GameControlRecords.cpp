// The server fills the table of records at the sign-in. From then on the client keeps it up by the same rules.

#include "features/stage/GameControl.h"

#include "client/records/StageRecords.h"
#include "data/TimeControl.h"
#include "features/cards/CardItem.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/player/UserPrefs.h"
#include "features/shared/songs/Difficulties.h"
#include "foundation/containers/Storage.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

using RecordTable = Storage<int16_t, Record>;

constexpr int starsOfADifficulty = 3;

std::optional<ScoreGrade> GradeOn(const Ptr<Record>& record, Difficult difficult) {
    if (!record) return {};
    switch (difficult) {
    case Difficult::EASY: return record->easyScoreGrade;
    case Difficult::NORMAL: return record->normalScoreGrade;
    case Difficult::HARD: return record->hardScoreGrade;
    }
    return {};
}

Ptr<Record> AddRecord(int16_t musicCode) {
    if (!RecordTable::IsOpened()) RecordTable::Open({}, [](const Record& row) { return row.musicID; });
    const auto record = New<Record>();
    record->musicID = musicCode;
    record->seasonCode = -1;
    RecordTable::Add(musicCode, record);
    return record;
}

void ResetScore(Record& record) {
    record.highscore = 0;
    record.updatedAt = TimeControl::CurrentTimeMs();
}

/// None in a new week, as what is known there is still last week's.
Ptr<Ranking> OwnRowOfTheLeaguePlayed() {
    if (GameControl::IsArenaLeague()) return ArenaControl::MyRanking;
    if (LeagueControl::IsReward(TimeControl::CurrentTime())) return nullptr;
    if (!GameControl::IsKestravaLeague()) return LeagueControl::MyRanking;
    return KestravaLeagueControl::Rank ? KestravaLeagueControl::Rank->GetMyRanking() : nullptr;
}

std::string FailedCountKey(int16_t musicCode, Difficult difficult) {
    return Format("fij4tu8grej{0}.{1}", musicCode, NameOf(difficult));
}

}

Ptr<Record> GameControl::GetRecord(int16_t musicCode) {
    return RecordTable::IsOpened() ? RecordTable::Find(musicCode) : nullptr;
}

bool GameControl::SetRecord_ForClient(int16_t musicCode, int score, int64_t timeMs, std::optional<ScoreGrade> easyGrade,
                                      std::optional<ScoreGrade> normalGrade, std::optional<ScoreGrade> hardGrade) {
    const int season =
        WorldRecordControl::GetCurrentWorldRecordSeasonCode(TimeExtension::MsToDateTime(RecordControl::startAt));
    const bool isFirst = !GetRecord(musicCode);
    Record& record = *(isFirst ? AddRecord(musicCode) : GetRecord(musicCode));
    const bool isSeasonBest = season != -1 && (isFirst || record.worldRecordHighscore.value_or(0) < score);
    const bool isMonthBest = isFirst || record.highscore < score;
    // A later record bears a later time, whatever the clock says.
    if (isSeasonBest) {
        record.worldRecordHighscore = score;
        record.worldrecordUpdatedAt = std::max(timeMs, record.worldrecordUpdatedAt.value_or(-1) + 1);
    }
    if (isMonthBest) {
        record.highscore = IsSameMonth() ? score : 0;
        record.updatedAt = isFirst ? timeMs : std::max(timeMs, record.updatedAt + 1);
    }
    if (isSeasonBest || isMonthBest) record.seasonCode = season;
    record.easyScoreGrade = std::max(record.easyScoreGrade, easyGrade);
    record.normalScoreGrade = std::max(record.normalScoreGrade, normalGrade);
    record.hardScoreGrade = std::max(record.hardScoreGrade, hardGrade);
    return isSeasonBest || isMonthBest;
}

bool GameControl::IsSameMonth() { return TimeControl::IsThisMonth(MyRecordListingTime); }

void GameControl::RecordScoreAllReset() {
    if (!RecordTable::IsOpened()) return;
    for (const Ptr<Record>& record : RecordTable::Values()) ResetScore(*record);
}

void GameControl::RecordScoreReset(int16_t musicCode) {
    const Ptr<Record> record = GetRecord(musicCode);
    if (!record) return;
    ResetScore(*record);
}

std::optional<ScoreGrade> GameControl::ToScoreGrade(int starCount, Difficult difficult) {
    if (starCount < 1 || starCount > starsOfADifficulty || size_t(difficult) >= allDifficulties.size()) return {};
    return ScoreGrade(int(difficult) * starsOfADifficulty + starCount - 1);
}

int GameControl::ParseStar(ScoreGrade grade) {
    const bool isOne = grade >= ScoreGrade::EASY_ONE_STAR && grade <= ScoreGrade::HARD_THREE_STAR;
    return isOne ? int(grade) % starsOfADifficulty + 1 : 0;
}

int GameControl::GetRecordStarCountByDifficult(const Ptr<Record>& record, Difficult difficult) {
    return ParseStar(GradeOn(record, difficult).value_or(ScoreGrade::None));
}

int GameControl::GetRecordStarCount(const Ptr<Record>& record) {
    int stars = 0;
    for (const Difficult difficult : allDifficulties) stars += GetRecordStarCountByDifficult(record, difficult);
    return stars;
}

int GameControl::GetMusicStarCount(int16_t musicCode, Difficult difficult) {
    return GetRecordStarCountByDifficult(GetRecord(musicCode), difficult);
}

int GameControl::ExtractStarCount(std::span<const Ptr<MusicEntry>> musics,
                                  const Delegate<int(const Ptr<Record>&)>& starsOf) {
    int stars = 0;
    for (const Ptr<MusicEntry>& music : musics)
        if (const Ptr<Record> record = GetRecord(music->Code())) stars += starsOf(record);
    return stars;
}

bool GameControl::ContainsGrade(int16_t musicCode, Difficult difficult) {
    return std::ranges::any_of(allDifficulties, [=](Difficult played) {
        return played >= difficult && GradeOn(GetRecord(musicCode), played);
    });
}

bool GameControl::ContainsGradeByDifficult(int16_t musicCode, Difficult difficult, bool clearLowDiffcult) {
    return clearLowDiffcult ? ContainsGrade(musicCode, difficult) : bool(GradeOn(GetRecord(musicCode), difficult));
}

bool GameControl::IsCleared(const MusicEntry& music, Difficult difficult) {
    const auto isOpen = [=](const MusicEntry& song) {
        return !song.IsLocked() || ContainsGrade(song.Code(), difficult);
    };
    return isOpen(music) || (music.Link() && isOpen(*music.Link()));
}

bool GameControl::IsCanPlay(const MusicEntry& music, Difficult difficult) {
    return IsCleared(music, difficult) || UnlockMission::IsMision(music, difficult);
}

bool GameControl::IsUnlock(const MusicEntry& music) {
    const Ptr<Record> record = GetRecord(music.Code());
    return record && record->isForceUnlock;
}

void GameControl::SetForceUnlock_Client(int16_t musicCode) {
    (GetRecord(musicCode) ? GetRecord(musicCode) : AddRecord(musicCode))->isForceUnlock = true;
}

void GameControl::StageFailed(int16_t musicCode, Difficult difficult) {
    const bool hasCleared = ContainsGradeByDifficult(musicCode, difficult, false);
    UserPrefs::SetInt(FailedCountKey(musicCode, difficult),
                      hasCleared ? 0 : GetStageFailedCount(musicCode, difficult) + 1);
}

Ptr<CardItem> GameControl::CalcLeaderCard(int totalScore, const Ptr<CardItem>& leaderCardNew) {
    const Ptr<Ranking> row = OwnRowOfTheLeaguePlayed();
    if (!row || !row->CardItem()) return leaderCardNew;
    const int toBeat = row->TopRecord() ? row->TopRecord()->Score : IsArenaLeague() ? 0 : -1;
    return leaderCardNew && totalScore > toBeat ? leaderCardNew : row->CardItem();
}

Ptr<LeaderCard> GameControl::ToLeaderCard(const Ptr<CardItem>& card) {
    if (!card) return nullptr;
    const auto leader = New<LeaderCard>();
    leader->cardID = card->Raw->cardID;
    leader->grade = card->Raw->grade;
    leader->level = card->Raw->level;
    return leader;
}

int GameControl::GetStageFailedCount(int16_t musicCode, Difficult difficult) {
    return UserPrefs::GetInt(FailedCountKey(musicCode, difficult));
}

}
