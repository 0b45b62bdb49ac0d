#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// How a product looks in its tab. Lists of pictures hold two: for Traditional Chinese, and for all other languages.
template <class Product>
struct StoreCell : Product {
    int16_t storeMenuID = 0;
    std::optional<int> productName, productDescription;
    std::vector<std::string> productImage, productBgImage;
    std::optional<int16_t> badgeIconType;
    int16_t sizeType = 0;
    std::optional<int16_t> descriptionType;  // which popup tells the details
    int16_t buyCount = 0;                    // how often a player may buy it; 0 is no limit
    std::string analyticsData;
    RECORD_EXTENDS(Product, storeMenuID, productName, productDescription, productImage, productBgImage, badgeIconType,
                   sizeType, descriptionType, buyCount, analyticsData)
};

/// A tab of the store.
struct StoreMenuData : IAsset, ITiming {
    bool unLock = false;
    int16_t tabGroup = 0, orderIndex = 0;
    std::optional<int64_t> tabGroupName, tabName;
    int16_t storeType = 0;      // which catalogue fills it
    std::string pointRewardID;  // JSON array
    std::string bannerContentsKR, bannerContentsUS;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, unLock, tabGroup, orderIndex, tabGroupName, tabName, storeType,
                   pointRewardID, bannerContentsKR, bannerContentsUS)
};

/// A banner on the store's first page.
struct StoreHomeData : IAsset, ITiming {
    int16_t orderIndex = 0, StoreMenuID = 0;
    std::optional<int16_t> LinkedStore;  // the tab that a touch opens
    std::string bannerContentsKR, bannerContentsUS;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, orderIndex, StoreMenuID, LinkedStore, bannerContentsKR,
                   bannerContentsUS)
};

/// Diamonds for money.
struct DiamondStoreData : StoreCell<IOrderedStoreRealMoneyAsset> {
    std::string currencyCode;
    std::optional<int16_t> paymentIcon;
    RECORD_EXTENDS(StoreCell, currencyCode, paymentIcon)
};

/// Rhythm points for diamonds.
struct RhythmPointStoreData : StoreCell<IOrderedStoreGameMoneyAsset> {
    std::string eventCode;
    int16_t paymentIcon = 0;
    RECORD_EXTENDS(StoreCell, eventCode, paymentIcon)
};

/// Play tickets for diamonds.
struct HeadphoneStoreData : StoreCell<IOrderedStoreGameMoneyAsset> {
    std::string eventCode;
    int16_t itemCategory = 0, paymentIcon = 0;
    RECORD_EXTENDS(StoreCell, eventCode, itemCategory, paymentIcon)
};

/// A card pack. 900 and 901 are those that an advertisement earns.
struct CardStoreData : StoreCell<IOrderedStoreGameMoneyAsset> {
    int16_t cardPackCode = 0;
    PaymentCategory paymentCategory{};
    int16_t iconImage = 0;
    int description = 0;
    std::string eventCode;
    int16_t paymentIcon = 0;
    int paymentType = 0;
    RECORD_EXTENDS(StoreCell, cardPackCode, paymentCategory, iconImage, description, eventCode, paymentIcon,
                   paymentType)
};

/// More room for cards.
struct CardInvenExpandStoreData : StoreCell<IOrderedStoreGameMoneyAsset> {
    int currentExpandCount = 0;  // how often the player has expanded before
    PaymentCategory paymentCategory{};
    std::vector<std::string> productSmallImage;
    std::string eventCode;
    std::optional<int16_t> paymentIcon;
    RECORD_EXTENDS(StoreCell, currentExpandCount, paymentCategory, productSmallImage, eventCode, paymentIcon)
};

/// An artist pack on sale.
struct ArtistStoreData : IOrderedStoreRealMoneyAsset {
    int16_t storeMenuID = 0;
    int product = 0;
    int16_t group = 0, artistPackID = 0;
    std::optional<int16_t> badgeIconType;
    int16_t paymentType = 0;
    std::string currencyCode, productImage;
    int productName = 0, description = 0;
    std::string descriptionImage, analyticsData;
    RECORD_EXTENDS(IOrderedStoreRealMoneyAsset, storeMenuID, product, group, artistPackID, badgeIconType, paymentType,
                   currencyCode, productImage, productName, description, descriptionImage, analyticsData)
};

/// A season pass on sale.
struct StarPassStoreData : IOrderedStoreRealMoneyAsset {
    int passName = 0, description = 0;
    std::string productImage, currencyCode, analyticsData;
    int16_t starPassID = 0;
    RECORD_EXTENDS(IOrderedStoreRealMoneyAsset, passName, description, productImage, currencyCode, analyticsData,
                   starPassID)
};

/// A package of goods.
struct RecommendStoreData : StoreCell<IOrderedStoreRealMoneyAsset> {
    int description = 0;
    std::optional<int16_t> liveThemePackageID;
    std::optional<int> product;
    std::optional<PaymentCategory> paymentCategory;  // none is a special card pack
    int paymentType = 0;
    int16_t sellType = 0;                  // 1: limited
    std::optional<int16_t> totalBuyCount;  // over all players
    std::string linkData;                  // JSON array of products, one of which comes first
    std::string currencyCode;
    std::optional<int16_t> pointReward;  // the gauge that `getPoint` fills
    std::optional<int> getPoint;
    std::optional<int16_t> paymentIcon;
    int16_t orderIndex = 0;
    std::vector<std::string> descriptionImage;
    std::optional<bool> onedaySell;
    RECORD_EXTENDS(StoreCell, description, liveThemePackageID, product, paymentCategory, paymentType, sellType,
                   totalBuyCount, linkData, currencyCode, pointReward, getPoint, paymentIcon, orderIndex,
                   descriptionImage, onedaySell)
};

/// A ticket or changer. A way to pay counts when it has payment and price.
struct SpecialStoreData : StoreCell<IAsset>, ITiming, ISorted {
    PaymentCategory paymentCategory{};
    std::optional<int> itemDetailCode, description;
    std::array<std::optional<int16_t>, 2> payment{}, paymentIcon{};
    std::array<std::optional<int>, 2> price{};
    std::optional<int16_t> quantity, bonusQuantity;
    std::vector<std::string> productSmallImage;
    bool inventory = false;
    std::optional<int16_t> parentsID;
    RECORD_EXTENDS(StoreCell, timeStartAt, timeEndAt, index, paymentCategory, itemDetailCode, description,
                   Numbered(payment, "payment#"), Numbered(paymentIcon, "paymentIcon#"), Numbered(price, "price#"),
                   quantity, bonusQuantity, productSmallImage, inventory, parentsID)
};

/// An offer that appears by itself on a screen.
struct PopupStoreData : IOrderedStoreRealMoneyAsset {
    std::vector<std::string> productImage;
    int subject = 0, description = 0, detailDescription = 0;
    PrintSight printSight{};
    ActionType actionType{};
    int16_t actionCount = 0, dayCount = 0;
    std::string analyticsData, currencyCode;
    int16_t buyCount = 0;
    std::optional<bool> onedaySell;
    RECORD_EXTENDS(IOrderedStoreRealMoneyAsset, productImage, subject, description, detailDescription, printSight,
                   actionType, actionCount, dayCount, analyticsData, currencyCode, buyCount, onedaySell)
};

/// A product of the personal shop.
struct MyStoreData : IOrderedStoreGameMoneyAsset {
    std::optional<int16_t> productIcon;
    int16_t icon = 0;  // of the price
    int64_t descLocale = 0;
    std::vector<std::string> productBgImage;
    int productType = 0;
    int64_t paymentType = 0;
    int16_t bestProduct = 0;
    int16_t goodsType = 0;  // 0 is a card
    std::optional<int16_t> grade, limited;
    RECORD_EXTENDS(IOrderedStoreGameMoneyAsset, productIcon, icon, descLocale, productBgImage, productType, paymentType,
                   bestProduct, goodsType, grade, limited)
};

/// A period of the personal shop, and what a fresh page costs in it.
struct MyStoreInfoData : IOrderedStoreGameMoneyAsset {
    std::array<int16_t, 5> resetPaymentType{}, icon{};
    std::array<int, 5> resetPrice{};
    int16_t resetlimited = 0;
    int64_t descLocale = 0;
    int16_t storeMenuID = 0;
    RECORD_EXTENDS(IOrderedStoreGameMoneyAsset, Numbered(resetPaymentType, "resetPaymentType#"),
                   Numbered(icon, "icon#"), Numbered(resetPrice, "resetPrice#"), resetlimited, descLocale, storeMenuID)
};

/// A lobby background on sale.
struct LobbyBgStoreData : IAsset, ITiming {
    int16_t lobbyBgID = 0, orderIndex = 0, sellType = 0;
    std::optional<int> sellName;
    int description = 0;
    std::optional<int16_t> paymentCategory;  // of the price
    std::optional<double> price;
    std::string sku;
    std::optional<int> targetDevice;
    std::optional<double> analyticsPrice;
    std::string currencyCode;
    std::optional<bool> isLink;  // it is offered through the event below
    std::optional<int16_t> eventManagementID;
    std::string analyticsData;
    int16_t StoreMenuID = 0;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, lobbyBgID, orderIndex, sellType, sellName, description,
                   paymentCategory, price, sku, targetDevice, analyticsPrice, currencyCode, isLink, eventManagementID,
                   analyticsData, StoreMenuID)
};

/// A gift that comes with the first `buyCount` purchases of a diamond product.
struct CashPurchaseEventData : IAsset, ITiming {
    std::vector<std::string> productImage;
    PaymentCategory paymentCategory{};
    int16_t diamondStoreCode = 0, buyCount = 0;
    int productName = 0, productDescription = 0;
    std::vector<std::string> productBgImage;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, productImage, paymentCategory, diamondStoreCode, buyCount,
                   productName, productDescription, productBgImage)
};

/// A gauge that purchases fill, and its reward.
struct PointRewardData : IAsset, ITiming {
    int pointMaximum = 0, description = 0, quantity = 0, rewardName = 0;
    std::string pointColor;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, pointMaximum, description, quantity, rewardName, pointColor)
};

}
