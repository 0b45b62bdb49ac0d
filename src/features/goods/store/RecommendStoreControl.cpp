#include "features/goods/store/RecommendStoreControl.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

/// One kind of the things in a live theme's package.
struct PackageShare {
    int text;
    int count, owned;
};

std::vector<PackageShare> SharesOf(int16_t packageCode) {
    const auto package = LiveThemePackageDataControl::Find(packageCode);
    if (!package) return {};
    const auto share = [](int text, const std::vector<int16_t>& codes, auto isOwned) {
        return PackageShare{text, int(codes.size()), int(std::ranges::count_if(codes, isOwned))};
    };
    const auto ownsCard = [](int code) { return bool(LiveThemeControl::FindToThemeCardItem(code)); };
    return {share(181417031, package->LiveThemeCardList(), ownsCard),
            share(181417032, package->LiveThemeSoundList(), LiveThemeControl::CheckLiveThemeSound),
            share(181417033, package->LiveThemeLivePhotoList(), LiveThemeControl::CheckLiveThemeLivePhoto)};
}

}

RecommendStoreEntry::RecommendStoreEntry(Ptr<RecommendStoreData> row)
    : StoreCellEntry(row, AssetFolders::PATH_FOLDER_IMAGE_STORE_RECOMMNEND),
      LinkCodes(StoreRules::ToCodes(row->linkData)),
      detail_(row->descriptionImage, AssetFolders::PATH_FOLDER_IMAGE_STORE_RECOMMNEND, row->code, "_d") {}

bool RecommendStoreEntry::IsDisplayed(DateTime now) const {
    const auto isBought = [](int16_t code) { return StoreControl::FindCount(code) > 0; };
    return DisplayTerm().Contains(now) && (LinkCodes.empty() || std::ranges::any_of(LinkCodes, isBought));
}

std::string RecommendStoreEntry::Description() const { return LocaleControl::GetString(model->description); }
std::string RecommendStoreEntry::Sku() const { return std::string(Strings::Trim(model->sku)); }

bool RecommendStoreEntry::IsAllHave() const {
    const std::vector<PackageShare> shares = SharesOf(LiveThemePackageID());
    return !shares.empty() && std::ranges::all_of(shares, [](const auto& share) { return share.owned == share.count; });
}

std::vector<std::string> RecommendStoreEntry::DuplicateText() const {
    std::vector<std::string> lines;
    for (const PackageShare& share : SharesOf(LiveThemePackageID()))
        if (share.owned > 0) lines.push_back(FormatOrLog(LocaleControl::GetString(share.text), share.owned));
    return lines;
}

void RecommendStoreControl::Open() {
    ListedCatalogue::Open();
    LastUpdateTime = StoreRules::Now();
}

bool RecommendStoreControl::OneDaySellAvailable() {
    return std::ranges::any_of(DisplayList, [](const Ptr<Data>& offer) { return offer->OneDaySell(); });
}

bool RecommendStoreControl::IsUpdateBuyCount() {
    if (!OneDaySellAvailable() || TimeControl::IsToday(LastUpdateTime)) return false;
    LastUpdateTime = StoreRules::Now();
    return true;
}

}
