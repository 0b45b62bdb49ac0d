#include "features/goods/store/StoreNewsControl.h"

#include "features/lobby/NewsControl.h"

namespace kestrava {

StoreNewsEntry::StoreNewsEntry(Ptr<StoreHomeData> row)
    : TimedEntry(row),
      banner_({row->bannerContentsKR, row->bannerContentsUS}, AssetFolders::PATH_FOLDER_IMAGE_STORE_BANNER_KR,
              AssetFolders::PATH_FOLDER_IMAGE_STORE_BANNER_US, row->code) {
    banner_.Register();
}

void StoreNewsControl::Open() {
    Close();
    ListedCatalogue::Open();
    if (Map().empty()) Log::Error("StoreNewsControl node is null");
}

void StoreNewsControl::Close() {
    if (IsOpened()) NewsControl::LastTime = {};
    ListedCatalogue::Close();
}

bool StoreNewsControl::HasNewItem(const std::string& checktime) {
    return std::ranges::any_of(NewItemDisplayList, [&](const Ptr<Data>& banner) {
        return StoreRules::BeganSince(banner->DisplayTerm().StartAt(), checktime);
    });
}

}
