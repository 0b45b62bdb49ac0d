#include "features/lobby/messages/MessageItem.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MessageItem> messageItem{
    "MessageItem",
    {
        {"OnClickedDetail", &MessageItem::OnClickedDetail},
        {"OnClickedReceipt", &MessageItem::OnClickedReceipt},
        {"OnClickedDelete", &MessageItem::OnClickedDelete},
    },
};

bool MessageItem::Params::IsExpired() const { return expiredTime && *expiredTime <= TimeControl::CurrentTime(); }

void MessageItem::SetData(const Params& params, bool isOdd, ClickedCallback clickedCallback) {
    objectId_ = params.objectId;
    isReceipt_ = params.isReceipt;
    clickedCallback_ = std::move(clickedCallback);
    objBg->SetActive(!isOdd);
    imageType->sprite = typeSprites->GetSprite(params.type);
    imageType->Object().SetActive(!params.giftIcon);
    imageGift->sprite = params.giftIcon;
    ShowOrStandIn(*pictureGift, params.giftPicture, imageGift->Object());
    if (!params.giftIcon) imageGift->Object().SetActive(false);
    goods->Object().SetActive(!params.goods.empty());
    goods->text = params.goods;
    title->SetText(params.subject);
    title->SetColor(Palette::Named(params.goods.empty() ? "text" : "muted"));
    sender->text = params.sender;

    const bool isExpired = params.IsExpired(), countsDown = params.expiredTime && !isExpired;
    SetExpired(isExpired);
    timeBase->SetActive(countsDown);
    remainingTime->wording = &TimeLeft::InBrief;
    if (countsDown) remainingTime->CountDownTo(*params.expiredTime, {this, [this] { SetExpired(true); }});
    else remainingTime->Stop();
}

void MessageItem::SetExpired(bool isExpired) {
    btnDetail->interactable = !isExpired;
    Rect::Of(Object()).alpha = isExpired ? 0.6f : 1;
    giftMark->SetActive(isReceipt_ && !isExpired);
    objReceipt->SetActive(isReceipt_ && !isExpired);
    objDelete->SetActive(!isReceipt_ && !isExpired);
    expiredTime->SetActive(isExpired);
    if (isExpired) timeBase->SetActive(false);
}

}
