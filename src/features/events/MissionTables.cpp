#include "features/events/MissionTables.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/music/MusicControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int MISSION_DIFFICULT_EASY = 70003004;  // normal and hard follow

std::string TextOrNothing(std::optional<int64_t> code) { return code ? LocaleControl::GetString(int(*code)) : ""; }

std::string GroupNameOf(int code) {
    const auto group = GroupControl::Find(code);
    return group ? group->Name() : "";
}

}

MissionDetailEntry::MissionDetailEntry(Ptr<MissionDetailData> row) : TableEntry(std::move(row)) {
    SetConditions(model->conditionScript);
}

void MissionDetailEntry::SetConditions(std::string script) {
    model->conditionScript = std::move(script);
    try {
        if (!model->conditionScript.empty()) SetInfoConditions(Json::Parse(model->conditionScript), false);
    } catch (const JsonError& error) {
        Log::Warning(Format("the mission condition {0} cannot be read: {1}", Code(), error.what()));
    }
}

void MissionDetailEntry::SetInfoConditions(const Json& script, bool storesText) {
    if (!script.IsObject()) return;
    if (storesText) model->conditionScript = script.ToString();
    Conditions.clear();
    for (const auto& [name, value] : script.Members())
        Conditions[name] = TryParseNumber<int>(value.ToString()).value_or(0);
}

template <class Model>
MissionEntryOf<Model>::MissionEntryOf(Ptr<Model> row)
    : TableEntry<Model>(row), detailData(MissionDetailControl::Find(row->conditionCode)) {}

template <class Model>
std::string MissionEntryOf<Model>::Name() const {
    return TextOrNothing(this->model->titleLocale);
}

template <class Model>
std::string MissionEntryOf<Model>::Description() const {
    return TextOrNothing(this->model->descLocale);
}

template <class Model>
std::string MissionEntryOf<Model>::ItemName() const {
    return TextOrNothing(this->model->itemName);
}

template <class Model>
Ptr<DownloadPath> MissionEntryOf<Model>::ItemIconPath() const {
    return ExtraResourceControl::FindPath(this->model->itemIcon);
}

template class MissionEntryOf<MissionData>;
template class MissionEntryOf<EventMissionData>;
template class MissionEntryOf<PassMissionData>;

std::string MissionEntry::GetCheckRandomDescription() const {
    using enum MissionType;
    const std::string difficulty = LocaleControl::GetString(MISSION_DIFFICULT_EASY + Condition("difficult") % 3);
    if (Type() == ARTIST_CLEAR || Type() == ARTIST_CLEAR_NONE_DIFFICULT)
        return FormatOrLog(Description(), GroupNameOf(Condition("group")), difficulty);
    if (Type() != MUSIC_CLEAR && Type() != MUSIC_CLEAR_NONE_DIFFICULT)
        return FormatOrLog(Description(), CompleteCount());
    const auto song = MusicControl::Find(Condition("music"));
    return FormatOrLog(Description(), song ? GroupNameOf(song->GroupCode()) : "", song ? song->MusicName() : "",
                       difficulty);
}

std::string MissionEntry::Link() const {
    switch (Type()) {
    case MissionType::ARTIST_CLEAR:
    case MissionType::ARTIST_CLEAR_NONE_DIFFICULT:
        return FormatOrLog(UriString(), Condition("group"), Condition("difficult"));
    case MissionType::MUSIC_CLEAR:
    case MissionType::MUSIC_CLEAR_NONE_DIFFICULT:
        return FormatOrLog(UriString(), Condition("music"), Condition("difficult"));
    default: return UriString();
    }
}

EventMissionEntry::EventMissionEntry(Ptr<EventMissionData> row) : MissionEntryOf(std::move(row)) {
    if (model->backgroundImage.empty()) return;
    BackgroundPath = AssetPathControl::ToImagePath(
        model->backgroundImage, AssetPathControl::PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL, std::to_string(Code()));
    AssetControl::AddDownloadPath(BackgroundPath);
}

std::string EventMissionEntry::TabTitle() const { return TextOrNothing(model->tabTitleLocale); }
std::string EventMissionEntry::MissionDesc() const { return TextOrNothing(model->missionDescLocale); }

Ptr<EventMissionEntry> EventMissionDataControl::FindGroupData(int eventCode, int groupCode) {
    for (const Ptr<Data>& row : GetEventDataList(eventCode))
        if (row->GroupCode() == groupCode && !row->TabTitle().empty()) return row;
    return nullptr;
}

std::vector<Ptr<EventMissionEntry>> EventMissionDataControl::GetEventDataList(int eventCode) {
    std::vector<Ptr<Data>> rows;
    for (const auto& [code, row] : Map())
        if (row->EventCode() == eventCode) rows.push_back(row);
    return rows;
}

PassMissionControl::Groups PassMissionControl::RefreshDisplayList(int passID, const Records<MissionInfo>& missions) {
    Groups groups;
    for (const auto& [code, row] : Map())
        if (row->StarPassID() == passID) groups.try_emplace(row->WeeklymissionType());
    for (const Ptr<MissionInfo>& info : missions) {
        const Ptr<MissionInfoData> mission = info && info->starPassID == passID ? MissionInfoData::Of(info) : nullptr;
        if (!mission) continue;
        const PassMissionData& row = *mission->assetData->model;
        if (row.weeklymissionType != 0 || row.dailyMissionType == TimeControl::CurrentDayOfWeek())
            groups[row.weeklymissionType].push_back(mission);
    }
    return groups;
}

}
