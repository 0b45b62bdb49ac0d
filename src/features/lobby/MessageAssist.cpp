#include "features/lobby/MessageAssist.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupRoot.h"
#include "data/TimeControl.h"
#include "features/lobby/MessageEntry.h"
#include "features/lobby/messages/MessageListPopup.h"
#include "features/lobby/messages/MessageParams.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static std::vector<MessageItem::Params> MessageRows() {
    std::vector<MessageItem::Params> rows;
    for (const Ptr<MessageEntry>& message : MessageControl::DisplayList) rows.push_back(RowOf(*message));
    return rows;
}

void MessageAssist::Open(Callback callback) { Start(std::move(callback), &MessageAssist::Fetch); }

void MessageAssist::Fetch() {
    LoadingIndicator::ActiveWithSmooth();
    UntilAnswer(&LoadingIndicator::Complete);
    MessageControl::GetMessageList(true, Answer(&MessageAssist::OpenList));
}

void MessageAssist::OpenList(int code) {
    if (code != ResponseCode::OK) return Complete(false);
    MessageControl::MessageListSaveForClient();

    constexpr PopupTexts texts{.icon = 70401001, .title = 70402001};
    auto params = texts.ToParams<MessageListPopup::Params>();
    params.itemParamsArray = MessageRows();
    params.isEnabled = IsBonusOffered();
    params.onClickedItem = Answer([this](int64_t id, MessageItem::BUTTON_TYPE button) { OnRow(id, int(button)); });
    params.onClickedAllReceiptHandler = Answer(&MessageAssist::TakeAll);
    params.onClickedAdCallback = Answer(&MessageAssist::OnClickedAd);
    params.onClickedAdOfferwallCallback = Answer(&MessageAssist::OnClickedAdOfferwall);
    list_ = OpenPopup<MessageListPopup>("Custom/Popup_Message_List", params, &MessageAssist::OnListClosed);
    if (list_ && params.isEnabled) bonusClock_.Repeat(this, 0.5f, Method<&MessageAssist::RefreshAdButton>(this));
}

void MessageAssist::UpdateMessage(Step next) {
    ShowLoading();
    MessageControl::GetMessageList(true, Answer([this, next](int code) {
        if (code == ResponseCode::OK) {
            MessageControl::MessageListSaveForClient();
            ShowRows();
        }
        if (next) (this->*next)();
    }));
}

void MessageAssist::ShowRows() { list_->SetData(MessageRows()); }

void MessageAssist::OnRow(int64_t id, int button) {
    message_ = MessageControl::Find(id);
    if (!message_ || message_->IsExpired(TimeControl::CurrentTime())) return ShowRows();
    switch (MessageItem::BUTTON_TYPE(button)) {
    case MessageItem::BUTTON_TYPE::Detail: return Read();
    case MessageItem::BUTTON_TYPE::Receipt: return Take();
    case MessageItem::BUTTON_TYPE::Delete: return Delete();
    }
}

void MessageAssist::Delete() {
    ShowLoading();
    MessageControl::Delete(message_->ObjectID(), Answer([this](int code) {
        if (code == ResponseCode::OK) UpdateMessage();
    }));
}

void MessageAssist::Read() {
    auto params = ContentsOf(*message_);
    params.OnClickedReceiptHandler = Answer(&MessageAssist::Take);
    params.OnClickedImageHandler = Answer(&MessageAssist::FollowLink);
    AssetControl::PathList pictures;
    AssetControl::AddPathSafe(pictures, params.imagePath);
    ShowLoading();
    AssetControl::PreloadTexture(pictures, Answer([this, params] {
        HideUntilShown(list_);
        contents_ =
            OpenPopup<MessageContentsPopup>("Custom/Popup_Message_Contents", params, &MessageAssist::OnContentsClosed);
    }));
}

void MessageAssist::OnContentsClosed(bool isTaken) {
    contents_ = nullptr;
    Show(list_);
    if (isTaken && message_->IsReceipt()) UpdateMessage();
    else ShowRows();
}

// The link may end this flow, by a new scene or a new message box, before it answers.
void MessageAssist::FollowLink(const std::string& link) {
    UriExecuteControl::OpenUri(link, false, [](URI_RESULT) { PopupRoot::Instance->ClosePopupForce(); });
}

void MessageAssist::StepAside() {
    if (contents_) Hide(contents_);
    else Hide(list_);
}

}
