#pragma once

#include "features/goods/PaymentCategoryControl.h"
#include "features/shared/lobby/MyLobbyBgStroreItem.h"

namespace kestrava {

class GroupItem;
class LobbyMyLobbyView;
class Popup;
class Profile;

/// Runs the player's own side of the lobby while it is shown, and serves the stores that sell its backdrops.
class MyLobbyAssist : public Target {
public:
    enum RESULT { None, SUCCESS };
    enum class SelectTapType { ItemAll, ItemEvent, ItemLimit, ItemNormal };
    enum class SelectHaveSortType { SortAll, SortHave, SortNotHave };
    using CompleteCallback = Delegate<void(int result)>;
    using NewMarkCallback = Delegate<void(bool isNew)>;
    using Done = Delegate<void()>;

    // The panel (MyLobbyAssist.cpp).
    /// Calls back once, when the backdrops are there: with `None` it has closed again.
    static void Open(const Ref<LobbyMyLobbyView>& view, bool newMark, CompleteCallback callback,
                     NewMarkCallback newMarkCallback);
    static void Close();
    static bool IsOpen();
    static void MyLobbyRefresh();
    static void MyLobbyNewMarkSetting(bool hasNewOffer);

    // The stores (MyLobbyAssistStore.cpp).
    static void OnBgStore(Done closed = {});
    /// For links: in the lobby it brings up the panel and then the store. It calls back when that has closed.
    static void EventBannerOpenBgStore(const Done& callback);
    static int DisplayCount();
    /// Of the row at that place of `MyLobbyControl::DataList`.
    static MyLobbyBgStroreItem::Param StoreItemParamSetting(int index, MyLobbyBgStroreItem::OPEN_TYPE openType = {});
    static void DisplayTapSortSetting(SelectTapType type, const Done& callBack = {});
    static void DisplayHaveSortSetting(SelectHaveSortType type, const Done& callBack = {});
    /// Asks for a group, filters by it and shows it in `artistSort`, if there is one.
    static void DisplayGroupSortSetting(const Ref<Profile>& artistSort, Done complete,
                                        Delegate<void(int16_t groupCode)> callback);
    /// `callback` hears of a new choice, -1 for all groups; `complete` follows in any case.
    static void MyLobbySelectGroupOpen(const std::vector<int16_t>& groups, Done complete,
                                       Delegate<void(int16_t groupCode)> callback);
    static void OpenMyLobbyStoreDetailPopup(int16_t storeCode, Delegate<void(bool isChanged)> callBack);
    static void MyLobbyStoreUpdate(const Done& callBack);  // calls back only when a sale has begun meanwhile
    static void MyLobbyDataRefresh();
    static std::string TopCashRefresh(PaymentCash::TYPE type);

    /// Asks, pays and shows the backdrop. `hideCallBack` learns whether it was bought, before the popup that tells
    /// the player; `callBack` ends it, with false when the offer has changed. Who lacks money is led to the main
    /// store while `popup` is hidden, unless the caller does that in `onShortage`.
    static void MyLobbyStoreBuyPopup(Delegate<void(bool isBought)> hideCallBack, Delegate<void(bool)> callBack,
                                     const Ref<Popup>& popup, int16_t storeCode,
                                     Delegate<void(PaymentCash::TYPE)> onShortage = {});

    ~MyLobbyAssist() override;

private:
    void OnListReceived(int code);
    void BindEvents();
    void RefreshNewMarks();
    void ScreenLock_SceneControl(bool isLocked);
    void Complete(RESULT result);

    Ref<LobbyMyLobbyView> myLobbyView_;
    CompleteCallback completeCallback_;
    NewMarkCallback newMarkCallback_;
};

}
