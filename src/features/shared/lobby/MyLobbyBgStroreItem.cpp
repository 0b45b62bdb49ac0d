#include "features/shared/lobby/MyLobbyBgStroreItem.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "features/shared/lobby/MyLobbyRewardView.h"
#include "orrery/scene/Register.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

static const Register<MyLobbyBgStroreItem> myLobbyBgStroreItem{"MyLobbyBgStroreItem",
                                                               {{"OnClick", &MyLobbyBgStroreItem::OnClick}}};

static const Register<MyLobbyRewardView> myLobbyRewardView{"MyLobbyRewardView"};

void MyLobbyBgStroreItem::Refresh(Param param) {
    SetParam(std::move(param));
    Refresh();
}

void MyLobbyBgStroreItem::Refresh() {
    const Param& shown = paramBuffer_;
    const bool isInStore = shown.openType == OPEN_TYPE::STORE, isReward = shown.openType == OPEN_TYPE::REWARD;
    const bool isExpired = ShowSaleWindow(), isOwned = isInStore && shown.haveState;
    GetRectTransform().touchable = isInStore;

    ShowOrStandIn(*bgImage, shown.bgPath);
    backgroundImage->color = shown.bgColor;
    title->text = shown.bgName;
    title->color = shown.titleColor;
    lockedObj->SetActive(isExpired && shown.itemType != ITEM_TYPE::Free);
    badgeNew->SetActive(shown.newitem && shown.itemType != ITEM_TYPE::Free);
    badgeLimited->SetActive(shown.itemType == ITEM_TYPE::Limited);
    badgeEvent->SetActive(shown.itemType == ITEM_TYPE::Event);

    priceObj->SetActive(!isOwned && !isExpired && !isReward && shown.sellType != SELL_TYPE::None);
    priceFace->sprite = Skin::Named(shown.canPay ? "small-gold" : "small-second");
    priceText->text = shown.price;
    priceText->color = Palette::Named(shown.canPay ? "plum" : "redhi");
    priceIcon->sprite = shown.cashIcon;
    messageItemDec->text = Message(isExpired);
    messageIcon->sprite = Skin::Named(isExpired ? "ic-clock" : "ic-gift");
    messageItemObj->SetActive(!isOwned && !isReward && !priceObj->IsActive() && !Message(isExpired).empty());
    haveObj->SetActive(isOwned && !shown.usingState);
    haveText->text = shown.haveName;
    usingObj->SetActive(isOwned && shown.usingState);
    usingFrame->SetActive(usingObj->IsActive());
    usingText->text = shown.usingName;
}

/// Tells whether the sale is over.
bool MyLobbyBgStroreItem::ShowSaleWindow() {
    const Param& shown = paramBuffer_;
    const bool ends = !shown.haveState && shown.endAt >= 1 && shown.openType != OPEN_TYPE::REWARD;
    const bool isExpired = ends && shown.endAt <= TimeControl::CurrentTimeMs();
    timePill->SetActive(ends && !isExpired);
    if (timePill->IsActive())
        timeLimit->CountDownTo(TimeExtension::MsToDateTime(shown.endAt), {this, [this] { Refresh(); }});
    else timeLimit->Stop();
    return isExpired;
}

/// Where it comes from, or came from.
std::string MyLobbyBgStroreItem::Message(bool isExpired) const {
    const Param& shown = paramBuffer_;
    if (shown.itemType == ITEM_TYPE::Free || (isExpired && shown.itemType != ITEM_TYPE::Normal)) return shown.eventName;
    return shown.itemType == ITEM_TYPE::Event ? shown.sellName : "";
}

}
