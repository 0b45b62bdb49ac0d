#pragma once

#include "features/store/StoreNewsView.h"
#include "features/store/cells/ProductItems.h"

namespace kestrava {

class StoreMenuEntry;
class StorePopup;

/// Turns the rows of the catalogues, with what the player has and has bought, into what the cells show.
class StoreCells {
public:
    using Product = Ptr<StoreItem::Param>;
    using Products = std::vector<Product>;

    /// Those of one menu, in the order of the shelf. `store` is told when the time of one is over.
    static Products GetParams(StoreType type, int menuCode, const Ref<StorePopup>& store);
    static Product GetInvenExpandParam();  // absent when no room is sold
    static std::vector<StoreNewsView::Param> GetNewsParams();
    static std::string TaglineOf(const StoreMenuEntry& menu);
    static bool CheckPointReward(const Products& products);  // whether any brings bonus points

    // One product.
    static Ptr<RecommendStoreItem::Param> Of(const RecommendStoreEntry& row);
    static Ptr<CardPackStoreItem::Param> Of(const CardStoreEntry& row);
    static Ptr<SpecialStoreItem::Param> Of(const SpecialStoreEntry& row);
    static Product Of(const RhythmPointStoreEntry& row);
    static Product Of(const HeadphoneStoreEntry& row);

    /// The column of the tile that heads the tickets of that kind in this menu; the first, when it has none.
    static int LargeIndexOf(PaymentCategory ticket, int menuCode);

private:
    static Products GetRecommendParams(int menuCode, const Ref<StorePopup>& store);
    static Products GetDiamondParams();
    static Products GetCardPackParams(int menuCode, const Ref<StorePopup>& store);
    static Products GetSpecialParams(int menuCode, const Ref<StorePopup>& store);
};

}
