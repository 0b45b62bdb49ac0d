#include "features/goods/store/StoreControl.h"

#include "client/commands/Store.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/player/UserControl.h"
#include "foundation/text/StringExtension.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

using Cash = PaymentCash::TYPE;

int StoreControl::CheckBalance(const Payment& payment) {
    const auto lacks = [&](Cash type, int held) { return payment.type == type && held < payment.price; };
    if (lacks(Cash::TolvanCoin, UserControl::TolvanCoin())) return ResponseCode::NOT_ENOUGH_TOLVANCOIN;
    if (lacks(Cash::RhythmPoint, UserControl::RhythmPoint())) return ResponseCode::NOT_ENOUGH_RHYTHM_POINT;
    return lacks(Cash::Diamond, UserControl::Diamond()) ? ResponseCode::NOT_ENOUGH_DIAMOND : ResponseCode::OK;
}

void StoreControl::Spend(const Payment& payment) {
    if (payment.type == Cash::TolvanCoin) UserControl::DecreaseTolvanCoin(payment.price);
    if (payment.type == Cash::RhythmPoint) UserControl::DecreaseRhythmPoint(payment.price);
    if (payment.type == Cash::Diamond) UserControl::DecreaseDiamond(payment.price);
}

void StoreControl::Buy(const BuyFunction& func, int code, Payments payments, BuyCallback callback, float timer) {
    for (const Payment& payment : payments)
        if (const int shortage = CheckBalance(payment); shortage != ResponseCode::OK) return callback(shortage, {});
    const auto onReply = [payments, callback](const NetworkHandler& handle, const Rewards& goods) {
        if (!handle.isSucceed()) return callback(handle.code(), {});
        for (const Payment& payment : payments) Spend(payment);
        Buy_Step2(ProvideControl::CreateList(goods), callback);
    };
    func(onReply, int16_t(code))->setTimer(timer, -1);
}

void StoreControl::Buy_Step2(const Rewards& provideList, BuyCallback callback) {
    const auto onRegistered = [provideList, callback](int code) {
        // The goods are the player's all the same.
        if (code != ResponseCode::OK) Log::Warning(Format("the card book has refused new cards with {0}", code));
        callback(ResponseCode::OK, provideList);
    };
    CardBookControl::RegistWithProvideList(provideList, onRegistered, "", false);
}

void StoreControl::BuyRhythmPoint(const Ptr<RhythmPointStoreEntry>& data, BuyCallback callback) {
    Buy(Store::buyRhythmPoint, data->Code(), {{Cash::Diamond, data->Price()}}, std::move(callback));
}

void StoreControl::BuyHeadphone(const Ptr<HeadphoneStoreEntry>& data, BuyCallback callback) {
    Buy(Store::buyHeadphone, data->Code(), {{Cash::Diamond, data->Price()}}, std::move(callback));
}

void StoreControl::BuyRecommend(const Ptr<RecommendStoreEntry>& data, BuyCallback callback) {
    const auto buy = [](OnReply<Rewards> onReply, int16_t code) {
        return Store::buyRecommendItem(std::move(onReply), code, int32_t(FindLimitedCount(code)));
    };
    Buy(buy, data->Code(), PriceOf(*data), std::move(callback));
}

void StoreControl::BuyCardPack(const Ptr<CardStoreEntry>& data, BuyCallback callback) {
    Buy(Store::buyCardPack, data->Code(), PriceOf(*data), std::move(callback));
}

void StoreControl::BuySpecial(const Ptr<SpecialStoreEntry>& data, BuyCallback callback) {
    Buy(Store::buySpecialItem, data->Code(), PriceOf(*data), std::move(callback));
}

void StoreControl::BuyArtistPack(const Ptr<ArtistStoreEntry>& data, BuyCallback callback) {
    const Payments payments = PriceOf(*data);
    if (payments.empty()) callback(ResponseCode::EXCEPT, {});
    else Buy(Store::buyArtistPack, data->Code(), payments, std::move(callback));
}

void StoreControl::BuyCardInvenExpand(const Ptr<CardInvenExpandStoreEntry>& data, Callback callback) {
    const auto onReply = [data, callback](const NetworkHandler& handle) {
        if (handle.isSucceed() && data->PaymentCat() == PaymentCategory::CARD_INVENTORY_EXPAND) {
            const int room = data->Quantity() + data->BonusQuantity();
            UserControl::DecreaseDiamond(data->Price());
            UserControl::SetCardInvenExpandCount(UserControl::CardInvenExpandCount() + room);
            UserControl::SetCardInvenMaxCount(UserControl::CardInvenMaxCount() + room);
        }
        callback(handle.code());
    };
    Store::buyInvenExpand(onReply)->setTimer(patience, -1);
}

void StoreControl::getSelectCardItem(BuyCallback callback, int64_t storeCode, int16_t cardCode) {
    const auto onReply = [callback](const NetworkHandler& handle, const Rewards& cards) {
        if (handle.isSucceed()) Buy_Step2(ProvideControl::CreateList(cards), callback);
        else callback(handle.code(), {});
    };
    Store::getSelectCardItem(onReply, storeCode, cardCode);
}

void StoreControl::Send(const SendFunction& func, int code, int price, int64_t targetUserObjectID,
                        const std::string& description, Callback callback, float timer) {
    if (UserControl::Diamond() < price) return callback(ResponseCode::NOT_ENOUGH_DIAMOND);
    const auto onReply = [price, callback](const NetworkHandler& handle) {
        if (handle.isSucceed()) UserControl::DecreaseDiamond(price);
        callback(handle.code());
    };
    func(onReply, int16_t(code), targetUserObjectID, description)->setTimer(timer, -1);
}

void StoreControl::SendGiftCardPack(int code, int price, int64_t target, const std::string& description,
                                    Callback callback) {
    Send(Store::buyCardPackAsGift, code, price, target, description, std::move(callback));
}

void StoreControl::SendGiftHeadPhone(int code, int price, int64_t target, const std::string& description,
                                     Callback callback) {
    Send(Store::buyHeadphoneAsGift, code, price, target, description, std::move(callback));
}

void StoreControl::SendGiftRhythmPoint(int code, int price, int64_t target, const std::string& description,
                                       Callback callback) {
    Send(Store::buyRhythmPointAsGift, code, price, target, description, std::move(callback));
}

void StoreControl::GetLocalizedPriceString(const std::string&, double price, std::string& symbolText,
                                           std::string& priceText) {
    symbolText = LocaleControl::GetString(62503013);
    priceText = StringExtension::ToCommaSeparatedStringR(price);
}

}
