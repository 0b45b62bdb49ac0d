#include "features/lobby/messages/MessageItem.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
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

std::string MessageItem::TimeText(TimeSpan left) {
    constexpr int days = 70403001, hours = 70403002, minutes = 70403003, seconds = 70403004;
    const auto part = [](int count, int unit) { return std::to_string(count) + LocaleControl::GetString(unit); };
    if (left.Days() > 0) return part(left.Days(), days);
    if (left.Hours() > 0) return part(left.Hours(), hours) + " " + part(left.Minutes(), minutes);
    if (left.Minutes() > 0) return part(left.Minutes(), minutes) + " " + part(left.Seconds(), seconds);
    return part(std::max(left.Seconds(), 0), seconds);
}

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

    const bool isExpired = params.expiredTime && *params.expiredTime <= TimeControl::CurrentTime();
    const bool countsDown = params.expiredTime && !isExpired;
    SetExpired(isExpired);
    timeBase->SetActive(countsDown);
    remainingTime->wording = TimeText;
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
