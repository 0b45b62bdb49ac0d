#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

namespace orrery {
class Skin;
}

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The currency of a price or a reward in the tables. Coins are `ProjectInfo::ProvidableItem_Cash_TolvanCoin`.
enum class ProvidableItem_Cash {
    DIAMOND = 1,
    FREE_DIAMOND,
    RHYTHM_POINT,
    FREE_RHYTHM_POINT,
    HEADPHONE,
    FREE_HEADPHONE,
    ARENACOIN = 15,
    FREE_ARENACOIN,
    MIC,
    FREE_MIC,
    NONE,
};

/// Which kinds of goods are cards.
class PaymentCard {
public:
    static bool IsCardPackPremium(PaymentCategory category);
    static bool IsCardPackYear(PaymentCategory category);
    static bool IsPaymentTypePremiumCardPack(PaymentCategory category);  // either of these
    static bool IsCardPacklimitedPremium(PaymentCategory category);
    static bool IsCardPackNormal(PaymentCategory category);
    static bool IsSingleCard(PaymentCategory category);  // chosen, or given for an occasion
    static bool IsPaymentTypeCardPack(PaymentCategory category);
    static bool IsPaymentTypeCard(PaymentCategory category);  // also some tickets
};

/// Which kinds of goods are currencies, and how those look.
class PaymentCash {
public:
    enum class TYPE { Diamond, RhythmPoint, Headphone, TolvanCoin, ArenaCoin, Mic, NONE };
    enum class Cash_Size_Type { SIZE_190X201, SIZE_80X80, SIZE_50x50, SIZE_42x37, SIZE_34x34 };

    /// The largest balances that are shown.
    struct Max {
        static constexpr int DIAMOND = 9'999'999, RHYTHMPOINT = 999'999'999, HEADPHONE = 99'999, TOLVANCOIN = 9'999'999,
                             ARENACOIN = 9'999'999, SELECT_CARD = 999;
    };

    /// The icons among the extra resources.
    enum class ExtraResourceCashType {
        Diamond_190x201 = 201,
        RhythmPoint_190x201 = 202,
        TolvanCoin_190x201 = 221,
        Diamond_80x80 = 222,
        RhythmPoint_80x80 = 223,
        Headphone_80x80 = 224,
        TolvanCoin_80x80 = 225,
        Diamond_50x50 = 605,
        RhythmPoint_50x50 = 604,
        Headphone_50x50 = 606,
        TolvanCoin_50x50 = 607,
        ArenaCoin_50x50 = 603,
        Mic_50x50 = 601,
        Diamond_42x37 = 701,
        RhythmPoint_42x37 = 700,
        Headphone_42x37 = 703,
        TolvanCoin_42x37 = 702,
        ArenaCoin_34x34 = 602,
        Mic_34x34 = 600,
        NONE = 601,
    };

    static TYPE GetPaymentCashType(PaymentCategory category);
    static bool IsPaymentDiamond(PaymentCategory category) { return Is(category, TYPE::Diamond); }
    static bool IsPaymentRhythmPoint(PaymentCategory category) { return Is(category, TYPE::RhythmPoint); }
    static bool IsPaymentHeadphone(PaymentCategory category) { return Is(category, TYPE::Headphone); }
    static bool IsPaymentTolvanCoin(PaymentCategory category) { return Is(category, TYPE::TolvanCoin); }
    // No category names the arena's currencies yet.
    static bool IsPaymentArenaCoin(PaymentCategory category) { return Is(category, TYPE::ArenaCoin); }
    static bool IsPaymentFeeArenaCoin(PaymentCategory category) { return IsPaymentArenaCoin(category); }
    static bool IsPaymentPaidArenaCoin(PaymentCategory category) { return IsPaymentArenaCoin(category); }
    static bool IsPaymentMic(PaymentCategory category) { return Is(category, TYPE::Mic); }

    static ExtraResourceCashType IconOf(TYPE type, Cash_Size_Type size);
    static auto Get_TYPE_EXTRA_Diamond(Cash_Size_Type size) { return IconOf(TYPE::Diamond, size); }
    static auto Get_TYPE_EXTRA_RhythmPoint(Cash_Size_Type size) { return IconOf(TYPE::RhythmPoint, size); }
    static auto Get_TYPE_EXTRA_Headphone(Cash_Size_Type size) { return IconOf(TYPE::Headphone, size); }
    static auto Get_TYPE_EXTRA_TolvanCoin(Cash_Size_Type size) { return IconOf(TYPE::TolvanCoin, size); }
    static auto Get_TYPE_EXTRA_ArenaCoin(Cash_Size_Type size) { return IconOf(TYPE::ArenaCoin, size); }
    static auto Get_TYPE_EXTRA_Mic(Cash_Size_Type size) { return IconOf(TYPE::Mic, size); }

    // Absent where there is no such icon.
    static Ptr<DownloadPath> GetCashExtraResourcePath(TYPE type, Cash_Size_Type size);
    static Ptr<DownloadPath> GetCashExtraResourcePath(ExtraResourceCashType icon);

    static Skin GetSprite(TYPE type);
    static Skin GetSprite(ProvidableItem_Cash currency);
    static Skin GetSprite(PaymentCategory category);

private:
    static bool Is(PaymentCategory category, TYPE type) { return GetPaymentCashType(category) == type; }
};

/// The currencies as the rows of prices and rewards name them.
class ProvidableCash {
public:
    static PaymentCash::TYPE GetProvidableCashType(ProvidableItem_Cash currency);
    static PaymentCash::TYPE GetProvidableCashType(int code) {
        return GetProvidableCashType(ProvidableItem_Cash(code));
    }
};

struct PaymentCategoryControl {
    using PaymentCard = kestrava::PaymentCard;
    using PaymentCash = kestrava::PaymentCash;
};

struct ProvidableItemControl {
    using ProvidableCash = kestrava::ProvidableCash;
};

}
