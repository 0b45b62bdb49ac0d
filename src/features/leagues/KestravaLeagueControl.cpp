#include "features/leagues/KestravaLeagueControl.h"

#include "client/FailureCode.h"
#include "client/commands/Leagues.h"
#include "data/TimeControl.h"
#include "features/cards/CardItem.h"
#include "features/leagues/LeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingBusinessControl.h"

namespace kestrava {

namespace {

using RankInfo = KestravaLeagueRank::RankInfo;

Ptr<RankInfo> NotPlacedYet() {
    const auto entry = New<RankInfo>();
    entry->rank = -1;
    entry->objectID = UserControl::ObjectID();
    entry->nickname = UserControl::Nickname();
    entry->profileCode = UserControl::ProfileCode();
    return entry;
}

Ptr<Ranking> StarRowOf(const Ptr<RankInfo>& entry) {
    const auto row = New<Ranking>(entry);
    row->Rank = Ranking::Narrow(double(entry->rank));
    row->Score = Ranking::Narrow(entry->totalScore);
    return row;
}

}

KestravaLeagueControl::OfADay::OfADay()
    : FetchedAt(TimeControl::CurrentTime()), RemainingTime(LeagueControl::RemainingTime()) {}

bool KestravaLeagueControl::OfADay::IsExpired() const {
    return RemainingTime.Days() != LeagueControl::RemainingTime().Days() ||
           LeagueControl::IsReward(TimeControl::CurrentTime());
}

KestravaLeagueControl::RankData::RankData(Ptr<KestravaLeagueRank> reply) : model(std::move(reply)) {
    Records<RankInfo>& entries = model->rankList;
    std::erase(entries, nullptr);
    if (entries.empty()) entries.push_back(NotPlacedYet());
    const auto own = std::ranges::find(entries, UserControl::ObjectID(), &User::objectID);
    if (own != entries.end()) SlotMe = int(own - entries.begin());
    for (const Ptr<RankInfo>& entry : entries) RankingList.push_back(StarRowOf(entry));
}

Ptr<RankInfo> KestravaLeagueControl::RankData::GetRankInfo(int index) const {
    return index >= 0 && index < std::ssize(model->rankList) ? model->rankList[size_t(index)] : nullptr;
}

Ptr<Ranking> KestravaLeagueControl::RankData::GetRanking(int index) const {
    return index == SlotMe ? GetMyRanking() : RankingList.at(size_t(index));
}

Ptr<Ranking> KestravaLeagueControl::RankData::GetMyRanking() const {
    const Ptr<RankInfo> entry = GetRankInfo(SlotMe);
    if (const Ptr<CardItem> card = LeagueControl::MyRanking ? LeagueControl::MyRanking->CardItem() : nullptr)
        entry->leaderCard = New<LeaderCard>(card->Card->Code(), card->Grade(), int16_t(card->Level()));
    return StarRowOf(entry);
}

KestravaLeagueControl::MusicData::MusicData(Ptr<KestravaLeagueMusic> reply) : model(std::move(reply)) {
    for (Ptr<MusicInfo>& day : model->musicList) {
        if (!day) day = New<MusicInfo>();
        MusicDataArray.push_back(MusicControl::Find(day->music));
    }
    if (!HasDay(Today())) Log::Warning("the star league's week has no day " + std::to_string(Today()));
}

Ptr<KestravaLeagueMusic::MusicInfo> KestravaLeagueControl::MusicData::TodayMusicInfo() const {
    return HasDay(Today()) ? model->musicList[size_t(Today() - 1)] : nullptr;
}

Ptr<MusicEntry> KestravaLeagueControl::MusicData::TodayMusicData() const {
    return HasDay(Today()) ? MusicDataArray[size_t(Today() - 1)] : nullptr;
}

int KestravaLeagueControl::MusicData::PlayCount() const { return HasDay(Today()) ? TodayMusicInfo()->count : 0; }

void KestravaLeagueControl::MusicData::ChangeMusic(const kestrava::ChangeMusic& changed) {
    if (!HasDay(changed.day)) return;
    *model->musicList[size_t(changed.day - 1)] = changed;
    MusicDataArray[size_t(changed.day - 1)] = MusicControl::Find(changed.music);
}

void KestravaLeagueControl::Open() {
    Close();
    isOpened_ = true;
}

void KestravaLeagueControl::Close() {
    isOpened_ = false;
    Music = nullptr;
    Rank = nullptr;
}

void KestravaLeagueControl::GetRank(Callback callback, int option) {
    KestravaLeague::GetRank([callback](const NetworkHandler& handle, Ptr<KestravaLeagueRank> reply) {
        if (!reply) return callback(FailureCode(handle));
        isOpened_ = true;
        Rank = New<RankData>(reply);
        callback(ResponseCode::OK);
    })->setExternalOption(option);
}

void KestravaLeagueControl::GetMusic(Callback callback) {
    Music = nullptr;
    KestravaLeague::GetMusic([callback](const NetworkHandler& handle, Ptr<KestravaLeagueMusic> reply) {
        if (!reply) return callback(FailureCode(handle));
        isOpened_ = true;
        Music = New<MusicData>(reply);
        callback(ResponseCode::OK);
    });
}

void KestravaLeagueControl::ChangeMusic(Delegate<void(int, Ptr<kestrava::ChangeMusic>)> callback) {
    KestravaLeague::ChangeMusic([callback](const NetworkHandler& handle, Ptr<kestrava::ChangeMusic> changed) {
        if (!changed) return callback(FailureCode(handle), nullptr);
        ChangeMusic(*changed);
        callback(ResponseCode::OK, changed);
    });
}

void KestravaLeagueControl::ChangeMusic(const kestrava::ChangeMusic& changed) {
    if (Music) Music->ChangeMusic(changed);
}

void KestravaLeagueControl::GetReward(Delegate<void(int, Ptr<RewardData>)> callback) {
    KestravaLeague::GetReward([callback](const NetworkHandler& handle, Ptr<KestravaLeagueReward> reply) {
        if (!reply) return callback(FailureCode(handle), nullptr);
        if (Rank) Rank->model->isReceived = false;
        Reward = New<RewardData>(reply, reply->reward);
        std::erase(Reward->RewardList, nullptr);
        TrackingBusinessControl::SendProvideList(Reward->RewardList, "", "kesLeague");
        callback(ResponseCode::OK, Reward);
    });
}

}
