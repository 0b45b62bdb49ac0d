#pragma once

#include "app/view/popups/Popup.h"
#include "widgets/canvas/SpritesComponent.h"

namespace kestrava {

/// One message: its picture, its words and its gift.
class MessageContentsPopup : public Popup {
public:
    enum class GiftType { RhythmPoint, Headphone, CardPackPremium };

    struct Params : Popup::Params {
        std::string subject, attachmentName;
        Skin attachmentIcon;
        Ptr<DownloadPath> attachmentPicture;
        std::string imageURI;  // where a click on the picture leads
        bool isReceipt = false;
        bool isGift = false;  // from another player
        std::optional<GiftType> giftType;
        int quantity = 0;
        Delegate<void()> OnClickedReceiptHandler;
        Delegate<void(const std::string& link)> OnClickedImageHandler;
    };

    Bound<Text> subject{this, "subject"};
    Bound<Button> btnImage{this, "btnImage"};
    Bound<RawImage> poster{this, "poster"};
    Bound<GameObject> imageGiftParent{this, "imageGiftParent"};
    Bound<Image> imageGift{this, "imageGift"};
    Bound<RawImage> pictureGift{this, "pictureGift"};
    Bound<Text> textGift{this, "textGift"};
    Bound<SpritesComponent> giftSprites{this, "giftSprites"};  // by GiftType, then ten and thirty packs
    Bound<Button> btnReceipt{this, "btnReceipt"};

    void ReceiptComplete() { btnReceipt->interactable = false; }

    void OnClickedReceipt() { GetParam<Params>().OnClickedReceiptHandler(); }
    void OnClickedImage() { GetParam<Params>().OnClickedImageHandler(GetParam<Params>().imageURI); }

protected:
    void OnBuildContents() override;

private:
    Skin GiftPicture() const;
};

}
