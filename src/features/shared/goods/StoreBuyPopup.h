#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/shared/goods/StoreItem.h"

namespace kestrava {

struct ArtistPackItemParams;

// These two stand outside their popup so that ViewControl can name them without knowing the store.
enum class StoreBuyType {
    NONE = -1,
    Diamond,
    RhythmPoint,
    Headphone,
    CardPack,
    InvenExpand,
    Recommend,
    Popup,
    Special,
    MyLobby,
    MyStore,
    ArtistPack
};
struct StoreBuyParams : Popup::Params {
    using PopupCallback = Delegate<void(Popup& popup)>;

    StoreBuyType type = StoreBuyType::NONE;
    // What is bought: by its type one of these,
    Ptr<StoreItem::Param> item;
    int16_t myLobbyStoreCode = 0;
    Ptr<ArtistPackItemParams> artistPackItemParam;
    // or else only a picture, a name and a price in words.
    Ptr<DownloadPath> productPath, iconPath;
    std::optional<int> name;  // a text code
    std::string price;
    int16_t paymentIcon = 0;

    std::string note;  // below the description: a limit, or what the purchase changes
    bool isGift = false;
    std::string btnGiftText;
    PopupCallback giftClickedCallback;
    PopupCallback detailClickedCallback;  // without it there is no such button
};

/// One currency of a bill: what the player has, the price, and what is left.
class StoreBillView : public Component {
public:
    List<Bound<Image>> icons{this, "icons"};
    Bound<Text> balance{this, "balance"};
    Bound<Text> price{this, "price"};
    Bound<Text> rest{this, "rest"};

    void Show(const Payment& payment);
};

/// Asks whether the player wants to buy this. It checks nothing and buys nothing: its opener does.
class StoreBuyPopup : public Popup {
public:
    using TYPE = StoreBuyType;
    using Params = StoreBuyParams;

    Bound<GameObject> showcase{this, "showcase"};          // beside the bill,
    Bound<GameObject> wideShowcase{this, "wideShowcase"};  // or above it
    Bound<GameObject> names{this, "names"};
    Bound<Text> productName{this, "productName"};
    Bound<Text> description{this, "description"};
    Bound<Text> note{this, "note"};
    Bound<GameObject> bill{this, "bill"};
    Clones<StoreBillView> sums{this, "sums"};
    Bound<GameObject> listPrice{this, "listPrice"};
    Bound<RawImage> costImage{this, "costImage"};
    Bound<Text> textPrice{this, "textPrice"};
    Bound<GameObject> btnDetail{this, "btnDetail"};
    ButtonCache btnGift{this, "btnGift"};

    static Ref<Popup> Open(Params params, Popup::OnResultCallback callback);
    /// With the texts of every such question.
    static Params ParamsOf(TYPE type, Ptr<StoreItem::Param> item = nullptr);

    void OnClickGift() { GetParam<Params>().giftClickedCallback(*this); }
    void OnClickDetail() { GetParam<Params>().detailClickedCallback(*this); }

protected:
    void OnBuildContents() override;

private:
    // Each gives the price of what it shows.
    Payments ShowGoods();
    Payments ShowProduct(const Ptr<StoreItem::Param>& product);
    Payments ShowBackdrop(int16_t storeCode);
    Payments ShowArtistPack(const Ptr<ArtistPackItemParams>& pack);
    void ShowBill(const Payments& payments);
    GameObject& Exhibit(const std::string& layout, GameObject& place);
};

}
