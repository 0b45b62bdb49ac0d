#include "features/store/mystore/MyStoreAssist.h"

#include "app/view/popups/RemainTimePopup.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/goods/StoreBuyPopup.h"
#include "features/store/StorePopup.h"
#include "features/store/mystore/RandomBoxOpenPopup.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

// In the table of popups.
constexpr int aboutMyStore = 2101, tooLateToReset = 2102, resetForPrice = 2103, purchaseFailed = 2104,
              periodIsOver = 2106, offersHaveChanged = 2107, noResetsLeft = 2108, resetForFree = 2109;

Ptr<MyStoreInfo> Page() {
    return MyStoreInfoControl::DisplayData ? MyStoreInfoControl::DisplayData->GetInfo() : nullptr;
}

Ptr<MyStoreInfo::MyStore> FindSlot(int64_t objectID) {
    if (const Ptr<MyStoreInfo> page = Page())
        for (const Ptr<MyStoreInfo::MyStore>& slot : page->storeList)
            if (slot->objectID == objectID) return slot;
    return {};
}

Payment ResetPrice() {
    const auto price = MyStoreInfoControl::DisplayData->GetResetPagePrice(Page()->resetCount);
    return {ProvidableCash::GetProvidableCashType(price.ResetPaymentType), price.ResetPrice};
}

/// False for a card that the tables do not know.
bool AddCard(MyStoreItem::Param& offer, int cardCode, const MyStoreEntry& product) {
    const Ptr<CardEntry> card = CardControl::Find(cardCode);
    if (!card) Log::Warning(Format("CardCode ERROR : {0}", cardCode));
    if (!card) return false;
    const std::string grade(1, std::string_view("CBASR").at(size_t(std::clamp<int>(product.Grade(), 0, 4))));
    const std::string artist = card->ArtistName(), theme = card->ThemeName();
    offer.item_Card_L = ViewData::SetCardLarge(*card, CardGrade(product.Grade()), 1);
    offer.descLocale = FormatOrLog(offer.descLocale, card->GroupName(), theme, artist, grade);
    offer.productName = artist;
    offer.productDesc = card->GroupName() + "\n" + theme;
    return true;
}

Ptr<MyStoreItem::Param> OfferOf(const MyStoreInfo::MyStore& slot) {
    const Ptr<MyStoreEntry> product = MyStoreControl::Find(slot.myStoreDataCode);
    if (!product) return {};
    const auto offer = New<MyStoreItem::Param>();
    offer->itemType = StoreType::MyStore;
    offer->objectID = slot.objectID;
    offer->item_type = product->GoodsType();
    offer->productBGPath = product->ProductBgImage();
    offer->productName = offer->descLocale = product->DescLocale();
    offer->payments = StoreControl::PriceOf(*product);
    offer->isBest = product->BestProduct() == MYSTORE_BESTPRODUCT_TYPE::Best;
    offer->isSoldout = slot.availableCount <= 0;
    offer->newitem = MyStoreInfoControl::IsNew && !offer->isSoldout;
    if (offer->item_type == MYSTORE_GOODS_TYPE::FixCard)
        return AddCard(*offer, slot.cardID.value_or(0), *product) ? offer : nullptr;
    offer->productPath = product->ProductIcon();
    return offer;
}

}

template <class... A, class... B>
void MyStoreAssist::Run(const Ref<StorePopup>& store, void (MyStoreAssist::*errand)(A...), B... arguments) {
    if (Instance()) return;
    const auto ended = [store](int code) {
        if (!store || !store->IsOpened()) return;
        store->Object().Show();
        if (const std::optional<StoreType> tab = Checkout::TabThatHelps(code)) store->SetState(*tab);
        else if (code == ResponseCode::NOT_AVAILABLE_MYSTORE) store->SetState(StoreType::NewBanner);
        else store->SetCurrentItems();
        store->ResetMenuList();
    };
    store->Object().Hide();
    Start(ended, errand, arguments...);
}

void MyStoreAssist::Open(StorePopup& store) {
    if (!MyStoreInfoControl::DisplayData) return store.SetState(StoreType::NewBanner);
    if (!Page() || MyStoreInfoControl::IsSellEndTime() ||
        MyStoreInfoControl::IsItemRefreshTime(TimeControl::CurrentTime()))
        return Run(store, &MyStoreAssist::OnRefreshData, false);
    store.myStoreView->SetMyStore(GetContantsData(store));
    MyStoreInfoControl::IsNew = false;  // the marks are shown once for each deal
}

MyStoreView::Param MyStoreAssist::GetContantsData(const Ref<StorePopup>& store) {
    const MyStoreInfoEntry& period = *MyStoreInfoControl::DisplayData;
    MyStoreView::Param page{.resetPrice = ResetPrice(),
                            .remainCount = std::max(0, period.RemainCount()),
                            .resetLimit = period.Resetlimited()};
    for (const Ptr<MyStoreInfo::MyStore>& slot : Page()->storeList)
        if (const Offer offer = OfferOf(*slot)) page.items.push_back(offer);
    page.onHelp = [store] { Run(store, &MyStoreAssist::OnHelp); };
    page.onPaidRefresh = [store] { Run(store, &MyStoreAssist::OnPaidRefresh); };
    page.onItemsRefresh = [store] { Run(store, &MyStoreAssist::OnRefreshData, true); };
    page.onClickListener = [store](StoreItem::EVENT event, const StoreItem::Param& product) {
        const auto offer = New<MyStoreItem::Param>(dynamic_cast<const MyStoreItem::Param&>(product));
        Run(store, event == StoreItem::EVENT::Buy ? &MyStoreAssist::OnItemBuyPopup : &MyStoreAssist::OnItemDetailPopup,
            offer);
    };
    return page;
}

void MyStoreAssist::OnRefreshData(bool tellsPlayer) {
    code_ = ResponseCode::NOT_AVAILABLE_MYSTORE;
    ShowLoading();
    MyStoreInfoControl::GetMyStoreInfo(Answer([this, tellsPlayer](int code) {
        const bool isOpen = code == ResponseCode::OK && Page() && !MyStoreInfoControl::IsSellEndTime();
        if (!isOpen) return Finish();
        code_ = code;
        tellsPlayer ? Notify(offersHaveChanged) : Finish();
    }));
}

void MyStoreAssist::OnHelp() {
    Own(ViewControl::OpenLocalePopup(aboutMyStore, MyStoreInfoControl::DisplayData->DescLocale(),
                                     Answer(&MyStoreAssist::Finish)));
}

void MyStoreAssist::Notify(int popupCode) {
    Own(ViewControl::OpenLocalePopup(popupCode, Answer(&MyStoreAssist::Finish)));
}

void MyStoreAssist::OnPaidRefresh() {
    const MyStoreInfoEntry& period = *MyStoreInfoControl::DisplayData;
    if (TimeControl::CurrentTime() >= MyStoreInfoControl::UnableRefreshTime) return Notify(tooLateToReset);
    if (period.RemainCount() < 1) return Notify(noResetsLeft);
    const Payment price = ResetPrice();
    const int question = price.price == 0 ? resetForFree : resetForPrice;
    Popup::Params params = ViewControl::MakeSimplePopupParam(question).value();
    params.message = FormatOrLog(LocaleControl::GetString(question, LocaleType::Message), Format("{0:N0}", price.price),
                                 period.RemainCount(), period.Resetlimited());
    params.btnCancelText = LocaleControl::GetString(question, LocaleType::Button, 0);
    params.btnOkText = LocaleControl::GetString(question, LocaleType::Button, 1);
    const auto answered = Answer([this, price](bool isOk) { isOk ? ResetPage(price) : Finish(); });
    Own(ViewControl::OpenPopup("System/Popup_Notice_2Btn", params, ViewControl::WhenAnswered(answered),
                               [price](const Ref<Popup>& popup) {
        if (price.price > 0) ShowPrice(*popup->btnOk.gameObject, Checkout::ToPrice(price));
    }));
}

void MyStoreAssist::ResetPage(Payment price) {
    code_ = Checkout::PayCheck({price});
    if (code_ != ResponseCode::OK)
        return void(Own(Checkout::OpenBuyResultPopup(code_, Answer(&MyStoreAssist::Finish))));
    if (MyStoreInfoControl::IsSellEndTime()) return Notify(periodIsOver);
    ShowLoading();
    MyStoreInfoControl::ResetMyStoreList(Answer([this, price](int code) {
        if (code == ResponseCode::NOT_AVAILABLE_MYSTORE_RESET) return Notify(tooLateToReset);
        if (code == ResponseCode::OK) {
            StoreControl::Spend(price);
            Checkout::TrackSpending(price, "myStore", "myStore");
        }
        Own(Checkout::OpenBuyResultPopup(code, Answer(&MyStoreAssist::Finish)));
    }));
}

void MyStoreAssist::OnItemDetailPopup(Offer offer) { OpenDetail(offer, Answer(&MyStoreAssist::Finish)); }

void MyStoreAssist::OpenDetail(const Offer& offer, Delegate<void()> closed) {
    auto params = PopupTexts{.icon = 63201001, .title = 63202001, .ok = 63204001}.ToParams<RemainTimePopup::Param>();
    const bool isBox = offer->item_type == MYSTORE_GOODS_TYPE::RandomBox;
    params.messageList = {isBox ? LocaleControl::GetString(181600034) : "", offer->descLocale};
    params.remainTimeTitle = LocaleControl::GetString(181600008);
    params.timeFormat = LocaleControl::GetString(181600006);
    params.EndTime = MyStoreInfoControl::RefreshTime;
    Own(ViewControl::OpenPopup("System/Popup_RemainTime_Notice_1Btn", params,
                               ViewControl::WhenClosed(std::move(closed))));
}

void MyStoreAssist::OnItemBuyPopup(Offer offer) {
    offer_ = offer;
    StoreBuyParams question = StoreBuyPopup::ParamsOf(StoreBuyType::MyStore, offer);
    question.detailClickedCallback = Answer([this](Popup& popup) {
        Hide(popup);
        OpenDetail(offer_, Answer([] {}));
    });
    Own(StoreBuyPopup::Open(question,
                            ViewControl::WhenAnswered(Answer([this](bool isOk) { isOk ? Buy() : Finish(); }))));
}

void MyStoreAssist::Buy() {
    if (MyStoreInfoControl::IsSellEndTime()) return Notify(periodIsOver);
    const Ptr<MyStoreInfo::MyStore> slot = FindSlot(offer_->objectID);
    if (!slot || MyStoreInfoControl::IsItemRefreshTime(TimeControl::CurrentTime())) return Notify(offersHaveChanged);
    code_ = Checkout::PayCheck(offer_->payments);
    if (code_ != ResponseCode::OK)
        return void(Own(Checkout::OpenBuyResultPopup(code_, Answer(&MyStoreAssist::Finish))));
    ShowLoading();
    MyStoreInfoControl::BuyMyStore(slot, Answer(&MyStoreAssist::OnBought));
}

void MyStoreAssist::OnBought(int code, const Rewards& goods) {
    code_ = code;
    if (code != ResponseCode::OK)
        return void(Own(Checkout::OpenBuyResultPopup(code, Answer([this] { Notify(purchaseFailed); }))));
    goods_ = ProvideControl::CreateList(goods);
    --FindSlot(offer_->objectID)->availableCount;
    StoreControl::Spend(offer_->payments.front());
    Checkout::TrackSpending(offer_->payments.front(), "myStore", "myStore");
    TrackingBusinessControl::SendProvideList(goods_, "", "myStore");
    const bool isBox = offer_->item_type == MYSTORE_GOODS_TYPE::RandomBox;
    Own(Checkout::OpenBuyResultPopup(code, Answer(isBox ? &MyStoreAssist::BuyRandomBox : &MyStoreAssist::DoBuyResult)));
}

void MyStoreAssist::BuyRandomBox() {
    RandomBoxOpenPopup::Param params;
    params.touchText = LocaleControl::GetString(21700313);
    OpenPopup("Custom/Popup_MyShop_Open", params, &MyStoreAssist::DoBuyResult);
}

void MyStoreAssist::DoBuyResult() {
    auto texts = ProvideControl::Param::Of({.icon = 60201001, .title = 60202001, .ok = 60204001});
    texts.isStore = std::ranges::any_of(goods_, [](const Ptr<RecentProvide>& record) {
        return ProvideControl::Data(record).PaymentCat() == PaymentCategory::SELECT_CARD;
    });
    ShowLoading();
    StoreControl::Buy_Step2(
        goods_, Answer([this, texts] { ProvideControl::Grant(goods_, texts, Answer(&MyStoreAssist::Finish)); }));
}

}
