#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class LobbyBgStoreEntry : public TimedEntry<LobbyBgStoreData> {
public:
    /// Throws for a background that the tables lack.
    explicit LobbyBgStoreEntry(Ptr<LobbyBgStoreData> row);

    static bool Takes(const Row& row);

    /// From its start on, and also after its end, of which its cell tells.
    bool IsDisplayed(DateTime now) const { return StartAt() < 1 || StoreRules::ToDate(StartAt()) < now; }

    int16_t LobbyBgID() const { return model->lobbyBgID; }
    int16_t SellType() const { return model->sellType; }
    int16_t OrderIndex() const { return model->orderIndex; }
    int16_t Index() const { return OrderIndex(); }
    int16_t StoreMenuID() const { return model->StoreMenuID; }
    const std::string& Sku() const { return model->sku; }
    const std::string& AnalyticsData() const { return model->analyticsData; }
    std::string SellName() const;
    std::string Description() const;
    kestrava::PaymentCategory PaymentCategory() const;  // of its price
    double Price() const { return model->price.value_or(0); }
    int TargetDevice() const { return model->targetDevice.value_or(-1); }
    int64_t StartAt() const { return std::max<int64_t>(TimedEntry::StartAt(), 0); }
    bool IsLink() const { return model->isLink.value_or(false); }
    int16_t EventManagementID() const { return model->eventManagementID.value_or(0); }
};

/// The lobby backgrounds that are on sale.
class LobbyBgStoreDataControl : public ListedCatalogue<LobbyBgStoreDataControl, LobbyBgStoreEntry> {
public:
    static inline PerRun<std::vector<int16_t>> GroupIdList;  // the groups that have a background here

    static void Open();
    static void Close();
    static void UpdateDisplay() { UpdateDisplayList(); }
    static Ptr<Data> GetStoreData(int lobbyBgId);
};

}
