/*
 * Checks how ViewData turns cards, songs, rankings and live themes into the parameters that views
 * show: which picture is chosen, and whether signs such as lock, gray or reflection are set. The
 * entries come from loaded tables, and a missing item, song or ranking is passed as null to see
 * what is shown then. Some calls also take the parameters shown before and keep from them what has
 * no new value.
 */
#include "tests/app/view/Support.h"

#include "data/AssetControl.h"
#include "data/DownloadPath.h"
#include "features/leagues/Ranking.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"

namespace kestrava {

namespace {

// The first card of its kind in the order of the map, or null when there is none. The callers
// dereference it unchecked, so the tables must hold both kinds.
Ptr<CardEntry> FirstCard(bool isMaterial) {
    for (const auto& [code, card] : CardControl::Map())
        if (card->IsMaterial() == isMaterial) return card;
    return {};
}

}

TEST_CASE("cards are shown with the pictures of their rows") {
    Session game({.start = Session::Start::Tables});
    const Ptr<CardEntry> card = FirstCard(false);

    const CardLargeViewParams plain = ViewData::SetCardLarge(*card, CardGrade::B, 3);
    CHECK(plain.tierPath->FilePath().ends_with("0b_l.i.bytes"));
    CHECK((plain.emblemPath && !plain.useReflection && plain.maxLevel == 5));
    CHECK_FALSE(ViewData::SetCardSmall(*card, CardGrade::S, 1, false).useReflection);
    // At B the card's own picture is used. S and R have files of their own, with the letter of the
    // grade in the name and then l for large or s for small.
    CHECK(plain.photoPath == card->LargeImagePath);
    CHECK(ViewData::SetCardLarge(*card, CardGrade::S, 1).photoPath->FilePath().ends_with("_s_l.i.bytes"));
    CHECK(ViewData::SetCardSmall(*card, CardGrade::R, 1, false).photoPath->FilePath().ends_with("_r_s.i.bytes"));

    const auto item = New<CardItem>(New<Card>(Card{1, 40, 113, 12, card->Code(), CardGrade::R, true, true}));
    const CardSmallViewParams owned = ViewData::GetSmallCardViewData(item, nullptr, true);
    CHECK(owned.tierPath->FilePath().ends_with("_r_s.i.bytes"));
    CHECK((owned.isRCard && owned.useReflection && owned.isEquip && owned.isLock && owned.maxLevel == 99));
    // The same item is locked, but the choice for a theme does not show it; without an item the
    // card there is gray.
    CHECK_FALSE(ViewData::GetSelectThemeSmallCardViewData(item, card, true).isLock);
    CHECK(ViewData::GetSelectThemeSmallCardViewData(nullptr, card, true).isGray);
    CHECK(ViewData::GetCardStatInfoViewData(item)->scoreColor == 2);
    CHECK(ViewData::GetCardStatInfoViewData(item)->scoreAmount == doctest::Approx(0.3));

    CHECK(ViewData::GetSmallCardViewData(nullptr, card->Artist, true).tier == CardGrade::NON);
    CHECK_FALSE(ViewData::GetSmallCardViewData(nullptr, nullptr, true).isStencil);

    ViewData::PathList paths;
    ViewData::ExtractLargeImagePath(paths, *FirstCard(true), CardGrade::C);
    CHECK(paths == std::vector{FirstCard(true)->LargeImagePath});
}

TEST_CASE("rows keep what there is nothing new for, and the player's own has the name of today") {
    Session game({.player = serving::Sample::Week});
    const Ptr<MusicEntry> music = MusicControl::Map().begin()->second;
    const AlbumStarItemViewParams tile = ViewData::GetAlbumStarItemViewData(0, music, 500, 1);
    // Without a song the tile passed last keeps its name, as a row does below when its ranking is
    // null.
    CHECK(ViewData::GetAlbumStarItemViewData(1, nullptr, 0, 0, tile).musicName == music->MusicName());

    User wire;
    wire.nickname = "Earlier";
    wire.leaderCard = New<LeaderCard>(FirstCard(false)->Code(), CardGrade::S, int16_t(4));
    const auto ranking = New<Ranking>(New<User>(wire));
    const RankingItemParams other = ViewData::GetRankingItemViewData(ranking, {}, {});
    CHECK((other.nickname == "Earlier" && other.emblemPath && !other.profilePath && other.cardParams.level == 4));
    // The type My wins over the ranking: that says Earlier, but the name is taken from
    // UserControl.
    CHECK(ViewData::GetRankingItemViewData(ranking, {.type = RankingItemParams::TYPE::My}, {}).nickname ==
          UserControl::Nickname());
    CHECK(ViewData::GetRankingItemViewData(nullptr, {}, {}, other).nickname == "Earlier");
}

TEST_CASE("a live theme's card leaves its background to the video, and shows nothing of itself until it is owned") {
    Session game({.start = Session::Start::Tables});
    constexpr int withVideo = 11101, withoutVideo = 11201;
    const auto filmed = LiveThemeCardDataControl::Find(withVideo);
    AssetControl::DownloadArtistPack({filmed->LiveTheme->VideoDownloadPath}, [](float, bool, bool) {});
    // The video has to be installed before the parameters are asked for, since its path is
    // expected in them below.
    game.WaitUntil([&] { return filmed->LiveTheme->VideoDownloadPath->IsInstalled(); });

    // The third value points to the member that holds the expected picture. A card that is not
    // owned shows the empty one and no video, although the video is installed by then.
    for (const auto& [isHave, code, photo] : {std::tuple{true, withoutVideo, &LiveThemeCardEntry::LiveThemeImageLarge},
                                              {true, withVideo, &LiveThemeCardEntry::RemoveBGImageLarge},
                                              {false, withVideo, &LiveThemeCardEntry::EmptyImageLarge}}) {
        const auto card = LiveThemeCardDataControl::Find(code);
        const auto shown = ViewData::GetLargeLiveThemeViewData({.LiveThemeCard = card, .isHave = isHave});
        CHECK(shown.photoPath == (*card).*photo);
        CHECK(shown.backgroundViedeoPath.ends_with("111v.mp4") == (isHave && code == withVideo));
        CHECK((bool(shown.signaturePath) == isHave && shown.isFrame == isHave));
    }
}

}
