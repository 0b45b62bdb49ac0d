#include "features/shared/ViewData.h"

#include "app/view/ViewControl.h"
#include "data/tables/CommonControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/leagues/Ranking.h"
#include "features/music/MusicEntry.h"
#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"
#include "foundation/OrreryExtension.h"

namespace kestrava {

namespace {

using Row = RankingItemParams;

constexpr int firstDayBonus = 8;  // its code in the common table

void FillAlbum(AlbumParams& params, const MusicEntry& music) {
    params.albumPath = music.AlbumImagePath;
    params.bgColor = Color::Of(OrreryExtension::ToColor32(music.model->albumBgColor));
    params.fontColor = Color::Of(OrreryExtension::ToColor32(music.model->albumFontColor));
    params.musicName = music.MusicName();
    params.groupName = music.DisplayGroupName();
}

// The player's own name and face may have changed since the ranking was fetched.
void FillPerson(Row& row, const Ranking& ranking, bool isStencil) {
    const bool isMe = row.type == Row::TYPE::My;
    row.profilePath = ViewControl::ToProfilePath(isMe ? UserControl::ProfileCode() : ranking.ProfileCode());
    row.nickname = isMe ? UserControl::Nickname() : ranking.Name();
    row.specialUserCode = ranking.SpecialUserCode();
    row.emblemPath = ViewControl::ToEmblemPath(ranking.GetEmblemGroupCode());
    row.cardParams = ViewData::GetSmallCardViewData(ranking.CardItem(), nullptr, isStencil);
}

Row FillRow(Row row, const Ptr<Ranking>& ranking, const ViewData::RankingLook& look) {
    row.type = look.type;
    if (!ranking) return row;
    row.place = look.place;
    row.isTransformRefresh = look.sizeRefresh;
    row.is1stEffect = look.is1stEffect;
    row.rank = ranking->Place();
    row.score = ranking->Score;
    FillPerson(row, *ranking, look.isCardEffectStencil);
    if (GameControl::IsKestravaLeague()) row.color = ViewControl::KESTRAVA_LEAGUE_COLOR;
    return row;
}

}

AlbumItemViewParams ViewData::GetAlbumItemViewData(const MusicEntry& music, AlbumItemViewParams shared) {
    FillAlbum(shared, music);
    shared.difficult = GameControl::SelectedDifficult();
    shared.starCount = GameControl::GetMusicStarCount(music.Code(), shared.difficult);
    shared.isCleared = GameControl::IsCleared(music, shared.difficult);
    return shared;
}

AlbumStarItemViewParams ViewData::GetAlbumStarItemViewData(int index, const Ptr<MusicEntry>& music, int64_t score,
                                                           int changeCount, AlbumStarItemViewParams shared) {
    shared.difficult = GameControl::SelectedDifficult();
    if (!music) return shared;
    FillAlbum(shared, *music);
    shared.score = score;
    shared.index = index;
    shared.changeCount = changeCount;
    shared.addScore = CommonControl::GetValue(CommonCodes(firstDayBonus + index), 0);
    return shared;
}

Row ViewData::GetRankingItemViewData(const Ptr<Ranking>& ranking, const RankingLook& look,
                                     std::optional<int> leagueClass, Row shared) {
    using Rewards = LeagueWeeklyRewardControl;
    if (ranking) shared.rewardInfo = leagueClass ? Rewards::FindDetailInfo(*leagueClass, ranking->Place()) : nullptr;
    return FillRow(std::move(shared), ranking, look);
}

Row ViewData::GetArenaRankingItemViewData(const Ptr<Ranking>& ranking, const RankingLook& look, Row shared) {
    if (ranking)
        shared.rewardArenaInfo = ranking->Place() < 0 ? nullptr : ArenaRewardControl::FindDetailInfo(ranking->Place());
    return FillRow(std::move(shared), ranking, look);
}

Row ViewData::GetStarRankingItemData(const KestravaLeagueReward& reward) {
    Row row{.place = Row::PLACE::LOBBY_RANK_SUPER,
            .type = Row::TYPE::My,
            .rank = Ranking::Narrow(double(reward.rank)),
            .rate = reward.rate,
            .score = reward.score};
    FillPerson(row, Ranking(New<User>(User{.leaderCard = reward.leaderCard})), false);
    return row;
}

}
