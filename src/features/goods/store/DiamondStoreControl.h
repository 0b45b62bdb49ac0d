/*
 * Lists the diamond products meant for this device, tying each to the cash purchase events that
 * are found by its code.
 */
#pragma once

#include "features/goods/store/CashPurchaseEventDataControl.h"

namespace kestrava {

class DiamondStoreEntry : public StoreCellEntry<DiamondStoreData> {
public:
    // The events are looked up once, here; IsEvent later tests that same list against the time it
    // is given.
    explicit DiamondStoreEntry(Ptr<DiamondStoreData> row)
        : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_DIAMOND),
          Events(CashPurchaseEventDataControl::GetDataWithDiamondCode(row->code)) {}

    static bool Takes(const Row& row) { return StoreRules::IsForThisDevice(row.targetDevice); }

    const std::vector<Ptr<CashPurchaseEventEntry>> Events;

    bool IsEvent(DateTime time) const {
        return std::ranges::any_of(Events, [&](const auto& event) { return event->IsValid(time); });
    }
};

/// The store's page of diamonds.
class DiamondStoreControl : public ListedCatalogue<DiamondStoreControl, DiamondStoreEntry> {};

}
