#include "features/leagues/WorldRecordControl.h"

#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

template <class Model>
RecordRewardEntry<Model>::RecordRewardEntry(Ptr<Model> row)
    : TableEntry<Model>(row), DisplayTerm(row->timeStartAt, row->timeEndAt) {}

template <class Model>
std::vector<RecordReward> RecordRewardEntry<Model>::RewardList() const {
    const Model& row = *this->model;
    std::vector<RecordReward> rewards;
    for (size_t column = 0; column < row.icon.size(); ++column)
        if (row.icon[column])
            rewards.push_back({ExtraResourceControl::FindPath(*row.icon[column]), row.quantity[column].value_or(0)});
    return rewards;
}

template <class Model>
std::string RecordRewardEntry<Model>::PeriodText() const {
    const auto written = [](DateTime day) { return day == DateTime() ? "" : TimeControl::LongDate(day); };
    return FormatOrLog(LocaleControl::GetString(100102004), written(StartAt()), written(EndAt()));
}

template class RecordRewardEntry<WorldRecordData>;
template class RecordRewardEntry<MyRecordData>;

int WorldRecordControl::GetCurrentWorldRecordSeasonCode() {
    return GetCurrentWorldRecordSeasonCode(TimeControl::CurrentTime());
}

int WorldRecordControl::GetCurrentWorldRecordSeasonCode(DateTime time) {
    for (const auto& [code, place] : Map())
        if (place->IsDisplayed(time)) return place->SeasonCode();
    return -1;
}

Ptr<WorldRecordEntry> WorldRecordControl::FindSeasonData(int seasonCode) {
    const std::vector<Ptr<Data>> places = FindSaesonDataList(seasonCode);
    return seasonCode > 0 && !places.empty() ? places.front() : nullptr;
}

std::vector<Ptr<WorldRecordEntry>> WorldRecordControl::FindSaesonDataList(int seasonCode) {
    std::vector<Ptr<Data>> places;
    for (const auto& [code, place] : Map())
        if (place->SeasonCode() == seasonCode) places.push_back(place);
    return places;
}

std::vector<int> WorldRecordControl::GetWorldRecordCodes(int years) {
    const DateTime now = TimeControl::CurrentTime();
    if (now.Year() < years) return {};  // the clock is not set
    std::vector<int> seasons;
    for (int last = 0; const auto& [code, place] : Map())
        if (now.AddYears(1 - years) <= place->EndAt() && now >= place->StartAt() && place->SeasonCode() != last)
            seasons.push_back(last = place->SeasonCode());
    return seasons;
}

std::string MyRecordEntry::QualifyingText() const {
    constexpr int noLimit = 9999, rangeText = 100102003, fromText = 631900022;
    return FormatOrLog(LocaleControl::GetString(model->clearMusicMax == noLimit ? fromText : rangeText),
                       model->clearMusicMin, model->clearMusicMax);
}

void MyRecordControl::Close() {
    TableControl::Close();
    CurrentRecordList.clear();
}

void MyRecordControl::UpdateDisplayList() {
    CurrentRecordList.clear();
    for (const auto& [code, tier] : Map())
        if (tier->IsDisplayed(TimeControl::CurrentTime())) CurrentRecordList.push_back(tier);
}

}
