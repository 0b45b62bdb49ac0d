#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class RecommendStoreEntry : public StoreCellEntry<RecommendStoreData, 0> {
public:
    explicit RecommendStoreEntry(Ptr<RecommendStoreData> row);

    static bool Takes(const Row& row) { return StoreRules::IsForThisDevice(row.targetDevice); }

    /// The products of which the player must have bought one to see this.
    const std::vector<int16_t> LinkCodes;

    bool IsDisplayed(DateTime now) const;
    std::string Description() const;
    std::string Sku() const;
    int ProductCode() const { return model->product.value_or(0); }
    PaymentCategory PaymentCat() const { return model->paymentCategory.value_or(PaymentCategory::CARD_PACK_SPECIAL); }
    int PaymentType() const { return model->paymentType; }
    int16_t SellType() const { return model->sellType; }
    int16_t DescriptionType() const { return model->descriptionType.value_or(0); }
    int16_t OrderIndex() const { return model->orderIndex; }
    int16_t TotalBuyCount() const { return model->totalBuyCount.value_or(0); }
    int16_t PointRewardCode() const { return model->pointReward.value_or(-1); }
    int GetPoint() const { return model->getPoint.value_or(0); }
    bool OneDaySell() const { return model->onedaySell.value_or(false); }
    Ptr<DownloadPath> DescriptionImagePath() const { return detail_.Path(); }

    bool IsLiveThemePackage() const { return model->liveThemePackageID.has_value(); }
    int16_t LiveThemePackageID() const { return model->liveThemePackageID.value_or(-1); }
    bool IsAllHave() const;
    /// A line for each kind of which the player owns something already.
    std::vector<std::string> DuplicateText() const;

private:
    StorePicture detail_;
};

/// The packages and offers that the store recommends.
class RecommendStoreControl : public ListedCatalogue<RecommendStoreControl, RecommendStoreEntry> {
public:
    static inline PerRun<DateTime> LastUpdateTime;

    static void Open();
    static bool OneDaySellAvailable();
    /// True once for each new day, while an offer of the day is on show: its count starts again.
    static bool IsUpdateBuyCount();
};

}
