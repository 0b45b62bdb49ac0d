#include "features/goods/store/StoreMenuControl.h"

#include "data/AssetControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/DiamondStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreNewsControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

enum class MenuKind {
    News,
    Recommend,
    Diamond,
    CardPack,
    RhythmPoint,
    Headphone,
    Inventory,
    Special,
    MyStore,
    LobbyBg,
    ArtistPack
};

/// The preference that keeps the last visit of a menu.
std::string VisitKey(int code) {
    using enum StoreMenuControl::STORECODE::Value;
    static constexpr std::pair<int, const char*> names[] = {
        {New0, "New0"},
        {Recommand100, "Recommand100"},
        {Recommand101, "Recommand101"},
        {Recommand102, "Recommand102"},
        {Cardpack2000, "Cardpack2000"},
        {Cardpack2001, "Cardpack2001"},
        {Diamond, "Diamond"},
        {Rhytmpoint, "Rhytmpoint"},
        {Headphone, "Headphone"},
        {Select4000, "Select4000"},
        {Select4001, "Select4001"},
        {Select4002, "Select4002"},
        {MyStore, "MyStore"},
        {Lobbybg7000, "Lobbybg7000"},
        {Lobbybg7001, "Lobbybg7001"},
        {Lobbybg7002, "Lobbybg7002"},
        {ArtistPack, "ArtistPack"},
        {Inventory, "Inventory"},
        {PopupStore, "PopupStore"},
    };
    for (const auto& [menu, name] : names)
        if (menu == code) return name;
    return std::to_string(code);
}

}

StoreMenuEntry::StoreMenuEntry(Ptr<StoreMenuData> row)
    : TimedEntry(row), PointRewardIDList(StoreRules::ToCodes(row->pointRewardID)),
      banner_({row->bannerContentsKR, row->bannerContentsUS}, AssetFolders::PATH_FOLDER_IMAGE_STORE_MENU_KR,
              AssetFolders::PATH_FOLDER_IMAGE_STORE_MENU_US, row->code) {
    AssetControl::AddDownloadPath(bannerImagePath());
}

bool StoreMenuEntry::IsFreeMenu() const {
    return Code() == StoreMenuControl::STORECODE::Cardpack2000 || Code() == StoreMenuControl::STORECODE::Cardpack2001;
}

bool StoreMenuEntry::IsFree() const {
    if (Code() == StoreMenuControl::STORECODE::Cardpack2000) return ADControl::IsFreePremiumCardPack();
    return IsFreeMenu() && ADControl::IsFreeNormalCardPack();
}

Ptr<DownloadPath> StoreMenuEntry::bannerImagePath() const {
    return IsDisplayed(StoreRules::Now()) ? banner_.Path() : nullptr;
}

void StoreMenuControl::Open() {
    Close();
    Catalogue::Open();
    for (const auto& [code, menu] : Map()) {
        MapTapGroup.try_emplace(menu->TapGroup(), menu->Code());
        MapStoreType.try_emplace(menu->StoreType(), menu->Code());
        CurrentOpenMap.try_emplace(code, menu->Code());
    }
}

void StoreMenuControl::Close() {
    Catalogue::Close();
    DisplayList.clear();
    MapTapGroup = MapStoreType = CurrentOpenMap = {};
}

void StoreMenuControl::UpdateDisplayList(int tapGroup) {
    DisplayList = SortedWhere([&](const Data& menu) {
        return menu.TapGroup() == tapGroup && HasChildStoreItem(menu.StoreType(), menu.Code());
    });
}

bool StoreMenuControl::HasChildStoreItem(int storetype, int storemenuid) {
    switch (MenuKind(storetype)) {
    case MenuKind::Recommend: return bool(RecommendStoreControl::FindStoreMenuID(storemenuid));
    case MenuKind::CardPack:
        CardStoreControl::SortDisplayList();
        return bool(CardStoreControl::FindStoreMenuID(storemenuid));
    case MenuKind::Special: return SpecialStoreControl::CheckHasItem(storemenuid);
    case MenuKind::LobbyBg: return bool(LobbyBgStoreDataControl::FindStoreMenuID(storemenuid));
    default: return true;
    }
}

bool StoreMenuControl::HasParentsStoreItem(int code) {
    const auto first = std::ranges::find_if(MapStoreType, [&](const auto& entry) { return entry.second == code; });
    switch (first == MapStoreType.end() ? MenuKind::News : MenuKind(first->first)) {
    case MenuKind::News:
    case MenuKind::Inventory:
    case MenuKind::MyStore: return true;
    case MenuKind::Recommend: return !RecommendStoreControl::DisplayList.empty();
    case MenuKind::Diamond: return !DiamondStoreControl::DisplayList.empty();
    case MenuKind::RhythmPoint: return !RhythmPointStoreControl::DisplayList.empty();
    case MenuKind::Headphone: return !HeadphoneStoreControl::DisplayList.empty();
    case MenuKind::Special: return !SpecialStoreControl::DisplayList.empty();
    case MenuKind::CardPack: CardStoreControl::SortDisplayList(); return !CardStoreControl::DisplayList.empty();
    case MenuKind::LobbyBg: return !LobbyBgStoreDataControl::DisplayList.empty();
    case MenuKind::ArtistPack: return CardBookTuning::IsOnArtistPack;
    }
    return false;
}

int StoreMenuControl::GetItemCount(int code) {
    const Ptr<Data> menu = Find(code);
    switch (menu ? menu->TapGroup() : int16_t(TAPGROUP::New0)) {
    case TAPGROUP::Recommand1: return RecommendStoreControl::FindStoreMenuID(code) ? 1 : 0;
    case TAPGROUP::Cardpack2: return CardStoreControl::FindStoreMenuID(code) ? 1 : 0;
    case TAPGROUP::Select4: return SpecialStoreControl::CheckHasItem(code) ? 1 : 0;
    default: return 1;
    }
}

bool StoreMenuControl::CheckNewMark(int code, bool onlycheck) {
    const bool isKnown = Preferences::HasKey(VisitKey(code));
    const bool isNew = isKnown && (GetNewMark(code).empty() || HasNewItem(code));
    if (!isKnown || (isNew && !onlycheck)) SetNewMark(code);
    return isNew;
}

bool StoreMenuControl::HasNewItem(int code) {
    const Ptr<Data> menu = Find(code);
    const std::string checktime = GetNewMark(code);
    switch (menu ? menu->TapGroup() : int16_t(TAPGROUP::New0)) {
    case TAPGROUP::New0: return StoreNewsControl::HasNewItem(checktime);
    case TAPGROUP::Recommand1: return RecommendStoreControl::HasNewItem(checktime, code);
    case TAPGROUP::Cardpack2: return CardStoreControl::HasNewItem(checktime, code);
    case TAPGROUP::Select4: return SpecialStoreControl::HasNewItem(checktime, code);
    case TAPGROUP::Lobbybg7: return LobbyBgStoreDataControl::HasNewItem(checktime, code);
    // For these two, asking counts as a visit.
    case TAPGROUP::ArtistPack8: SetNewMark(code); return ArtistStoreDataControl::HasNewItem(checktime, code);
    case TAPGROUP::MyStore: SetNewMark(code); return false;
    default: return false;
    }
}

std::string StoreMenuControl::GetNewMark(int code) { return Preferences::GetString(VisitKey(code)); }

bool StoreMenuControl::DeleteNewMark(int code) {
    const bool isKnown = Preferences::HasKey(VisitKey(code));
    if (isKnown) Preferences::SetString(VisitKey(code), "");
    else SetNewMark(code);
    return isKnown;
}

void StoreMenuControl::SetNewMark(int code) {
    const DateTime now = StoreRules::Now();
    Preferences::SetString(VisitKey(code), Format("{0:0000}/{1:00}/{2:00} {3:00}:{4:00}:{5:00}", now.Year(),
                                                  now.Month(), now.Day(), now.Hour(), now.Minute(), now.Second()));
}

bool StoreMenuControl::HasAnyNewMark() {
    return std::ranges::any_of(CurrentOpenMap, [](const auto& entry) {
        const int16_t code = entry.second;
        return code != STORECODE::PopupStore && GetItemCount(code) != 0 && CheckNewMark(code, true);
    });
}

}
