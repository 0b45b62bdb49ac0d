#include "features/lobby/MessageAssist.h"

#include "client/Client.h"
#include "data/TimeControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/SelectCardControl.h"
#include "features/cards/tickets/SelectGroupAssist.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/lobby/MessageEntry.h"
#include "features/lobby/messages/MessageContentsPopup.h"
#include "features/player/UserControl.h"
#include "features/store/StoreAssist.h"

namespace kestrava {

static bool LacksRoomFor(const MessageEntry& message) {
    return message.IsCardProvideItem() && message.Quantity() &&
           int64_t(InventoryControl::CardMapCount()) + *message.Quantity() > UserControl::CardInvenMaxCount();
}

void MessageAssist::Take() {
    if (message_->IsExpired(TimeControl::CurrentTime())) return SayItHasExpired();
    if (LacksRoomFor(*message_)) return void(Own(ViewControl::OpenInventoryFullPopup()));
    if (message_->CheckSelectCardFull()) return void(Own(ViewControl::OpenSelectCardFullPopup()));
    ShowLoading();
    MessageControl::TakeAttachment(
        message_->ObjectID(), message_->Raw->isLimited,
        Answer([this](int code, const Rewards& granted) { OpenProvide(code, granted, &MessageAssist::FollowUp); }));
}

void MessageAssist::TakeAll() {
    if (!MessageControl::HasReceipt()) return UpdateMessage();
    ShowLoading();
    MessageControl::TakeAttachmentAll(Answer([this](int code, const Rewards& granted) {
        const auto& messages = MessageControl::DisplayList;
        const auto left = std::ranges::find_if(
            messages, [](const auto& one) { return one->IsReceipt() && !one->IsExpired(TimeControl::CurrentTime()); });
        if (code != ResponseCode::OK || !granted.empty() || left == messages.end())
            return OpenProvide(code, granted, &MessageAssist::TellWhatIsLeft);
        message_ = *left;  // only choices are left, and they are made one by one
        Take();
    }));
}

void MessageAssist::TellWhatIsLeft() {
    constexpr int leftBehind = 102;  // in the table of popups
    const auto left = std::ranges::count_if(MessageControl::DisplayList, [](const Ptr<MessageEntry>& one) {
        return one->IsReceipt() && (LacksRoomFor(*one) || one->CheckSelectCardFull());
    });
    if (left > 0) Own(ViewControl::OpenLocalePopupMessageFormat(leftBehind, std::to_string(left), Answer([] {})));
}

void MessageAssist::SayItHasExpired() {
    constexpr StandardPopups::Notice expired{
        {.icon = 70301001, .title = 70302001, .message = 70303001, .ok = 70304001}};
    Own(expired(Answer(&MessageAssist::LeaveMessage)));
}

void MessageAssist::OpenProvide(int code, const Rewards& granted, Step next) {
    if (code == ResponseCode::EXCEED_MAX_CARD_INVENTORY) Own(ViewControl::OpenInventoryFullPopup());
    if (code == ResponseCode::EXCEED_MAX_SELECT_CARD_INVENTORY) Own(ViewControl::OpenSelectCardFullPopup());
    if (code == ResponseCode::NOT_AVAILABLE_PRODUCT) SayItHasExpired();  // the server's clock is a little ahead
    if (code != ResponseCode::OK) return;

    constexpr PopupTexts texts{.icon = 70601001, .title = 70602001, .message = 15, .ok = 70604001};
    StepAside();
    ProvideControl::Grant(granted, ProvideParam::Of(texts), Answer([this, next] { UpdateMessage(next); }));
}

// What the server has announced beside the gift.
void MessageAssist::FollowUp() {
    if (Client::selectCardCode >= 0) return OpenSelectCard();
    if (PointRewardControl::messageState && !PointRewardControl::CurrentTheme.empty()) return OpenPointRewardSelect();
    if (!std::exchange(Client::exceedMaxCardInventory, false)) return EndTaking(true);
    Own(ViewControl::OpenInventoryFullPopup(Answer([this] { EndTaking(true); })));
}

void MessageAssist::OpenSelectCard() {
    constexpr auto kind = PaymentCategory::SELECT_CARD;
    const int code = std::exchange(Client::selectCardCode, -1);
    const auto ticket = SelectCardControl::Find(kind, code);
    if (!ticket || !ticket->WithinPeriod()) return EndTaking(false);
    StepAside();
    SelectGroupAssist::Open_Message(message_->ObjectID(), message_->Raw->isLimited, code, kind,
                                    Answer([this, code](bool hasChosen) {
        if (!hasChosen) return EndTaking(false);
        UserControl::AddSelectCardCount(kind, code, -1);
        StepAside();
        ViewControl::OpenCardBookGradeupPopup(Answer([this] { EndTaking(true); }), true);
    }));
}

void MessageAssist::OpenPointRewardSelect() {
    PointRewardControl::SetPointRewardMessage(true, message_->ObjectID(), message_->Raw->isLimited);
    StepAside();
    StoreAssist::OpenPointRewardSelectPopup(false, Answer(&MessageAssist::LeaveMessage));
}

void MessageAssist::LeaveMessage() {
    if (contents_) EndTaking(true);
    else UpdateMessage();
}

// An open message stays only while it still has something to take.
void MessageAssist::EndTaking(bool isDone) {
    if (!contents_ || (!isDone && MessageControl::Find(message_->ObjectID()))) return;
    contents_->ReceiptComplete();
    contents_->OnOk();
}

}
