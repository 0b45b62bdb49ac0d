#include "features/store/StorePurchaseAssist.h"

#include "client/Client.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/store/StoreAssist.h"
#include "features/store/gifts/StoreSendAssist.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void StorePurchaseAssist::Ask(const StoreOrder& order) {
    order_ = order;
    StoreBuyParams question = order.question;
    if (order.openDetail) question.detailClickedCallback = Answer(&StorePurchaseAssist::OpenDetail);
    if (order.gift) question.giftClickedCallback = Answer(&StorePurchaseAssist::OpenGift);
    question_ = Own(StoreBuyPopup::Open(question, OnClosed(&StorePurchaseAssist::OnConfirmed)));
}

void StorePurchaseAssist::OpenDetail() {
    Hide(question_);
    order_.openDetail(Answer([] {}));
}

void StorePurchaseAssist::OpenGift() {
    HideUntilShown(question_);
    StoreSendAssist::Open(*order_.gift, Answer([this](bool isShortage) {
        Complete(isShortage ? int(ResponseCode::NOT_ENOUGH_DIAMOND) : 0, false);
    }));
}

void StorePurchaseAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Finish();
    if (order_.duplicates.empty()) return Buy();
    Own(ViewControl::OpenDuplicateItemInfoPopup(
        order_.duplicates, Answer([this](const Popup::Result& result) { result.isOk ? Buy() : Finish(); })));
}

void StorePurchaseAssist::Buy() {
    if (!order_.buy) return void(Own(Checkout::OpenNotSoldPopup(Answer(&StorePurchaseAssist::Finish))));
    const bool hasRoom = order_.cardCount == 0 || Checkout::HasRoomFor(order_.cardCount);
    code_ = hasRoom ? Checkout::PayCheck(order_.question.item->payments) : ResponseCode::EXCEED_MAX_CARD_INVENTORY;
    if (code_ != ResponseCode::OK) return OpenBuyResultPopup();
    ShowLoading();
    order_.buy(Answer(&StorePurchaseAssist::OnAnswered));
}

void StorePurchaseAssist::OnAnswered(int code, const Rewards& goods) {
    code_ = code;
    if (code != ResponseCode::OK) return OpenBuyResultPopup();
    order_.bought(goods);
    // Cards that have found no room come as a message, and the player hears where they are instead.
    const bool areInMessages =
        goods.empty() && Client::isNewMessage && order_.question.type != StoreBuyType::InvenExpand;
    const auto shown = [this, areInMessages](bool isUsing) {
        if (isUsing && order_.ticket) Complete(code_, true);
        else if (areInMessages && order_.product <= 0) Finish();
        else OpenBuyResultPopup();
    };
    ViewControl::PlayPurchaseDonePopup(goods, Answer(shown), order_.isCard, order_.isStore, order_.gradeUp,
                                       order_.ticket ? StoreBuyType::NONE : order_.question.type);
}

void StorePurchaseAssist::OpenBuyResultPopup() {
    const auto finish = Answer(&StorePurchaseAssist::Finish);
    if (code_ == ResponseCode::OK && order_.product > 0)
        ViewControl::OpenMembershipCompletePopup(nullptr, order_.product, finish);
    else if (code_ == ResponseCode::NOT_EXIST_PRODUCT && order_.question.type == StoreBuyType::InvenExpand)
        Own(ViewControl::OpenBuyFailedByMaxCardInvenExpandPopup(finish));
    else Own(Checkout::OpenBuyResultPopup(code_, finish));
}

void PointRewardAssist::Ask() {
    ShowLoading();
    StoreControl::GetPointRewardInfo(Answer(&PointRewardAssist::OnGauges));
}

// The controller names one reward at a time, so the server is asked again after each.
void PointRewardAssist::OnGauges(const StoreControl::PointRewardData& gauges) {
    StoreAssist::KeepPoints(gauges);
    if (!gauges.success || std::ranges::count(gauges.available, true) == 0) return Complete();
    const int16_t code = PointRewardControl::DisplayList.at(size_t(PointRewardControl::rewardIndex))->Code();
    if (std::ranges::count(offered_, code) > 0) return Complete();
    offered_.push_back(code);
    GetPointRewardItem();
}

void PointRewardAssist::GetPointRewardItem() {
    constexpr int gaugeIsFull = 2002;  // in the table of popups
    const Ptr<PointRewardEntry> gauge = PointRewardControl::Find(offered_.back());
    const bool isChoice = PointRewardControl::rewardCategory == PaymentCategory::LIMITED_CARD_SELECT;
    if (isChoice && !Checkout::HasRoomFor(gauge->Quantity())) {
        Own(ViewControl::OpenInventoryFullPopup(
            Answer(&PointRewardAssist::Claim)));  // it then waits among the messages
        return;
    }
    const auto take = [this, isChoice] {
        if (isChoice) Own(StoreAssist::OpenPointRewardSelectPopup(true, Answer(&PointRewardAssist::Ask)));
        else Claim();
    };
    Own(ViewControl::OpenLocalePopupMessageFormat(gaugeIsFull, LocaleControl::GetString(gauge->RewardName()),
                                                  Answer(take)));
}

void PointRewardAssist::Claim() {
    ShowLoading();
    StoreControl::GetPointRewardItem(offered_.back(), std::nullopt, Answer(&PointRewardAssist::OnClaimed));
}

void PointRewardAssist::OnClaimed(bool isSucceed, int code) {
    const auto next = Answer(&PointRewardAssist::Ask);
    if (isSucceed)
        ProvideControl::Open(
            ProvideControl::Param::Of({.icon = 30121001, .title = 30122001, .message = 15, .ok = 30124001}), next);
    else if (code == ResponseCode::EXCEED_MAX_CARD_INVENTORY) Own(ViewControl::OpenInventoryFullPopup(next));
    else next();
}

}
