#include "features/store/backdrops/MyLobbyStorePopup.h"

#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/store/Checkout.h"
#include "features/store/StoreAssist.h"
#include "features/store/backdrops/MyLobbyStoreDetailPopup.h"
#include "foundation/BusKeys.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyLobbyStorePopup> myLobbyStorePopup{
    "MyLobbyStorePopup",
    {
        {"OnClickTopCach", &MyLobbyStorePopup::OnClickTopCach},
        {"OnClickTolvanCoinSwitch", &MyLobbyStorePopup::OnClickTolvanCoinSwitch},
    },
};

Ref<Popup> MyLobbyStorePopup::Open(Delegate<void()> closed) {
    Popup::Params params = PopupTexts{.title = 181413001}.ToParams();
    params.recycle = false;  // each visit begins with all backdrops
    return ViewControl::OpenPopup("Custom/Popup_MyLobby_Store", params, ViewControl::WhenClosed(std::move(closed)));
}

void MyLobbyStorePopup::OnAwake() {
    using Filter = StoreFilterView::EVENT;
    topStoreView->BindEvent(Filter::Group, Method<&MyLobbyStorePopup::SelectGroupSort>(this));
    topStoreView->BindEvent(Filter::Tap, [this](int tab) {
        tab_ = tab;
        RefrehsSlot(false);
    });
    topStoreView->BindEvent(Filter::Have, [this](int have) {
        ownership_ = have;
        RefrehsSlot(false);
    });
    slotStoreView->onClickListener = Method<&MyLobbyStorePopup::OnClickSlotItem>(this);
    for (const std::string_view key : {BusKey::UserDiamond, BusKey::UserRhythmPoint})
        MainBus::Add(key, Method<&MyLobbyStorePopup::TopCashRefresh>(this));
}

void MyLobbyStorePopup::OnBuildContents() {
    Popup::OnBuildContents();
    MyLobbyAssist::MyLobbyDataRefresh();
    topStoreView->SortHaveRefresh(StoreFilterView::SelectHaveSortType::SortAll);
    topStoreView->ShowGroup(-1);
    RefrehsSlot(false);
    saleWatch_.Repeat(this, 1, [this] {
        if (Object().IsSeen()) MyLobbyAssist::MyLobbyStoreUpdate([this] { RefrehsSlot(true); });
    });
}

void MyLobbyStorePopup::OnClose() { MyLobbyAssist::MyLobbyNewMarkSetting(false); }

void MyLobbyStorePopup::RefrehsSlot(bool staysInPlace) {
    using Lobby = MyLobbyControl;
    Lobby::SetSelectedGroupId(groupCode_);
    Lobby::SortSetting(Lobby::TapSortType::NONE, Lobby::HaveSortType::NONE,
                       groupCode_ < 0 ? Lobby::GroupSortType::ALL : Lobby::GroupSortType::GROUP);
    MyLobbyAssist::DisplayHaveSortSetting(MyLobbyAssist::SelectHaveSortType(ownership_));
    MyLobbyAssist::DisplayTapSortSetting(MyLobbyAssist::SelectTapType(tab_));
    slotStoreView->SetSlot(staysInPlace, false);
    TopCashRefresh();
}

void MyLobbyStorePopup::TopCashRefresh() {
    rhythmPointText->text = Checkout::BalanceText(PaymentCash::TYPE::RhythmPoint);
    diamondText->text = Checkout::BalanceText(PaymentCash::TYPE::Diamond);
}

Delegate<void()> MyLobbyStorePopup::StepAside() {
    Object().Hide();
    return {this, [this] {
        Object().Show();
        if (IsOpened()) RefrehsSlot(true);
    }};
}

void MyLobbyStorePopup::SelectGroupSort() {
    MyLobbyAssist::DisplayGroupSortSetting(nullptr, StepAside(), {this, [this](int16_t groupCode) {
        groupCode_ = groupCode;
        topStoreView->ShowGroup(groupCode);
        RefrehsSlot(false);
    }});
}

void MyLobbyStorePopup::OnClickSlotItem(int storeCode) {
    MyLobbyStoreDetailPopup::Open(int16_t(storeCode), [back = StepAside()](bool) { back(); });
}

void MyLobbyStorePopup::OnClickTopCach(int storeType) { StoreAssist::Open(StoreType(storeType), StepAside()); }

void MyLobbyStorePopup::OnClickTolvanCoinSwitch() {
    tolvanCoinOffObj->SetActive(tolvanCoinOnObj->IsActive());
    tolvanCoinOnObj->SetActive(!tolvanCoinOffObj->IsActive());
}

}
