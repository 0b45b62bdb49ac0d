#include "features/leagues/RecordControl.h"

#include "client/commands/Game.h"
#include "data/TimeControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/music/MusicControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

using StageRecords = Storage<int16_t, Record>;

void RecordControl::Open() {
    isOpened_ = true;
    achievementMusicCount_ = -1;
    MyRecordReceiveTime = {};
}

void RecordControl::SetMyRecordReceiveTime(int yearMonth) {
    MyRecordReceiveTime = TimeControl::IntConvertToDate(yearMonth);
}

void RecordControl::SetMyRecordReceiveTimeClient() {
    if (!EqualsDataTime()) MyRecordReceiveTime = TimeControl::CurrentTime().Date();
}

bool RecordControl::EqualsDataTime() { return TimeControl::IsThisMonth(MyRecordReceiveTime); }

int RecordControl::AchievementMusicCount() {
    CheckMonthlyAchievementTime();
    return achievementMusicCount_;
}

void RecordControl::CheckMonthlyAchievementMusic() {
    if (!StageRecords::IsOpened()) return;
    if (!EqualsDataTime()) GameControl::RecordScoreAllReset();
    SetMyRecordReceiveTimeClient();
    achievementMusicCount_ = 0;
    for (const int16_t song : StageRecords::Keys()) achievementMusicCount_ += IsAchievement(song);
}

void RecordControl::CheckMonthlyAchievementTime() {
    if (!EqualsDataTime()) CheckMonthlyAchievementMusic();
}

bool RecordControl::CheckAchievement(const Record& record, const MusicEntry& song) {
    return !song.IsHidden() && EqualsDataTime() && record.highscore >= song.MyrecordQualifyingScore();
}

bool RecordControl::IsAchievement(int musicCode) {
    const Ptr<MusicEntry> song = MusicControl::Find(musicCode);
    const Ptr<Record> record = song && StageRecords::IsOpened() ? StageRecords::Find(song->Code()) : nullptr;
    return record && CheckAchievement(*record, *song);
}

std::vector<std::string> RecordControl::GetYears() {
    const int thisYear = TimeControl::CurrentTime().Year();
    const Ptr<MyRecordEntry> firstTier = MyRecordControl::Find(1);
    const int first = std::max(
        {thisYear - MaxRecrodYear + 1, firstTier ? firstTier->StartAt().Year() : 1, LoginControl::CreatedAt().Year()});
    std::vector<std::string> years;
    for (int year = std::min(first, thisYear); year <= thisYear; ++year) years.push_back(std::to_string(year));
    return years;
}

int RecordControl::GetCurrentWorldRecordCode() { return WorldRecordControl::GetCurrentWorldRecordSeasonCode(); }

void RecordControl::SetMyRecordYear(const Records<MyRecord>& records) {
    for (int month = 1; MyRecordInfo & info : myRecords) info = SetMyRecordInfo(records, month++);
}

MyRecordInfo RecordControl::SetMyRecordInfo(const Records<MyRecord>& records, int month) {
    for (const Ptr<MyRecord>& record : records)
        if (record && TimeControl::StringConvertToDate(record->yearMonth).Month() == month)
            return {true, record->highscore};
    return {};
}

void RecordControl::GetMyRecords(Delegate<void(int)> callback, int16_t musicCode, const std::string& year) {
    const auto onReply = [callback](const NetworkHandler& handle, Records<MyRecord> records) {
        if (handle.isSucceed()) SetMyRecordYear(records);
        callback(handle.code());
    };
    Game::getMyRecords(onReply, musicCode, year);
}

void RecordControl::GetMyWorldRecords(OnWorldRecords callback, int16_t musicCode, int16_t seasonCode) {
    const auto onReply = [callback](const NetworkHandler& handle, Records<MyRecord> records, int rank, int count) {
        callback(handle.code(), std::move(records), handle.isSucceed() ? rank : -1, count);
    };
    Game::getMyWorldRecords(onReply, musicCode, seasonCode);
}

}
