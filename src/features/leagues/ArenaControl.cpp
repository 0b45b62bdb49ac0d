#include "features/leagues/ArenaControl.h"

#include "client/FailureCode.h"
#include "client/commands/Leagues.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

int PlaceOfMe(const ArenaControl::Rows& rows) {
    const auto own = std::ranges::find(rows, true, &Ranking::IsMe);
    return own == rows.end() ? -1 : int(own - rows.begin());
}

}

ArenaRanking::ArenaRanking(const Ptr<ArenaWeeklyInfo::Ranking>& wire, int listIndex)
    : Ranking(OfWeek(wire, *wire)), SortId(wire->sortId), ListIndex(listIndex) {}

ArenaRanking::ArenaRanking(const Ptr<ArenaLeagueReward::Ranking>& wire) : Ranking(*Of(wire)), SortId(wire->sortId) {}

bool ArenaRanking::Compare(const Ptr<ArenaRanking>& left, const Ptr<ArenaRanking>& right) {
    const auto key = [](const ArenaRanking& row) {
        return std::tuple(-int64_t(row.Score), row.UpdatedTimeMs, row.SortId);
    };
    return key(*left) < key(*right);
}

DateTime ArenaInfoEntry::ArenaStartTime() const {
    return model->arenaStartTime ? TimeExtension::MsToDateTime(*model->arenaStartTime) : DateTime();
}

DateTime ArenaInfoEntry::ArenaEndTime() const {
    return model->arenaEndTime ? TimeExtension::MsToDateTime(*model->arenaEndTime) : DateTime();
}

std::string ArenaInfoEntry::HelpLocale(int number) const {
    return LocaleControl::GetString(model->helpLocale.at(size_t(number - 1)));
}

Ptr<ArenaInfoEntry> ArenaInfoControl::FindArenaDataOpen(std::optional<int> leagueClass) {
    const DateTime now = TimeControl::CurrentTime();
    for (const auto& [code, arena] : Map())
        if (arena->EntryLeague() == leagueClass && arena->ArenaStartTime() <= now && now < arena->ArenaEndTime())
            return arena;
    return nullptr;
}

Ptr<ArenaInfoEntry> ArenaInfoControl::FindArenaData(std::optional<int> leagueClass) {
    Ptr<Data> last;
    for (const auto& [code, arena] : Map())
        if (arena->EntryLeague() == leagueClass) last = arena;
    return last;
}

DateTime ArenaInfoControl::FindNextArenaTime(int entryLeague) {
    DateTime next = DateTime::MaxValue();
    for (const auto& [code, arena] : Map())
        if (arena->EntryLeague() == entryLeague && arena->ArenaStartTime() > TimeControl::CurrentTime())
            next = std::min(next, arena->ArenaStartTime());
    return next;
}

ArenaControl::Reward::Reward(Ptr<ArenaLeagueReward> reply) : model(std::move(reply)), ProvideList(model->reward) {
    constexpr int podium = 3;
    std::erase(ProvideList, nullptr);
    for (const auto& wire : model->rankingTop3)
        if (wire) RankingList.push_back(New<ArenaRanking>(wire));
    const auto others = std::ssize(RankingList);
    for (const auto& wire : model->ranking)
        if (wire) RankingList.push_back(New<ArenaRanking>(wire));
    std::stable_sort(RankingList.begin() + others, RankingList.end(), ArenaRanking::Compare);

    const int own = PlaceOfMe(RankingList);
    int next = model->myRank < podium ? podium : own < 0 ? 0 : model->myRank - own + podium;
    for (int index = 0; const Ptr<ArenaRanking>& row : RankingList) {
        row->Rank = index < podium ? index : next++;
        if (row->IsMe()) MyRanking = row;
        ++index;
    }
}

void ArenaControl::Open() {
    Close();
    isOpened_ = true;
}

void ArenaControl::Close() {
    if (std::exchange(isOpened_, false)) NextScoreUpdateTime = LastMicCharged = MicChargeEndAt = {};
}

void ArenaControl::GetRank(const Delegate<void(int)>& callback) { callback(ResponseCode::OK); }

void ArenaControl::GetArenaReward(Delegate<void(int, Ptr<Reward>)> callback) {
    Arena::getArenaReward([callback](const NetworkHandler& handle, Ptr<ArenaLeagueReward> reply) {
        if (reply) callback(ResponseCode::OK, New<Reward>(reply));
        else callback(FailureCode(handle), nullptr);
    });
}

void ArenaControl::EnterArena(Delegate<void(bool, int)> callback) {
    const Ptr<ArenaInfoEntry> arena = ArenaInfoControl::FindArenaDataOpen(entryClass);
    if (!LastLeagueWeeklyClass || !arena) return callback(false, ResponseCode::ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN);
    Arena::enterArena([callback](const NetworkHandler& handle) { callback(handle.isSucceed(), handle.code()); },
                      arena->Code());
}

void ArenaControl::SetArenaRankingItem(const ArenaWeeklyInfo& info) {
    RewardEndTime = TimeExtension::MsToDateTime(info.arenaEndAt);
    RankingList.clear();
    for (int listIndex = 0; const auto& wire : info.ranking)
        if (++listIndex; wire) RankingList.push_back(New<ArenaRanking>(wire, listIndex));
    std::ranges::stable_sort(RankingList, ArenaRanking::Compare);
    RankingFirst = New<ArenaRanking>(info.rankingTop1 ? info.rankingTop1 : New<ArenaWeeklyInfo::Ranking>(), 0);
    AllRankingList = RankingList;
    AllRankingList.insert(AllRankingList.begin(), RankingFirst);

    const int own = PlaceOfMe(AllRankingList);
    if (own >= 0) MyRanking = AllRankingList[size_t(own)];
    int next = own < 0 ? 0 : info.myRank == 0 ? 1 : info.myRank - own + 1;
    for (const Ptr<ArenaRanking>& row : RankingList) row->Rank = next++;
}

Ptr<ArenaRanking> ArenaControl::Find(int rank) {
    const auto found = std::ranges::find(AllRankingList, rank, &Ranking::Rank);
    return isOpened_ && found != AllRankingList.end() ? *found : nullptr;
}

Ptr<ArenaRanking> ArenaControl::GetRanking(int index) {
    return isOpened_ && index >= 0 && index < std::ssize(RankingList) ? RankingList[size_t(index)] : nullptr;
}

Ptr<ArenaRanking> ArenaControl::GetRankingObjectID(int64_t objectID) {
    const auto found = std::ranges::find(AllRankingList, objectID, &Ranking::ObjectID);
    return isOpened_ && objectID != -1 && found != AllRankingList.end() ? *found : nullptr;
}

int ArenaControl::GetRankingIndexByObjectID(int64_t objectID) {
    const auto found = std::ranges::find(RankingList, objectID, &Ranking::ObjectID);
    return isOpened_ && objectID != -1 && found != RankingList.end() ? int(found - RankingList.begin()) : 0;
}

std::optional<ArenaWeeklyClass> ArenaControl::GetArenaLeagueClass(int entryLeague) {
    return entryLeague == entryClass ? std::optional(ArenaWeeklyClass::CLASS_M) : std::nullopt;
}

std::string ArenaControl::GetArenaClassName(std::optional<ArenaWeeklyClass> arenaClass) {
    return arenaClass == ArenaWeeklyClass::CLASS_M ? LocaleControl::GetString(43000001)
                                                   : "ERROR : 이름 로케일 추가 필요";
}

std::string ArenaControl::GetArenaName(int entryLeague) {
    return FormatOrLog(LocaleControl::GetString(43003012), GetArenaClassName(entryLeague));
}

std::string ArenaControl::GetLeagueClassName(int leagueClass) {
    return LeagueWeeklyRewardControl::GetClassName(leagueClass);
}

bool ArenaControl::HasArenaAverageScoreData(int leagueClass) {
    return std::ranges::count(ArenaAverageScore, leagueClass, &ArenaAvgScore::grade) > 0;
}

int64_t ArenaControl::GetArenaAverageScore(int leagueClass) {
    const auto found = std::ranges::find(ArenaAverageScore, leagueClass, &ArenaAvgScore::grade);
    return found == ArenaAverageScore.end() ? 0 : found->score;
}

}
