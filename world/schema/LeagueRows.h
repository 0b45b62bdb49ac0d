#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// A class of the weekly league; `code` is its `LeagueWeeklyClass`.
struct LeagueWeeklyInfoData : IAsset {
    int className = 0;
    std::string classColor, tipImage;
    int16_t degrade = 0, promote = 0;  // how many go down and up
    double scoreRate = 0;
    int rateLocale = 0, bonusLocale = 0;
    RECORD_EXTENDS(IAsset, className, classColor, tipImage, degrade, promote, scoreRate, rateLocale, bonusLocale)
};

/// A reward of the weekly league. From code 1000 on, rows add to their class's base.
struct LeagueWeeklyRewardData : IAsset, ITiming {
    PaymentCategory paymentCategory{};
    LeagueWeeklyClass leagueClass{};
    int grade = 0;  // the placing; 0 is the base reward
    int itemType = 0, quantity = 0;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, paymentCategory, leagueClass, grade, itemType, quantity)
};

/// A band of rewards of the star league.
struct TolvanStageRewardData : IAsset {
    std::optional<int> gradeMin, gradeMax, rangeMin, rangeMax;
    std::string rewardItem;  // JSON array of {"id", "quantity", "enable"}
    int localeName = 0;
    std::array<std::optional<int16_t>, 5> iconCode{};
    std::array<std::optional<int>, 5> itemValue{};
    RECORD_EXTENDS(IAsset, gradeMin, gradeMax, rangeMin, rangeMax, rewardItem, localeName,
                   Numbered(iconCode, "iconCode#"), Numbered(itemValue, "itemValue#"))
};

/// The rewards for a number of personal records; each icon that is set is one.
struct MyRecordData : IAsset, ITiming {
    int16_t clearMusicMin = 0, clearMusicMax = 0;  // 9999 is open
    std::array<std::optional<int16_t>, 5> icon{};
    std::array<std::optional<int>, 5> quantity{};
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, clearMusicMin, clearMusicMax, Numbered(icon, "icon#"),
                   Numbered(quantity, "quantity#"))
};

/// The rewards for a rank in a season of world records.
struct WorldRecordData : IAsset, ITiming {
    bool version = false;  // the newer kind of ranking
    std::optional<int> rank;
    int16_t seasonCode = 0;
    std::array<std::optional<int16_t>, 5> icon{};
    std::array<std::optional<int>, 5> quantity{};
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, version, rank, seasonCode, Numbered(icon, "icon#"),
                   Numbered(quantity, "quantity#"))
};

/// An arena. No table file holds these.
struct ArenaInfoData : IAsset {
    int16_t entryLeague = 0, averageRankingMin = 0, averageRankingMax = 0;
    int arenaLocale = 0;
    int16_t arenaIcon = 0;
    std::array<int16_t, 2> entryFeeItem{}, entryFeeIcon{}, payment{}, entryRewardItem{}, entryRewardIcon{};
    std::array<int, 2> entryFeeValue{}, entryRewardValue{};
    int16_t dailyRewardItem = 0, dailyRewardValue = 0;
    std::array<int, 6> helpLocale{};
    int16_t backgroundURL = 0;
    std::optional<int64_t> arenaStartTime, arenaEndTime;
    RECORD_EXTENDS(IAsset, entryLeague, averageRankingMin, averageRankingMax, arenaLocale, arenaIcon,
                   Numbered(entryFeeItem, "entryFeeItem#"), Numbered(entryFeeIcon, "entryFeeIcon#"),
                   Numbered(payment, "payment#"), Numbered(entryRewardItem, "entryRewardItem#"),
                   Numbered(entryRewardIcon, "entryRewardIcon#"), Numbered(entryFeeValue, "entryFeeValue#"),
                   Numbered(entryRewardValue, "entryRewardValue#"), dailyRewardItem, dailyRewardValue,
                   Numbered(helpLocale, "helpLocale#"), backgroundURL, arenaStartTime, arenaEndTime)
};

/// A band of rewards of an arena. No table file holds these.
struct ArenaRewardData : IAsset {
    int gradeMin = 0;
    std::optional<int> gradeMax;
    int16_t itemCategory = 0;
    int rewardItem = 0, rewardValue = 0, rankingLocale = 0;
    RECORD_EXTENDS(IAsset, gradeMin, gradeMax, itemCategory, rewardItem, rewardValue, rankingLocale)
};

}
