/*
 * Gives each headphone row a store cell whose picture and background come from one folder, while
 * the shared catalogue lists the rows by their index.
 */
#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class HeadphoneStoreEntry : public StoreCellEntry<HeadphoneStoreData> {
public:
    explicit HeadphoneStoreEntry(Ptr<HeadphoneStoreData> row)
        : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_HEADPHONE) {}

    int16_t Product() const { return model->itemCategory; }
};

/// The headphones that diamonds buy.
class HeadphoneStoreControl : public ListedCatalogue<HeadphoneStoreControl, HeadphoneStoreEntry> {};

}
