#pragma once

#include "data/tables/TableControl.h"
#include "features/leagues/Ranking.h"
#include "orrery/base/Color.h"
#include "world/schema/LeagueRows.h"

namespace kestrava {

class LeagueClassEntry : public TableEntry<LeagueWeeklyInfoData> {
public:
    using TableEntry::TableEntry;

    std::string ClassName() const;
    Color32 ClassColor() const;
    const std::string& TipImageUrl() const { return model->tipImage; }
    int Promote() const { return model->promote; }
    int Degrade() const { return model->degrade; }
    double ScoreRate() const { return model->scoreRate; }
    std::string BonusReward() const;
    std::string BonusText() const;
};

/// The fifteen classes of the weekly league.
class LeagueWeeklyInfoControl : public TableControl<LeagueClassEntry> {
public:
    static constexpr int classesOfATier = 3;

    static std::string NameOf(int leagueClass);  // empty for an unknown one
    /// The trophies of the highest tier shine.
    static bool HasLight(int leagueClass) { return leagueClass >= int(LeagueWeeklyClass::CLASS_M1); }
};

/// The player's group in the weekly league: those whom the server has named, and rivals on the places that are left.
class LeagueControl {
public:
    using Callback = Delegate<void(int code)>;

    /// How a week has ended.
    struct Reward {
        explicit Reward(Ptr<LeagueWeeklyReward> reply);

        int LeagueClass() const { return int(model->leagueClass); }
        int UpdateClass() const { return int(model->updateClass); }
        int JumpedClass() const { return int(model->jumpedClass); }

        Ptr<LeagueWeeklyReward> model;
        Rewards ProvideList;
        RankingRows RankingList;
        Ptr<Ranking> MyRanking;  // absent when the server has left the player out
    };

    /// A headphone from a member of the group. Of one who has left it nothing is known.
    struct LeagueTakeHeadphone {
        std::string Nickname;
        Ptr<DownloadPath> ProfilePath;
        int Quantity = 0;
    };

    static inline PerRun<int> LeagueClass;
    static inline PerRun<DateTime> EndTime;
    static inline PerRun<DateTime> FetchedAt;
    static inline PerRun<std::vector<int>> LastLeagueAverage;
    static inline PerRun<RankingRows> RankingList;  // by place
    static inline PerRun<Ptr<Ranking>> MyRanking;   // outlasts a group that lacks the player

    static void Open(const LeagueWeeklyInfo& info);
    static void Close();
    static void Forget();  // also what outlasts `Close`: the next player is not to see it
    static bool IsOpened() { return isOpened_; }

    static Ptr<Ranking> Find(int rank);
    static Ptr<Ranking> GetRanking(int64_t objectID);  // never a rival
    static int MyRank() { return MyRanking ? MyRanking->Place() : -1; }
    static std::string PlaceText(int64_t rank);  // "#1" for the first, whose rank is 0; "-" below that
    /// The week is over, and its settlement is due.
    static bool IsReward(DateTime time) { return time >= EndTime; }
    static TimeSpan RemainingTime();  // zero once the week is over
    static int GetLastLeagueAverage(int leagueClass);

    // Of the player's class: empty or 0 until the group has been loaded.
    static std::string ClassName() { return class_ ? class_->ClassName() : ""; }
    static int Promote() { return class_ ? class_->Promote() : 0; }
    static int Degrade() { return class_ ? class_->Degrade() : 0; }
    static Color32 ClassColor() { return class_ ? class_->ClassColor() : Color32(); }
    static std::string TipImageUrl() { return class_ ? class_->TipImageUrl() : ""; }

    static void GetRank(Callback callback, int option = 0);  // of NetworkHandler
    static void GetWeeklyReward(Delegate<void(int code, Ptr<Reward>)> callback);
    static void TakeLeagueGiftAll(Delegate<void(int code, std::vector<LeagueTakeHeadphone>)> callback);

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<Ptr<LeagueClassEntry>> class_;
};

}
