#include "features/leagues/MusicRankingControl.h"

#include "client/NetworkControl.h"
#include "data/CustomAssetControl.h"
#include "data/TimeControl.h"
#include "features/leagues/LeagueTuning.h"
#include "features/leagues/RecordControl.h"
#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

namespace {

using Item = MusicRank::Item;
using SongList = MusicRankingControl::Data;

constexpr int placesOfASong = 100;

Ptr<Item> ItemOf(const User& user, int score, int64_t time) { return New<Item>(user, score, time); }

Ptr<Item> SeasonItemOf(const User& user, const Record& record) {
    return ItemOf(user, record.worldRecordHighscore.value_or(0), record.worldrecordUpdatedAt.value_or(0));
}

bool Beats(const Ranking& challenger, const Ranking& holder, int leastVerdict) {
    return MusicRankingControl::CalcNewRanker(holder.Score, challenger.Score, holder.UpdatedTimeMs,
                                              challenger.UpdatedTimeMs, holder.ObjectID(),
                                              challenger.ObjectID()) >= leastVerdict;
}

std::optional<MusicRank> ParseRank(const std::string& text, MusicRank::Type type) {
    try {
        const Json items = Json::Parse(text);
        if (!items.IsArray()) throw JsonError("wanted a list of players");
        const bool isSummary = type == MusicRank::Type::Summary;
        const int64_t pause = isSummary ? LeagueTuning::RefreshSummarySeconds : LeagueTuning::RefreshViewSeconds;
        return MusicRank{type, TimeControl::CurrentTimeMs() + pause, FromJson<Records<Item>>(items)};
    } catch (const JsonError& error) {
        Log::Warning(std::string("a song's ranking cannot be read: ") + error.what());
        return std::nullopt;
    }
}

Ptr<SongList> KeepList(int16_t code, int seasonCode, MusicRank rank) {
    const auto list = New<SongList>(code, std::move(rank));
    const Ptr<Record> record = GameControl::GetRecord(code);
    if (record && seasonCode == RecordControl::GetCurrentWorldRecordCode()) list->MergeMyRecord(*record, seasonCode);
    MusicRankingControl::Map[code] = list;
    list->SaveCacheAsync(New<CancellableSignal>([] { return !MusicRankingControl::IsOpened(); }));
    return list;
}

}

void MusicRank::Migrate(const MusicRank& other, int cut) {
    for (const Ptr<Item>& item : other.ranking) {
        const auto present = std::ranges::find(ranking, item->objectID, &User::objectID);
        if (present == ranking.end()) ranking.push_back(item);
        else if (item->updatedAt > (*present)->updatedAt) *present = item;
    }
    std::ranges::stable_sort(ranking, std::greater(), [](const Ptr<Item>& item) {
        return std::tuple(item->highscore, item->updatedAt, item->objectID);
    });
    ranking.resize(std::min(ranking.size(), size_t(std::max(cut, 0))));
}

void MusicRankingControl::MusicRanking::UpdateRaw(Ptr<Item> item) {
    Raw = std::move(item);
    UpdateUser(Raw);
    UpdatedTimeMs = Raw->updatedAt;
    Rank = placesOfASong;
    Score = Raw->highscore;
}

Ptr<MusicRankingControl::MusicRanking> SongList::CalcWorldRanker(const Ptr<User>& user,
                                                                 const Ptr<Record>& record) const {
    const Ptr<MusicRanking> holder = WorldRanker();
    if (!holder || !user || !record || holder->ObjectID() == user->objectID) return holder;
    if (record->seasonCode != RecordControl::GetCurrentWorldRecordCode()) return holder;
    const auto challenger = New<MusicRanking>(SeasonItemOf(*user, *record), -1);
    challenger->Rank = 0;
    return Beats(*challenger, *holder, 0) ? challenger : holder;
}

void SongList::Rebuild() {
    std::erase(Raw.ranking, nullptr);
    List.clear();
    MyRanking = nullptr;
    for (const Ptr<Item>& item : Raw.ranking) {
        const auto row = New<MusicRanking>(item, int(List.size()));
        row->Rank = row->RawIndex;
        if (row->ObjectID() == UserControl::ObjectID()) MyRanking = row;
        List.push_back(row);
    }
}

void SongList::MergeMyRecord(const Record& record, int seasonCode) {
    const bool isOfSeason = record.seasonCode == seasonCode;
    if (MyRanking) {
        MyRanking->UpdateUser(UserControl::Me);
        if (isOfSeason) MyRanking->Score = std::max(MyRanking->Score, record.worldRecordHighscore.value_or(0));
    } else if (isOfSeason && record.worldRecordHighscore > 0) {
        List.push_back(MyRanking = New<MusicRanking>(SeasonItemOf(*UserControl::Me, record), int(List.size())));
    }
    std::ranges::stable_sort(List, {}, [](const auto& row) { return std::pair(-int64_t(row->Score), row->Rank); });
    List.resize(std::min<size_t>(List.size(), placesOfASong));
    for (int place = 0; const Ptr<MusicRanking>& row : List) row->Rank = place++;
}

void SongList::Migrate(const Data& other) {
    Raw.Migrate(other.Raw, int(other.List.size()));
    Rebuild();
}

void SongList::MigrateForMyRank(const MusicRanking& mine) {
    if (!MyRanking || MyRanking->RawIndex >= std::ssize(Raw.ranking))
        Raw.Migrate({MusicRank::Type::Summary, Raw.nextUpdate, {mine.Raw}}, LeagueTuning::DisplayCount);
    else if (Beats(mine, *MyRanking, 1)) Raw.ranking[size_t(MyRanking->RawIndex)] = mine.Raw;
    Rebuild();
}

void SongList::UpdateMyRankInfo_ForClient() {
    if (!MyRanking) return;
    MyRanking->UpdateRaw(ItemOf(*UserControl::Me, MyRanking->Score, MyRanking->UpdatedTimeMs));
    if (MyRanking->RawIndex < std::ssize(Raw.ranking)) Raw.ranking[size_t(MyRanking->RawIndex)] = MyRanking->Raw;
}

void MusicRankingControl::Open() {
    Close();
    isOpened_ = true;
}

void MusicRankingControl::Close() {
    isOpened_ = false;
    Map.clear();
}

void MusicRankingControl::LoadRankData(int16_t code, int seasonCode, bool, MusicRank::Type type,
                                       Delegate<void(Ptr<Data>)> callback) {
    using enum CustomAssetControl::DOWNLOAD_RESULT;
    const auto empty = New<Data>(code, MusicRank());
    if (!isOpened_) {
        Log::Warning("MUSICRANK_CONTROL_CHECK_RAMCACHE_EXCEPT:nobody is signed in");
        return callback(empty);
    }
    const auto onText = [=](CustomAssetControl::DOWNLOAD_RESULT result, const std::string& text) {
        std::optional<MusicRank> rank = isOpened_ && result == Ok ? ParseRank(text, type) : std::nullopt;
        callback(rank ? KeepList(code, seasonCode, std::move(*rank)) : empty);
    };
    try {
        const bool isSummary = type == MusicRank::Type::Summary;
        CustomAssetControl::Download({}, NetworkControl::GetMusicRankingAddress(code, seasonCode, isSummary), onText);
    } catch (const std::exception& error) {
        Log::Warning(std::string("MUSICRANK_CONTROL_REQUEST_EXCEPT:") + error.what());
        callback(empty);
    }
}

int MusicRankingControl::CalcNewRanker(int leftScore, int rightScore, int64_t leftTime, int64_t rightTime,
                                       int64_t leftID, int64_t rightID) {
    const auto order = std::tie(rightScore, leftTime, leftID) <=> std::tie(leftScore, rightTime, rightID);
    return (order > 0) - (order < 0);
}

}
