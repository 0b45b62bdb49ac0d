#include "features/store/StoreCells.h"

#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/Ticket.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/DiamondStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/goods/store/StoreNewsControl.h"
#include "features/player/UserControl.h"
#include "features/store/StorePopup.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int limitedStock = 1;  // a sell type: all players share it

std::string TextOrNothing(std::optional<int64_t> code) { return code ? LocaleControl::GetString(int(*code)) : ""; }

std::string LimitText(int64_t left, int limit, bool isOfToday = false) {
    return FormatOrLog(LocaleControl::GetString(isOfToday ? 40103081 : 40103077),
                       Format("{0}/{1}", std::max<int64_t>(left, 0), limit));
}

template <class Param, class Row>
Ptr<Param> CellOf(const Row& row, StoreType type) {
    const auto cell = New<Param>();
    cell->code = row.Code();
    cell->itemType = type;
    cell->sizeType = row.SizeType();
    cell->productPath = row.ProductImagePath();
    cell->productBGPath = row.ProductBGImagePath();
    cell->productName = TextOrNothing(row.ProductName());
    cell->productDesc = TextOrNothing(row.ProductDescription());
    cell->badgeIconType = StoreItem::EVENT_STORE(row.badgeIconType().value_or(0));
    cell->newitem = StoreMenuControl::CheckNewMark(row.StoreMenuID(), true);
    return cell;
}

template <class Row>
StoreCells::Product ForDiamonds(const Row& row, StoreType type) {
    const auto cell = CellOf<StoreItem::Param>(row, type);
    cell->payments = Checkout::InDiamonds(row.Price());
    cell->isCount = row.BuyCount() != 0;
    return cell;
}

template <class Rows>
StoreCells::Products CellsOf(const Rows& rows) {
    StoreCells::Products cells;
    for (const auto& row : rows) cells.push_back(StoreCells::Of(*row));
    return cells;
}

std::optional<std::string> DaysOfMembership(const RecommendStoreEntry& row) {
    if (row.PaymentCat() != PaymentCategory::MEMBERSHIP) return {};
    const Ptr<MembershipReward> membership = UserControl::FindMembershipReward(row.ProductCode());
    if (!membership) return {};
    return UserControl::RemainingDays(*membership) >= 1 ? UserControl::DaysLeftText(*membership) : "";
}

void AddLimit(RecommendStoreItem::Param& cell, const RecommendStoreEntry& row) {
    cell.isCount = row.BuyCount() > 0;
    if (cell.isCount && row.SellType() == limitedStock) {
        const int64_t stock = StoreControl::FindLimitedCount(row.Code());
        cell.count = LimitText(stock, row.TotalBuyCount());
        cell.isSoldout = stock <= 0;
    } else if (cell.isCount && row.SellType() == 0) {
        const int64_t left = row.BuyCount() - StoreControl::FindCount(row.Code());
        cell.count = LimitText(left, row.BuyCount(), row.OneDaySell());
        cell.isSoldout = left <= 0;
        if (cell.isSoldout) cell.remainDays = DaysOfMembership(row);
    }
}

void AddOwnedCount(SpecialStoreItem::Param& cell, const SpecialStoreEntry& row) {
    using enum PaymentCategory;
    const int detail = row.ItemDetailCode();
    cell.isInventory = true;
    switch (cell.category) {
    case THEME_CHANGER: cell.isUse = (cell.ownedCount = UserControl::ThemeChanger()) > 0; return;
    case CARD_PACK_MATERIAL:
        cell.isUse = (cell.ownedCount = InventoryControl::GetMaterialCardCount(detail)) > 0;
        return;
    case JUMPUP_TICKET: cell.ownedCount = UserControl::FindJumpUpTicketCount(); return;  // the league uses it
    case SELECT_ARTIST:
    case SELECT_GROUP: cell.usedCount = std::to_string(Ticket{cell.category, detail}.UsedCount()); [[fallthrough]];
    case SELECT_CARD:
        cell.ownedCount = UserControl::FindSelectCardCount(cell.category, detail);
        cell.isUse = true;
        return;
    default: cell.isInventory = false;
    }
}

Ptr<DiamondStoreItem::Param> DiamondCellOf(const DiamondStoreEntry& row) {
    const auto cell = CellOf<DiamondStoreItem::Param>(row, StoreType::Diamond);
    cell->isCount = row.BuyCount() != 0;
    cell->isSignpost = row.Price() <= 0;
    std::string symbol, amount;
    StoreControl::GetLocalizedPriceString(row.Sku(), row.Price(), symbol, amount);
    cell->price = cell->isSignpost ? LocaleControl::GetString(631610003) : symbol + " " + amount;

    const auto running = std::ranges::find_if(row.Events, [](const Ptr<CashPurchaseEventEntry>& event) {
        return event->IsValid(TimeControl::CurrentTime());
    });
    if (running == row.Events.end()) return cell;
    const CashPurchaseEventEntry& event = **running;
    if (event.ProductImagePath()) cell->productPath = event.ProductImagePath();
    if (event.productBgImagePathPath()) cell->productBGPath = event.productBgImagePathPath();
    cell->productName = TextOrNothing(event.ProductName());
    cell->productDesc = TextOrNothing(event.ProductDescription());
    cell->isCount = event.BuyCount() != 0;
    const int64_t left = event.BuyCount() - StoreControl::FindCount(event.Code());
    cell->count = LimitText(left, event.BuyCount());
    cell->isSoldout = cell->isCount && left <= 0;
    return cell;
}

}

StoreCells::Products StoreCells::GetParams(StoreType type, int menuCode, const Ref<StorePopup>& store) {
    switch (type) {
    case StoreType::Recommend: return GetRecommendParams(menuCode, store);
    case StoreType::Diamond: return GetDiamondParams();
    case StoreType::CardPack: return GetCardPackParams(menuCode, store);
    case StoreType::RhythmPoint: return CellsOf(RhythmPointStoreControl::DisplayList);
    case StoreType::Headphone: return CellsOf(HeadphoneStoreControl::DisplayList);
    case StoreType::Special: return GetSpecialParams(menuCode, store);
    default: return {};
    }
}

StoreCells::Product StoreCells::Of(const RhythmPointStoreEntry& row) {
    return ForDiamonds(row, StoreType::RhythmPoint);
}
StoreCells::Product StoreCells::Of(const HeadphoneStoreEntry& row) { return ForDiamonds(row, StoreType::Headphone); }

Ptr<RecommendStoreItem::Param> StoreCells::Of(const RecommendStoreEntry& row) {
    const auto cell = CellOf<RecommendStoreItem::Param>(row, StoreType::Recommend);
    cell->payments = StoreControl::PriceOf(row);
    cell->ordexindex = row.OrderIndex();
    AddLimit(*cell, row);
    cell->isAllHave = row.IsLiveThemePackage() && row.IsAllHave();
    cell->isTimeLimit = row.IsTimeLimit();
    cell->endAt = row.DisplayTerm().EndAt();
    if (row.OneDaySell()) cell->endAt = std::min(cell->endAt, TimeControl::CurrentTime().Date().AddDays(1));
    const Ptr<PointRewardEntry> gauge = PointRewardControl::FindDisplayCode(row.PointRewardCode(), row.StoreMenuID());
    cell->pointState = bool(gauge);
    cell->pointRewardValue = FormatOrLog(LocaleControl::GetString(181470006), row.GetPoint());
    if (gauge) cell->pointRewardColor = gauge->PointColor;
    return cell;
}

StoreCells::Products StoreCells::GetRecommendParams(int menuCode, const Ref<StorePopup>& store) {
    RecommendStoreControl::UpdateDisplayList();
    std::vector<Ptr<RecommendStoreItem::Param>> cells;
    for (const Ptr<RecommendStoreEntry>& row : RecommendStoreControl::DisplayList)
        if (row->StoreMenuID() == menuCode) cells.push_back(Of(*row));
    for (const auto& cell : cells)
        cell->timeEnd = [store] {
            if (store) store->SetCurrentItemsLater();
        };
    std::ranges::stable_sort(cells, {}, [](const auto& cell) { return std::pair(cell->sizeType, cell->ordexindex); });
    return {cells.begin(), cells.end()};
}

bool StoreCells::CheckPointReward(const Products& products) {
    return std::ranges::any_of(products, [](const Product& product) {
        const auto* package = dynamic_cast<const RecommendStoreItem::Param*>(&*product);
        return package && package->pointState;
    });
}

StoreCells::Products StoreCells::GetDiamondParams() {
    Products cells;
    for (const Ptr<DiamondStoreEntry>& row : DiamondStoreControl::DisplayList) cells.push_back(DiamondCellOf(*row));
    return cells;
}

Ptr<CardPackStoreItem::Param> StoreCells::Of(const CardStoreEntry& row) {
    const auto cell = CellOf<CardPackStoreItem::Param>(row, StoreType::CardPack);
    cell->payments = StoreControl::PriceOf(row);
    cell->isCount = row.BuyCount() != 0;
    cell->iconPath = row.IconPath();
    cell->isReflection = PaymentCard::IsPaymentTypePremiumCardPack(row.PaymentCat());
    if (PaymentCard::IsCardPackYear(row.PaymentCat())) cell->previewPath = CardStoreControl::PreviewPath();
    cell->isAD = row.IsAD();
    if (!cell->isAD) return cell;
    cell->OpenText = FormatOrLog(LocaleControl::GetString(40103065), ADControl::GetCoolTimeHour(row.AdType()));
    cell->nextOpenTime = ADControl::RemainingTime(row.AdType()).AddSeconds(1);
    return cell;
}

StoreCells::Products StoreCells::GetCardPackParams(int menuCode, const Ref<StorePopup>& store) {
    Products cells;
    for (const Ptr<CardStoreEntry>& row : CardStoreControl::DisplayList) {
        if (row->StoreMenuID() != menuCode) continue;
        const auto cell = Of(*row);
        cell->timeEnd = [store] {
            if (store) store->RefreshStoreMenuItems();
        };
        cells.push_back(cell);
    }
    return cells;
}

Ptr<SpecialStoreItem::Param> StoreCells::Of(const SpecialStoreEntry& row) {
    const auto cell = CellOf<SpecialStoreItem::Param>(row, StoreType::Special);
    cell->payments = StoreControl::PriceOf(row);
    cell->newitem = false;
    cell->category = row.PaymentCat();
    cell->isTimeLimit = row.IsTimeLimit();
    cell->endAt = row.DisplayTerm().EndAt();
    AddOwnedCount(*cell, row);
    constexpr int largeTitles[]{21704020, 21704021, 21704022};
    const size_t large = size_t(int(cell->category) - int(PaymentCategory::SELECT_CARD_SELECTED_ARTIST_LARGE));
    cell->largeButton = large < std::size(largeTitles);
    if (cell->largeButton) cell->largeTitle = LocaleControl::GetString(largeTitles[large]);
    return cell;
}

StoreCells::Products StoreCells::GetSpecialParams(int menuCode, const Ref<StorePopup>& store) {
    SpecialStoreControl::UpdateDisplayList();
    Products cells;
    for (const Ptr<SpecialStoreEntry>& row : SpecialStoreControl::DisplayList) {
        if (row->StoreMenuID() != menuCode) continue;
        const auto cell = Of(*row);
        cell->timeEnd = [store] {
            if (store) store->SetCurrentItemsLater();
        };
        cells.push_back(cell);
    }
    return cells;
}

int StoreCells::LargeIndexOf(PaymentCategory ticket, int menuCode) {
    using enum PaymentCategory;
    const PaymentCategory tile = ticket == SELECT_ARTIST  ? SELECT_CARD_SELECTED_ARTIST_LARGE
                                 : ticket == SELECT_GROUP ? SELECT_CARD_SELECTED_GROUP_LARGE
                                                          : SELECT_CARD_SELECTED_CARD_LARGE;
    int column = 0;
    for (const Product& product : GetSpecialParams(menuCode, nullptr)) {
        if (dynamic_cast<const SpecialStoreItem::Param&>(*product).category == tile) return column;
        if (!product->IsSmall()) ++column;
    }
    return 0;
}

StoreCells::Product StoreCells::GetInvenExpandParam() {
    const auto next = CardInvenExpandStoreControl::Find(UserControl::CardInvenExpandCount());
    const auto step = next ? next : CardInvenExpandStoreControl::First();
    if (!step) return {};
    const auto cell = CellOf<InvenExpandStoreItem::Param>(*step, StoreType::InvenExpand);
    cell->isPriceMax = !next;
    if (next) cell->payments = Checkout::InDiamonds(next->Price());
    else cell->price = LocaleControl::GetString(60103001);
    cell->cardCount = InventoryControl::CardMapCount();
    cell->room = UserControl::CardInvenMaxCount();
    cell->increasedQuantity = cell->room + step->Quantity() + step->BonusQuantity();
    cell->mostRoom = UserControl::GetMaxExtendedInvenCount();
    cell->currentQuantity = FormatOrLog(LocaleControl::GetString(127223102), Format("{0:N0}", cell->room),
                                        Format("{0:N0}", cell->mostRoom));
    return cell;
}

std::vector<StoreNewsView::Param> StoreCells::GetNewsParams() {
    StoreNewsControl::UpdateDisplayList();
    std::vector<StoreNewsView::Param> banners;
    for (const Ptr<StoreNewsEntry>& row : StoreNewsControl::NewItemDisplayList) {
        StoreNewsView::Param& banner = banners.emplace_back(row->ProductImagePath(), row->LinkedStore().value_or(-1));
        const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(banner.code);
        if (!menu) continue;
        banner.title = TextOrNothing(menu->TapName());
        banner.subtitle = TaglineOf(*menu);
    }
    return banners;
}

std::string StoreCells::TaglineOf(const StoreMenuEntry& menu) {
    switch (StoreType(menu.StoreType())) {
    case StoreType::Recommend: return LocaleControl::GetString(menu.PointRewardIDList.empty() ? 631610021 : 631610022);
    case StoreType::Diamond: return LocaleControl::GetString(631610023);
    case StoreType::CardPack: return LocaleControl::GetString(631610024);
    case StoreType::RhythmPoint: return LocaleControl::GetString(631610025);
    case StoreType::Headphone: return LocaleControl::GetString(631610026);
    case StoreType::InvenExpand: return LocaleControl::GetString(631610027);
    case StoreType::Special: return LocaleControl::GetString(21700011);
    case StoreType::MyStore: return LocaleControl::GetString(631610028);
    case StoreType::ArtistPack: return LocaleControl::GetString(631610029);
    default: return LocaleControl::GetString(62503014);
    }
}

}
