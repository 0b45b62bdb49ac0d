#pragma once

#include "app/view/popups/Popup.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/shared/players/Profile.h"

namespace kestrava {

/// One backdrop large, with the one thing that can be done with it: buy it, use it, put it away, or go to its event.
class MyLobbyStoreDetailPopup : public Popup {
public:
    enum class BgStatus { NotHave, Have, Using, OldDay, Event, LinkEvent };

    struct Params : Popup::Params {
        Ptr<LobbyBgStoreEntry> BgStoreData;
    };

    Bound<RawImage> bgImage{this, "bgImage"};
    Bound<GameObject> badgeEventObj{this, "badgeEventObj"};
    Bound<GameObject> badgeLimitedObj{this, "badgeLimitedObj"};
    Bound<GameObject> statusObj{this, "statusObj"};
    Bound<Text> statusText{this, "statusText"};
    Bound<Profile> profile{this, "profile"};
    Bound<Text> groupName{this, "groupName"};
    Bound<Text> infoTitle{this, "infoTitle"};
    Bound<Text> infoDec{this, "infoDec"};
    Bound<GameObject> btnBuy{this, "btnBuy"};

    /// The opener learns whether the backdrop is now owned or used otherwise than before.
    static Ref<Popup> Open(int16_t storeCode, Delegate<void(bool isChanged)> closed);

    void OnClickBuy();

protected:
    void OnBuildContents() override;
    void OnClose() override;

private:
    const LobbyBgStoreEntry& Row() const { return *GetParam<Params>().BgStoreData; }
    void StatusRefresh();
    void BuyBgStore();
    void ChangeUse(bool isEquip);
    void OnUseChanged(bool isEquip, int code);
    void GoToEvent();
    void OpenStarPassPopup();
    void OpenStarPassPopup_Period();

    BgStatus isBgStatus_ = BgStatus::NotHave;
};

}
