#include "features/store/offers/PopupStoreAssist.h"

#include "data/TimeControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/goods/store/PopupStoreControl.h"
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
}

bool PopupStorePopup::OnClickOverride(GameObject&) {
    IsOK() ? GetParam<Params>().buyClickedCallback() : GetParam<Params>().warningConfirmCallback();
    return false;
}

bool PopupStoreAssist::DayChangedCheck(Popup& popup) {
    const DateTime now = TimeControl::CurrentTime(), last = AttendanceSystemControl::LastOpenTime;
    const bool isChanged = now.Month() == last.Month() && now.Day() != last.Day();
    if (isChanged) popup.Hide();
    return isChanged;
}

void PopupStoreAssist::Begin(bool isTest) {
    for (const Ptr<PopupStoreEntry>& offer :
         isTest ? std::vector{PopupStoreControl::Find(0)} : PopupStoreControl::GetDataList())
        if (offer && (isTest || offer->IsAvailable())) offers_.push_back(offer);
    Next();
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
    params.detailClickedCallback = Answer(&PopupStoreAssist::OnDetail);
    params.buyClickedCallback = Answer(&PopupStoreAssist::OnBuy);
    params.warningConfirmCallback = Answer(&PopupStoreAssist::OpenWarningPopup);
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
