#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/goods/ArtistPackView.h"
#include "features/store/PointRewardItemView.h"
#include "features/store/StoreFilterView.h"
#include "features/store/StoreMenuListView.h"
#include "features/store/StoreNewsView.h"
#include "features/store/backdrops/MyLobbyBgStoreSlotView.h"
#include "features/store/cells/StoreSlotView.h"
#include "features/store/mystore/MyStoreView.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

class StoreMenuEntry;

/// The store: its menu at the left, and the page of the chosen menu. What is clicked there goes to StoreAssist.
class StorePopup : public Popup {
public:
    using TYPE = StoreType;
    enum class POPUP_TYPE { Banner, CommonScroll, InventoryExpand, BGStore, MyStore, ArtistPack };

    struct Params : Popup::Params {
        using Click = Delegate<void()>;
        using CodeClick = Delegate<void(int code)>;
        using ProductClick = Delegate<void(int code, TYPE type)>;

        int code = 0;                             // of the menu that it opens with
        std::vector<std::string> menuTitleArray;  // of the kinds of goods; the menus take theirs from their table
        bool showAdOfferwall = false;
        ProductClick itemClickedCallback, itemDetailClickedCallback;
        CodeClick itemUseClickedCallback, clickedBgStoreCallback, clickedPointRewardCallback;
        Delegate<void(int16_t code)> clickedArtistPackCallback, clickedArtistPackEquipCallback;
        Delegate<void(int16_t code, ArtistPackPlace opener)> clickedArtistPackDetailCallback;
        Click clickedAdCallback, clickedAdOfferwallCallback, clickedPopupStoreCallback;
        Click clickTransactionCallback, clickedProbabilityCallback;
        Click clickedBgGroupCallback, clickedArtistPackGroupCallback;
        Delegate<void()> updateCallback;  // ten times a second, while the player sees the store
        Delegate<void()> closedCallback;  // also when it is aborted
    };

    static inline PerRun<std::string> BGM_SHOP;  // its music

    Bound<StoreMenuListView> storeMenuListView{this, "storeMenuListView"};
    List<Bound<GameObject>> menus{this, "menus"};  // the pages
    Bound<Animation> pageTurn{this, "pageTurn"};

    Bound<StoreNewsView> newItemView{this, "newItemView"};
    Bound<GameObject> bannerBase{this, "bannerBase"};
    Bound<RawImage> bannerImg{this, "bannerImg"};
    Bound<Text> bannerGroup{this, "bannerGroup"};
    Bound<Text> bannerTitle{this, "bannerTitle"};
    Bound<Text> specialMessage{this, "specialMessage"};
    Bound<StoreSlotView> slotView{this, "slotView"};
    Bound<PointRewardItemView> pointRewardView{this, "pointRewardView"};
    Bound<StoreItem> invenExpandItem{this, "invenExpandItem"};
    Bound<StoreFilterView> topStoreView{this, "topStoreView"};
    Bound<MyLobbyBgStoreSlotView> slotBGStoreView{this, "slotBGStoreView"};
    Bound<MyStoreView> myStoreView{this, "myStoreView"};
    Bound<StoreFilterView> artistPackTopView{this, "artistPackTopView"};
    Bound<ArtistPackView> artistPackView{this, "artistPackView"};

    List<Bound<Text>> balances{this, "balances"};                            // by currency
    Bound<GameObject> tolvanCoinFrontEffect{this, "tolvanCoinFrontEffect"};  // where coins buy something
    Bound<GameObject> newMicMax{this, "newMicMax"};
    Bound<GameObject> RemainingTimeBase{this, "RemainingTimeBase"};
    Bound<Text> remainingTime{this, "remainingTime"};
    ButtonCache btnAd{this, "btnAd"};
    Bound<GameObject> objAdAvailable{this, "objAdAvailable"};
    Bound<GameObject> btnAdOfferwall{this, "btnAdOfferwall"};
    Bound<GameObject> btnTransaction{this, "btnTransaction"};
    Bound<Text> footNote{this, "footNote"};

    static POPUP_TYPE GetPopupType(TYPE type);
    TYPE Type() const { return type_; }
    int CurrentCode() const { return currentSelectCode_; }

    // Selecting a menu. One that there is not stands for the first page; one that is empty changes nothing.
    void SetState(TYPE type);
    void SetState(int code);
    void SetCurrentItems();  // fills the open page anew, where it stands
    /// The same at its next tick: for a cell, which must not be replaced while it is updated.
    void SetCurrentItemsLater() { isStale_ = true; }

    void RefreshTop();
    void RefreshStoreMenuItems();  // the marks
    void ResetMenuList();
    void RefreshAdButton();
    void RefreshBG(bool staysInPlace = false);
    void RefreshBG_OnlyScroll() { RefreshBG(true); }
    void ArtistPackRefresh_OnlyScroll();

    void OnClickBalance(int type) { SetState(TYPE(type)); }
    void OnClickAD() { Parameters().clickedAdCallback(); }
    void OnClickOfferwall() { Parameters().clickedAdOfferwallCallback(); }
    void OnClickTransaction() { Parameters().clickTransactionCallback(); }
    void OnClickProbability() { Parameters().clickedProbabilityCallback(); }
    void OnClickPopupStore() { Parameters().clickedPopupStoreCallback(); }

    void OnUpdate() override;

protected:
    void OnAwake() override;
    void OnBuildContents() override;
    void OnRefresh() override { RefreshTop(); }
    void OnClose() override;

private:
    const Params& Parameters() const { return GetParam<Params>(); }
    void BindMenu();
    void BindPages();
    void OnClickMenu(int code, bool isGroup);
    void OnClickMoveStore(int code);
    void Tick();
    void RefreshHeadphoneTimer();
    void WatchMyStore();

    // The pages (StorePopupPages.cpp).
    void SetItems(const StoreMenuEntry& menu, bool staysInPlace);
    void RefreshBanner(const StoreMenuEntry& menu);
    void RefreshSlot(const StoreMenuEntry& menu, bool staysInPlace);
    void RefreshPointReward(bool hasPoints);
    void ShowPointReward(bool isShown);
    void PointRewardRefresh(Delegate<void()> then);
    void ArtistPackRefresh(int menuCode);

    TYPE type_ = TYPE::None;
    int currentSelectCode_ = -1000;
    DateTime lastTime_;
    bool isStale_ = false;
};

}
