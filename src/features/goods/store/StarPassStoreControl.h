#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class StarPassStoreEntry : public ProductEntry<StarPassStoreData> {
public:
    explicit StarPassStoreEntry(Ptr<StarPassStoreData> row);

    /// Only what is meant for this very platform.
    static bool Takes(const Row& row);

    int16_t StarPassID() const { return model->starPassID; }
    std::string PassName() const;
    std::string Description() const;
    const Term& DisplaySellTerm() const { return DisplayTerm(); }
    bool IsDisplayedSellPass() const { return IsDisplayed(StoreRules::Now()); }
    Ptr<DownloadPath> ProductImagePath() const { return picture_.Path(); }

private:
    StorePicture picture_;
};

/// The premium sides of the season passes, as products.
class StarPassStoreControl : public Catalogue<StarPassStoreEntry> {
public:
    static Ptr<Data> GetStarPass(int starPassID);
};

}
