#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class CardInvenExpandStoreEntry : public StoreCellEntry<CardInvenExpandStoreData> {
public:
    explicit CardInvenExpandStoreEntry(Ptr<CardInvenExpandStoreData> row)
        : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND) {}

    int MapKey() const { return model->currentExpandCount; }
    PaymentCategory PaymentCat() const { return model->paymentCategory; }
};

/// The steps in which room for cards is sold. A step is found by the room that has been bought before it.
class CardInvenExpandStoreControl : public Catalogue<CardInvenExpandStoreEntry> {
public:
    static Ptr<Data> First() { return Find(0); }
    static int DisplayCount() { return Map().empty() ? 0 : 1; }

    /// The room of all steps together.
    static int MaxExpandCount() {
        int count = 0;
        for (const auto& [before, step] : Map()) count += step->Quantity() + step->BonusQuantity();
        return count;
    }
};

}
