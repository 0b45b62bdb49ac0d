#include "features/lobby/messages/MessageContentsPopup.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MessageContentsPopup> messageContentsPopup{
    "MessageContentsPopup",
    {
        {"OnClickedReceipt", &MessageContentsPopup::OnClickedReceipt},
        {"OnClickedImage", &MessageContentsPopup::OnClickedImage},
    },
};

void MessageContentsPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    subject->text = params.subject;
    GetMessageText(0)->rich = !params.isGift;

    btnImage->Object().SetActive(bool(params.imagePath));
    btnImage->interactable = !params.imageURI.empty();
    ShowOrStandIn(*poster, params.imagePath);

    imageGiftParent->SetActive(params.isReceipt);
    imageGift->sprite = GiftPicture();
    ShowOrStandIn(*pictureGift, params.attachmentPicture, imageGift->Object());
    textGift->text = params.attachmentName;
    btnReceipt->Object().SetActive(params.isReceipt);
    btnReceipt->interactable = true;
}

Skin MessageContentsPopup::GiftPicture() const {
    constexpr int tenPacks = 3, thirtyPacks = 4;
    const Params& params = GetParam<Params>();
    if (!params.giftType) return params.attachmentIcon ? params.attachmentIcon : Skin::Named("lobby-present");
    const bool isPacks = params.giftType == GiftType::CardPackPremium;
    if (isPacks && params.quantity == 10) return giftSprites->GetSprite(tenPacks);
    if (isPacks && params.quantity == 30) return giftSprites->GetSprite(thirtyPacks);
    return giftSprites->GetSprite(int(*params.giftType));
}

}
