#pragma once

#include "app/view/View.h"
#include "features/store/Checkout.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A product on the shelf: picture, name, limit and price. Each kind of product that shows more derives from it.
class StoreItem : public View, public PressHandler {
public:
    enum class EVENT { Buy, Detail, Use };
    enum class EVENT_STORE { NONE, NEW, EVENT, LIMITED };  // its badge

    struct Param {
        virtual ~Param() = default;

        bool IsSmall() const { return sizeType == 2; }  // two of them share a column
        virtual bool IsBuyable() const { return true; }

        int16_t code = 0;
        StoreType itemType = StoreType::None;
        int sizeType = 1;
        Ptr<DownloadPath> productPath, productBGPath;
        std::string productName, productDesc;
        Payments payments;
        std::string price;  // in words, for what has no payments
        bool isCount = false;
        std::string count;  // the limit, if there is one
        EVENT_STORE badgeIconType{};
        bool newitem = false;
    };
    using Listener = Delegate<void(EVENT event, const Param& product)>;

    Bound<RawImage> rawImageBG{this, "rawImageBG"};
    Bound<RawImage> rawImageBox{this, "rawImageBox"};
    Optional<Text> infoText_Title{this, "infoText_Title"};
    Optional<Text> infoText_Desc{this, "infoText_Desc"};
    Optional<Text> RemainTxt{this, "RemainTxt"};
    Bound<Button> storebutton{this, "storebutton"};
    Optional<GameObject> buyLight{this, "buyLight"};
    Optional<GameObject> newObj{this, "newObj"};
    List<Optional<GameObject>> newBadgeList{this, "newBadgeList"};

    Listener onClickListener;

    /// The layout for that kind of product, in its full or half height.
    static std::string LayoutOf(const Param& product);

    using View::Refresh;
    void Refresh(Ptr<Param> product);
    template <class T = Param>
    const T& GetParam() const {
        return dynamic_cast<const T&>(*paramBuffer_);
    }

    void OnClickBuy();
    void OnClickDetail() { Raise(EVENT::Detail); }
    void OnClickUse() { Raise(EVENT::Use); }

    // The whole cell stands for its price button.
    void OnPointerEnter() override { Light(true); }
    void OnPointerExit() override { Light(false); }
    void OnPointerClick(const Pointer&) override { storebutton->Press(); }
    void OnDisable() override { Light(false); }

protected:
    virtual void OnRefresh() {}

private:
    void Raise(EVENT event);
    void Light(bool isLit) { buyLight->SetActive(isLit && storebutton->IsInteractable()); }

    Ptr<Param> paramBuffer_;
};

}
