#pragma once

#include "client/records/Reward.h"

// What the server says about purchases.

namespace kestrava {

struct LimitedBuyCount {
    int16_t code = 0;
    int64_t remainCount = 0;
    RECORD(Keyed(code, "storeCode"), remainCount)
};

struct RecommendBuyCount {
    int16_t code = 0;
    int64_t buyCount = 0;
    RECORD(Keyed(code, "recommendStoreCode"), Keyed(buyCount, "buyCnt"))
};

struct ConsumableItemCount {
    PaymentCategory paymentCategory{};
    int code = 0;
    int64_t count = 0;
    RECORD(Keyed(paymentCategory, "category"), code, count)
};

/// The first three are numbers in texts: the day that is reached, the product, and its count of days.
struct MembershipReward {
    std::string code, product, totalCount;
    int64_t lastUpdate = 0;
    RECORD(code, product, totalCount, lastUpdate)
};

struct PurchaseEventStatus {
    int16_t code = 0, count = 0;
    RECORD(code, count)
};

/// The gauge that card packs fill.
struct PointRewardInfo {
    int pointDataCode = 0, point = 0;
    bool isAvailable = false;
    int16_t grade = 0;
    std::vector<std::string> themeList;
    int16_t category = 0;
    RECORD(pointDataCode, point, isAvailable, grade, themeList, category)
};

/// Today's offers to this player.
struct MyStoreInfo {
    struct MyStore {
        int64_t objectID = 0;
        std::optional<int16_t> cardID;
        int16_t availableCount = 0, goodsType = 0, myStoreDataCode = 0;
        RECORD(objectID, cardID, availableCount, goodsType, myStoreDataCode)
    };

    int16_t infoDataCode = 0;
    Records<MyStore> storeList;
    int16_t resetCount = 0;
    RECORD(infoDataCode, storeList, resetCount)
};

struct ArtistPackContext {
    int64_t owner = 0;
    int16_t artistPackCode = 0;
    int64_t createdAt = 0;
    RECORD(owner, artistPackCode, createdAt)
};

}
