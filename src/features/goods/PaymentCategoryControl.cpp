#include "features/goods/PaymentCategoryControl.h"

#include "app/view/popups/Popup.h"
#include "data/ExtraResourceControl.h"
#include "foundation/ProjectInfo.h"
#include "world/schema/CardPacks.h"

namespace kestrava {

namespace {

bool IsAmong(PaymentCategory category, std::initializer_list<PaymentCategory> categories) {
    return std::ranges::find(categories, category) != categories.end();
}

bool IsBetween(PaymentCategory category, PaymentCategory first, PaymentCategory last) {
    return first <= category && category <= last;
}

}

bool PaymentCard::IsCardPackPremium(PaymentCategory category) { return IsPremiumPack(category); }
bool PaymentCard::IsCardPackYear(PaymentCategory category) { return IsPackOfAYear(category); }
bool PaymentCard::IsPaymentTypePremiumCardPack(PaymentCategory category) { return CostsDiamonds(category); }

bool PaymentCard::IsCardPacklimitedPremium(PaymentCategory category) {
    using enum PaymentCategory;
    return IsBetween(category, LIMITED_CARD_PACK_PREMIUM, LIMITED_CARD_PACK_PREMIUM_30);
}

bool PaymentCard::IsCardPackNormal(PaymentCategory category) {
    using enum PaymentCategory;
    return IsAmong(category, {CARD_PACK_NORMAL, AD_CARD_PACK_NORMAL}) ||
           IsBetween(category, CARD_PACK_NORMAL_1, CARD_PACK_NORMAL_3);
}

bool PaymentCard::IsSingleCard(PaymentCategory category) {
    using enum PaymentCategory;
    return IsAmong(category, {CARD_PACK_SPECIAL, CARD_PACK_EVENT, SELECT_CARD_SELECTED, SELECT_ARTIST_CARD_SELECTED,
                              SELECT_GROUP_CARD_SELECTED, LIMITED_CARD_SELECT_USE, LIMITED_THEME_CARD});
}

bool PaymentCard::IsPaymentTypeCardPack(PaymentCategory category) {
    using enum PaymentCategory;
    return IsCardPackNormal(category) || IsPaymentTypePremiumCardPack(category) || IsSingleCard(category) ||
           IsAmong(category, {CARD_PACK_MATERIAL, LIMITED_CARD_SELECT});
}

bool PaymentCard::IsPaymentTypeCard(PaymentCategory category) {
    using enum PaymentCategory;
    return IsPaymentTypeCardPack(category) || IsAmong(category, {SELECT_CARD, JUMPUP_TICKET});
}

PaymentCash::TYPE PaymentCash::GetPaymentCashType(PaymentCategory category) {
    using enum PaymentCategory;
    if (IsAmong(category, {DIAMOND, FREE_DIAMOND})) return TYPE::Diamond;
    if (IsAmong(category, {RHYTHM_POINT, FREE_RHYTHM_POINT})) return TYPE::RhythmPoint;
    if (IsAmong(category, {HEADPHONE, FREE_HEADPHONE})) return TYPE::Headphone;
    return IsAmong(category, {TOLVANCOIN, FREE_TOLVANCOIN}) ? TYPE::TolvanCoin : TYPE::NONE;
}

PaymentCash::ExtraResourceCashType PaymentCash::IconOf(TYPE type, Cash_Size_Type size) {
    using enum ExtraResourceCashType;
    static constexpr ExtraResourceCashType icons[][5] = {
        {Diamond_190x201, Diamond_80x80, Diamond_50x50, Diamond_42x37, NONE},
        {RhythmPoint_190x201, RhythmPoint_80x80, RhythmPoint_50x50, RhythmPoint_42x37, NONE},
        {NONE, Headphone_80x80, Headphone_50x50, Headphone_42x37, NONE},
        {TolvanCoin_190x201, TolvanCoin_80x80, TolvanCoin_50x50, TolvanCoin_42x37, NONE},
        {NONE, NONE, ArenaCoin_50x50, NONE, ArenaCoin_34x34},
        {NONE, NONE, Mic_50x50, NONE, Mic_34x34},
    };
    if (size_t(type) >= std::size(icons) || size_t(size) >= std::size(icons[0])) return NONE;
    return icons[size_t(type)][size_t(size)];
}

Ptr<DownloadPath> PaymentCash::GetCashExtraResourcePath(TYPE type, Cash_Size_Type size) {
    return GetCashExtraResourcePath(IconOf(type, size));
}

Ptr<DownloadPath> PaymentCash::GetCashExtraResourcePath(ExtraResourceCashType icon) {
    return icon == ExtraResourceCashType::NONE ? nullptr : ExtraResourceControl::FindPath(int(icon));
}

Skin PaymentCash::GetSprite(TYPE type) { return Popup::GetCashSprite(int(type)); }
Skin PaymentCash::GetSprite(PaymentCategory category) { return GetSprite(GetPaymentCashType(category)); }

Skin PaymentCash::GetSprite(ProvidableItem_Cash currency) {
    return GetSprite(ProvidableCash::GetProvidableCashType(currency));
}

PaymentCash::TYPE ProvidableCash::GetProvidableCashType(ProvidableItem_Cash currency) {
    using enum ProvidableItem_Cash;
    using Cash = PaymentCash::TYPE;
    namespace Coin = ProjectInfo::ProvidableItem_Cash_TolvanCoin;
    if (currency == DIAMOND || currency == FREE_DIAMOND) return Cash::Diamond;
    if (currency == RHYTHM_POINT || currency == FREE_RHYTHM_POINT) return Cash::RhythmPoint;
    if (currency == HEADPHONE || currency == FREE_HEADPHONE) return Cash::Headphone;
    if (currency == ARENACOIN || currency == FREE_ARENACOIN) return Cash::ArenaCoin;
    if (currency == MIC || currency == FREE_MIC) return Cash::Mic;
    const bool isCoin = int(currency) == Coin::TOLVANCOIN || int(currency) == Coin::FREE_TOLVANCOIN;
    return isCoin ? Cash::TolvanCoin : Cash::NONE;
}

}
