#pragma once

#include "features/goods/store/Catalogue.h"

#include <map>

namespace kestrava {

class StoreMenuEntry : public TimedEntry<StoreMenuData> {
public:
    explicit StoreMenuEntry(Ptr<StoreMenuData> row);

    static bool Takes(const Row& row) { return row.unLock; }

    const std::vector<int16_t> PointRewardIDList;

    int16_t Index() const { return model->orderIndex; }
    int16_t OderIndex() const { return Index(); }
    int16_t TapGroup() const { return model->tabGroup; }
    std::optional<int64_t> TapGroupName() const { return model->tabGroupName; }  // text codes
    std::optional<int64_t> TapName() const { return model->tabName; }
    int16_t StoreType() const { return model->storeType; }
    bool IsFreeMenu() const;                    // it may have a free pack,
    bool IsFree() const;                        // which can be had now
    Ptr<DownloadPath> bannerImagePath() const;  // absent outside its period

private:
    StorePicture banner_;
};

/// The tabs of the store, the menus in each, and which of them have something new.
class StoreMenuControl : public Catalogue<StoreMenuEntry> {
public:
    /// They compare with the numbers of the table.
    struct TAPGROUP {
        enum Value : int16_t {
            New0,
            Recommand1,
            Cardpack2,
            Diamond,
            Select4,
            MyStore = 6,
            Lobbybg7,
            ArtistPack8,
            Inventory9,
            PopupStore,
        };
    };

    struct STORECODE {
        enum Value : int16_t {
            New0 = 0,
            Recommand100 = 100,
            Recommand101,
            Recommand102,
            Cardpack2000 = 2000,
            Cardpack2001,
            Diamond = 3000,
            Rhytmpoint,
            Headphone,
            Select4000 = 4000,
            Select4001,
            Select4002,
            MyStore = 6000,
            Lobbybg7000 = 7000,
            Lobbybg7001,
            Lobbybg7002,
            ArtistPack = 8000,
            Inventory = 9000,
            PopupStore = 10000,
        };
    };

    static inline PerRun<List> DisplayList;  // of the tab that was asked for last
    /// The first menu of each tab and of each type of store, in the table's order.
    static inline PerRun<OrderedMap<int, int16_t>> MapTapGroup, MapStoreType;
    static inline PerRun<OrderedMap<int, int16_t>> CurrentOpenMap;  // every menu

    static void Open();
    static void Close();
    static int MenuCount() { return int(MapTapGroup.size()); }

    /// The menus of a tab that have something to show.
    static void UpdateDisplayList(int tapGroup);
    static bool HasChildStoreItem(int storetype, int storemenuid);
    static bool HasParentsStoreItem(int code);  // whether its whole catalogue has anything
    static int GetItemCount(int code);          // 0 or 1

    /// Whether the menu has something new. Unless it is only a check, this counts as a visit.
    static bool CheckNewMark(int code, bool onlycheck);
    static std::string GetNewMark(int code);  // the last visit: "2021/03/04 17:06:07"
    static void SetNewMark(int code);
    /// Makes it new until the next visit. False for a newcomer, to whom nothing there is news.
    static bool DeleteNewMark(int code);
    /// For the lobby's button.
    static bool HasAnyNewMark();

private:
    static bool HasNewItem(int code);
};

}
