#pragma once

#include "client/records/LobbyRecords.h"
#include "features/goods/store/Catalogue.h"

namespace kestrava {

class CardStoreEntry : public StoreCellEntry<CardStoreData> {
public:
    explicit CardStoreEntry(Ptr<CardStoreData> row);

    int16_t CardPackCode() const { return model->cardPackCode; }
    PaymentCategory PaymentCat() const { return model->paymentCategory; }
    int Description() const { return model->description; }  // a text code
    int PaymentType() const { return model->paymentType; }
    Ptr<DownloadPath> IconPath() const;
    // The two packs that are free bonuses.
    bool IsAD() const { return AdType() != ADType::None; }
    ADType AdType() const;
};

/// The card packs that are on sale.
class CardStoreControl : public ListedCatalogue<CardStoreControl, CardStoreEntry> {
public:
    static void Open();
    /// Lists the free packs while the server offers them, and first while they can be had.
    static void SortDisplayList();
    static bool IsExistsFreeNormalCardPack();
    static bool IsExistsFreePremiumCardPack();
    static Ptr<DownloadPath> PreviewPath();

private:
    static bool IsListed(int code);
};

}
