#include "features/livetheme/mylobby/BackdropPurchaseAssist.h"

#include "client/ResponseCode.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"
#include "features/store/StoreAssist.h"
#include "features/store/StoreBuyPopup.h"

namespace kestrava {

void BackdropPurchaseAssist::Ask(const Order& order) {
    order_ = order;
    row_ = MyLobbyControl::FindBgStoreData(order.storeCode);
    if (!row_) return Complete(false);
    auto params = PopupTexts{.icon = 62701001, .title = 181413019, .ok = 181413019}.ToParams<StoreBuyParams>();
    params.type = StoreBuyType::MyLobby;
    params.myLobbyStoreCode = order.storeCode;
    OpenPopup("Custom/Popup_Store_Buy", params, &BackdropPurchaseAssist::OnConfirmed);
}

void BackdropPurchaseAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Finish();
    if (!CashCountCheck()) return OpenShortagePopup();
    ShowLoading();
    MyLobbyControl::buyLobbyBgItem(Answer(&BackdropPurchaseAssist::OnBought), order_.storeCode);
}

void BackdropPurchaseAssist::OpenShortagePopup() {
    if (order_.popup) HideUntilShown(order_.popup);
    switch (GetCashType()) {
    case PaymentCash::TYPE::Diamond:
        return void(Own(ViewControl::OpenDiamondShortagePopup(Answer(&BackdropPurchaseAssist::LeadToStore))));
    case PaymentCash::TYPE::RhythmPoint:
        return void(Own(ViewControl::OpenRhythmPointShortagePopup(Answer(&BackdropPurchaseAssist::LeadToStore))));
    default: Own(ViewControl::OpenTolvanCoinShortagePopup(Answer(&BackdropPurchaseAssist::Finish)));
    }
}

void BackdropPurchaseAssist::LeadToStore() {
    if (order_.onShortage) {
        order_.onShortage(GetCashType());
        return Finish();
    }
    const bool lacksDiamonds = GetCashType() == PaymentCash::TYPE::Diamond;
    StoreAssist::Open(lacksDiamonds ? StoreAssist::TYPE::Diamond : StoreAssist::TYPE::RhythmPoint,
                      Answer(&BackdropPurchaseAssist::Finish));
}

void BackdropPurchaseAssist::OnBought(int code) {
    constexpr int cannotBeBought = 97;
    if (code == ResponseCode::OK) {
        DecreaseCash();
        ShowLoading();
        return MyLobbyControl::getMyLobbyBgList(Answer(&BackdropPurchaseAssist::ShowReward));
    }
    order_.onAnswered(false);
    if (code == ResponseCode::NOT_AVAILABLE_PRODUCT)
        Own(ViewControl::OpenItemUpdatePopup(Answer([this] { Complete(false); })));
    else if (code == ResponseCode::LOBBYBG_NOT_EXIST || code == ResponseCode::LOBBYBG_ALREADY_HAVE)
        Own(ViewControl::OpenLocalePopup(cannotBeBought, Answer(&BackdropPurchaseAssist::Finish)));
    else Own(ViewControl::OpenBuyFailedByExceptPopup(Answer(&BackdropPurchaseAssist::Finish)));
}

void BackdropPurchaseAssist::ShowReward() {
    order_.onAnswered(true);
    MyLobbyControl::OpenBgReward(row_, Answer(&BackdropPurchaseAssist::Finish));
}

PaymentCash::TYPE BackdropPurchaseAssist::GetCashType() const {
    using enum PaymentCash::TYPE;
    const PaymentCash::TYPE type = PaymentCash::GetPaymentCashType(row_->PaymentCategory());
    return type == Diamond || type == TolvanCoin ? type : RhythmPoint;
}

bool BackdropPurchaseAssist::CashCountCheck() const {
    const int price = int(row_->Price());
    if (GetCashType() == PaymentCash::TYPE::Diamond) return UserControl::Diamond() >= price;
    if (GetCashType() == PaymentCash::TYPE::TolvanCoin) return UserControl::TolvanCoin() >= price;
    return UserControl::RhythmPoint() >= price;
}

void BackdropPurchaseAssist::DecreaseCash() const {
    const int price = int(row_->Price());
    if (GetCashType() == PaymentCash::TYPE::Diamond) UserControl::DecreaseDiamond(price);
    else if (GetCashType() == PaymentCash::TYPE::TolvanCoin) UserControl::DecreaseTolvanCoin(price);
    else UserControl::DecreaseRhythmPoint(price);
}

}
