#pragma once

#include "client/records/EventRecords.h"
#include "data/tables/TableControl.h"
#include "world/schema/EventRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// What a mission counts. All missions with its code share it, and the script that the server sent last.
class MissionDetailEntry : public TableEntry<MissionDetailData> {
public:
    explicit MissionDetailEntry(Ptr<MissionDetailData> row);

    MissionType Type() const { return model->type; }
    bool IsCondition() const { return !Conditions.empty(); }
    int Condition(const std::string& name) const { return Conditions.value_or(name); }  // 0 when it is not there

    void SetConditions(std::string script);
    void SetInfoConditions(const Json& script, bool storesText);

    OrderedMap<std::string, int> Conditions;
};

class MissionDetailControl : public TableControl<MissionDetailEntry> {};

/// What the rows of the three tables of missions have in common.
template <class Model>
class MissionEntryOf : public TableEntry<Model> {
public:
    explicit MissionEntryOf(Ptr<Model> row);

    std::string Name() const;
    std::string Description() const;
    int64_t CompleteCount() const { return this->model->value; }
    int Index() const { return this->model->index; }
    std::string ItemName() const;
    Ptr<DownloadPath> ItemIconPath() const;
    int RewardQuantity() const { return this->model->rewardQuantity; }
    const std::string& UriString() const { return this->model->uri; }
    MissionType Type() const { return detailData ? detailData->Type() : MissionType::NONE; }
    int Condition(const std::string& name) const { return detailData ? detailData->Condition(name) : 0; }

    const Ptr<MissionDetailEntry> detailData;
};

extern template class MissionEntryOf<MissionData>;
extern template class MissionEntryOf<EventMissionData>;
extern template class MissionEntryOf<PassMissionData>;

/// One of the player's missions: its row, and what the server last said of it.
template <class Entry>
struct OwnMission {
    using List = std::vector<Ptr<OwnMission>>;

    MissionInfo info;
    Ptr<Entry> assetData;

    bool IsClaimable() const { return info.status == MISSION_RESULT_TPYE::ActiveReward; }
    bool IsTaken() const { return info.status == MISSION_RESULT_TPYE::Complete; }

    /// Absent, and logged, for a mission that the table lacks.
    static Ptr<OwnMission> Of(const Ptr<MissionInfo>& info) {
        if (!info) return nullptr;
        if (Ptr<Entry> row = TableControl<Entry>::Find(info->code)) return New<OwnMission>(*info, row);
        Log::Warning("the tables have no mission " + std::to_string(info->code));
        return nullptr;
    }

    /// Gives `pushed` to the one of the list that it speaks of, and returns that one.
    static Ptr<OwnMission> Update(const List& list, const MissionInfo& pushed) {
        for (const Ptr<OwnMission>& mission : list)
            if (mission->info.progressId == pushed.progressId) {
                mission->info = pushed;
                return mission;
            }
        return nullptr;
    }

    /// For the notice that a reward is ready; otherwise empty.
    static std::string TitleOf(const MissionInfo& pushed) {
        const Ptr<Entry> row = TableControl<Entry>::Find(pushed.code);
        return row && pushed.status == MISSION_RESULT_TPYE::ActiveReward ? row->Name() : "";
    }
};

/// A mission of the day or the week.
class MissionEntry : public MissionEntryOf<MissionData> {
public:
    using MissionEntryOf::MissionEntryOf;

    /// Its description, filled in with its group, song and difficulty, or with its count.
    std::string GetCheckRandomDescription() const;
    /// Where it can be done, filled in likewise.
    std::string Link() const;
};

class MissionDataControl : public TableControl<MissionEntry> {};

class EventMissionEntry : public MissionEntryOf<EventMissionData> {
public:
    explicit EventMissionEntry(Ptr<EventMissionData> row);

    int16_t EventCode() const { return model->eventCode; }
    int16_t GroupCode() const { return model->groupCode; }
    // Of its group, when it is the row that names it.
    std::string TabTitle() const;
    std::string MissionDesc() const;
    Ptr<DownloadPath> BackgroundPath;
};

class EventMissionDataControl : public TableControl<EventMissionEntry> {
public:
    /// The first row of that group that has a title.
    static Ptr<Data> FindGroupData(int eventCode, int groupCode);
    static std::vector<Ptr<Data>> GetEventDataList(int eventCode);
};

class PassMissionEntry : public MissionEntryOf<PassMissionData> {
public:
    using MissionEntryOf::MissionEntryOf;

    int16_t StarPassID() const { return model->starPassID; }
    int16_t WeeklymissionType() const { return model->weeklymissionType; }  // its group: 0 daily, or the week
};

class PassMissionControl : public TableControl<PassMissionEntry> {
public:
    using MissionInfoData = OwnMission<PassMissionEntry>;
    using Groups = OrderedMap<int16_t, MissionInfoData::List>;

    /// Every group of the pass, also an empty one. Of the daily missions only today's.
    static Groups RefreshDisplayList(int passID, const Records<MissionInfo>& missions);
};

}
