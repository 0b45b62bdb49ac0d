#pragma once

#include "client/records/Reward.h"

// What the server says about missions, the season pass, attendance and events. Times are Unix milliseconds.

namespace kestrava {

enum class MISSION_CATEGORY_TYPE { Daily, Weekly, Event, StarPass_Daily, StarPass_Weekly };
enum class MISSION_RESULT_TPYE { Progress, ActiveReward, Complete };
enum class CollectEventBoxOpenType { GeneralBox = 5, PremiumBoxFree, PremiumBoxUseItem, PremiumBoxDiamond };

struct MissionInfo {
    int16_t code = 0;
    MISSION_CATEGORY_TYPE category{};
    MISSION_RESULT_TPYE status{};
    int progress = 0, progressId = 0;
    int64_t createdAt = 0;
    Json conditionScript;  // when it is there, it holds over that of the table
    int16_t eventCode = 0, groupCode = 0, starPassID = 0;
    RECORD(code, category, status, progress, progressId, createdAt, conditionScript, eventCode, groupCode, starPassID)
};

/// Which rewards of a tier have been taken.
struct TierRewards {
    int16_t tier = 0;
    bool freePassReward = false, premiumPassReward = false;
    RECORD(tier, freePassReward, premiumPassReward)
};

struct StarPassStateInfo {
    int16_t starPassID = 0, tier = 0, experience = 0;
    bool premium = false;
    int64_t createdAt = 0;
    Records<TierRewards> tierRewards;
    RECORD(starPassID, tier, experience, premium, createdAt, tierRewards)
};

struct AttendanceInfo {
    std::array<bool, 31> day{};
    int16_t consecutiveCount = 0, replenishmentCount = 0;
    RECORD(Numbered(day, "day#"), consecutiveCount, replenishmentCount)
};

struct ComebackStatus {
    int16_t comebackAttendanceID = 0;
    std::array<bool, 7> isTakeReward{};
    int64_t endAt = 0;
    RECORD(comebackAttendanceID, Numbered(isTakeReward, "isTakeReward#"), endAt)
};

struct CollectEventInfo {
    int ticketCount = 0;
    std::optional<int64_t> normalBoxLastOpenTime, premiumBoxLastOpenTime;
    int premiumBoxOpenCount = 0;
    RECORD(ticketCount, Keyed(normalBoxLastOpenTime, "normalCreatedAt", "normalBoxLastOpenTime"),
           Keyed(premiumBoxLastOpenTime, "premiumCreatedAt", "premiumBoxLastOpenTime"),
           Keyed(premiumBoxOpenCount, "premiumTodayCount", "premiumBoxOpenCount"))
};

/// What a box held, and the tickets that are left.
struct PlayGotcha {
    Rewards receiveItem;
    int ticketCount = 0;
    RECORD(receiveItem, ticketCount)
};

}
