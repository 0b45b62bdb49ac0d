#pragma once

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TableControl.h"
#include "world/schema/StoreRows.h"

namespace kestrava {

class ArtistStoreEntry : public TableEntry<ArtistStoreData> {
public:
    explicit ArtistStoreEntry(Ptr<ArtistStoreData> row) : TableEntry(std::move(row)) {
        AssetControl::AddDownloadPath(ProductImagePath());
    }

    int ProductName() const { return model->productName; }  // a text code
    Ptr<DownloadPath> ProductImagePath() const {
        if (model->productImage.empty()) return nullptr;
        return AssetPathControl::ToImagePath(model->productImage, AssetPathControl::PATH_FOLDER_IMAGE_PRODUCT,
                                             std::to_string(Code()), "_p");
    }
};

/// The artist packs that are on sale.
class ArtistStoreDataControl : public TableControl<ArtistStoreEntry> {
public:
    static void ChangePurchasedState(int16_t /*packCode*/, bool /*isPurchased*/) {}
    static Ptr<Data> ArtistCodeFindData(int16_t packCode) {
        for (const auto& [code, product] : Map())
            if (product->model->artistPackID == packCode) return product;
        return nullptr;
    }
};

}
