#include "features/goods/store/StoreControl.h"

#include "client/commands/Store.h"
#include "features/goods/store/CashPurchaseEventDataControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

namespace {

int64_t CountIn(const std::optional<StoreControl::Counts>& counts, int16_t code) {
    return counts && counts->contains(code) ? counts->at(code) : 0;
}

/// Hands each record of a reply to `take`, and then its code to the caller.
template <class T>
OnReply<Records<T>> ForEachRecord(StoreControl::Callback callback, void (*take)(const Ptr<T>&)) {
    return [callback, take](const NetworkHandler& handle, const Records<T>& records) {
        for (const Ptr<T>& record : records)
            if (record) take(record);
        callback(handle.code());
    };
}

void HoldItem(const Ptr<ConsumableItemCount>& item) {
    if (item->paymentCategory == PaymentCategory::JUMPUP_TICKET) UserControl::Item.jumpUpTicket = item;
    else if (PlayerItem::Counts* tickets = UserControl::GetItemDic(item->paymentCategory))
        (*tickets)[item->code] = item;
}

void CountEventPurchases(const Ptr<PurchaseEventStatus>& status) {
    if (const auto event = CashPurchaseEventDataControl::GetData(status->code)) event->PaymentCount = status->count;
}

}

void StoreControl::Open() {
    CountMap.emplace();
    LimitedCountMap.emplace();
    LastCallTime = {};  // the counts that it stood for are gone
}

void StoreControl::Close() {
    CountMap.reset();
    LimitedCountMap.reset();
}

int64_t StoreControl::FindCount(int16_t code) { return CountIn(CountMap, code); }
int64_t StoreControl::FindLimitedCount(int16_t code) { return CountIn(LimitedCountMap, code); }

double StoreControl::IntervalSeconds() {
    if (LastCallTime == DateTime::MinValue() || LastCallTime == DateTime::MaxValue()) return 3600;
    return (StoreRules::Now() - LastCallTime).TotalSeconds();
}

void StoreControl::GetBuyCount(Callback callback) {
    Store::getBuyCount([callback](const NetworkHandler& handle, const Records<RecommendBuyCount>& counts) {
        if (handle.isSucceed() && CountMap) {
            CountMap->clear();
            for (const auto& count : counts)
                if (count) (*CountMap)[count->code] = count->buyCount;
        }
        callback(handle.code());
    });
}

void StoreControl::GetLimitedBuyCount(Callback callback) {
    Store::getLimitedBuyCount([callback](const NetworkHandler& handle) { callback(handle.code()); });
}

void StoreControl::GetConsumableItemCount(Callback callback) {
    Store::getConsumableItemCount(ForEachRecord(std::move(callback), HoldItem));
}

void StoreControl::GetMembership(Callback callback) {
    Store::getMembership([callback](const NetworkHandler& handle, const Records<MembershipReward>& memberships) {
        UserControl::ClearMembershipReward();
        for (const auto& membership : memberships)
            if (membership) UserControl::AddMembershipReward(membership);
        callback(handle.code());
    });
}

void StoreControl::GetPurchaseEvent(Callback callback) {
    Store::getPurchaseEvent(ForEachRecord(std::move(callback), CountEventPurchases));
}

void StoreControl::IsAvailablePopupStore(const std::vector<Ptr<PopupListStoreEntry>>& dataList, Callback callback) {
    if (dataList.empty()) return callback(ResponseCode::EXCEPT);
    std::vector<int16_t> codes;
    for (const auto& offer : dataList) codes.push_back(offer->Code());
    Store::isAvailablePopupStore([callback](const NetworkHandler& handle) { callback(handle.code()); }, codes,
                                 [dataList](int index, int count) { dataList.at(size_t(index))->BuyCount = count; });
}

}
