#include "features/store/StoreOrder.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/store/StoreCells.h"
#include "features/store/StoreDetailPopup.h"
#include "features/store/gifts/StoreSendAssist.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

void OpenPackageDetail(const RecommendStoreEntry& row, Delegate<void()> closed) {
    constexpr int withPicture = 2;
    if (row.DescriptionType() != withPicture) {
        ViewControl::OpenStoreDetailPopup(row.Description(), closed);
        return;
    }
    const auto params = StoreDetailPopup::ParamsOf(row.Description(), row.DescriptionImagePath());
    PreloadPictures({params.imagePath}, [params, closed] {
        ViewControl::OpenPopup("Custom/Popup_Store_Detail", params, ViewControl::WhenClosed(closed));
    });
}

template <class Row>
Ptr<StoreGift> GiftOf(const Row& row, StoreGift::TYPE type) {
    return New<StoreGift>(type, row.ProductImagePath(), row.Code(), row.Price(), row.Quantity(), row.EventCode(),
                          row.AnalyticsData());
}

/// Rhythm points or headphones.
template <class Row, class Buy>
StoreOrder ExchangeOf(const Ptr<Row>& row, StoreBuyType type, Buy buy, const char* place) {
    StoreOrder order{.question = StoreBuyPopup::ParamsOf(type, StoreCells::Of(*row))};
    order.buy = [row, buy](StoreControl::BuyCallback callback) { buy(row, callback); };
    order.bought = [row, place](const Rewards& goods) {
        const char* const occasion = Checkout::OccasionOf(row->EventCode());
        TrackingBusinessControl::SendProvideList(goods, occasion, place);
        Checkout::TrackSpending(Checkout::InDiamonds(row->Price()).front(), occasion, row->AnalyticsData());
    };
    return order;
}

}

StoreOrder StoreOrder::Of(const Ptr<RecommendStoreEntry>& row) {
    StoreOrder order{.question = StoreBuyPopup::ParamsOf(StoreBuyType::Recommend, StoreCells::Of(*row))};
    order.question.note = order.question.item->count;
    if (!row->Description().empty())
        order.openDetail = [row](Delegate<void()> closed) { OpenPackageDetail(*row, closed); };
    if (row->IsLiveThemePackage()) order.duplicates = row->DuplicateText();
    order.buy = [row](StoreControl::BuyCallback callback) { StoreControl::BuyRecommend(row, callback); };
    order.bought = [row](const Rewards& goods) {
        if (StoreControl::CountMap) ++(*StoreControl::CountMap)[row->Code()];
        RecommendStoreControl::UpdateDisplayList();
        TrackingBusinessControl::SendProvideList(goods, "", "Product");
        Checkout::TrackSpending(StoreControl::PriceOf(*row).front(), "event", row->AnalyticsData());
    };
    order.gradeUp = false;
    order.product = row->ProductCode();
    order.pointRewardCode = row->PointRewardCode();
    return order;
}

StoreOrder StoreOrder::Of(const Ptr<RhythmPointStoreEntry>& row) {
    StoreOrder order = ExchangeOf(row, StoreBuyType::RhythmPoint, &StoreControl::BuyRhythmPoint, "diaChange");
    order.gift = GiftOf(*row, StoreGift::TYPE::RhythmPoint);
    return order;
}

StoreOrder StoreOrder::Of(const Ptr<HeadphoneStoreEntry>& row) {
    StoreOrder order = ExchangeOf(row, StoreBuyType::Headphone, &StoreControl::BuyHeadphone, "PopupStore");
    order.gift = GiftOf(*row, StoreGift::TYPE::Headphone);
    return order;
}

StoreOrder StoreOrder::Of(const Ptr<CardStoreEntry>& row) {
    StoreOrder order{.question = StoreBuyPopup::ParamsOf(StoreBuyType::CardPack, StoreCells::Of(*row))};
    order.gift = GiftOf(*row, StoreGift::TYPE::CardPack);
    if (!order.gift->productPath) order.gift->packPath = row->IconPath();
    order.cardCount = row->Quantity() + row->BonusQuantity();
    order.buy = [row](StoreControl::BuyCallback callback) { StoreControl::BuyCardPack(row, callback); };
    order.bought = [row](const Rewards&) {
        Checkout::TrackSpending(StoreControl::PriceOf(*row).front(), Checkout::OccasionOf(row->EventCode()),
                                row->AnalyticsData());
    };
    order.isCard = true;
    return order;
}

StoreOrder StoreOrder::Of(const Ptr<SpecialStoreEntry>& row) {
    using enum PaymentCategory;
    const PaymentCategory category = row->PaymentCat();
    StoreOrder order{.question = StoreBuyPopup::ParamsOf(StoreBuyType::Special, StoreCells::Of(*row))};
    if (!row->Description().empty())
        order.openDetail = [row](Delegate<void()> closed) {
            ViewControl::OpenStoreDetailPopup(row->Description(), closed);
        };
    if (category == CARD_PACK_MATERIAL) order.cardCount = row->Quantity() + row->BonusQuantity();
    if (category == SELECT_CARD || category == SELECT_ARTIST || category == SELECT_GROUP) order.ticket = row;
    order.buy = [row](StoreControl::BuyCallback callback) { StoreControl::BuySpecial(row, callback); };
    order.bought = [row](const Rewards&) {
        for (const Payment& payment : StoreControl::PriceOf(*row))
            Checkout::TrackSpending(payment, "normal", row->AnalyticsData());
    };
    order.isStore = true;
    return order;
}

StoreOrder StoreOrder::Of(const Ptr<CardInvenExpandStoreEntry>& row) {
    StoreOrder order{.question = StoreBuyPopup::ParamsOf(StoreBuyType::InvenExpand, StoreCells::GetInvenExpandParam())};
    const int room = UserControl::CardInvenMaxCount();
    order.question.note =
        Format("{0} → {1:N0}", FormatOrLog(LocaleControl::GetString(127223103), Format("{0:N0}", room)),
               room + row->Quantity() + row->BonusQuantity());
    order.buy = [row](StoreControl::BuyCallback callback) {
        StoreControl::BuyCardInvenExpand(row, [callback](int code) { callback(code, {}); });
    };
    order.bought = [row](const Rewards&) { TrackingBusinessControl::SendBuyInvenExpand(*row->model); };
    return order;
}

}
