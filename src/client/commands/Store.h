#pragma once

#include "client/commands/Command.h"
#include "client/records/StoreRecords.h"

namespace kestrava {

/// All that is bought with the game's own currencies.
class Store : ICommand {
public:
    using Purchase = Command<Rewards(int16_t code)>;
    using Gift = Command<void(int16_t code, int64_t targetUserObjectID, Text description)>;

    static constexpr Command<Rewards(int16_t code, int32_t limitedCount)> buyRecommendItem{"Store", "buyRecommendItem",
                                                                                           AssetIgnore};
    static constexpr Purchase buyCardPack{"Store", "buyCardPack", AssetIgnore};
    static constexpr Purchase buyHeadphone{"Store", "buyHeadphone"};
    static constexpr Purchase buyRhythmPoint{"Store", "buyRhythmPoint"};
    static constexpr Purchase buySpecialItem{"Store", "buySpecialItem"};
    static constexpr Purchase buyArtistPack{"Store", "buyArtistPack"};
    static constexpr Gift buyCardPackAsGift{"Store", "buyCardPack"};
    static constexpr Gift buyHeadphoneAsGift{"Store", "buyHeadphone"};
    static constexpr Gift buyRhythmPointAsGift{"Store", "buyRhythmPoint"};
    static constexpr Command<void()> buyInvenExpand{"Store", "buyInvenExpand", AssetIgnore};
    static constexpr Command<void(int16_t code)> buyLobbyBgItem{"Store", "buyLobbyBgItem"};

    // What has been bought.
    static constexpr Command<Records<RecommendBuyCount>()> getBuyCount{"Store", "getBuyCount"};
    static constexpr Command<void()> getLimitedBuyCount{"Store", "getLimitedBuyCount", Anonymous};  // they are pushed
    static constexpr Command<Records<ConsumableItemCount>()> getConsumableItemCount{"Store", "getConsumableItemCount"};
    static constexpr Command<Records<MembershipReward>()> getMembership{"Store", "getMembership"};
    static constexpr Command<Records<PurchaseEventStatus>()> getPurchaseEvent{"Store", "getPurchaseEvent", AssetIgnore};
    static constexpr Command<Records<ArtistPackContext>()> getMyArtistPack{"Store", "getMyArtistPack"};
    static constexpr Command<void(int16_t code, bool isEquip)> equipArtistPack{"Store", "equipArtistPack"};

    /// Before the callback, the listener hears of each code that the server knows, by its place in the list.
    static Call isAvailablePopupStore(OnReply<> callback, const Codes& popupStoreCodeList,
                                      Delegate<void(int index, int value)> availableListener);

    // Choices.
    static constexpr Command<Rewards(int64_t storeCode, int16_t cardCode)> getSelectCardItem{"Store", "selectItem"};
    static constexpr Command<Rewards(int64_t storeCode, int16_t group)> getSelectArtistCardItem{"Store", "selectItem"};
    static constexpr Command<Records<PointRewardInfo>(bool loginState)> getStoreCardPackPoint{
        "Store", "getStoreCardPackPoint", AssetIgnore};
    static constexpr Command<Rewards(int16_t code, std::optional<int16_t> cardCode)> getPointReward{
        "Store", "getPointReward", AssetIgnore};

    // The player's own offers.
    static constexpr Command<Ptr<MyStoreInfo>()> getMyStoreInfo{"Store", "getMyStoreInfo"};
    static constexpr Command<Rewards(int64_t objectID)> buyMyStore{"Store", "buyMyStore"};
    static constexpr Command<Ptr<MyStoreInfo>(int resetCount)> resetMyStoreList{"Store", "resetMyStoreList"};
};

}
