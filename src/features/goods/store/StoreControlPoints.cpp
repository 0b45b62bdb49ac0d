#include "features/goods/store/StoreControl.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "client/commands/Store.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

namespace {

using Gauges = StoreControl::PointRewardData;

bool LacksRoom(const ProvideData& goods) {
    return PaymentCard::IsPaymentTypeCard(goods.PaymentCat()) &&
           goods.Quantity() + InventoryControl::CardMapCount() > UserControl::CardInvenMaxCount();
}

void TakeGauge(Gauges& gauges, const PointRewardEntry& row, int index, const PointRewardInfo& state) {
    int& points = gauges.point[row.Code()] = state.point;
    if (!state.themeList.empty()) {
        gauges.theme.push_back(state.themeList);
        gauges.grade.push_back(state.grade);
    }
    gauges.available.push_back(state.isAvailable);
    if (!state.isAvailable) return;
    if (points >= row.PointMaximum()) points -= row.PointMaximum();  // what is left once it is claimed
    PointRewardControl::SetPointRewardState(true, index, int(gauges.theme.size()) - 1, PaymentCategory(state.category));
}

/// The server lists them in the order of the rows on show.
Gauges ReadGauges(const Records<PointRewardInfo>& states) {
    constexpr int firstPlaceholder = 10'000;
    if (PointRewardControl::IsUpdateDisplayList()) PointRewardControl::UpdateDisplayList();
    PointRewardControl::ClearInfo();
    Gauges gauges;
    auto next = states.begin();
    for (int index = 0; const Ptr<PointRewardEntry>& row : PointRewardControl::DisplayList) {
        if (next != states.end() && *next && (*next)->pointDataCode == row->Code()) {
            TakeGauge(gauges, *row, index, **next++);
        } else {
            gauges.point.try_emplace(int16_t(firstPlaceholder + index), 0);
            gauges.available.push_back(false);
        }
        ++index;
    }
    gauges.success = !gauges.point.empty();
    return gauges;
}

}

void StoreControl::GetPointRewardInfo(Delegate<void(const PointRewardData&)> callBack, bool loginState) {
    const auto onReply = [callBack, loginState](const NetworkHandler& handle, const Records<PointRewardInfo>& states) {
        callBack(handle.isSucceed() && !loginState ? ReadGauges(states) : Gauges());
    };
    Store::getStoreCardPackPoint(onReply, loginState);
}

void StoreControl::GetPointRewardItem(int16_t dataCode, std::optional<int16_t> cardCode,
                                      Delegate<void(bool, int)> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Rewards& reward) {
        if (!handle.isSucceed()) {
            LoadingIndicator::Complete();
            return callback(false, handle.code());
        }
        const Rewards grants = ProvideControl::CreateList(reward);
        if (std::ranges::any_of(grants, LacksRoom)) return callback(false, ResponseCode::EXCEED_MAX_CARD_INVENTORY);
        Buy_Step2(grants, [callback](int code, const Rewards& goods) {
            ProvideControl::Clear();
            ProvideControl::AddRewards(goods, "");
            callback(true, code);
        });
    };
    Store::getPointReward(onReply, dataCode, cardCode);
}

}
