#include "features/livetheme/mylobby/BackdropPurchaseAssist.h"

#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/shared/goods/RewardPopup.h"
#include "features/shared/goods/StoreBuyPopup.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void MyLobbyControl::OpenBgReward(const StoreRow& row, Delegate<void()> callback) {
    auto params = PopupTexts{.icon = 62701001, .title = 181413023, .ok = 60204001}.ToParams<RewardPopup::Params>();
    params.type = RewardPopup::TYPE::MyLobby;
    params.myLobbyData = row;
    ViewControl::OpenPopup("Custom/Popup_Reward", params, ViewControl::WhenClosed(std::move(callback)));
    TrackReward(*row);
}

void BackdropPurchaseAssist::Ask(const Order& order) {
    order_ = order;
    row_ = MyLobbyControl::FindBgStoreData(order.storeCode);
    if (!row_) return Complete(false);
    auto params = PopupTexts{.icon = 62701001, .title = 181413019, .ok = 181413019}.ToParams<StoreBuyParams>();
    params.type = StoreBuyType::MyLobby;
    params.myLobbyStoreCode = order.storeCode;
    Own(StoreBuyPopup::Open(params, OnClosed(&BackdropPurchaseAssist::OnConfirmed)));
}

void BackdropPurchaseAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Finish();
    const int shortage = StoreControl::CheckBalance(Cost());
    if (shortage != ResponseCode::OK) return OpenShortagePopup(shortage);
    ShowLoading();
    MyLobbyControl::buyLobbyBgItem(Answer(&BackdropPurchaseAssist::OnBought), order_.storeCode);
}

void BackdropPurchaseAssist::OpenShortagePopup(int code) {
    if (order_.popup) HideUntilShown(order_.popup);
    if (!order_.onShortage) return void(Own(Checkout::LeadToStore(code, Answer(&BackdropPurchaseAssist::Finish))));
    Own(Checkout::OpenBuyResultPopup(code, Answer([this, code] {
        if (Checkout::TabThatHelps(code)) order_.onShortage(Cost().type);
        Finish();
    })));
}

void BackdropPurchaseAssist::OnBought(int code) {
    constexpr int cannotBeBought = 97;
    if (code == ResponseCode::OK) {
        StoreControl::Spend(Cost());
        ShowLoading();
        return MyLobbyControl::getMyLobbyBgList(Answer(&BackdropPurchaseAssist::ShowReward));
    }
    order_.onAnswered(false);
    const auto finish = Answer([this, code] { Complete(code != ResponseCode::NOT_AVAILABLE_PRODUCT); });
    if (code == ResponseCode::LOBBYBG_NOT_EXIST || code == ResponseCode::LOBBYBG_ALREADY_HAVE)
        Own(ViewControl::OpenLocalePopup(cannotBeBought, finish));
    else Own(Checkout::OpenBuyResultPopup(code, finish));
}

void BackdropPurchaseAssist::ShowReward() {
    order_.onAnswered(true);
    MyLobbyControl::OpenBgReward(row_, Answer(&BackdropPurchaseAssist::Finish));
}

Payment BackdropPurchaseAssist::Cost() const { return StoreControl::PriceOf(*row_).front(); }

}
