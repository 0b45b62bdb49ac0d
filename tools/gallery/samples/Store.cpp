/*
 * Shows the store, its buying, gift and offer popups and its single product cells as gallery
 * samples. Menu, Cell and Exhibit return delegates that capture their arguments, so building the
 * table opens nothing; the store is visited only when a sample runs. Those three go through
 * VisitStore, which opens the store at a menu code and waits for it, and they then tap a button or
 * close up on a part. Other samples write balances, counts or limits first, or fill a cell
 * directly from store data without opening the store.
 */
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/player/UserControl.h"
#include "features/store/StoreAssist.h"
#include "features/store/StoreCells.h"
#include "features/store/StoreOrder.h"
#include "features/store/backdrops/MyLobbyStorePopup.h"
#include "features/store/cells/StoreRowView.h"
#include "features/store/gifts/StoreSendAssist.h"
#include "features/store/gifts/StoreSendPopup.h"
#include "features/store/mystore/RandomBoxOpenPopup.h"
#include "features/store/offers/Offers.h"
#include "features/store/offers/PopupListStoreAssist.h"
#include "features/store/offers/PopupStoreAssist.h"
#include "orrery/base/text/Format.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

using Show = Delegate<void(Easel&)>;

// Taps in the order given, each tap acting on what the one before it left on screen.
void TapThrough(Easel& easel, std::initializer_list<const char*> names) {
    for (const char* name : names) easel.pilot.Tap(name);
}

// The wait and the short advance after it mean that callers can tap products or close up on cells
// at once. The menu code picks the page that opens.
void VisitStore(Easel& easel, int menuCode) {
    ADControl::GetAdminInfo({});  // as the lobby does
    StoreAssist::Open(StoreType::None, {}, menuCode);
    easel.pilot.WaitFor("Popup_Store");
    easel.pilot.Advance(0.3f);
}

// Copies the taps into the delegate, since the caller's list is gone by the time the sample runs.
// Without taps it simply shows the page.
Show Menu(int code, std::vector<const char*> taps = {}) {
    return [=](Easel& easel) {
        VisitStore(easel, code);
        for (const char* name : taps) easel.pilot.Tap(name);
    };
}

// Balances and buy counts are written before the visit, so the page is first drawn with them.
// Entries 1 and 3 of the count map become 1, which makes those products sold out.
void ShowStoreOfTheRichest(Easel& easel) {
    UserControl::SetFreeDiamond(99'999'999);
    UserControl::SetFreeRhythmPoint(1'999'999'999);
    UserControl::SetFreeTolvanCoin(99'999'999);
    (*StoreControl::CountMap)[1] = (*StoreControl::CountMap)[3] = 1;
    VisitStore(easel, 100);
}

void VisitBackdropStore(Easel& easel) {
    MyLobbyStorePopup::Open({});
    easel.pilot.WaitFor("Backdrops");
}

void WriteGift(Easel& easel) {
    // Takes the first headphone on display, so the list must not be empty.
    const Ptr<HeadphoneStoreEntry> row = HeadphoneStoreControl::DisplayList.front();
    StoreSendAssist::Open({StoreGift::TYPE::Headphone, row->ProductImagePath(), row->Code(), 15, 10}, {});
    easel.pilot.WaitFor("Nickname");
}

void WriteGiftOfCards(Easel& easel) {
    const Ptr<CardStoreEntry> row = CardStoreControl::Find(3);
    // Copied by value, because the order made here is a temporary and because the paths are
    // changed below.
    StoreGift gift = *StoreOrder::Of(row).gift;
    // Clears the product picture and gives the card pack's icon instead, so that the popup shows
    // the gift as a pack.
    gift.productPath = nullptr;
    gift.packPath = row->IconPath();
    StoreSendAssist::Open(gift, {});
    easel.pilot.WaitFor("Nickname");
}

// Opens the gift popup and returns it for direct refreshing, so that the confirm and result pages
// can be shown without sending a gift. The reference holds only as long as the popup stays open.
StoreSendPopup& GiftPopup(Easel& easel) {
    WriteGift(easel);
    return *easel.pilot.WaitFor("Popup_Store_Send").Get<StoreSendPopup>();
}

const char* const longGreeting =
    "ライブのチケットをありがとう！今夜もいっしょに、最後の一曲まで思いきり楽しもうね。またね！";

void ShowSingleOffer(Easel& easel) {
    PopupStoreControl::Open();
    // Counts a lobby entry before the offer is asked for, since offers are tied to where and how
    // often the player has come by.
    PopupStoreControl::Increase(PrintSight::LOBBY, ActionType::ENTRY);
    PopupStoreAssist::Open({});
    easel.pilot.WaitFor("Popup_PopupStore");
}

void ShowMysteryBox(Easel&) {
    RandomBoxOpenPopup::Param params;
    params.touchText = Text::lookUp(21700313);
    ViewControl::OpenPopup("Custom/Popup_MyShop_Open", params);
}

void ShowStoreRows(Easel& easel) {
    StoreCells::Products products;
    // Keeps products of size type 2 in display order, up to seven; later matches are passed over.
    // With fewer matches the row is simply shorter.
    for (const auto& row : RecommendStoreControl::DisplayList)
        if (row->SizeType() == 2 && products.size() < 7) products.push_back(StoreCells::Of(*row));
    easel.OpenCentred<StoreRowView>("Widgets/StoreRowView", 1000).SetProducts(products, {});
}

/// A cell by itself, as the store fills it.
Show Cell(int menuCode, const char* name) {
    // The visit comes first, so the cell is filled from real store data and CloseUp has something
    // to find.
    return [=](Easel& easel) {
        VisitStore(easel, menuCode);
        easel.CloseUp(name);
    };
}

/// What the question before buying shows of a product.
Show Exhibit(int menuCode, const char* button) {
    return [=](Easel& easel) {
        // Menu only makes a delegate, so the second pair of brackets runs it now: the store opens,
        // the buy button is tapped, and the wait below covers the time until the question appears.
        Menu(menuCode, {button})(easel);
        easel.pilot.WaitFor("Showcase");
        easel.CloseUp("Showcase");
    };
}

void ShowSmallTicket(Easel& easel) {
    const auto ticket = StoreCells::Of(*SpecialStoreControl::Find(3));  // which has two prices
    // Changes the cell data before Refresh reads it: the small size to suit this widget, and 9999
    // owned to try a wide number.
    ticket->sizeType = 2;
    ticket->ownedCount = 9999;
    auto& cell = easel.OpenCentred<StoreItem>("Widgets/SpecialStoreItem_Small", 200);
    cell.Refresh(ticket);
}

void ShowDailyOffer(Easel& easel) {
    const auto offer = Offers::CellOf(*PopupListStoreControl::Find(3));
    // As with the small ticket, the large count has to be in the data before Refresh draws it.
    offer->SetBuyCount(9999);
    easel.OpenCentred<StoreItem>("Widgets/PopupListStoreItem", 264).Refresh(offer);
}

void ShowLargestInventory(Easel& easel) {
    // Reads the limit once and uses it both for the expansions bought and for the room they give,
    // so the page finds the inventory already at its largest.
    const int most = UserControl::GetMaxExtendedInvenCount();
    UserControl::SetCardInvenExpandCount(most);
    UserControl::SetCardInvenMaxCount(most);
    VisitStore(easel, 9000);
}

const Sample storeSamples[] = {
    {"Custom/Popup_Store", Menu(101)},
    {"Custom/Popup_Store#news", Menu(0)},
    {"Custom/Popup_Store#richest, and sold out", ShowStoreOfTheRichest},
    {"Custom/Popup_Store#live themes", Menu(102, {"Next/Turn"})},
    {"Custom/Popup_Store#card packs", Menu(2001)},
    {"Custom/Popup_Store#diamonds", Menu(3000)},
    {"Custom/Popup_Store#headphones", Menu(3002)},
    {"Custom/Popup_Store#tickets", Menu(4000)},
    {"Custom/Popup_Store#group tickets", Menu(4001)},
    {"Custom/Popup_Store#my store", Menu(6000)},
    {"Custom/Popup_Store#backdrops", Menu(7000)},
    {"Custom/Popup_Store#artist packs", Menu(8000)},
    {"Custom/Popup_Store#card space", Menu(9000)},
    {"Custom/Popup_Store_Buy", Menu(100, {"Product1/Buy"})},
    {"Custom/Popup_Store_Buy#two prices", Menu(4000, {"Product3/Buy"})},
    {"Custom/Popup_Store_Buy#my store", Menu(6000, {"Offers/0/Buy"})},
    {"Custom/Popup_Store_Buy#backdrop", Menu(7000, {"Sort", "NotOwned", "Backdrops/0/Left", "Action"})},
    {"Custom/Popup_Store_Buy#artist pack", Menu(8000, {"ArtistPacks/Buy"})},
    {"Custom/Popup_Store_Detail", Menu(102, {"Product21/Info"})},
    {"Custom/Popup_Store_Detail#artist pack", Menu(8000, {"ArtistPacks/Detail"})},
    {"Custom/Popup_Store_Send", WriteGift},
    {"Custom/Popup_Store_Send#cards", WriteGiftOfCards},
    {"Custom/Popup_Store_Send#to whom",
     [](Easel& easel) { GiftPopup(easel).RefreshConfirm(nullptr, "十二文字の長いニックネーム", longGreeting); }},
    {"Custom/Popup_Store_Send#sent",
     [](Easel& easel) {
    // The goods text is formatted first with an amount of 10, then goes as the last argument into
    // the result message beside the two names.
    const std::string goods = FormatOrLog(Text::lookUp(10700125), "10");
    GiftPopup(easel).RefreshResult(
        FormatOrLog(Text::lookUp(62003001), "WWWWWWWWWWWW", "十二文字の長いニックネーム", goods), longGreeting);
}},
    {"Custom/Popup_MyShop_Open", ShowMysteryBox},
    {"Custom/Popup_PopupListStore", [](Easel&) { PopupListStoreAssist::Open({}, true); }},
    {"Custom/Popup_PopupStore", ShowSingleOffer},
    {"Custom/Popup_PopupStore_Warning",
     [](Easel& easel) {
    ShowSingleOffer(easel);
    easel.pilot.Tap("Close");
}},
    {"Custom/Popup_MyLobby_Store", VisitBackdropStore},
    {"Custom/Popup_MyLobby_Store#nothing to show",
     [](Easel& easel) {
    VisitBackdropStore(easel);
    // Sort is tapped twice: once to bring up the choices and once, after Owned is picked, to put
    // them away, which leaves the empty list in view.
    TapThrough(easel, {"Tabs/2", "Sort", "Choices/Owned", "Sort"});
}},
    {"Custom/Popup_MyLobby_StoreDetailInfo", Menu(7001, {"Backdrops/0/Left"})},
    {"Widgets/StoreRowView", ShowStoreRows},
    {"Widgets/StoreItem", Cell(3001, "Product3")},
    {"Widgets/StoreItem_Small", Cell(3001, "Product2")},
    {"Widgets/DiamondStoreItem", Cell(3000, "Product1")},
    {"Widgets/DiamondStoreItem_Small", Cell(3000, "Product2")},
    {"Widgets/RecommendStoreItem", Cell(101, "Product12")},
    {"Widgets/RecommendStoreItem_Small", Cell(101, "Product13")},
    {"Widgets/CardPackStoreItem_Small", Cell(2000, "Product2")},
    {"Widgets/MyStoreItem", Cell(6000, "Offers/0")},
    {"Widgets/SpecialStoreItem", Cell(4002, "Product21")},
    {"Widgets/CardPackStoreItem", Cell(2000, "Product901")},
    {"Widgets/SpecialStoreItem_Small", ShowSmallTicket},
    {"Widgets/InvenExpandStoreItem#no more room", ShowLargestInventory},
    {"Widgets/StoreFilterView", Menu(7000, {"Sort"})},
    {"Widgets/StoreItem_Showcase", Exhibit(100, "Product1/Buy")},
    {"Widgets/MyStoreItem_Showcase", Exhibit(6000, "Offers/0/Buy")},
    {"Widgets/PopupListStoreItem", ShowDailyOffer},
};

}

}
