#pragma once

#include "client/records/Reward.h"

// What the server says about cards, the card book and live themes.

namespace kestrava {

enum class CardGrade { EMPTY = -1, C, B, A, S, R, NON };
enum class CardIntensifyResult { SUCCESS, FAILED, ABORT };

/// A card that the player owns.
struct Card {
    int64_t objectID = 0;
    int16_t energy = 0, score = 0, level = 0, cardID = 0;
    CardGrade grade{};
    bool isEquip = false, isLock = false;
    RECORD(objectID, energy, score, level, cardID, grade, isEquip, isLock)
};

/// The card that stands beside a player's name.
struct LeaderCard {
    int16_t cardID = 0;
    CardGrade grade{};
    int16_t level = 0;
    RECORD(Keyed(cardID, "c", "cardID"), Keyed(grade, "g", "grade"), Keyed(level, "l", "level"))
};

struct CardIntensify {
    std::vector<CardIntensifyResult> intensifyResult;  // one for each material
    Ptr<Card> card;                                    // as it is afterwards
    Ptr<RecentProvide> provide;
    RECORD(intensifyResult, card, provide)
};

/// A choice of one card that waits for the player.
struct SelectCardItem {
    int itemCode = 0, code = 0;
    RECORD(itemCode, code)
};

struct PointRewardSelectContext {
    int grade = 0;
    std::vector<std::string> themeList;
    bool isLimited = false;
    RECORD(grade, themeList, isLimited)
};

struct CardBookCardData {
    int16_t cardID = 0;
    CardGrade grade{};  // the best that was collected
    int64_t createdAt = 0;
    RECORD(cardID, grade, createdAt)
};

struct CardBookThemePointData {
    int16_t groupID = 0, themeID = 0;
    int themePoint = 0;
    RECORD(groupID, themeID, themePoint)
};

struct CardBookInfo {
    Records<CardBookCardData> cardList;
    Records<CardBookThemePointData> themePointList;
    int16_t cardRewardCode = 0, themeRewardCode = 0;  // the achievements to claim next
    int totalBuff = 0;
    RECORD(Keyed(cardList, "card", "cardList"), themePointList, cardRewardCode, themeRewardCode, totalBuff)
};

struct LiveThemeCard {
    int64_t objectID = 0;
    int16_t cardID = 0;
    bool isEquip = false, isBackground = false;
    std::optional<int16_t> soundState, videoState;
    RECORD(objectID, Keyed(cardID, "liveThemeCard", "cardID"), isEquip, isBackground,
           Keyed(soundState, "liveThemeSound", "soundState"), Keyed(videoState, "liveThemeGif", "videoState"))
};

}
