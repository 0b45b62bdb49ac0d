#include "features/livetheme/MyLobbyAssist.h"

#include "app/frame/SceneControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/InventoryControl.h"
#include "features/events/EventManagementControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/livetheme/mylobby/BackdropPurchaseAssist.h"
#include "features/player/UserControl.h"
#include "features/shared/players/Profile.h"
#include "features/stage/GameControl.h"
#include "features/store/backdrops/MyLobbyStoreDetailPopup.h"
#include "features/store/backdrops/MyLobbyStorePopup.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

using TabFilter = MyLobbyControl::TapSortType;
using OwnedFilter = MyLobbyControl::HaveSortType;
using GroupFilter = MyLobbyControl::GroupSortType;

/// Where a backdrop came from that can no longer be had.
int OriginText(const LobbyBgStoreEntry& row) {
    using enum MyLobbyBgStroreItem::ITEM_TYPE;
    if (row.SellType() == int(Limited)) return 181413015;
    if (row.SellType() != int(Event)) return 0;
    const auto event = EventManagementControl::Find(row.EventManagementID());
    return event && event->EventType() == EventManagementType::STARPASS ? 181413016 : 181413017;
}

void ShowChosenGroup(Profile& face, int16_t groupCode) {
    const auto group = InventoryControl::FindToGroupItem(groupCode);
    face.Object().SetActive(bool(group));
    if (!group) return;
    face.UpdateFace(group->GroupEmblemPath());
    face.UpdateProfileName(group->ProfileGroupName());
    face.UpdateTier(Profile::normal);
    face.UpdateMajor(group->IsSubGroup());
}

}

void MyLobbyAssist::OnBgStore(Done closed) {
    GameControl::MyLobbyNewMark = false;
    MyLobbyStorePopup::Open([closed] {
        MyLobbyRefresh();
        closed();
    });
}

void MyLobbyAssist::EventBannerOpenBgStore(const Done& callback) {
    if (SceneControl::SceneId != SCENE_TYPE::Lobby) return callback();
    if (IsOpen()) return OnBgStore(callback);
    RequestBus::Notify(BusKey::MyLobby, [callback] { IsOpen() ? OnBgStore(callback) : callback(); });
}

int MyLobbyAssist::DisplayCount() { return int(MyLobbyControl::DataList.size()); }

MyLobbyBgStroreItem::Param MyLobbyAssist::StoreItemParamSetting(int index, MyLobbyBgStroreItem::OPEN_TYPE openType) {
    const MyLobbyControl::StoreRow row = MyLobbyControl::DataList.at(size_t(index));
    MyLobbyBgStroreItem::Param param = MyLobbyControl::GetMyLobbyBgStoreItemParm(row, openType);
    param.haveState = MyLobbyControl::IsHaveBgState(row->LobbyBgID());
    param.usingState = std::ranges::count(UserControl::MyLobbySlide(), row->LobbyBgID()) > 0;
    param.haveName = LocaleControl::GetString(181413013);
    param.usingName = LocaleControl::GetString(181413012);
    param.eventName = LocaleControl::GetString(OriginText(*row));
    return param;
}

void MyLobbyAssist::DisplayTapSortSetting(SelectTapType type, const Done& callBack) {
    constexpr TabFilter tabs[] = {TabFilter::ALL, TabFilter::EVENT, TabFilter::LIMIT, TabFilter::NORMAL};
    MyLobbyControl::SortSetting(size_t(type) < std::size(tabs) ? tabs[size_t(type)] : TabFilter::ALL, OwnedFilter::NONE,
                                GroupFilter::NONE);
    callBack();
}

void MyLobbyAssist::DisplayHaveSortSetting(SelectHaveSortType type, const Done& callBack) {
    const OwnedFilter filter = type == SelectHaveSortType::SortHave      ? OwnedFilter::HAVE
                               : type == SelectHaveSortType::SortNotHave ? OwnedFilter::NOTHAVE
                                                                         : OwnedFilter::ALL;
    MyLobbyControl::SortSetting(TabFilter::NONE, filter, GroupFilter::NONE);
    callBack();
}

void MyLobbyAssist::DisplayGroupSortSetting(const Ref<Profile>& artistSort, Done complete,
                                            Delegate<void(int16_t)> callback) {
    MyLobbySelectGroupOpen(LobbyBgStoreDataControl::GroupIdList, std::move(complete), [=](int16_t code) {
        if (artistSort) ShowChosenGroup(*artistSort, code);
        MyLobbyControl::SortSetting(TabFilter::NONE, OwnedFilter::NONE,
                                    code == -1 ? GroupFilter::ALL : GroupFilter::GROUP);
        callback(code);
    });
}

void MyLobbyAssist::MyLobbySelectGroupOpen(const std::vector<int16_t>& groups, Done complete,
                                           Delegate<void(int16_t)> callback) {
    const ChangeGroupAssist::Offer offer{.icon = LocaleControl::GetString(40501001),
                                         .title = LocaleControl::GetString(181413006),
                                         .groups = groups,
                                         .selectGroupCode = MyLobbyControl::SelectedGroupId(),
                                         .hasAll = true};
    ChangeGroupAssist::Open(offer, [complete, callback](bool isChanged, int code) {
        if (isChanged) {
            MyLobbyControl::SetSelectedGroupId(code);
            callback(int16_t(code));
        }
        complete();
    });
}

void MyLobbyAssist::OpenMyLobbyStoreDetailPopup(int16_t storeCode, Delegate<void(bool)> callBack) {
    MyLobbyStoreDetailPopup::Open(storeCode, std::move(callBack));
}

void MyLobbyAssist::MyLobbyStoreUpdate(const Done& callBack) {
    if (!LobbyBgStoreDataControl::IsUpdateDisplayList()) return;
    MyLobbyDataRefresh();
    callBack();
}

void MyLobbyAssist::MyLobbyDataRefresh() {
    MyLobbyControl::RefreshDisplay();
    MyLobbyControl::RefreshNewItem();
    MyLobbyControl::SortTypeReset();
}

std::string MyLobbyAssist::TopCashRefresh(PaymentCash::TYPE type) { return Checkout::BalanceText(type); }

void MyLobbyAssist::MyLobbyStoreBuyPopup(Delegate<void(bool)> hideCallBack, Delegate<void(bool)> callBack,
                                         const Ref<Popup>& popup, int16_t storeCode,
                                         Delegate<void(PaymentCash::TYPE)> onShortage) {
    BackdropPurchaseAssist::Open({storeCode, popup, std::move(hideCallBack), std::move(onShortage)},
                                 std::move(callBack));
}

}
