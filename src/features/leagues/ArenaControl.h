#pragma once

#include "data/tables/TableControl.h"
#include "features/leagues/Ranking.h"
#include "world/schema/LeagueRows.h"

namespace kestrava {

/// A row of the arena, with eight songs.
class ArenaRanking : public Ranking {
public:
    ArenaRanking(const Ptr<ArenaWeeklyInfo::Ranking>& wire, int listIndex);
    explicit ArenaRanking(const Ptr<ArenaLeagueReward::Ranking>& wire);

    /// Unlike in the weekly league, of equal scores the earlier one stands higher.
    static bool Compare(const Ptr<ArenaRanking>& left, const Ptr<ArenaRanking>& right);

    int64_t SortId = 0;
    int ListIndex = 0;  // in the server's list, from 1
};

class ArenaInfoEntry : public TableEntry<ArenaInfoData> {
public:
    using TableEntry::TableEntry;

    int EntryLeague() const { return model->entryLeague; }
    DateTime ArenaStartTime() const;
    DateTime ArenaEndTime() const;
    std::string HelpLocale(int number) const;  // 1 to 6
};

/// The arenas, each for one class of the weekly league.
class ArenaInfoControl : public TableControl<ArenaInfoEntry> {
public:
    static Ptr<Data> FindArenaDataOpen(std::optional<int> leagueClass);  // the first that runs
    static Ptr<Data> FindArenaData(std::optional<int> leagueClass);      // the last, at whatever time
    static DateTime FindNextArenaTime(int entryLeague);                  // the greatest date when none is to come
};

/// The arena, where the best of the weekly league meet. No screen leads there, and its tables are not loaded.
class ArenaControl {
public:
    using Rows = std::vector<Ptr<ArenaRanking>>;

    static constexpr int entryClass = int(LeagueWeeklyClass::CLASS_M3);

    /// How a week has ended: the first three, then those around the player.
    struct Reward {
        explicit Reward(Ptr<ArenaLeagueReward> reply);

        Ptr<ArenaLeagueReward> model;
        Rewards ProvideList;
        Rows RankingList;
        Ptr<ArenaRanking> MyRanking;
    };

    static inline PerRun<DateTime> EndTime, RewardEndTime;
    static inline PerRun<DateTime> NextScoreUpdateTime, LastMicCharged, MicChargeEndAt;
    static inline PerRun<Rows> AllRankingList, RankingList;  // with and without the first
    static inline PerRun<Ptr<ArenaRanking>> RankingFirst, MyRanking;
    static inline PerRun<std::vector<ArenaAvgScore>> ArenaAverageScore;
    // The terms of entry.
    static inline PerRun<bool> IsAvailableJoinArena;
    static inline PerRun<std::optional<int>> LastLeagueWeeklyClass;
    static inline PerRun<int> LastLeagueWeeklyTotalScore, LastLeagueWeeklyRanking;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    // These answer at once, without asking the server.
    static void GetRank(const Delegate<void(int code)>& callback);
    static void GetArenaData(const Delegate<void(int code)>& callback) { GetRank(callback); }

    static void GetArenaReward(Delegate<void(int code, Ptr<Reward>)> callback);
    static void EnterArena(Delegate<void(bool isEntered, int code)> callback);

    static void SetArenaRankingItem(const ArenaWeeklyInfo& info);
    static bool IsReward(DateTime now) { return now >= RewardEndTime; }
    static Ptr<ArenaRanking> Find(int rank);
    static Ptr<ArenaRanking> GetRanking(int index);
    static Ptr<ArenaRanking> GetRankingObjectID(int64_t objectID);
    static int GetRankingIndexByObjectID(int64_t objectID);  // 0 when there is none

    static std::optional<ArenaWeeklyClass> GetArenaLeagueClass(int entryLeague);
    static std::string GetArenaClassName(std::optional<ArenaWeeklyClass> arenaClass);
    static std::string GetArenaClassName(int entryLeague) {
        return GetArenaClassName(GetArenaLeagueClass(entryLeague));
    }
    static std::string GetArenaName(int entryLeague);
    static std::string GetLeagueClassName(int leagueClass);
    static bool HasArenaAverageScoreData(int leagueClass);
    static int64_t GetArenaAverageScore(int leagueClass);

private:
    static inline PerRun<bool> isOpened_;
};

}
