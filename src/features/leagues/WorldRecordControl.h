#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/LeagueRows.h"
#include "world/schema/Term.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One of the things that a record earns.
struct RecordReward {
    Ptr<DownloadPath> icon;
    int quantity = 0;
};

/// What the rows of both tables of records have: a period, and up to five rewards.
template <class Model>
class RecordRewardEntry : public TableEntry<Model> {
public:
    explicit RecordRewardEntry(Ptr<Model> row);

    std::vector<RecordReward> RewardList() const;  // one for each icon that is set
    bool IsDisplayed(DateTime now) const { return DisplayTerm.Contains(now); }
    // The least date where the row has none.
    DateTime StartAt() const { return DisplayTerm.StartAt(); }
    DateTime EndAt() const { return this->model->timeEndAt ? DisplayTerm.EndAt() : DateTime(); }
    std::string PeriodText() const;

    const Term DisplayTerm;
};

extern template class RecordRewardEntry<WorldRecordData>;
extern template class RecordRewardEntry<MyRecordData>;

/// A place in a season.
class WorldRecordEntry : public RecordRewardEntry<WorldRecordData> {
public:
    using RecordRewardEntry::RecordRewardEntry;

    int16_t SeasonCode() const { return model->seasonCode; }
    bool Version() const { return model->version; }  // the season shows a list, not its first alone
    int Rank() const { return model->rank.value_or(-1); }
};

/// The seasons of world records. The rows of one stand together, in the order of their places.
class WorldRecordControl : public TableControl<WorldRecordEntry> {
public:
    // -1 when none is running.
    static int GetCurrentWorldRecordSeasonCode();
    static int GetCurrentWorldRecordSeasonCode(DateTime time);

    static Ptr<Data> FindSeasonData(int seasonCode);
    static std::vector<Ptr<Data>> FindSaesonDataList(int seasonCode);
    /// The seasons that have begun, back over so many years.
    static std::vector<int> GetWorldRecordCodes(int years);
};

/// What so many achieved songs earn in a month.
class MyRecordEntry : public RecordRewardEntry<MyRecordData> {
public:
    using RecordRewardEntry::RecordRewardEntry;

    std::string QualifyingText() const;
    bool Covers(int songs) const { return model->clearMusicMin <= songs && songs <= model->clearMusicMax; }
};

class MyRecordControl : public TableControl<MyRecordEntry> {
public:
    static inline PerRun<std::vector<Ptr<Data>>> CurrentRecordList;

    static void Close();
    static void UpdateDisplayList();
};

}
