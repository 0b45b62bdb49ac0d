#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreControl.h"

namespace kestrava {

using Money = PaymentCash::TYPE;

StoreControl::Payments StoreControl::PriceOf(const ArtistStoreEntry& row) {
    const int price = int(row.Price());
    switch (row.PaymentType()) {
    case ArtistPaymentType::Dia: return {{Money::Diamond, price}};
    case ArtistPaymentType::RhythmPoint: return {{Money::RhythmPoint, price}};
    case ArtistPaymentType::ArenaCoin: return {{Money::ArenaCoin, price}};
    case ArtistPaymentType::TolvanCoin: return {{Money::TolvanCoin, price}};
    default: return {};
    }
}

StoreControl::Payments StoreControl::PriceOf(const CardStoreEntry& row) {
    const bool isPremium = PaymentCard::IsPaymentTypePremiumCardPack(row.PaymentCat());
    return {{isPremium ? Money::Diamond : Money::RhythmPoint, row.Price()}};
}

StoreControl::Payments StoreControl::PriceOf(const LobbyBgStoreEntry& row) {
    const Money type = PaymentCash::GetPaymentCashType(row.PaymentCategory());
    const bool isKnown = type == Money::Diamond || type == Money::TolvanCoin;
    return {{isKnown ? type : Money::RhythmPoint, int(row.Price())}};
}

StoreControl::Payments StoreControl::PriceOf(const MyStoreEntry& row) {
    return {{ProvidableCash::GetProvidableCashType(int(row.PaymentType())), row.Price()}};
}

StoreControl::Payments StoreControl::PriceOf(const RecommendStoreEntry& row) {
    const bool isDiamond = ProvidableCash::GetProvidableCashType(row.PaymentType()) == Money::Diamond;
    return {{isDiamond ? Money::Diamond : Money::RhythmPoint, int(row.Price() + 0.5)}};
}

StoreControl::Payments StoreControl::PriceOf(const SpecialStoreEntry& row) {
    Payments payments;
    if (row.Payment1() && row.Price1()) payments.push_back({GetCashType(*row.Payment1()), *row.Price1()});
    if (row.Payment2() && row.Price2()) payments.push_back({GetCashType(*row.Payment2()), *row.Price2()});
    return payments;
}

PaymentCash::TYPE StoreControl::GetCashType(int payment) {
    const Money type = PaymentCash::GetPaymentCashType(PaymentCategory(payment));
    return type == Money::NONE || type == Money::Headphone ? Money::Diamond : type;
}

}
