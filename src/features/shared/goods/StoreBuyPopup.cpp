#include "features/shared/goods/StoreBuyPopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/shared/goods/ArtistPackItem.h"
#include "features/shared/lobby/MyLobbyBgStroreItem.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<StoreBillView> storeBillView{"StoreBillView"};
static const Register<StoreBuyPopup> storeBuyPopup{
    "StoreBuyPopup",
    {
        {"OnClickGift", &StoreBuyPopup::OnClickGift},
        {"OnClickDetail", &StoreBuyPopup::OnClickDetail},
    },
};

void StoreBillView::Show(const Payment& payment) {
    const int64_t owned = Checkout::Balance(payment.type), left = owned - payment.price;
    for (const auto& icon : icons) icon->sprite = Currency(payment.type).Icon();
    balance->text = Format("{0:N0}", owned);
    price->text = Format("−{0:N0}", payment.price);
    rest->text = Format(left < 0 ? "−{0:N0}" : "{0:N0}", std::abs(left));
    rest->color = Palette::Named(left < 0 ? "redhi" : "text");
}

Ref<Popup> StoreBuyPopup::Open(Params params, Popup::OnResultCallback callback) {
    params.okLook = OkLook::Pays;
    params.recycle = false;  // what it exhibits goes with it
    return ViewControl::OpenPopup("Custom/Popup_Store_Buy", std::move(params), std::move(callback));
}

StoreBuyPopup::Params StoreBuyPopup::ParamsOf(TYPE type, Ptr<StoreItem::Param> item) {
    auto params =
        PopupTexts{.icon = 62701001, .title = 62702001, .message = 62703001, .ok = 61404001}.ToParams<Params>();
    params.btnGiftText = LocaleControl::GetString(61404002);
    params.type = type;
    params.item = std::move(item);
    return params;
}

void StoreBuyPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    SetBtnCancelString(LocaleControl::GetString(631610007));
    btnDetail->SetActive(bool(params.detailClickedCallback));
    btnGift.SetActive(params.isGift);
    btnGift.SetText(params.btnGiftText);
    note->Object().SetActive(!params.note.empty());
    note->text = params.note;
    ShowBill(ShowGoods());
}

Payments StoreBuyPopup::ShowGoods() {
    const Params& params = GetParam<Params>();
    if (params.type == TYPE::MyLobby) return ShowBackdrop(params.myLobbyStoreCode);
    if (params.type == TYPE::ArtistPack) return ShowArtistPack(params.artistPackItemParam);
    if (params.item) return ShowProduct(params.item);
    if (params.type == TYPE::NONE || params.type == TYPE::MyStore) return {};
    const auto product = New<StoreItem::Param>();
    product->productPath = params.productPath ? params.productPath : params.iconPath;
    product->productName = params.name ? LocaleControl::GetString(*params.name) : "";
    return ShowProduct(product);
}

Payments StoreBuyPopup::ShowProduct(const Ptr<StoreItem::Param>& product) {
    const bool isMine = product->itemType == StoreType::MyStore;
    Exhibit(isMine ? "Widgets/MyStoreItem_Showcase" : "Widgets/StoreItem_Showcase", *showcase)
        .Get<StoreItem>()
        ->Refresh(product);
    names->SetActive(true);
    productName->text = product->productName;
    description->Object().SetActive(!product->productDesc.empty());
    description->text = product->productDesc;
    return product->payments;
}

Payments StoreBuyPopup::ShowBackdrop(int16_t storeCode) {
    const Ptr<LobbyBgStoreEntry> row = LobbyBgStoreDataControl::Find(storeCode);
    if (!row) return {};
    MyLobbyBgStroreItem& cell = *Exhibit("Widgets/MyLobbyBgStroreItem", *wideShowcase).Get<MyLobbyBgStroreItem>();
    cell.Refresh(MyLobbyControl::GetMyLobbyBgStoreItemParm(row, MyLobbyBgStroreItem::OPEN_TYPE::STORE_BUY));
    cell.priceObj->SetActive(false);  // it looks like a button, and the bill says it all
    return StoreControl::PriceOf(*row);
}

Payments StoreBuyPopup::ShowArtistPack(const Ptr<ArtistPackItemParams>& pack) {
    if (!pack) return {};
    Exhibit("Widgets/ArtistPackItem", *wideShowcase)
        .Get<ArtistPackItem>()
        ->Refresh(pack, ArtistPackItem::TYPE::StoreBuyPopup);
    const Ptr<ArtistStoreEntry> row = ArtistStoreDataControl::FindData(pack->code);
    return row ? StoreControl::PriceOf(*row) : Payments();
}

GameObject& StoreBuyPopup::Exhibit(const std::string& layout, GameObject& place) {
    place.SetActive(true);
    return Layout::Open(layout, place);
}

void StoreBuyPopup::ShowBill(const Payments& payments) {
    const Params& params = GetParam<Params>();
    bill->SetActive(!payments.empty());
    sums.Fill(payments, [](StoreBillView& sum, const Payment& payment) { sum.Show(payment); });
    listPrice->SetActive(payments.empty() && !params.price.empty());
    textPrice->text = params.price;
    ShowOrStandIn(*costImage, ExtraResourceControl::FindPath(params.paymentIcon));
    const bool canPay = Checkout::PayCheck(payments) == ResponseCode::OK;
    if (!canPay) SetMessageString(LocaleControl::GetString(631610030));
    if (payments.size() == 1) ShowPrice(*btnOk.gameObject, Checkout::ToPrice(payments.front()));
    else ShowAffordable(*btnOk.gameObject, canPay);
}

}
