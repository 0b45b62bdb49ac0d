#include "features/goods/store/StarPassStoreControl.h"

#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

StarPassStoreEntry::StarPassStoreEntry(Ptr<StarPassStoreData> row)
    : ProductEntry(row),
      picture_({row->productImage, row->productImage}, AssetFolders::PATH_FOLDER_IMAGE_STARPASS_IMAGE, row->code) {
    picture_.Register();
}

bool StarPassStoreEntry::Takes(const Row& row) { return row.targetDevice == VersionControl::TargetDevice(); }
std::string StarPassStoreEntry::PassName() const { return LocaleControl::GetString(model->passName); }
std::string StarPassStoreEntry::Description() const { return LocaleControl::GetString(model->description); }

Ptr<StarPassStoreEntry> StarPassStoreControl::GetStarPass(int starPassID) {
    return FirstWhere([&](const Data& product) { return product.StarPassID() == starPassID; });
}

}
