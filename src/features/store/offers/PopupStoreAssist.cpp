#include "features/store/offers/PopupStoreAssist.h"

#include "app/view/parts/Price.h"
#include "data/TimeControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/store/offers/Offers.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<PopupStorePopup> popupStorePopup{"PopupStorePopup",
                                                       {{"OnTodayCloseToggle", &PopupStorePopup::OnTodayCloseToggle}}};

void PopupStorePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    item->onClickListener = [&params](StoreItem::EVENT event, const StoreItem::Param&) {
        event == StoreItem::EVENT::Buy ? params.buyClickedCallback() : params.detailClickedCallback();
    };
    item->Refresh(params.itemParam);
    if (const Payments& payments = params.itemParam->payments; payments.size() == 1)
        ShowPrice(*btnOk.gameObject, Checkout::ToPrice(payments.front()));
}

void PopupStorePopup::OnTodayCloseToggle() {
    GetParam<Params>().closeToggle();
    Close();
}

bool PopupStorePopup::OnClickOverride(GameObject&) {
    IsOK() ? GetParam<Params>().buyClickedCallback() : GetParam<Params>().warningConfirmCallback();
    return false;
}

bool PopupStoreAssist::DayChangedCheck(Popup& popup) {
    const DateTime last = AttendanceSystemControl::LastOpenTime;
    const bool isChanged = TimeControl::IsThisMonth(last) && !TimeControl::IsToday(last);
    if (isChanged) popup.Hide();
    return isChanged;
}

void PopupStoreAssist::Begin(bool isTest) {
    if (isTest) {
        if (const Ptr<PopupStoreEntry> offer = PopupStoreControl::Find(0)) offers_.push_back(offer);
        return Next();
    }
    for (const Ptr<PopupStoreEntry>& offer : PopupStoreControl::GetDataList())
        if (offer->IsAvailable()) offers_.push_back(offer);
    SkipSoldOut();
}

/// The daily shop sells the same packages, and the player may have bought them there.
void PopupStoreAssist::SkipSoldOut() {
    std::vector<Ptr<PopupListStoreEntry>> packages;
    for (const Ptr<PopupStoreEntry>& offer : offers_)
        if (const auto package = PopupListStoreControl::Find(offer->Code())) packages.push_back(package);
    if (packages.empty()) return Complete();
    ShowLoading();
    StoreControl::IsAvailablePopupStore(packages, Answer([this](int code) {
        std::erase_if(offers_, [code](const Ptr<PopupStoreEntry>& offer) {
            const auto package = PopupListStoreControl::Find(offer->Code());
            return code != ResponseCode::OK || !package || !package->IsAvailable();
        });
        Next();
    }));
}

void PopupStoreAssist::Next() {
    if (offers_.empty()) return Complete();
    LoadPictures({offers_.front()->ProductImagePath()}, &PopupStoreAssist::OpenPopupStorePopup);
}

void PopupStoreAssist::OpenPopupStorePopup() {
    auto params = PopupTexts{.icon = 127211001, .ok = 127214001}.ToParams<PopupStorePopup::Params>();
    params.itemParam = Offers::CellOf(*offers_.front());
    params.title = params.itemParam->productName;
    params.message = params.itemParam->productDesc;
    params.okLook = Popup::OkLook::Pays;
    params.backBtnLock = true;
    params.detailClickedCallback = Answer(&PopupStoreAssist::OnDetail);
    params.buyClickedCallback = Answer(&PopupStoreAssist::OnBuy);
    params.warningConfirmCallback = Answer(&PopupStoreAssist::OpenWarningPopup);
    params.closeToggle = Answer(&PopupStoreAssist::HideForToday);
    popup_ = OpenPopup("Custom/Popup_PopupStore", params, &PopupStoreAssist::OnOfferClosed);
}

void PopupStoreAssist::OnDetail() {
    Hide(popup_);
    Own(ViewControl::OpenStoreDetailPopup(offers_.front()->DetailDescription(), Answer([] {})));
}

void PopupStoreAssist::OnBuy() {
    Hide(popup_);
    Offers::Buy(offers_.front(), std::nullopt, Answer([this](int code) {
        if (code == ResponseCode::OK) popup_->Close();
    }));
}

/// With the daily shop, which sells the same.
void PopupStoreAssist::HideForToday() {
    PopupListStoreControl::TodayCheckSave();
    offers_.resize(1);
}

void PopupStoreAssist::OpenWarningPopup() {
    Hide(popup_);
    Own(Offers::OpenWarningPopup(Answer([this](bool leaves) {
        if (leaves) popup_->Close();
    })));
}

void PopupStoreAssist::OnOfferClosed() {
    PopupStoreEntry& offer = *offers_.front();
    offer.SetDayCount(offer.DayCount() + 1);
    offer.ActionCount = 0;
    offers_.pop_front();
    Next();
}

}
