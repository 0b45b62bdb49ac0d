#pragma once

#include "app/view/parts/Price.h"
#include "features/goods/store/StoreControl.h"
#include "features/store/StoreType.h"

namespace kestrava {

class Popup;

using Payment = StoreControl::Payment;
using Payments = StoreControl::Payments;

/// What every counter of the store does with a price.
class Checkout {
public:
    static Payments InDiamonds(int price) { return {{PaymentCash::TYPE::Diamond, price}}; }

    static int Balance(PaymentCash::TYPE type);
    /// No more than the screens have room for, with separators.
    static std::string BalanceText(PaymentCash::TYPE type);
    /// 1000, or the code that tells of what the player has too little.
    static int PayCheck(const Payments& payments);
    static Price ToPrice(const Payment& payment);
    static bool HasRoomFor(int cards);

    /// Tells the player how a purchase has ended.
    static Ref<Popup> OpenBuyResultPopup(int code, Delegate<void()> callback);
    /// For what could only be paid with money.
    static Ref<Popup> OpenNotSoldPopup(Delegate<void()> callback);
    /// One of the pages about sales and drop rates. `parent` steps aside while the player is told of a network fault.
    static void OpenPage(const std::string& address, const Ref<Popup>& parent);
    /// Where the player gets what that refusal says is lacking.
    static std::optional<StoreType> TabThatHelps(int code);
    /// Tells the player what is lacking, and however that is closed, opens the store there. Calls back once the player
    /// has left it.
    static Ref<Popup> LeadToStore(int shortage, Delegate<void()> callback);

    static void TrackSpending(const Payment& payment, std::string_view occasion, std::string_view label);
    static const char* OccasionOf(const std::string& eventCode) { return eventCode == "1" ? "event" : "normal"; }
};

}
