#include "features/store/Checkout.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/ViewControl.h"
#include "features/cards/InventoryControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

using CashType = PaymentCash::TYPE;

int Checkout::Balance(CashType type) {
    switch (type) {
    case CashType::Diamond: return UserControl::Diamond();
    case CashType::RhythmPoint: return UserControl::RhythmPoint();
    case CashType::Headphone: return UserControl::Headphone();
    case CashType::TolvanCoin: return UserControl::TolvanCoin();
    default: return 0;
    }
}

std::string Checkout::BalanceText(CashType type) {
    using Max = PaymentCash::Max;
    constexpr int most[]{Max::DIAMOND, Max::RHYTHMPOINT, Max::HEADPHONE, Max::TOLVANCOIN};
    return size_t(type) < std::size(most) ? Format("{0:N0}", std::min(Balance(type), most[size_t(type)])) : "";
}

int Checkout::PayCheck(const Payments& payments) {
    for (const Payment& payment : payments)
        if (const int code = StoreControl::CheckBalance(payment); code != ResponseCode::OK) return code;
    return ResponseCode::OK;
}

Price Checkout::ToPrice(const Payment& payment) {
    return {payment.type, payment.price, PayCheck({payment}) == ResponseCode::OK};
}

bool Checkout::HasRoomFor(int cards) {
    return cards + InventoryControl::CardMapCount() <= UserControl::CardInvenMaxCount();
}

Ref<Popup> Checkout::OpenBuyResultPopup(int code, Delegate<void()> callback) {
    switch (code) {
    case ResponseCode::OK: return ViewControl::OpenBuySucceedPopup(callback);
    case ResponseCode::NOT_ENOUGH_DIAMOND: return ViewControl::OpenDiamondShortagePopup(callback);
    case ResponseCode::NOT_ENOUGH_RHYTHM_POINT: return ViewControl::OpenRhythmPointShortagePopup(callback);
    case ResponseCode::NOT_ENOUGH_HEADPHONE: return ViewControl::OpenHeadphoneShortagePopup(callback);
    case ResponseCode::NOT_ENOUGH_TOLVANCOIN: return ViewControl::OpenTolvanCoinShortagePopup(callback);
    case ResponseCode::NOT_AVAILABLE_PRODUCT: return ViewControl::OpenItemUpdatePopup(callback);
    case ResponseCode::EXCEED_MAX_CARD_INVENTORY: return ViewControl::OpenBuyFailedByInvenFullPopup(callback);
    default: return ViewControl::OpenBuyFailedByExceptPopup(callback);
    }
}

Ref<Popup> Checkout::OpenNotSoldPopup(Delegate<void()> callback) {
    constexpr StandardPopups::Notice notice{{.title = 631610001, .message = 631610002, .ok = 60404001}};
    return notice(std::move(callback));
}

void Checkout::OpenPage(const std::string& address, const Ref<Popup>& parent) {
    if (address.empty()) return;
    UriExecuteControl::OpenUri(address, false, {}, [parent](URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE notice) {
        if (!parent) return;
        if (notice == URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE::OPEN) parent->Hide();
        else parent->Show();
    });
}

std::optional<StoreType> Checkout::TabThatHelps(int code) {
    if (code == ResponseCode::NOT_ENOUGH_DIAMOND) return StoreType::Diamond;
    if (code == ResponseCode::NOT_ENOUGH_RHYTHM_POINT) return StoreType::RhythmPoint;
    if (code == ResponseCode::NOT_ENOUGH_HEADPHONE) return StoreType::Headphone;
    if (code == ResponseCode::EXCEED_MAX_CARD_INVENTORY) return StoreType::InvenExpand;
    return {};
}

Ref<Popup> Checkout::LeadToStore(int shortage, Delegate<void()> callback) {
    return OpenBuyResultPopup(shortage, [shortage, callback] {
        if (const std::optional<StoreType> tab = TabThatHelps(shortage)) StoreAssist::Open(*tab, callback);
        else callback();
    });
}

void Checkout::TrackSpending(const Payment& payment, std::string_view occasion, std::string_view label) {
    const char* const name = payment.type == CashType::Diamond       ? "useDia"
                             : payment.type == CashType::RhythmPoint ? "useRP"
                             : payment.type == CashType::TolvanCoin  ? "useTolvanCoin"
                                                                     : "unknown";
    TrackingControl::TrackEvent("01_economy", name, {occasion}, {{"quantity", payment.price}, {label, payment.price}});
}

}
