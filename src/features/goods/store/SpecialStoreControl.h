#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class SpecialStoreEntry : public StoreCellEntry<SpecialStoreData, 0> {
public:
    explicit SpecialStoreEntry(Ptr<SpecialStoreData> row)
        : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_TOLVAN_COIN,
                         AssetFolders::PATH_FOLDER_IMAGE_STORE_SPECIAL) {}

    PaymentCategory PaymentCat() const { return model->paymentCategory; }
    int ItemDetailCode() const { return model->itemDetailCode.value_or(0); }
    int16_t ParentsID() const { return model->parentsID.value_or(-1); }
    bool IsInventoryItem() const { return model->inventory; }
    std::string Description() const;

    // It costs both prices. One counts when it has a payment and an amount.
    std::optional<int16_t> Payment1() const { return model->payment[0]; }
    std::optional<int16_t> Payment2() const { return model->payment[1]; }
    std::optional<int> Price1() const { return model->price[0]; }
    std::optional<int> Price2() const { return model->price[1]; }
    int16_t PaymentIcon1() const { return model->paymentIcon[0].value_or(-1); }
    int16_t PaymentIcon2() const { return model->paymentIcon[1].value_or(-1); }
};

/// The tickets, changers and materials that are on sale. `DisplayList` has those that belong to no other row.
class SpecialStoreControl : public ListedCatalogue<SpecialStoreControl, SpecialStoreEntry> {
public:
    static inline PerRun<List> DisplayListAll;  // all products on show, whatever they belong to

    static void Close();
    static void UpdateDisplayList();
    static bool CheckHasItem(int storemenuid) { return bool(FindStoreMenuID(storemenuid)); }
    static bool IsSpecialStoreProduct(PaymentCategory paymentCategory);
    static int GetSelectMapKey(PaymentCategory type);  // the code of its first row, or -1
};

}
