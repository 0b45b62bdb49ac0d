#pragma once

#include "client/NetworkHandler.h"
#include "client/records/Reward.h"
#include "features/goods/PaymentCategoryControl.h"
#include "orrery/base/time/DateTime.h"

#include <map>

namespace kestrava {

class ArtistStoreEntry;
class CardInvenExpandStoreEntry;
class CardStoreEntry;
class HeadphoneStoreEntry;
class LobbyBgStoreEntry;
class MyStoreEntry;
class PopupListStoreEntry;
class RecommendStoreEntry;
class RhythmPointStoreEntry;
class SpecialStoreEntry;

/// Buys with the game's own currencies, and knows what the player has bought and what is still to be had.
class StoreControl {
public:
    using Callback = Delegate<void(int code)>;
    /// The price is paid and the cards are in the card book; the caller hands the goods to ProvideControl.
    using BuyCallback = Delegate<void(int code, const Rewards& grants)>;
    using Counts = std::map<int16_t, int64_t>;

    struct Payment {
        PaymentCash::TYPE type;
        int price;
    };
    using Payments = std::vector<Payment>;  // all of them are due

    /// The gauges as the server has them.
    struct PointRewardData {
        bool success = false;
        std::map<int16_t, int> point;
        std::vector<std::vector<std::string>> theme;
        std::vector<int> grade;
        std::vector<bool> available;  // for each gauge on show
    };

    static constexpr int FreeNormalCardPackCode = 900, FreePremiumCardPackCode = 901;

    // Counts (StoreControl.cpp). They are absent while it is closed.
    static inline PerRun<std::optional<Counts>> CountMap;         // how often the player has bought each offer
    static inline PerRun<std::optional<Counts>> LimitedCountMap;  // how many of each limited offer are left,
    static inline PerRun<DateTime> LastCallTime;                  // and when the server said so

    static void Open();
    static void Close();
    static bool IsOpened() { return CountMap.has_value(); }
    static int64_t FindCount(int16_t code);
    static int64_t FindLimitedCount(int16_t code);
    static double IntervalSeconds();  // since LastCallTime

    static void GetBuyCount(Callback callback);
    static void GetLimitedBuyCount(Callback callback);
    static void GetConsumableItemCount(Callback callback);
    static void GetMembership(Callback callback);
    static void GetPurchaseEvent(Callback callback);
    /// Writes into each offer how many of it can still be bought.
    static void IsAvailablePopupStore(const std::vector<Ptr<PopupListStoreEntry>>& dataList, Callback callback);

    // Prices, for the player's eyes and for the bill (StoreControlPrices.cpp). None: it is not sold for such money.
    static Payments PriceOf(const ArtistStoreEntry& row);
    static Payments PriceOf(const CardStoreEntry& row);
    static Payments PriceOf(const LobbyBgStoreEntry& row);
    static Payments PriceOf(const MyStoreEntry& row);
    static Payments PriceOf(const RecommendStoreEntry& row);
    static Payments PriceOf(const SpecialStoreEntry& row);
    static PaymentCash::TYPE GetCashType(int payment);  // of a payment category; diamonds when it is none

    // Purchases (StoreControlPurchases.cpp). What the player cannot afford is refused without asking the server.
    using BuyFunction = Delegate<Call(OnReply<Rewards>, int16_t code)>;
    using SendFunction = Delegate<Call(OnReply<>, int16_t code, int64_t receiver, std::string message)>;
    static constexpr float patience = 60;  // seconds

    static void Buy(const BuyFunction& func, int code, Payments payments, BuyCallback callback, float timer = patience);
    static void Buy_Step2(const Rewards& provideList, BuyCallback callback);  // the card book's part
    static void BuyRhythmPoint(const Ptr<RhythmPointStoreEntry>& data, BuyCallback callback);
    static void BuyHeadphone(const Ptr<HeadphoneStoreEntry>& data, BuyCallback callback);
    static void BuyRecommend(const Ptr<RecommendStoreEntry>& data, BuyCallback callback);
    static void BuyCardPack(const Ptr<CardStoreEntry>& data, BuyCallback callback);
    static void BuySpecial(const Ptr<SpecialStoreEntry>& data, BuyCallback callback);
    static void BuyArtistPack(const Ptr<ArtistStoreEntry>& data, BuyCallback callback);
    static void BuyCardInvenExpand(const Ptr<CardInvenExpandStoreEntry>& data, Callback callback);
    static void getSelectCardItem(BuyCallback callback, int64_t storeCode, int16_t cardCode);

    /// 1000, or the code that tells of what the player has too little.
    static int CheckBalance(const Payment& payment);
    static void Spend(const Payment& payment);

    // Gifts cost diamonds.
    static void Send(const SendFunction& func, int code, int price, int64_t targetUserObjectID,
                     const std::string& description, Callback callback, float timer = patience);
    static void SendGiftCardPack(int code, int price, int64_t target, const std::string& description,
                                 Callback callback);
    static void SendGiftHeadPhone(int code, int price, int64_t target, const std::string& description,
                                  Callback callback);
    static void SendGiftRhythmPoint(int code, int price, int64_t target, const std::string& description,
                                    Callback callback);

    /// A price in money. The desktop has no platform store that could name one, so it is the list price.
    static void GetLocalizedPriceString(const std::string& sku, double price, std::string& symbolText,
                                        std::string& priceText);

    // Gauges (StoreControlPoints.cpp).
    /// Also tells PointRewardControl which reward can be claimed. While signing in, the answer is not read.
    static void GetPointRewardInfo(Delegate<void(const PointRewardData&)> callBack, bool loginState = false);
    /// The goods are added to ProvideControl, which the caller opens.
    static void GetPointRewardItem(int16_t dataCode, std::optional<int16_t> cardCode,
                                   Delegate<void(bool success, int code)> callback);
};

}
