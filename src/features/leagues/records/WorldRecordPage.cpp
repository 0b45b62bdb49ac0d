#include "features/leagues/records/WorldRecordPage.h"

#include "app/view/ViewControl.h"
#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/songs/SongRecordView.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int noSeasonRuns = 100102019, noOwnRecord = 100102022, noRecordHolder = 100102023;

void ShowLeader(WorldRecordRow& row, const Ranking& ranker) {
    row.emblemPath = ViewControl::ToEmblemPath(ranker.GetEmblemGroupCode());
    row.cardParams = ViewData::GetSmallCardViewData(ranker.CardItem(), nullptr, false);
}

}

WorldRecordPage::WorldRecordPage(Ptr<MusicEntry> song, int seasonCode)
    : song(std::move(song)), seasonCode(seasonCode), season(WorldRecordControl::FindSeasonData(seasonCode)) {}

void WorldRecordPage::SetMyRecord(Ptr<MyRecord> record, int rank, int count) {
    myRecord_ = std::move(record);
    playerCount = count;
    mine.objectID = UserControl::ObjectID();
    mine.profilePath = ViewControl::ToProfilePath(UserControl::ProfileCode());
    mine.nickname = UserControl::Nickname();
    mine.specialUserCode = int16_t(UserControl::MySpecialUserType());
    mine.score = myRecord_ ? myRecord_->highscore : 0;
    mine.updatedAt = myRecord_ ? myRecord_->updatedAt : 0;
    mine.rank = Qualifies(mine.score) ? rank : -1;
    if (!season || mine.rank < 0) mine.notAvailableText = LocaleControl::GetString(season ? noOwnRecord : noSeasonRuns);
    if (const Ptr<Ranking> own = SongRecords::BestOwnRow()) ShowLeader(mine, *own);
}

void WorldRecordPage::SetWorldRecord(const MusicRankingControl::Data& ranking) {
    const bool isCurrent = seasonCode == RecordControl::GetCurrentWorldRecordCode();
    const Ptr<Ranking> first =
        ranking.CalcWorldRanker(UserControl::Me, isCurrent ? GameControl::GetRecord(song->Code()) : nullptr);
    rows = {EmptyRow()};
    if (first && Counts(*first)) ShowLeader(rows.front() = RowOf(*first), *first);
    AddRewards();
}

void WorldRecordPage::SetWorldRecordList(const MusicRankingControl::Data& ranking) {
    for (const auto& ranker : ranking.List)
        if (Counts(*ranker) && std::ranges::count(rows, ranker->ObjectID(), &WorldRecordRow::objectID) == 0)
            rows.push_back(RowOf(*ranker));
    rows.resize(placesShown + 1, EmptyRow());  // one more, so that the player finds room among a full hundred
    SetWorldRecordOrder();
    rows.resize(season && season->Version() ? placesShown : 1);
    AddRewards();
}

// The rows keep the places that the server's list gave them; only the player's own bar follows the new order.
void WorldRecordPage::SetWorldRecordOrder() {
    auto own = std::ranges::find(rows, mine.objectID, &WorldRecordRow::objectID);
    if (own == rows.end()) {
        own = std::ranges::find(rows, -1, &WorldRecordRow::objectID);
        if (own == rows.end() || mine.score <= rows[placesShown - 1].score || !Qualifies(mine.score)) return;
    }
    if (mine.score > own->score && (own->objectID == -1 || std::cmp_less(mine.rank, placesShown))) {
        const int rank = own->rank;
        *own = mine;
        own->rank = rank;
        own->emblemPath = nullptr;
        own->cardParams = {};
        own->notAvailableText.clear();
    }
    own->type = RankingItemParams::TYPE::My;
    mine.score = own->score;
    std::ranges::stable_sort(rows, {}, [](const WorldRecordRow& row) { return std::pair(-row.score, row.updatedAt); });
    mine.rank = int(std::ranges::find(rows, mine.objectID, &WorldRecordRow::objectID) - rows.begin());
}

void WorldRecordPage::AddRewards() {
    const auto places = WorldRecordControl::FindSaesonDataList(seasonCode);
    for (size_t place = 0; place < std::min(places.size(), rows.size()); ++place)
        rows[place].rewards = places[place]->RewardList();
}

WorldRecordRow WorldRecordPage::EmptyRow() const {
    WorldRecordRow row;
    row.notAvailableText = LocaleControl::GetString(season ? noRecordHolder : noSeasonRuns);
    return row;
}

WorldRecordRow WorldRecordPage::RowOf(const Ranking& ranker) const {
    WorldRecordRow row;
    row.objectID = ranker.ObjectID();
    row.rank = ranker.Rank;
    row.score = ranker.Score;
    row.profilePath = ViewControl::ToProfilePath(ranker.ProfileCode());
    row.nickname = ranker.Name();
    row.specialUserCode = ranker.SpecialUserCode();
    row.is1stEffect = true;

    // For a score that the player has just made, the server's own time holds.
    const Ptr<Record> stage = GameControl::GetRecord(song->Code());
    const bool isJustMade = ranker.Name() == mine.nickname && stage && mine.score > 0 && stage->highscore == mine.score;
    row.updatedAt = isJustMade ? mine.updatedAt : ranker.UpdatedTimeMs;
    return row;
}

bool WorldRecordPage::Counts(const Ranking& ranker) const {
    return season && ranker.Score > 0 && Qualifies(ranker.Score) && season->IsDisplayed(ranker.UpdatedTime());
}

bool WorldRecordPage::Qualifies(int64_t score) const { return SongRecords::Qualifies(score, *song); }

std::string WorldRecordPage::Period() const {
    return season ? season->PeriodText() : LocaleControl::GetString(100102020);
}

std::string WorldRecordPage::MinScore() const {
    return season ? Format("{0:N0}", song->WorldrecordQualifyingScore()) : LocaleControl::GetString(100102011);
}

std::vector<Ptr<DownloadPath>> WorldRecordPage::GetPreloadTexturePath() const {
    AssetControl::PathList paths;
    const auto add = [&paths](const WorldRecordRow& row) {
        for (const auto& path : {row.emblemPath, row.profilePath, row.cardParams.photoPath, row.cardParams.tierPath})
            AssetControl::AddPathSafe(paths, path);
        for (const RecordReward& reward : row.rewards) AssetControl::AddPathSafe(paths, reward.icon);
    };
    add(mine);
    std::ranges::for_each(rows, add);
    return paths;
}

}
