#pragma once

#include "features/leagues/LeagueControl.h"

namespace kestrava {

/// What a place of a class earns; or the class's base row, or one that raises the base for a while.
class LeagueRewardEntry : public TableEntry<LeagueWeeklyRewardData> {
public:
    static constexpr int cutlineCodeNumber = 1000;

    explicit LeagueRewardEntry(Ptr<LeagueWeeklyRewardData> row);

    int LeagueClass() const { return int(model->leagueClass); }
    int Grade() const { return model->grade; }  // the place, from 0
    int Quantity() const { return model->quantity; }
    int ItemType() const { return model->itemType; }
    PaymentCategory PaymentCat() const { return model->paymentCategory; }
    bool IsBase() const { return Grade() == 0 && Code() < cutlineCodeNumber; }

    // Only a base row has these.
    std::string BonusReward() const { return class_ ? class_->BonusReward() : ""; }
    std::string BonusText() const { return class_ ? class_->BonusText() : ""; }
    Color32 ClassColor() const { return class_ ? class_->ClassColor() : Color32{0, 0, 0, 0}; }
    int SumQuantity = 0;

private:
    Ptr<LeagueClassEntry> class_;
};

/// What the weekly league pays. The server grants it; this is for showing.
class LeagueWeeklyRewardControl : public TableControl<LeagueRewardEntry> {
public:
    static void Open();

    static Ptr<Data> FindClass(int leagueClass);
    static Ptr<Data> FindDetailInfo(int leagueClass, int place);
    static std::vector<Ptr<Data>> GetLeagueData(int leagueClass);  // its places
    static std::vector<int> GetAllClassIndex(bool reverse);        // the classes that have a base row
    static int GetTotalTierCount();

    // Empty for what is no class.
    static std::string GetClassName(int leagueClass);
    static std::string GetTierName(int leagueClass);

private:
    static inline PerRun<OrderedMap<int, Ptr<Data>>> classMap_;
};

/// A band of places, or of per cent, of the star league.
class StarRewardEntry : public TableEntry<TolvanStageRewardData> {
public:
    explicit StarRewardEntry(Ptr<TolvanStageRewardData> row);

    int GradeMin() const { return model->gradeMin.value_or(0); }
    int GradeMax() const { return model->gradeMax.value_or(0); }
    int RangeMin() const { return model->rangeMin.value_or(0); }
    int RangeMax() const { return model->rangeMax.value_or(0); }

    int GetItemCount() const { return itemCount_; }
    Ptr<DownloadPath> GetIconPath(int index) const;
    int GetRewardValue(int index) const;

private:
    int itemCount_ = 0;
};

/// What the star league pays.
class KestravaLeagueRewardControl : public TableControl<StarRewardEntry> {};

class ArenaRewardEntry : public TableEntry<ArenaRewardData> {
public:
    using TableEntry::TableEntry;

    int GradeMin() const { return model->gradeMin; }
    int GradeMax() const { return model->gradeMax.value_or(-1); }  // -1: open
    PaymentCategory ItemCategory() const { return PaymentCategory(model->itemCategory); }
    int RewardValue() const { return model->rewardValue; }
    std::string RankingLocale() const;
};

/// What an arena pays.
class ArenaRewardControl : public TableControl<ArenaRewardEntry> {
public:
    static int TotalCount() { return int(Map().size()); }
    static Ptr<Data> FindDetailInfo(int rank);
};

}
