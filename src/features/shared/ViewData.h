#pragma once

#include "features/cards/CardItem.h"
#include "features/livetheme/LiveThemeCard.h"
#include "features/shared/cards/CardViewParams.h"
#include "features/shared/ranks/RankingItemParams.h"
#include "features/shared/songs/AlbumItemViewParams.h"

namespace kestrava {

class MusicEntry;
class Ranking;
struct KestravaLeagueReward;

/// Turns the game's data into what the views of cards, songs and rankings show, so that all screens show them alike.
/// It names pictures, and loads none.
class ViewData {
public:
    using PathList = std::vector<Ptr<DownloadPath>>;

    // An owned card; without one, the empty seat of the artist.
    static CardSmallViewParams GetSmallCardViewData(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist,
                                                    bool isStencil);
    static CardLargeViewParams GetLargeCardViewData(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist);
    // A card that the player need not own.
    static CardSmallViewParams SetCardSmall(const CardEntry& card, CardGrade grade, int level, bool isStencil);
    static CardLargeViewParams SetCardLarge(const CardEntry& card, CardGrade grade, int level);
    /// An owned card without its marks; without one, `card` in grey.
    static CardSmallViewParams GetSelectThemeSmallCardViewData(const Ptr<CardItem>& item, const Ptr<CardEntry>& card,
                                                               bool isStencil);
    // Add the pictures that such a view will need.
    static void ExtractSmallImagePath(PathList& paths, const CardEntry& card, CardGrade grade);
    static void ExtractLargeImagePath(PathList& paths, const CardEntry& card, CardGrade grade);
    static std::optional<CardStatInfoViewParams> GetCardStatInfoViewData(const Ptr<CardItem>& item);
    static CardThemeInfoViewParams GetCardThemeInfoViewData(const Ptr<CardItem>& item);

    static LiveThemeCardSmallViewParams GetSmallLiveThemeViewData(const ThemeCardItem& item);
    static LiveThemeCardSmallViewParams GetSmallLiveThemeViewDataEmpty(const ThemeCardItem& item);
    static LiveThemeCardLargeViewParams GetLargeLiveThemeViewData(const ThemeCardItem& item);

    // What these have nothing to say about stays as it is in `shared`.
    static AlbumItemViewParams GetAlbumItemViewData(const MusicEntry& music, AlbumItemViewParams shared = {});
    static AlbumStarItemViewParams GetAlbumStarItemViewData(int index, const Ptr<MusicEntry>& music, int64_t score,
                                                            int changeCount, AlbumStarItemViewParams shared = {});

    /// Where and how a row of a ranking stands.
    struct RankingLook {
        RankingItemParams::PLACE place{};
        RankingItemParams::TYPE type{};
        bool isCardEffectStencil = false, is1stEffect = false, sizeRefresh = false;
    };
    static RankingItemParams GetRankingItemViewData(const Ptr<Ranking>& ranking, const RankingLook& look,
                                                    std::optional<int> leagueClass, RankingItemParams shared = {});
    static RankingItemParams GetArenaRankingItemViewData(const Ptr<Ranking>& ranking, const RankingLook& look,
                                                         RankingItemParams shared = {});
    static RankingItemParams GetStarRankingItemData(const KestravaLeagueReward& reward);
};

}
