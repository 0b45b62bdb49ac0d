#include "features/goods/store/CardStoreControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/StoreControl.h"

namespace kestrava {

CardStoreEntry::CardStoreEntry(Ptr<CardStoreData> row)
    : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_CARD, AssetFolders::PATH_FOLDER_IMAGE_STORE_CARDSTORE) {
    AssetControl::AddDownloadPath(IconPath());
}

Ptr<DownloadPath> CardStoreEntry::IconPath() const { return ExtraResourceControl::FindPath(model->iconImage); }

ADType CardStoreEntry::AdType() const {
    if (Code() == StoreControl::FreeNormalCardPackCode) return ADType::NormalCardPack;
    return Code() == StoreControl::FreePremiumCardPackCode ? ADType::PremiumCardPack : ADType::None;
}

void CardStoreControl::Open() {
    ListedCatalogue::Open();
    AssetControl::AddDownloadPath(PreviewPath());
}

void CardStoreControl::SortDisplayList() {
    for (const int code : {StoreControl::FreeNormalCardPackCode, StoreControl::FreePremiumCardPackCode}) {
        const Ptr<Data> pack = Find(code);
        std::erase(DisplayList, pack);
        if (pack && ADControl::IsOn(pack->AdType())) DisplayList.push_back(pack);
    }
    std::ranges::sort(DisplayList, {}, [](const Ptr<Data>& pack) {
        return std::tuple(!(pack->IsAD() && ADControl::IsEnabled(pack->AdType())), pack->Index(), pack->Code());
    });
}

bool CardStoreControl::IsListed(int code) { return std::ranges::count(DisplayList, Find(code)) > 0; }
bool CardStoreControl::IsExistsFreeNormalCardPack() { return IsListed(StoreControl::FreeNormalCardPackCode); }
bool CardStoreControl::IsExistsFreePremiumCardPack() { return IsListed(StoreControl::FreePremiumCardPackCode); }

Ptr<DownloadPath> CardStoreControl::PreviewPath() {
    constexpr int preview = 100704011;  // the text names the picture
    return AssetPathControl::ToImagePath(LocaleControl::GetString(preview), AssetFolders::PATH_FOLDER_IMAGE_STORE,
                                         std::to_string(preview));
}

}
