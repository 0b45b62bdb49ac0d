#include "features/leagues/LeagueRewardControls.h"

#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Term.h"

namespace kestrava {

namespace {

constexpr int classesOfATier = LeagueWeeklyInfoControl::classesOfATier;

bool IsLeagueClass(int code) { return code >= 0 && code <= int(LeagueWeeklyClass::CLASS_M3); }

}

LeagueRewardEntry::LeagueRewardEntry(Ptr<LeagueWeeklyRewardData> row) : TableEntry(std::move(row)) {
    if (!IsBase()) return;
    class_ = LeagueWeeklyInfoControl::Find(LeagueClass());
    SumQuantity = Quantity();
}

void LeagueWeeklyRewardControl::Open() {
    constexpr int margin = 5;  // seconds by which the client's clock may be off
    TableControl::Open();
    classMap_.clear();
    for (const auto& [code, row] : Map()) {
        if (row->Grade() != 0) continue;
        const Ptr<Data> base = FindClass(row->LeagueClass());
        if (row->IsBase()) classMap_.try_emplace(row->LeagueClass(), row);
        else if (base && base->PaymentCat() == row->PaymentCat() &&
                 TypeUtility::ToTerm(*row->model, margin, -margin)->Contains(TimeControl::CurrentTime()))
            base->SumQuantity += row->Quantity();
    }
}

Ptr<LeagueRewardEntry> LeagueWeeklyRewardControl::FindClass(int leagueClass) {
    return IsOpened() ? classMap_.value_or(leagueClass) : nullptr;
}

Ptr<LeagueRewardEntry> LeagueWeeklyRewardControl::FindDetailInfo(int leagueClass, int place) {
    for (const auto& [code, row] : Map())
        if (row->LeagueClass() == leagueClass && row->Grade() == place) return row;
    return nullptr;
}

std::vector<Ptr<LeagueRewardEntry>> LeagueWeeklyRewardControl::GetLeagueData(int leagueClass) {
    std::vector<Ptr<Data>> places;
    for (const auto& [code, row] : Map())
        if (code > Data::cutlineCodeNumber && row->LeagueClass() == leagueClass) places.push_back(row);
    return places;
}

std::vector<int> LeagueWeeklyRewardControl::GetAllClassIndex(bool reverse) {
    std::vector<int> classes;
    for (const auto& [leagueClass, row] : classMap_) classes.push_back(leagueClass);
    std::ranges::sort(classes, {}, [reverse](int leagueClass) { return reverse ? -leagueClass : leagueClass; });
    return classes;
}

int LeagueWeeklyRewardControl::GetTotalTierCount() { return int(classMap_.size()) / classesOfATier; }

std::string LeagueWeeklyRewardControl::GetClassName(int leagueClass) {
    return IsLeagueClass(leagueClass) ? LocaleControl::GetString(10600216 + leagueClass) : "";
}

std::string LeagueWeeklyRewardControl::GetTierName(int leagueClass) {
    return IsLeagueClass(leagueClass) ? LocaleControl::GetString(10600232 + leagueClass / classesOfATier) : "";
}

StarRewardEntry::StarRewardEntry(Ptr<TolvanStageRewardData> row) : TableEntry(std::move(row)) {
    try {
        const Json items = model->rewardItem.empty() ? Json() : Json::Parse(model->rewardItem);
        if (items.IsArray()) itemCount_ = int(items.Size());
    } catch (const JsonError& error) {
        Log::Warning(Format("the star league's reward {0} has no list of items: {1}", Code(), error.what()));
    }
}

Ptr<DownloadPath> StarRewardEntry::GetIconPath(int index) const {
    const bool isColumn = index >= 0 && index < std::ssize(model->iconCode);
    return ExtraResourceControl::FindPath(isColumn ? model->iconCode[size_t(index)].value_or(0) : 0);
}

int StarRewardEntry::GetRewardValue(int index) const {
    return index >= 0 && index < std::ssize(model->itemValue) ? model->itemValue[size_t(index)].value_or(0) : 0;
}

std::string ArenaRewardEntry::RankingLocale() const { return LocaleControl::GetString(model->rankingLocale); }

Ptr<ArenaRewardEntry> ArenaRewardControl::FindDetailInfo(int rank) {
    for (const auto& [code, band] : Map())
        if (band->GradeMax() == -1 ? rank >= band->GradeMin() : rank < band->GradeMax()) return band;
    return nullptr;
}

}
