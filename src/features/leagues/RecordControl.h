#pragma once

#include "client/records/StageRecords.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

class MusicEntry;

/// The best score of a song in one month.
struct MyRecordInfo {
    bool isPlay = false;
    int score = 0;
};

/// The player's best scores by month and by season, and the songs that have reached their goal this month.
class RecordControl {
public:
    using OnWorldRecords = Delegate<void(int code, Records<MyRecord> records, int rank, int playerCount)>;

    static constexpr int MaxRecrodYear = 3;  // that can be browsed, with this one

    static inline PerRun<DateTime> MyRecordReceiveTime;            // in the month to which the kept best scores belong
    static inline PerRun<std::array<MyRecordInfo, 12>> myRecords;  // of the song and year that were fetched last
    static inline PerRun<int64_t> startAt;  // of the last stage: it decides the season of its record

    static void Open();
    static void Close() { isOpened_ = false; }
    static bool IsOpened() { return isOpened_; }

    static void SetMyRecordReceiveTime(int yearMonth);
    static void SetMyRecordReceiveTimeClient();
    static bool EqualsDataTime();

    // In a new month these first set all best scores back to 0.
    static int AchievementMusicCount();
    static void CheckMonthlyAchievementMusic();
    static void CheckMonthlyAchievementTime();

    static bool CheckAchievement(const Record& record, const MusicEntry& song);
    static bool IsAchievement(int musicCode);

    static std::vector<std::string> GetYears();
    static int GetCurrentWorldRecordCode();  // -1 between seasons
    static void SetMyRecordYear(const Records<MyRecord>& records);
    static MyRecordInfo SetMyRecordInfo(const Records<MyRecord>& records, int month);

    static void GetMyRecords(Delegate<void(int code)> callback, int16_t musicCode, const std::string& year);
    static void GetMyWorldRecords(OnWorldRecords callback, int16_t musicCode, int16_t seasonCode);

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<int> achievementMusicCount_{-1};
};

}
