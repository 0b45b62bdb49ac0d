#include "features/livetheme/LiveThemeCard.h"

#include "data/AssetControl.h"
#include "features/cards/InventoryControl.h"
#include "features/shared/ViewData.h"

namespace kestrava {

Ptr<GroupItem> ThemeCardItem::GetGroupItem() const {
    return InventoryControl::FindToGroupItem(LiveThemeCard->GroupCode());
}

void ThemeCardItem::PreloadSmall(PathList& paths) const {
    const auto shown = ViewData::GetSmallLiveThemeViewData(*this);
    for (const auto& path : {shown.photoPath, LiveThemeCard->LiveThemeSignSmallImage})
        AssetControl::AddPathSafe(paths, path);
}

void ThemeCardItem::PreloadLarge(PathList& paths) const {
    const auto shown = ViewData::GetLargeLiveThemeViewData(*this);
    for (const auto& path : {shown.photoPath, shown.signaturePath}) AssetControl::AddPathSafe(paths, path);
}

Ptr<ThemeCardItem> LiveThemeItem::GetLiveThemeCard(int artistIndex) const {
    return size_t(artistIndex) < ThemeCardItemList.size() ? ThemeCardItemList[size_t(artistIndex)] : nullptr;
}

void LiveThemeItem::PreloadSmall(ThemeCardItem::PathList& paths) const {
    for (const auto& card : ThemeCardItemList)
        if (card) card->PreloadSmall(paths);
}

}
