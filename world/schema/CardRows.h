#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// A series of cards.
struct ThemeData : IAsset, ISorted {
    int localeName = 0;
    std::string nameImageSmall, nameImageLarge, analyticsData;
    int16_t themeTypeCode = 0;
    std::string cardbookMarkCode;  // JSON array of icon codes
    bool rehearsalTheme = false;
    int16_t limitedType = 0;                 // 1: left out of the previews of packs
    std::optional<int16_t> themePercentage;  // above 0: it takes part in the theme exchange
    RECORD_EXTENDS(IAsset, index, localeName, nameImageSmall, nameImageLarge, analyticsData, themeTypeCode,
                   cardbookMarkCode, rehearsalTheme, limitedType, themePercentage)
};

/// Frames and backgrounds that themes share.
struct ThemeTypeData : IAsset {
    std::vector<std::string> gradeC, gradeB, gradeA, gradeS, gradeR;  // large, small and card-book frame
    std::vector<std::string> backgroundAnimation;
    std::string backgroundImage;
    std::optional<int16_t> animationCount;
    std::optional<double> animationTime;
    std::string emblemPosition, namePosition, themePosition;  // {"x", "y"}
    RECORD_EXTENDS(IAsset, gradeC, gradeB, gradeA, gradeS, gradeR, backgroundAnimation, backgroundImage, animationCount,
                   animationTime, emblemPosition, namePosition, themePosition)
};

/// An artist in a theme. Selection tickets offer the card within its period.
struct CardData : IAsset, ITiming {
    std::string cardImageSmall, cardImageLarge;
    std::vector<std::string> gradeS, gradeR;  // large and small image in that grade; without them, those above
    std::vector<std::string> closeUps;        // images for a whole screen: up to grade A, in S and in R
    int16_t theme = 0, group = 0, artist = 0;
    double percentage = 0;  // its weight in packs
    bool isSelect = false;
    int material = 0;  // 1: it only serves to enhance others
    std::optional<int64_t> openingTime;
    std::optional<int16_t> intensifyPercentage;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, cardImageSmall, cardImageLarge, gradeS, gradeR, closeUps, theme,
                   group, artist, percentage, isSelect, material, openingTime, intensifyPercentage)
};

/// What a card of one grade is worth; `code` is the grade, C 0 to R 4.
struct CardGradeBonusData : IAsset {
    float gradeValue = 0;
    std::optional<float> minGradeValue, maxGradeValue;  // the deck averages that give this grade; -1 is open
    int abilityValue = 0, cardBookValue = 0;
    RECORD_EXTENDS(IAsset, gradeValue, minGradeValue, maxGradeValue, abilityValue, cardBookValue)
};

/// The range of a card's values; `code` is grade * 5 + level - 1.
struct CardBalanceData : IAsset {
    int16_t minEnergy = 0, maxEnergy = 0, minScore = 0, maxScore = 0, point = 0;
    RECORD_EXTENDS(IAsset, minEnergy, maxEnergy, minScore, maxScore, point)
};

/// What selling a card pays; `code` is the grade.
struct CardSellData : IAsset {
    int price = 0;
    RECORD_EXTENDS(IAsset, price)
};

/// Chance and price of enhancing the card `code` with each grade and level of material.
struct CardIntensifyData : IAsset {
    std::array<double, 100> R{};
    std::array<int, 100> RPrice{};
    std::array<double, 5> S{}, A{}, B{}, C{};
    std::array<int, 5> SPrice{}, APrice{}, BPrice{}, CPrice{};
    RECORD_EXTENDS(IAsset, Numbered(R, "R#"), Numbered(RPrice, "R#Price"), Numbered(S, "S#"), Numbered(A, "A#"),
                   Numbered(B, "B#"), Numbered(C, "C#"), Numbered(SPrice, "S#Price"), Numbered(APrice, "A#Price"),
                   Numbered(BPrice, "B#Price"), Numbered(CPrice, "C#Price"))
};

/// A ticket for which the player chooses a card.
struct SelectCardData : IAsset32, ITiming {
    std::string groupData;  // JSON array; none or empty offers every group
    std::string cardData;   // "selectTicket", "groupTicket" or "artistTicket"
    int16_t grade = 0, level = 0;
    std::string productImage;
    RECORD_EXTENDS(IAsset32, timeStartAt, timeEndAt, groupData, cardData, grade, level, productImage)
};

/// A pack that draws from the themes of one year.
struct CardPackYearData : IAsset32 {
    std::string name;  // a text code
    PaymentCategory category{};
    std::string themeList;               // JSON array
    std::vector<std::string> iconExtra;  // for 1, 10 and 30 cards
    RECORD_EXTENDS(IAsset32, name, category, themeList, iconExtra)
};

/// Factors on the chances and prices of enhancing. The server sends it; no table file does.
struct IntensifyEventData : IAsset, ITiming {
    double probabilityRate = 0, priceRate = 0;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, probabilityRate, priceRate)
};

/// A step on a track of the card book.
struct CollectionAchievementData : IAsset {
    int16_t collectionPointType = 0;  // 0 cards, 1 themes
    int16_t orderIndex = 0, level = 0;
    int pointValue = 0, missionLocale = 0;
    std::optional<int> rewardItem, rewardQuantity, scoreQuantity;
    int16_t rewardIcon = 0;
    RECORD_EXTENDS(IAsset, collectionPointType, orderIndex, level, pointValue, missionLocale, rewardItem,
                   rewardQuantity, scoreQuantity, rewardIcon)
};

/// The collection points of a card of one grade.
struct CollectionPointData : IAsset {
    int16_t collectionPointType = 0;
    std::optional<int16_t> cardGrade;
    int pointValue = 0;
    RECORD_EXTENDS(IAsset, collectionPointType, cardGrade, pointValue)
};

/// A series of moving cards.
struct LiveThemeData : IAsset {
    int localeName = 0, saleLocaleName = 0;
    int16_t orderIndex = 0, groupID = 0;
    std::string liveThemeEffect;
    std::optional<int16_t> liveThemeAuraPreset;
    std::string liveThemeAuraColor, analyticsData;
    RECORD_EXTENDS(IAsset, localeName, saleLocaleName, orderIndex, groupID, liveThemeEffect, liveThemeAuraPreset,
                   liveThemeAuraColor, analyticsData)
};

/// A live photo: a short video.
struct LiveThemeGifData : IAsset {
    std::string liveThemeGif, analyticsData;
    bool gifSound = false;
    RECORD_EXTENDS(IAsset, liveThemeGif, analyticsData, gifSound)
};

/// An artist in a live theme.
struct LiveThemeCardData : IAsset {
    int16_t liveThemeID = 0, artistID = 0;
    std::string emptyImageSmall, emptyImageLarge, liveThemeImageSmall, liveThemeImageLarge;
    std::string removeBGImageLarge, artistBgImage, liveThemeSignLarge, liveThemeSignSmall;
    std::optional<int16_t> liveThemeSoundID, liveThemeGifID;
    std::string analyticsData;
    RECORD_EXTENDS(IAsset, liveThemeID, artistID, emptyImageSmall, emptyImageLarge, liveThemeImageSmall,
                   liveThemeImageLarge, removeBGImageLarge, artistBgImage, liveThemeSignLarge, liveThemeSignSmall,
                   liveThemeSoundID, liveThemeGifID, analyticsData)
};

/// The sound of a live-theme card.
struct LiveThemeSoundData : IAsset {
    std::string liveThemeSound, analyticsData;
    RECORD_EXTENDS(IAsset, liveThemeSound, analyticsData)
};

/// Cards, sounds and live photos that are sold together: three JSON arrays of codes.
struct LiveThemePackageData : IAsset {
    std::string liveThemeID, liveThemeSoundID, liveThemeGifID;
    RECORD_EXTENDS(IAsset, liveThemeID, liveThemeSoundID, liveThemeGifID)
};

/// A background for the lobby.
struct LobbyBgData : IAsset {
    int groupID = 0;
    std::string bgImageSmall, bgImageLarge, productBgColor, productFontColor;
    int bgName = 0;
    std::string analyticsData;
    RECORD_EXTENDS(IAsset, groupID, bgImageSmall, bgImageLarge, productBgColor, productFontColor, bgName, analyticsData)
};

}
