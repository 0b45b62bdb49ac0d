#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

class StoreNewsEntry : public TimedEntry<StoreHomeData> {
public:
    explicit StoreNewsEntry(Ptr<StoreHomeData> row);

    int16_t Index() const { return model->orderIndex; }
    std::optional<int16_t> LinkedStore() const { return model->LinkedStore; }
    Ptr<DownloadPath> ProductImagePath() const { return banner_.Path(); }

private:
    StorePicture banner_;
};

/// The banners on the store's first page.
class StoreNewsControl : public ListedCatalogue<StoreNewsControl, StoreNewsEntry> {
public:
    static constexpr const List& NewItemDisplayList = DisplayList;

    static void Open();
    static void Close();
    static void Clear() { DisplayList.clear(); }
    static bool HasNewItem(const std::string& checktime);
};

}
