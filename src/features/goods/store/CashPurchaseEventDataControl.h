#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class CashPurchaseEventEntry : public TimedEntry<CashPurchaseEventData> {
public:
    explicit CashPurchaseEventEntry(Ptr<CashPurchaseEventData> row)
        : TimedEntry(row), picture_(row->productImage, AssetFolders::PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, row->code),
          background_(row->productBgImage, AssetFolders::PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, row->code, "_s") {
        picture_.Register();
        background_.Register();
    }

    int PaymentCount = 0;  // how often the player has bought the product during the event

    PaymentCategory PaymentCat() const { return model->paymentCategory; }
    int16_t DiamondStoreCode() const { return model->diamondStoreCode; }
    int16_t BuyCount() const { return model->buyCount; }
    int ProductName() const { return model->productName; }  // text codes
    int ProductDescription() const { return model->productDescription; }
    Ptr<DownloadPath> ProductImagePath() const { return picture_.Path(); }
    Ptr<DownloadPath> productBgImagePathPath() const { return background_.Path(); }
    bool IsValid(DateTime time) const { return IsDisplayed(time) && PaymentCount < BuyCount(); }

private:
    StorePicture picture_, background_;
};

/// The gifts that come with the first purchases of a diamond product.
class CashPurchaseEventDataControl : public Catalogue<CashPurchaseEventEntry> {
public:
    static Ptr<Data> GetData(int code) { return code > 0 ? Find(code) : nullptr; }

    static List GetDataWithDiamondCode(int diamondCode) {
        return Where([&](const Data& event) { return diamondCode >= 0 && event.DiamondStoreCode() == diamondCode; });
    }
};

}
