#include "features/store/offers/Offers.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/store/StorePurchaseAssist.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

Ptr<RecommendStoreEntry> Offers::PackageOf(const PopupOfferEntry& offer) {
    for (const auto& [code, package] : RecommendStoreControl::Map())
        if (!offer.Sku().empty() && package->model->sku == offer.Sku()) return package;
    return {};
}

Ptr<PopupListStoreItem::Param> Offers::CellOf(const PopupOfferEntry& offer) {
    const auto cell = New<PopupListStoreItem::Param>();
    cell->code = offer.Code();
    cell->itemType = StoreType::PopupStore;
    cell->productName = offer.Subject();
    cell->productDesc = offer.Description();
    cell->productPath = offer.ProductImagePath();
    cell->endTime = offer.DisplayTerm().EndAt();
    if (offer.model->onedaySell.value_or(false))
        cell->endTime = std::min(cell->endTime, TimeControl::CurrentTime().Date().AddDays(1));
    if (const Ptr<RecommendStoreEntry> package = PackageOf(offer)) {
        cell->payments = StoreControl::PriceOf(*package);
        cell->productBGPath = package->ProductBGImagePath();
        return cell;
    }
    std::string symbol, amount;
    StoreControl::GetLocalizedPriceString(offer.Sku(), offer.Price(), symbol, amount);
    cell->price = symbol + " " + amount;
    return cell;
}

void Offers::Buy(const Ptr<PopupOfferEntry>& offer, std::optional<int> buyCount, Delegate<void(int)> callback) {
    const Ptr<RecommendStoreEntry> package = PackageOf(*offer);
    StoreOrder order = package ? StoreOrder::Of(package) : StoreOrder();
    const Ptr<PopupListStoreItem::Param> cell = CellOf(*offer);
    if (buyCount) cell->SetBuyCount(*buyCount);
    order.question = StoreBuyPopup::ParamsOf(StoreBuyType::Popup, cell);
    order.question.price = cell->price;
    order.question.note = cell->count;
    order.openDetail = [offer](Delegate<void()> closed) {
        ViewControl::OpenPopupStoreDetailPopup(offer->DetailDescription(), closed);
    };
    if (package)
        order.buy = [offer, buy = order.buy](StoreControl::BuyCallback answer) {
            if (offer->IsDisplayed(TimeControl::CurrentTime())) buy(answer);
            else answer(ResponseCode::NOT_AVAILABLE_PRODUCT, {});
        };
    StorePurchaseAssist::Open(order, [callback](int code, bool) { callback(code); });
}

Ref<Popup> Offers::OpenWarningPopup(Delegate<void(bool)> callback) {
    Popup::Params params =
        PopupTexts{.icon = 127221001, .title = 127222001, .ok = 127224001, .cancel = 127224002}.ToParams();
    params.messageList = {LocaleControl::GetString(127223001), LocaleControl::GetString(127223002)};
    return ViewControl::OpenPopup("Custom/Popup_PopupStore_Warning", params,
                                  ViewControl::WhenAnswered(std::move(callback)));
}

}
