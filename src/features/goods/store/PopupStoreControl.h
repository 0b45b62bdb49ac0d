#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

/// A package that is offered in a popup of its own.
class PopupOfferEntry : public ProductEntry<PopupStoreData> {
public:
    explicit PopupOfferEntry(Ptr<PopupStoreData> row);

    std::string Subject() const;
    std::string Description() const;
    std::string DetailDescription() const;
    kestrava::PrintSight PrintSight() const { return model->printSight; }
    kestrava::ActionType ActionType() const { return model->actionType; }
    int16_t MaxActionCount() const { return model->actionCount; }
    int16_t MaxDayCount() const { return model->dayCount; }
    Ptr<DownloadPath> ProductImagePath() const { return picture_.Path(); }

private:
    StorePicture picture_;
};

class PopupListStoreEntry : public PopupOfferEntry {
public:
    using PopupOfferEntry::PopupOfferEntry;

    static bool Takes(const Row& row) { return StoreRules::IsForThisDevice(row.targetDevice); }

    int BuyCount = 0;  // how many more the server would sell to the player

    int16_t TotalBuyCount() const { return model->buyCount; }
    bool OneDaySell() const { return model->onedaySell.value_or(false); }
    bool IsAvailable() const { return BuyCount > 0; }
};

/// The limited packages that the lobby offers once a day.
class PopupListStoreControl : public Catalogue<PopupListStoreEntry> {
public:
    static List GetDisplayList();
    static bool OneDaySellAvailable();
    /// Whether the player wants no more of them today.
    static bool SameTodayCheck();
    static void TodayCheckSave();
};

class PopupStoreEntry : public PopupOfferEntry {
public:
    using PopupOfferEntry::PopupOfferEntry;

    int ActionCount = 0;  // today

    // What this device remembers for the player.
    int DayCount() const;  // how often it was shown today
    void SetDayCount(int count);
    bool IsAvailable() const;
    void SetIsAvailable(bool isAvailable);
    DateTime OpenTime();  // the day of the counts
    void SetOpenTime(DateTime time);

    bool IsValid() const { return DayCount() < MaxDayCount() && ActionCount >= MaxActionCount(); }
};

/// The offers that appear when the player has done something often enough.
class PopupStoreControl : public ListedCatalogue<PopupStoreControl, PopupStoreEntry> {
public:
    static void Increase(PrintSight sight, ActionType actionType);
    static List GetDataList();  // those that are due
};

}
