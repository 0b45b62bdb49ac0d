#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class RhythmPointStoreEntry : public StoreCellEntry<RhythmPointStoreData> {
public:
    explicit RhythmPointStoreEntry(Ptr<RhythmPointStoreData> row)
        : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT) {}
};

/// The rhythm points that diamonds buy.
class RhythmPointStoreControl : public ListedCatalogue<RhythmPointStoreControl, RhythmPointStoreEntry> {};

}
