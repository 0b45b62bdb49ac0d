#include "features/store/StorePopup.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/store/Checkout.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StorePopup> storePopupClass{
    "StorePopup",
    {
        {"OnClickBalance", &StorePopup::OnClickBalance},
        {"OnClickAD", &StorePopup::OnClickAD},
        {"OnClickOfferwall", &StorePopup::OnClickOfferwall},
        {"OnClickTransaction", &StorePopup::OnClickTransaction},
        {"OnClickProbability", &StorePopup::OnClickProbability},
        {"OnClickPopupStore", &StorePopup::OnClickPopupStore},
    },
};

StorePopup::POPUP_TYPE StorePopup::GetPopupType(TYPE type) {
    switch (type) {
    case TYPE::NewBanner:
    case TYPE::PopupStore: return POPUP_TYPE::Banner;
    case TYPE::InvenExpand: return POPUP_TYPE::InventoryExpand;
    case TYPE::MyStore: return POPUP_TYPE::MyStore;
    case TYPE::BGStore: return POPUP_TYPE::BGStore;
    case TYPE::ArtistPack: return POPUP_TYPE::ArtistPack;
    default: return POPUP_TYPE::CommonScroll;
    }
}

void StorePopup::OnAwake() {
    BindMenu();
    BindPages();
}

void StorePopup::BindMenu() {
    using Menu = StoreMenuListView::EVENT;
    for (const Menu event : {Menu::ParentStoreMenu, Menu::ChildStoreMenu})
        storeMenuListView->BindEvent(event,
                                     [this, event](int code) { OnClickMenu(code, event == Menu::ParentStoreMenu); });
}

void StorePopup::OnBuildContents() {
    Popup::OnBuildContents();
    RequestBus::Add(BusKey::StoreRefreshMenuItems, {this, [this](Delegate<void()>) { RefreshStoreMenuItems(); }});
    for (const std::string_view key : {BusKey::StoreUserHeadphone, BusKey::UserDiamond, BusKey::UserRhythmPoint,
                                       BusKey::UserTolvanCoin, BusKey::UserHeadphone})
        MainBus::Add(key, Method<&StorePopup::RefreshTop>(this));
    footNote->text = Parameters().message;
    btnAdOfferwall->SetActive(Parameters().showAdOfferwall);
    btnTransaction->SetActive(LocaleControl::TextLanguage() == Language::jaJP);  // only Japan asks for that page
    RefreshAdButton();
    storeMenuListView->UpdateMenuItems();
    SetState(Parameters().code);
    if (type_ == TYPE::None) SetState(TYPE::NewBanner);
}

void StorePopup::OnClose() { Parameters().closedCallback(); }

void StorePopup::SetState(TYPE type) {
    const auto& firstMenus = StoreMenuControl::MapStoreType;
    const int known = int(firstMenus.contains(int(type)) ? type : TYPE::NewBanner);
    if (firstMenus.contains(known)) SetState(firstMenus.at(known));
}

void StorePopup::SetState(int code) {
    const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(code);
    if (!menu) return SetState(TYPE::NewBanner);
    if (!IsOpened() || !StoreMenuControl::HasParentsStoreItem(code)) return;
    currentSelectCode_ = code;
    type_ = TYPE(menu->StoreType());
    for (int index = 0; const auto& page : menus) page->SetActive(index++ == int(GetPopupType(type_)));
    storeMenuListView->Select(*menu);
    tolvanCoinFrontEffect->SetActive(type_ == TYPE::Special);
    pageTurn->Rewind();
    pageTurn->Play();
    SetItems(*menu, false);
    StoreAssist::CheckNewMark(code);  // after its cells, which are to show what is new
    RefreshStoreMenuItems();
}

void StorePopup::OnClickMenu(int code, bool isGroup) {
    if (code == currentSelectCode_) return;
    const bool isBackdrops = TYPE(StoreMenuControl::Find(code)->StoreType()) == TYPE::BGStore;
    if (!isGroup || !isBackdrops) return SetState(code);
    HelpAssist::Open(HelpControl::STATE::Store_LobbyBG, {this, [this, code] { SetState(code); }});
}

void StorePopup::OnClickMoveStore(int code) {
    if (code == StoreMenuControl::STORECODE::PopupStore) OnClickPopupStore();
    else if (StoreMenuControl::Find(code)) SetState(code);
}

void StorePopup::RefreshStoreMenuItems() {
    if (IsOpened()) storeMenuListView->RefreshItems(true);
}

void StorePopup::ResetMenuList() {
    storeMenuListView->UpdateMenuItems();
    if (const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(currentSelectCode_)) storeMenuListView->Select(*menu);
}

void StorePopup::RefreshTop() {
    for (int type = 0; const auto& balance : balances) balance->text = Checkout::BalanceText(PaymentCash::TYPE(type++));
    RefreshHeadphoneTimer();
}

void StorePopup::RefreshHeadphoneTimer() {
    const bool isFull = UserControl::Headphone() >= UserControl::MaxRechagableHeadphone;
    newMicMax->SetActive(isFull);
    RemainingTimeBase->SetActive(!isFull);
    const DateTime left = UserControl::HeadphoneRemainingTime();
    if (!isFull) remainingTime->text = Format("{0:D2}:{1:D2}", left.Minute(), left.Second());
}

void StorePopup::RefreshAdButton() {
    btnAd.SetActive(ADControl::IsOn(ADType::Lobby));
    btnAd.SetText(AdTimeAssist::ButtonText(ADControl::TimeToWait(ADType::Lobby)));
    objAdAvailable->SetActive(ADControl::IsAdEnable[int(ADType::Lobby)] = ADControl::IsDue(ADType::Lobby));
}

void StorePopup::OnUpdate() {
    const DateTime now = TimeControl::CurrentTime();
    if (!IsOpened() || type_ == TYPE::None || std::abs((now - lastTime_).TotalSeconds()) <= 0.1) return;
    lastTime_ = now;
    RefreshHeadphoneTimer();
    RefreshAdButton();
    const bool isInFront = Focused() == this && contentsBase.gameObject->IsSeen() && !LoadingIndicator::IsActive();
    if (isInFront) Tick();
}

void StorePopup::Tick() {
    if (std::exchange(isStale_, false)) {
        ResetMenuList();
        return SetCurrentItems();
    }
    Parameters().updateCallback();
    if (type_ != TYPE::MyStore && !LoadingIndicator::IsActive()) WatchMyStore();
}

// On its own page the player's store keeps its own clock.
void StorePopup::WatchMyStore() {
    const bool isOver = MyStoreInfoControl::IsSellEndTime(), hasNext = MyStoreInfoControl::IsSellNextEvent();
    if (isOver && !hasNext) {
        MyStoreInfoControl::DisplayDataInit();
        return ResetMenuList();
    }
    if (!hasNext && !MyStoreInfoControl::IsItemRefreshTime(TimeControl::CurrentTime())) return;
    LoadingIndicator::ActiveWithSmooth();
    MyStoreInfoControl::GetMyStoreInfo([store = Ref(this)](int code) {
        LoadingIndicator::Complete();
        if (code != ResponseCode::OK) MyStoreInfoControl::DisplayDataInit();
        if (store && store->IsOpened()) store->ResetMenuList();
    });
}

}
