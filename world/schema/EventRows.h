#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// An event of the event hub.
struct EventManagementData : IAsset, ITiming, ISorted {
    EventManagementType eventType{};
    int64_t eventNameLocale = 0, helpDescLocale = 0;
    int16_t eventCode = 0;  // in the table of its type
    std::optional<int16_t> groupCode;
    std::vector<std::string> eventImageMain, eventImageHead, eventImageTail, eventImageTailbg;
    std::optional<int64_t> eventItemEndAt;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, index, eventType, eventNameLocale, helpDescLocale, eventCode,
                   groupCode, eventImageMain, eventImageHead, eventImageTail, eventImageTailbg, eventItemEndAt)
};

/// A mission of an event.
struct EventMissionData : IAsset, ISorted {
    int16_t eventCode = 0;
    int16_t groupCode = 0;  // its tab
    std::optional<int64_t> tabTitleLocale, missionDescLocale;
    std::string backgroundImage;
    int64_t titleLocale = 0;
    std::optional<int64_t> descLocale;
    int16_t conditionCode = 0;
    int64_t value = 0, itemName = 0;
    int16_t itemIcon = 0;
    int rewardQuantity = 0;
    std::string uri;
    RECORD_EXTENDS(IAsset, index, eventCode, groupCode, tabTitleLocale, missionDescLocale, backgroundImage, titleLocale,
                   descLocale, conditionCode, value, itemName, itemIcon, rewardQuantity, uri)
};

/// An event in which items gathered on stage open a general and a premium box.
struct CollectEventData : IAsset64 {
    int64_t itemLocale = 0, eventDescLocale = 0, titleLocale = 0, descLocale1 = 0, descLocale2 = 0;
    int openItemValue1 = 0, openItemValue2 = 0;  // items for each box
    int openItemValue3 = 0;                      // diamonds for the premium box
    int16_t openItemCooltime1 = 0, openItemCooltime2 = 0;
    int openItemMaxcount = 0;
    std::string eventItemImage, eventBgImage;
    int paymentItem = 0;
    RECORD_EXTENDS(IAsset64, itemLocale, eventDescLocale, titleLocale, descLocale1, descLocale2, openItemValue1,
                   openItemValue2, openItemValue3, openItemCooltime1, openItemCooltime2, openItemMaxcount,
                   eventItemImage, eventBgImage, paymentItem)
};

/// A daily or weekly mission.
struct MissionData : IAsset, ISorted {
    int64_t titleLocale = 0, descLocale = 0;
    int16_t conditionCode = 0;
    int64_t value = 0;  // the count that completes it
    int64_t itemName = 0;
    int rewardQuantity = 0;
    int16_t itemIcon = 0;
    std::string uri;
    int16_t conditionIcon = 0;
    RECORD_EXTENDS(IAsset, index, titleLocale, descLocale, conditionCode, value, itemName, rewardQuantity, itemIcon,
                   uri, conditionIcon)
};

/// What a mission counts.
struct MissionDetailData : IAsset {
    MissionType type{};
    std::string conditionScript;  // JSON object; the server's replaces it in the row
    RECORD_EXTENDS(IAsset, type, conditionScript)
};

/// A day of the monthly calendar.
struct AttendanceData : IAsset {
    std::optional<int16_t> headerIconType;  // 4 a birthday, 3 a fixed icon, else by the rewards
    std::array<std::optional<int16_t>, 8> iconType{}, icon{};
    std::optional<int16_t> birthday;  // an icon
    int16_t years = 0, months = 0, days = 0;
    std::array<std::optional<int>, 8> quantity{};
    std::vector<int16_t> birthdayName;  // artist codes
    RECORD_EXTENDS(IAsset, headerIconType, Numbered(iconType, "iconType#"), Numbered(icon, "icon#"), birthday, years,
                   months, days, Numbered(quantity, "quantity#"), birthdayName)
};

/// The reward for coming on several days in a row.
struct AttendanceConsecutiveData : IAsset {
    int16_t iconType = 0, icon = 0, year = 0, months = 0, consecutive = 0;
    int quantity = 0;
    RECORD_EXTENDS(IAsset, iconType, icon, year, months, consecutive, quantity)
};

/// Seven days of rewards for a player who comes back.
struct ComebackAttendanceData : IAsset {
    std::array<int16_t, 7> iconType{}, icon{};
    std::array<int, 7> localeName{}, quantity{};
    RECORD_EXTENDS(IAsset, Numbered(iconType, "iconType#"), Numbered(icon, "icon#"),
                   Numbered(localeName, "localeName#"), Numbered(quantity, "quantity#"))
};

/// A season pass.
struct StarPassData : IAsset, ITiming {
    int16_t passMaxTier = 0;
    std::string analyticsData;
    int16_t tierPrice = 0;  // in diamonds
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, passMaxTier, analyticsData, tierPrice)
};

/// A reward on the premium track of a pass.
struct PremiumPassRewardData : IAsset {
    int16_t starPassID = 0;
    std::vector<std::string> previewImage;
    int16_t passTier = 0;
    std::optional<int> premiumPassQuantity;
    int16_t premiumPassitemIcon = 0;
    bool preview = false;
    RECORD_EXTENDS(IAsset, starPassID, previewImage, passTier, premiumPassQuantity, premiumPassitemIcon, preview)
};

/// A tier of a pass, and its free reward.
struct FreePassRewardData : IAsset, ISorted {
    int16_t starPassID = 0;
    std::optional<int16_t> freePassitemIcon;  // none: no reward
    int16_t passTier = 0;
    std::optional<int> freePassRewardQuantity;
    int16_t passExperience = 0, passCumulativeExperience = 0;
    RECORD_EXTENDS(IAsset, index, starPassID, freePassitemIcon, passTier, freePassRewardQuantity, passExperience,
                   passCumulativeExperience)
};

/// A mission of a pass.
struct PassMissionData : IAsset, ISorted {
    int16_t passMissionID = 0;
    int itemName = 0;
    int16_t itemIcon = 0;
    std::string uri;
    int titleLocale = 0, descLocale = 0;
    int16_t starPassID = 0, weeklymissionType = 0;
    std::optional<int16_t> dailyMissionType;
    int16_t conditionCode = 0;
    int64_t value = 0;
    int rewardQuantity = 0;
    RECORD_EXTENDS(IAsset, index, passMissionID, itemName, itemIcon, uri, titleLocale, descLocale, starPassID,
                   weeklymissionType, dailyMissionType, conditionCode, value, rewardQuantity)
};

}
