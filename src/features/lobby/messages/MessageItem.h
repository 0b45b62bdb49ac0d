#pragma once

#include "app/view/parts/FlowTitle.h"
#include "app/view/parts/TimeLeft.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "widgets/canvas/SpritesComponent.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A message in the list: what it is, who has sent it, how long it stays, and a button to take or delete it.
class MessageItem : public CellView {
public:
    enum class BUTTON_TYPE { Detail, Receipt, Delete };
    using ClickedCallback = Delegate<void(int64_t id, BUTTON_TYPE button)>;

    struct Params {
        int64_t objectId = 0;
        int type = 0;
        Skin giftIcon;  // instead of that of its type
        Ptr<DownloadPath> giftPicture;
        std::string goods;  // what it brings
        std::string subject, sender;
        bool isReceipt = false;
        std::optional<DateTime> expiredTime;

        bool IsExpired() const;
    };

    Bound<Button> btnDetail{this, "btnDetail"};
    Bound<GameObject> objBg{this, "objBg"};  // every other row is lighter
    Bound<GameObject> giftMark{this, "giftMark"};
    Bound<Image> imageType{this, "imageType"};
    Bound<Image> imageGift{this, "imageGift"};
    Bound<RawImage> pictureGift{this, "pictureGift"};
    Bound<SpritesComponent> typeSprites{this, "typeSprites"};
    Bound<Text> goods{this, "goods"};
    Bound<FlowTitle> title{this, "title"};
    Bound<Text> sender{this, "sender"};
    Bound<GameObject> timeBase{this, "timeBase"};
    Bound<TimeLeft> remainingTime{this, "remainingTime"};
    Bound<GameObject> expiredTime{this, "expiredTime"};
    Bound<GameObject> objReceipt{this, "objReceipt"};
    Bound<GameObject> objDelete{this, "objDelete"};

    void SetData(const Params& params, bool isOdd, ClickedCallback clickedCallback);
    void OnClickedDetail() { clickedCallback_(objectId_, BUTTON_TYPE::Detail); }
    void OnClickedReceipt() { clickedCallback_(objectId_, BUTTON_TYPE::Receipt); }
    void OnClickedDelete() { clickedCallback_(objectId_, BUTTON_TYPE::Delete); }

private:
    void SetExpired(bool isExpired);

    int64_t objectId_ = 0;
    bool isReceipt_ = false;
    ClickedCallback clickedCallback_;
};

}
