#include "features/shared/ViewData.h"

#include "data/AssetControl.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardTuning.h"
#include "features/cards/InventoryControl.h"

namespace kestrava {

namespace {

using Size = ThemeTypeEntry::TYPE;

Ptr<DownloadPath> FramePath(const CardEntry& card, CardGrade grade, Size size) {
    return card.ThemeType ? card.ThemeType->GetGradeImagePath(grade, size) : nullptr;
}

CardViewParams Face(const CardEntry& card, CardGrade grade, int level, Size size) {
    const bool isRCard = grade == CardGrade::R;
    return {
        .photoPath = card.PhotoPath(grade, size),
        .tierPath = FramePath(card, grade, size),
        .tier = grade,
        .isRCard = isRCard,
        .useReflection = grade > CardGrade::B,
        .maxLevel = isRCard ? CardTuning::MaxRCardLevel : CardTuning::MaxCardLevel,
        .level = level,
        .isMaterialCard = card.IsMaterial(),
    };
}

CardSmallViewParams WithoutGrade(Ptr<DownloadPath> photoPath, bool isStencil) {
    CardSmallViewParams params{{.photoPath = std::move(photoPath), .tier = CardGrade::NON}};
    params.isStencil = isStencil;
    return params;
}

}

CardSmallViewParams ViewData::SetCardSmall(const CardEntry& card, CardGrade grade, int level, bool isStencil) {
    CardSmallViewParams params{Face(card, grade, level, Size::Small)};
    params.useReflection = false;
    params.isStencil = isStencil;
    return params;
}

CardLargeViewParams ViewData::SetCardLarge(const CardEntry& card, CardGrade grade, int level) {
    CardLargeViewParams params{Face(card, grade, level, Size::Large)};
    params.closeUpPath = card.CloseUpPath(grade);
    if (card.Group) params.emblemPath = card.Group->EmblemImagePath();
    params.themeName = card.ThemeName();
    params.artistName = card.ArtistName();
    if (const Ptr<ThemeTypeEntry>& type = card.ThemeType) {
        params.backgroundPath = type->BackgroundImagePath;
        params.backgroundAnimPathList = type->BackgroundAnimImagePath;
        params.backgroundAnimTime = type->AnimationTime();
        params.emblemPosition = type->EmblemPosition;
        params.namePosition = type->NamePosition;
        params.themePosition = type->ThemePosition;
    }
    return params;
}

CardSmallViewParams ViewData::GetSmallCardViewData(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist,
                                                   bool isStencil) {
    if (!item) return artist ? WithoutGrade(artist->SmallEmptyImagePath(), isStencil) : CardSmallViewParams();
    return {Face(*item->Card, item->Grade(), item->Level(), Size::Small),
            item->IsEquip(),
            item->IsMaterial,
            item->IsNew,
            item->IsLock(),
            isStencil};
}

CardLargeViewParams ViewData::GetLargeCardViewData(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist) {
    if (item) return SetCardLarge(*item->Card, item->Grade(), item->Level());
    if (!artist) return {};
    return {{.photoPath = artist->LargeEmptyImagePath(), .tier = CardGrade::NON}};
}

CardSmallViewParams ViewData::GetSelectThemeSmallCardViewData(const Ptr<CardItem>& item, const Ptr<CardEntry>& card,
                                                              bool isStencil) {
    const bool isGray = !item && card;
    CardSmallViewParams params =
        isGray ? WithoutGrade(card->SmallImagePath, isStencil) : GetSmallCardViewData(item, nullptr, isStencil);
    params.isEquip = params.isNew = params.isLock = false;
    params.isGray = isGray;
    return params;
}

void ViewData::ExtractSmallImagePath(PathList& paths, const CardEntry& card, CardGrade grade) {
    for (const auto& path : {card.PhotoPath(grade, Size::Small), FramePath(card, grade, Size::Small)})
        AssetControl::AddPathSafe(paths, path);
}

void ViewData::ExtractLargeImagePath(PathList& paths, const CardEntry& card, CardGrade grade) {
    const CardLargeViewParams shown = SetCardLarge(card, grade, 1);
    const Ptr<DownloadPath> seat = card.Artist ? card.Artist->LargeEmptyImagePath() : nullptr;
    for (const auto& path : {shown.emblemPath, shown.photoPath, seat, shown.backgroundPath, shown.tierPath})
        AssetControl::AddPathSafe(paths, path);
    for (const auto& path : shown.backgroundAnimPathList) AssetControl::AddPathSafe(paths, path);
}

std::optional<CardStatInfoViewParams> ViewData::GetCardStatInfoViewData(const Ptr<CardItem>& item) {
    if (!item) return {};
    const int inTier = InventoryControl::ModRCardTierValue(InventoryControl::ScoreRCard(item->Score()));
    return {{item->IsRCard(), item->Score(), item->Energy(), CardTuning::MaxCardScore, CardTuning::MaxCardEnergy,
             float(inTier) / float(InventoryControl::TierRange()), InventoryControl::ScoreRCardTier(item->Score())}};
}

CardThemeInfoViewParams ViewData::GetCardThemeInfoViewData(const Ptr<CardItem>& item) {
    if (!item) return {.isEmpty = true, .empty = LocaleControl::GetString(50303002)};
    const Ptr<GroupEntry>& group = item->Card->Group;
    return {.memberCount = group ? group->MemberCount() : 0,
            .themeValues = CardTuning::ThemeAbilityValues,
            .themeLevel = item->ThemeLevel,
            .isRCard = item->IsRCard()};
}

LiveThemeCardSmallViewParams ViewData::GetSmallLiveThemeViewData(const ThemeCardItem& item) {
    if (!item.isHave) return GetSmallLiveThemeViewDataEmpty(item);
    const LiveThemeCardEntry& card = *item.LiveThemeCard;
    return {{.photoPath = card.LiveThemeImageSmall, .signaturePath = card.LiveThemeSignSmallImage, .isFrame = true},
            item.isNew};
}

LiveThemeCardSmallViewParams ViewData::GetSmallLiveThemeViewDataEmpty(const ThemeCardItem& item) {
    return {{.photoPath = item.LiveThemeCard->EmptyImageSmall}};
}

LiveThemeCardLargeViewParams ViewData::GetLargeLiveThemeViewData(const ThemeCardItem& item) {
    const LiveThemeCardEntry& card = *item.LiveThemeCard;
    if (!item.isHave) return {{.photoPath = card.EmptyImageLarge, .isLarge = true}};
    const Ptr<DownloadPath> video = card.LiveTheme ? card.LiveTheme->VideoDownloadPath : nullptr;
    // Without the film the cut-out artist would stand before nothing.
    const bool isCutOut = video && video->IsInstalled() && card.RemoveBGImageLarge;
    return {{.photoPath = isCutOut ? card.RemoveBGImageLarge : card.LiveThemeImageLarge,
             .signaturePath = card.LiveThemeSignLargeImage,
             .isFrame = true,
             .isLarge = true},
            card.ArtistData ? card.ArtistData->Name() : "",
            video ? video->FilePath() : ""};
}

}
