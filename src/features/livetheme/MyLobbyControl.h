#pragma once

#include "features/shared/lobby/MyLobbyBgStoreParam.h"

namespace kestrava {

class LobbyBgStoreEntry;

/// The backgrounds of the player's own lobby: which are owned, which are shown, and which the stores list.
class MyLobbyControl {
public:
    using StoreRow = Ptr<LobbyBgStoreEntry>;
    using StoreRows = std::vector<StoreRow>;
    using Callback = Delegate<void(int code)>;  // 1000, or the server's refusal

    // NONE keeps what was chosen last. A tab has the number of the sell type that it shows, whatever its name says.
    enum class TapSortType { NORMAL, EVENT, LIMIT, ALL, NONE };
    enum class HaveSortType { ALL, HAVE, NOTHAVE, NONE };
    enum class GroupSortType { ALL, GROUP, NONE };

    static inline PerRun<bool> IsOpened;
    static inline PerRun<StoreRows> Map;                       // all whose sale has begun
    static inline PerRun<StoreRows> DataList;                  // those that pass the filters
    static inline PerRun<std::vector<int16_t>> MyLobbyBgList;  // the backgrounds that are owned
    static inline PerRun<bool> UpdateMyEquipBG{true};          // the pictures in use must be loaded again

    static void Open();
    static void Close();
    static void RefreshDisplay();
    static bool IsHaveBgState(int bgCode) { return std::ranges::count(MyLobbyBgList, bgCode) > 0; }
    static void AddMyLobbBgList(int16_t bgCode);

    static int16_t SelectedGroupId() { return selectGroupId_; }  // -1: none
    static void SetSelectedGroupId(int code) { selectGroupId_ = int16_t(code); }
    static void SortTypeReset();
    static const StoreRows& SortSetting(TapSortType tapType, HaveSortType haveType, GroupSortType groupType);
    /// For the main store, whose tabs are menus.
    static const StoreRows& SortSetting(int16_t menuid, HaveSortType haveType, GroupSortType groupType);

    static StoreRow FindBgStoreData(int storeCode);
    static StoreRow FindBgStoreDataFromBgCode(int bgCode);
    static MyLobbyBgStoreParam GetMyLobbyBgStoreItemParm(const StoreRow& row, MyLobbyBgStoreParam::OPEN_TYPE openType);
    static void OpenBgReward(const StoreRow& row, Delegate<void()> callback);  // mylobby/BackdropPurchaseAssist.cpp

    // An offer is new until somebody at this device has seen it.
    static bool GetNewItem(int storeCode);
    static void SetNewItem(bool isSeen, int storeCode);
    static void RefreshNewItem();

    static void getMyLobbyBgList(Callback callback);
    static void changeMyLobbyBg(Callback callback, int16_t bgCode);
    static void buyLobbyBgItem(Callback callback, int16_t storeCode);
    static void changeLobbyBgList(Callback callback, int bgCode, bool equip);

    /// The large pictures of those in use, shuffled. The old ones stay until all new ones have come.
    static const std::vector<Ptr<Texture>>& MyEquipBGList() { return myEquipBGList_; }
    static void RefreshMyBG(Delegate<void()> callback);

private:
    struct Reload;

    static const StoreRows& Filter(const Delegate<bool(const LobbyBgStoreEntry&)>& isOnTab, HaveSortType haveType,
                                   GroupSortType groupType);
    static void LoadNext(const Ptr<Reload>& reload);
    static void TrackReward(const LobbyBgStoreEntry& row);

    static inline PerRun<TapSortType> tapSortType_{TapSortType::ALL};
    static inline PerRun<HaveSortType> haveSortType_{HaveSortType::ALL};
    static inline PerRun<GroupSortType> groupSortType_{GroupSortType::ALL};
    static inline PerRun<int16_t> selectGroupId_{-1};
    static inline PerRun<std::vector<Ptr<Texture>>> myEquipBGList_;
};

}
