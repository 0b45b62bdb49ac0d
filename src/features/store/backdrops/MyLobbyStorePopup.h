#pragma once

#include "app/view/popups/Popup.h"
#include "features/store/StoreFilterView.h"
#include "features/store/backdrops/MyLobbyBgStoreSlotView.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// The backdrop store of the player's own lobby: tabs and filters at the left, the backdrops beside them.
class MyLobbyStorePopup : public Popup {
public:
    Bound<StoreFilterView> topStoreView{this, "topStoreView"};
    Bound<MyLobbyBgStoreSlotView> slotStoreView{this, "slotStoreView"};
    Bound<Text> rhythmPointText{this, "rhythmPointText"};
    Bound<Text> diamondText{this, "diamondText"};
    // For a layout whose title bar shows one of the two coins at a time.
    Optional<GameObject> tolvanCoinOnObj{this, "tolvanCoinOnObj"};
    Optional<GameObject> tolvanCoinOffObj{this, "tolvanCoinOffObj"};

    static Ref<Popup> Open(Delegate<void()> closed);

    void OnClickTopCach(int storeType);
    void OnClickTolvanCoinSwitch();

protected:
    void OnAwake() override;
    void OnBuildContents() override;
    void OnClose() override;

private:
    void RefrehsSlot(bool staysInPlace);
    void TopCashRefresh();
    void SelectGroupSort();
    void OnClickSlotItem(int storeCode);
    /// Hides it until the answer that this gives is called.
    Delegate<void()> StepAside();

    int tab_ = 0, ownership_ = 0, groupCode_ = -1;  // the main store shares the list, and filters it in its own way
    Timer saleWatch_;
};

}
