#include "features/store/backdrops/MyLobbyStoreDetailPopup.h"

#include "app/view/Pictures.h"
#include "app/view/overlays/Toast.h"
#include "app/view/popups/PopupRoot.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"
#include "features/store/Checkout.h"
#include "features/store/StoreAssist.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<MyLobbyStoreDetailPopup> myLobbyStoreDetailPopup{
    "MyLobbyStoreDetailPopup", {{"OnClickBuy", &MyLobbyStoreDetailPopup::OnClickBuy}}};

namespace {

using BgStatus = MyLobbyStoreDetailPopup::BgStatus;
using SaleKind = MyLobbyBgStroreItem::ITEM_TYPE;

constexpr int lobbyIsFull = 40103086, lastOneStays = 40103087;

BgStatus StatusOf(const LobbyBgStoreEntry& row) {
    if (MyLobbyControl::IsHaveBgState(row.LobbyBgID()))
        return std::ranges::count(UserControl::MyLobbySlide(), row.LobbyBgID()) > 0 ? BgStatus::Using : BgStatus::Have;
    if (row.EndAt() > 0 && StoreRules::ToDate(row.EndAt()) < StoreRules::Now()) return BgStatus::OldDay;
    if (SaleKind(row.SellType()) != SaleKind::Event) return BgStatus::NotHave;
    return row.IsLink() ? BgStatus::LinkEvent : BgStatus::Event;
}

bool CanAddBackdrop() { return std::ssize(UserControl::MyLobbySlide()) < LiveThemeTuning::MaxEquipBGCount; }
bool CanRemoveBackdrop() { return UserControl::MyLobbySlide().size() > 1; }

}

Ref<Popup> MyLobbyStoreDetailPopup::Open(int16_t storeCode, Delegate<void(bool)> closed) {
    auto params = PopupTexts{.icon = 63201001, .title = 181413018}.ToParams<Params>();
    const Ptr<LobbyBgStoreEntry> row = params.BgStoreData = LobbyBgStoreDataControl::Find(storeCode);
    if (!row) {
        closed(false);
        return {};
    }
    const auto tell = [row, before = StatusOf(*row), closed] { closed(StatusOf(*row) != before); };
    return ViewControl::OpenPopup("Custom/Popup_MyLobby_StoreDetailInfo", params, ViewControl::WhenClosed(tell));
}

void MyLobbyStoreDetailPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Ptr<LobbyBgEntry> backdrop = LobbyBgDataControl::Find(Row().LobbyBgID());
    ShowOrStandIn(*bgImage, backdrop->BgImageLarge());
    const Ptr<GroupItem> group = InventoryControl::FindToGroupItem(backdrop->GroupID());
    profile->UpdateFace(group ? group->GroupEmblemPath() : nullptr);
    groupName->text = group ? group->ProfileGroupName() : "";
    infoTitle->text = backdrop->BgName();
    infoTitle->color = backdrop->ProductFontColor();
    infoDec->text = Row().Description();
    badgeLimitedObj->SetActive(SaleKind(Row().SellType()) == SaleKind::Limited);
    badgeEventObj->SetActive(SaleKind(Row().SellType()) == SaleKind::Event);
    StatusRefresh();
}

// The large picture is not worth its memory any longer.
void MyLobbyStoreDetailPopup::OnClose() {
    ShowOrStandIn(*bgImage, nullptr);
    if (const Ptr<DownloadPath> large = LobbyBgDataControl::Find(Row().LobbyBgID())->BgImageLarge())
        WWWFile::RemoveRamCache(large->Url());
}

// A button that the lobby's limits rule out is plain, and tells why when it is pressed.
void MyLobbyStoreDetailPopup::StatusRefresh() {
    const auto show = [this](int status, int action, std::string_view look) {
        statusObj->SetActive(status != 0);
        if (status != 0) statusText->text = LocaleControl::GetString(status);
        statusText->color = Palette::Named(isBgStatus_ == BgStatus::OldDay ? "muted" : "greenhi");
        ShowLabel(*btnBuy, LocaleControl::GetString(action), look);
    };
    switch (isBgStatus_ = StatusOf(Row())) {
    case BgStatus::Using: return show(181413012, 181413021, CanRemoveBackdrop() ? "cyan" : "second");
    case BgStatus::Have: return show(181413013, 181413022, CanAddBackdrop() ? "primary" : "second");
    case BgStatus::OldDay: return show(181413014, 30124001, "second");
    case BgStatus::Event: return show(0, 30124001, "second");
    case BgStatus::LinkEvent: return show(0, 181413020, "primary");
    case BgStatus::NotHave:
        show(0, 181413019, "gold");
        if (Row().Price() > 0) ShowPrice(*btnBuy, Checkout::ToPrice(StoreControl::PriceOf(Row()).front()));
    }
}

void MyLobbyStoreDetailPopup::OnClickBuy() {
    switch (isBgStatus_) {
    case BgStatus::NotHave: return BuyBgStore();
    case BgStatus::Have:
        return CanAddBackdrop() ? ChangeUse(true) : Toast::Active(LocaleControl::GetString(lobbyIsFull));
    case BgStatus::Using:
        return CanRemoveBackdrop() ? ChangeUse(false) : Toast::Active(LocaleControl::GetString(lastOneStays));
    case BgStatus::LinkEvent: return GoToEvent();
    default: return Close();
    }
}

void MyLobbyStoreDetailPopup::BuyBgStore() {
    Hide();
    const auto ended = [this](bool stays) {
        if (!IsOpened()) return;
        if (!stays) return Close();
        StatusRefresh();
        Show();
    };
    StoreAssist::OStoreBuyPopup({}, {this, ended}, this, Row().Code());
}

void MyLobbyStoreDetailPopup::ChangeUse(bool isEquip) {
    LoadingIndicator::Active();
    const auto answered = [popup = Ref(this), isEquip](int code) {
        LoadingIndicator::Complete();
        if (popup && popup->IsOpened()) popup->OnUseChanged(isEquip, code);
    };
    MyLobbyControl::changeLobbyBgList(answered, Row().LobbyBgID(), isEquip);
}

void MyLobbyStoreDetailPopup::OnUseChanged(bool isEquip, int code) {
    if (code == ResponseCode::EXCEED_LOBBY_BG) return Toast::Active(LocaleControl::GetString(lobbyIsFull));
    if (code != ResponseCode::OK) return;
    Toast::Active(LocaleControl::GetString(isEquip ? 181413025 : 181413026));
    std::erase(UserControl::MyLobbySlide(), Row().LobbyBgID());
    if (isEquip) UserControl::MyLobbySlide().push_back(Row().LobbyBgID());
    StatusRefresh();
    MyLobbyControl::UpdateMyEquipBG = true;
    LoadingIndicator::ActiveWithSmooth();
    MyLobbyControl::RefreshMyBG([] {
        LoadingIndicator::Complete();
        MyLobbyAssist::MyLobbyRefresh();
    });
}

void MyLobbyStoreDetailPopup::GoToEvent() {
    EventManagementControl::UpdateDisplayList();
    const int index = EventManagementControl::FidDisplayIndex(Row().EventManagementID());
    if (index < 0) return;
    const Ptr<EventEntry> event = EventManagementControl::DisplayList.at(size_t(index));
    if (event->EventType() != EventManagementType::STARPASS) {
        const int16_t eventCode = event->EventCode();
        PopupRoot::Instance->ClosePopupForce();
        return EventMissionAssist::Open(eventCode, {});
    }
    Hide();
    if (StarPassAssist::IsOpenStarPass()) return OpenStarPassPopup();
    if (!StarPassAssist::IsRefreshStarPassInfo()) return OpenStarPassPopup_Period();
    StarPassAssist::GetStarPassState(
        {this, [this](int code) { code == ResponseCode::OK ? OpenStarPassPopup() : OpenStarPassPopup_Period(); }});
}

// The stores make way for good: the pass may hand the backdrop out.
void MyLobbyStoreDetailPopup::OpenStarPassPopup() {
    PopupRoot::Instance->ClosePopupForce();
    StarPassAssist::Open([](StarPassAssist::POPUP_EVENT_TYPE) { MyLobbyAssist::MyLobbyRefresh(); });
}

void MyLobbyStoreDetailPopup::OpenStarPassPopup_Period() {
    constexpr int noPassNow = 101;  // in the table of popups
    ViewControl::OpenLocalePopup(noPassNow, {this, [this](bool) {
        MyLobbyAssist::MyLobbyRefresh();
        Show();
    }});
}

}
