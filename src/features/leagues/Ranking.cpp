#include "features/leagues/Ranking.h"

#include "app/view/ViewControl.h"
#include "data/AssetControl.h"
#include "features/cards/CardItem.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "world/schema/TimeExtension.h"

#include <cmath>

namespace kestrava {

void Person::SetData(Ptr<User> user) {
    Data = std::move(user);
    const Ptr<LeaderCard> leader = Data ? Data->leaderCard : nullptr;
    if (const Ptr<CardEntry> card = leader ? CardControl::Find(leader->cardID) : nullptr)
        CardItem = New<kestrava::CardItem>(card, leader->grade, leader->level);
}

int16_t Person::EmblemGroupCode() const { return CardItem ? CardItem->Card->model->group : int16_t(-1); }

void Person::ExtractPath(PathList& paths) const {
    ExtractProfilePath(paths);
    AssetControl::AddPathSafe(paths, ViewControl::ToEmblemPath(EmblemGroupCode()));
    if (CardItem) CardItem->ExtractSmallImagePath(paths);
}

void Person::ExtractProfilePath(PathList& paths) const {
    AssetControl::AddPathSafe(paths, ViewControl::ToProfilePath(ProfileCode()));
}

Ptr<Ranking> Ranking::Of(const Ptr<LeagueWeeklyInfo::Ranking>& wire) {
    const auto row = New<Ranking>(OfWeek(wire, *wire));
    row->IsArena = wire->isArenaMember;
    return row;
}

Ptr<Ranking> Ranking::Of(const Ptr<SettledRanking>& wire) {
    const auto row = New<Ranking>(wire);
    row->UpdatedTimeMs = wire->updatedAt;
    row->Score = wire->totalScore;
    return row;
}

bool Ranking::Compare(const Ptr<Ranking>& left, const Ptr<Ranking>& right) {
    const auto key = [](const Ranking& row) { return std::tuple(row.Score, row.UpdatedTimeMs, row.ObjectID()); };
    return key(*left) > key(*right);
}

int Ranking::Narrow(double number) {
    return std::isnan(number) ? 0 : int(std::clamp<double>(number, INT32_MIN, INT32_MAX - 1));  // views add one
}

void Ranking::UpdateUser(Ptr<kestrava::User> user) {
    if (User) User->SetData(std::move(user));
    else User = New<Person>(std::move(user));
}

bool Ranking::IsMe() const {
    return UserControl::IsOpened() && User && ObjectID() == UserControl::ObjectID() &&
           Name() == UserControl::Nickname();
}

DateTime Ranking::UpdatedTime() const {
    const bool isDate = UpdatedTimeMs >= 0 && UpdatedTimeMs < TimeExtension::DateTimeToUnixTimeMs(DateTime::MaxValue());
    return isDate ? TimeExtension::MsToDateTime(UpdatedTimeMs) : DateTime();
}

std::optional<RecordInfo> Ranking::TopRecord() const {
    return RecordList.empty() ? std::nullopt : std::optional(RecordList.front());
}

void Ranking::ExtractPath(Person::PathList& paths) const {
    if (User) User->ExtractPath(paths);
}

void Ranking::ExtractProfilePath(Person::PathList& paths) const {
    if (User) User->ExtractProfilePath(paths);
}

void Ranking::ExtractAlbumPath(Person::PathList& paths) const {
    for (const RecordInfo& record : RecordList)
        if (const auto song = MusicControl::Find(record.MusicID))
            AssetControl::AddPathSafe(paths, song->AlbumImagePath);
}

void Ranking::SetRecords(std::span<const int16_t> songs, std::span<const int> scores) {
    double total = 0;
    for (size_t slot = 0; slot < songs.size(); ++slot) {
        RecordList.push_back({songs[slot], scores[slot]});
        total += scores[slot];
    }
    Score = Narrow(total);
    std::ranges::stable_sort(RecordList, {}, [](const RecordInfo& record) {
        return std::tuple(-int64_t(record.Score), record.MusicID == -1, record.MusicID);
    });
}

}
