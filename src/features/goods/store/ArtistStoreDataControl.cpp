#include "features/goods/store/ArtistStoreDataControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"

namespace kestrava {

namespace {

Ptr<DownloadPath> ArtistPicture(const std::string& name, const AssetPath& folder, int code, const char* suffix) {
    return name.empty() ? nullptr : AssetPathControl::ToImagePath(name, folder, std::to_string(code), suffix);
}

}

ArtistStoreEntry::ArtistStoreEntry(Ptr<ArtistStoreData> row) : ProductEntry(std::move(row)) {
    AssetControl::AddDownloadPath(ProductImagePath());
    AssetControl::AddDownloadPath(DescriptionImagePath());
}

Ptr<DownloadPath> ArtistStoreEntry::ProductImagePath() const {
    return ArtistPicture(model->productImage, AssetFolders::PATH_FOLDER_IMAGE_PRODUCT, Code(), "_p");
}

Ptr<DownloadPath> ArtistStoreEntry::DescriptionImagePath() const {
    return ArtistPicture(model->descriptionImage, AssetFolders::PATH_FOLDER_IMAGE_DESC, Code(), "_d");
}

Ptr<ArtistStoreEntry> ArtistStoreDataControl::ArtistCodeFindData(int16_t artistPackCode) {
    return FirstWhere([&](const Data& product) { return product.ArtistPackID() == artistPackCode; });
}

void ArtistStoreDataControl::ChangePurchasedState(int16_t artistPackCode, bool state) {
    for (const auto& [code, product] : Map())
        if (product->ArtistPackID() == artistPackCode) product->Purchased = state;
}

bool ArtistStoreDataControl::HasNewItem(const std::string& checktime, int storemenuid) {
    return bool(FirstWhere([&](const Data& product) {
        return product.StoreMenuID() == storemenuid &&
               StoreRules::BeganSince(StoreRules::ToDate(product.StartAt()), checktime);
    }));
}

}
