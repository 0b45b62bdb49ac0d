#include "features/store/offers/PopupListStoreAssist.h"

#include "data/TimeControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/store/offers/Offers.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static PopupListStorePopup::Items RefreshItemParam(const std::vector<Ptr<PopupListStoreEntry>>& offers) {
    PopupListStorePopup::Items items;
    for (const Ptr<PopupListStoreEntry>& offer : offers) {
        if (!offer->IsAvailable() || !offer->IsDisplayed(TimeControl::CurrentTime())) continue;
        items.emplace_back(Offers::CellOf(*offer))->SetBuyCount(offer->BuyCount);
    }
    return items;
}

void PopupListStoreAssist::Open(Callback callback, bool notice) {
    if (notice && PopupListStoreControl::SameTodayCheck()) return callback();
    Start(std::move(callback), &PopupListStoreAssist::Begin, notice);
}

void PopupListStoreAssist::OpenWarningPopup(const Ref<Popup>& listPopup) {
    listPopup->Hide();
    Offers::OpenWarningPopup({listPopup.Get(), [listPopup](bool leaves) {
        listPopup->Show();
        if (leaves) listPopup->Close();
    }});
}

void PopupListStoreAssist::Begin(bool notice) {
    noticePopup_ = notice;
    CheckAvailable();
}

void PopupListStoreAssist::CheckAvailable() {
    lastOpenTime_ = TimeControl::CurrentTime();
    dataList_ = PopupListStoreControl::GetDisplayList();
    ShowLoading();
    StoreControl::IsAvailablePopupStore(dataList_, Answer(&PopupListStoreAssist::OnAvailable));
}

void PopupListStoreAssist::OnAvailable(int code) {
    const PopupListStorePopup::Items items = RefreshItemParam(dataList_);
    if (code != ResponseCode::OK || items.empty()) return SoldOutPopup();
    if (popup_) {
        Show(popup_);
        return popup_->RefreshListStoreItem(items);
    }
    AssetControl::PathList pictures;
    for (const auto& item : items) pictures.insert(pictures.end(), {item->productPath, item->productBGPath});
    LoadPictures(pictures, &PopupListStoreAssist::OpenPopupListStorePopup);
}

void PopupListStoreAssist::OpenPopupListStorePopup() {
    auto params = PopupTexts{.icon = 63215000, .title = 63215006}.ToParams<PopupListStorePopup::Params>();
    params.itemParam = RefreshItemParam(dataList_);
    params.onClickListener = Answer([this](StoreItem::EVENT event, const StoreItem::Param& item) {
        event == StoreItem::EVENT::Buy ? OnBuy(item.code) : OnDetail(item.code);
    });
    params.todayCheckBoxActive = noticePopup_;
    params.closeToggle = &PopupListStoreControl::TodayCheckSave;
    params.updateCallback = Method<&PopupListStoreAssist::UpdatePopup>(this);
    popup_ = OpenPopup<PopupListStorePopup>("Custom/Popup_PopupListStore", params, &PopupListStoreAssist::Finish);
}

void PopupListStoreAssist::SoldOutPopup() {
    constexpr int allSoldOut = 51;  // in the table of popups
    if (noticePopup_) return Finish();
    Own(ViewControl::OpenLocalePopup(allSoldOut, Answer(&PopupListStoreAssist::Finish)));
}

void PopupListStoreAssist::OnBuy(int code) {
    HideUntilShown(popup_);
    const Ptr<PopupListStoreEntry> offer = PopupListStoreControl::Find(code);
    Offers::Buy(offer, offer->BuyCount, Answer([this](int result) { result == 0 ? Show(popup_) : CheckAvailable(); }));
}

void PopupListStoreAssist::OnDetail(int code) {
    Hide(popup_);
    Own(ViewControl::OpenPopupStoreDetailPopup(PopupListStoreControl::Find(code)->DetailDescription(), Answer([] {})));
}

void PopupListStoreAssist::UpdatePopup() {
    if (!TimeControl::IsToday(lastOpenTime_) && PopupListStoreControl::OneDaySellAvailable()) CheckAvailable();
}

}
