/*
 * Runs the player's own store: picks the running period from the table, fetches its page of offers
 * from the server, and keeps the times at which page and period run out. Choose replaces the
 * period and clears its times; a fetched page goes through TakePage, which may switch to the
 * period that the server names and then sets the times anew. Offers refer to products by code, and
 * GetPathList follows these codes to gather the pictures.
 */
#include "features/goods/store/MyStoreControl.h"

#include "client/commands/Store.h"
#include "data/AssetControl.h"
#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/player/UserControl.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

void AddCardPictures(AssetControl::PathList& paths, const CardEntry& card, CardGrade grade) {
    if (!card.Group || !card.ThemeType) return;
    for (const Ptr<DownloadPath>& path : {card.PhotoPath(grade, ThemeTypeEntry::TYPE::Large),
                                          card.ThemeType->GetGradeImagePath(grade, ThemeTypeEntry::TYPE::Large),
                                          card.Group->EmblemImagePath(), card.ThemeType->BackgroundImagePath})
        AssetControl::AddPathSafe(paths, path);
}

void AddOfferPictures(AssetControl::PathList& paths, const MyStoreInfo::MyStore& offer) {
    const Ptr<MyStoreEntry> product = MyStoreControl::Find(offer.myStoreDataCode);
    if (!product) return;
    AssetControl::AddPathSafe(paths, product->ProductBgImage());
    // A fixed card shows the card's own pictures in the product's grade; if its card is not found,
    // the offer adds just the background.
    if (product->GoodsType() != MYSTORE_GOODS_TYPE::FixCard) {
        AssetControl::AddPathSafe(paths, product->PriceIcon());
        AssetControl::AddPathSafe(paths, product->ProductIcon());
    } else if (const Ptr<CardEntry> card = offer.cardID ? CardControl::Find(*offer.cardID) : nullptr) {
        AddCardPictures(paths, *card, CardGrade(product->Grade()));
    }
}

}

MyStoreEntry::MyStoreEntry(Ptr<MyStoreData> row)
    : TableEntry(row), background_(row->productBgImage, AssetFolders::PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG, row->code) {}

std::string MyStoreEntry::DescLocale() const { return LocaleControl::GetString(int(model->descLocale)); }
Ptr<DownloadPath> MyStoreEntry::PriceIcon() const { return ExtraResourceControl::FindPath(model->icon); }

Ptr<DownloadPath> MyStoreEntry::ProductIcon() const {
    return model->productIcon ? ExtraResourceControl::FindPath(*model->productIcon) : nullptr;
}

Ptr<MyStoreEntry> MyStoreControl::Find(int code) {
    // Qualified, because this Find hides the one of the base and would otherwise call itself
    // without end.
    const Ptr<Data> product = Catalogue::Find(code);
    if (!product) Log::Warning(Format("MyStoreData -> 코드 찾지못함 : {0}", code));
    return product;
}

std::string MyStoreInfoEntry::DescLocale() const { return LocaleControl::GetString(int(model->descLocale)); }

bool MyStoreInfoEntry::SetInfo(Ptr<MyStoreInfo> page) {
    info_ = std::move(page);
    // Nulls go first, since the partition reads every offer. Being stable, it turns box, card,
    // item into card, item, box.
    std::erase(info_->storeList, nullptr);
    std::ranges::stable_partition(info_->storeList, [](const Ptr<MyStoreInfo::MyStore>& offer) {
        return MYSTORE_GOODS_TYPE(offer->goodsType) != MYSTORE_GOODS_TYPE::RandomBox;
    });
    return info_->infoDataCode == Code();
}

void MyStoreInfoEntry::SetItemsRefresh(Records<MyStoreInfo::MyStore> offers) {
    ++info_->resetCount;
    info_->storeList = std::move(offers);
    std::erase(info_->storeList, nullptr);
}

MyStoreInfoEntry::ResetPagePrice MyStoreInfoEntry::GetResetPagePrice(int resetCount) const {
    // Beyond the last step the price stays the same: counts 4 and 9 both give step 4, and -1 gives
    // step 0.
    const auto step = size_t(std::clamp(resetCount, 0, RESET_PAGE_PRICE_ASSET_COUNT - 1));
    return {model->resetPaymentType[step], ExtraResourceControl::FindPath(model->icon[step]), model->resetPrice[step]};
}

void MyStoreInfoControl::Open() {
    Catalogue::Open();
    Choose(CurrentPeriod());
}

void MyStoreInfoControl::Close() {
    Catalogue::Close();
    // The map is empty by now, so Choose finds no later period and leaves NextEventRefreshTime at
    // none.
    Choose(nullptr);
    IsNew = true;
    IsSellTimeEndPopup = false;
}

Ptr<MyStoreInfoEntry> MyStoreInfoControl::CurrentPeriod() {
    const List running = Where(IsOnShow);
    // Where periods overlap, the one furthest down the table wins.
    return running.empty() ? nullptr : running.back();
}

void MyStoreInfoControl::Choose(Ptr<Data> period) {
    DisplayDataInit();
    DisplayData = std::move(period);
    NextEventRefreshTime = {};
    // Finds the nearest start still ahead: of periods that begin in 2 and in 9 days, the one in 2.
    for (const auto& [code, other] : Map()) {
        const DateTime start = other->DisplayTerm().StartAt();
        if (other == DisplayData || start <= StoreRules::Now()) continue;
        if (NextEventRefreshTime == DateTime() || start < NextEventRefreshTime) NextEventRefreshTime = start;
    }
}

bool MyStoreInfoControl::UpdateDisplayList() { return SetDisplayData(CurrentPeriod()); }

bool MyStoreInfoControl::SetDisplayData(Ptr<Data> period) {
    Choose(std::move(period));
    // The code is that of the last page taken, or -1 after SetSellTimeEnd, which keeps the notice
    // from being raised again.
    if (!DisplayData && UserControl::ProgressMyStoreCode() != -1) IsSellTimeEndPopup = true;
    return bool(DisplayData);
}

void MyStoreInfoControl::DisplayDataInit() {
    DisplayData = nullptr;
    RefreshTime = UnableRefreshTime = {};
}

void MyStoreInfoControl::SetTime() {
    // At 22:00 this is midnight, or 23:30 if the period ends then; UnableRefreshTime would then be
    // 23:29.
    RefreshTime = StoreRules::Now().Date().AddDays(1);
    if (DisplayData) RefreshTime = std::min<DateTime>(RefreshTime, DisplayData->EndTime());
    UnableRefreshTime = RefreshTime.AddMinutes(-1);
}

void MyStoreInfoControl::SetSellTimeEnd() {
    IsSellTimeEndPopup = false;
    UserControl::SetProgressMyStoreCode(-1);
    UserControl::SetMyStoreRefreshTime({});
}

DateTime MyStoreInfoControl::GetItemRefreshRemainTime() {
    return DateTime() + std::max(RefreshTime - StoreRules::Now(), TimeSpan());
}

bool MyStoreInfoControl::IsSellNextEvent() {
    // The least date lies in the past, so without the first test having no next period would read
    // as one that has begun.
    return NextEventRefreshTime != DateTime() && NextEventRefreshTime <= StoreRules::Now();
}

void MyStoreInfoControl::GetMyStoreInfo(Callback callback) {
    // Choosing a period clears RefreshTime, so this has to come before the line that sets it.
    if ((!DisplayData || IsSellNextEvent()) && !UpdateDisplayList())
        return callback(ResponseCode::NOT_AVAILABLE_MYSTORE);
    // Those who watch for the renewal ask again in a minute when this fails, and not in every frame.
    RefreshTime = StoreRules::Now().AddMinutes(1);
    Store::getMyStoreInfo([callback](const NetworkHandler& handle, Ptr<MyStoreInfo> page) {
        if (handle.code() == ResponseCode::NOT_AVAILABLE_MYSTORE) DisplayDataInit();
        callback(handle.isSucceed() ? TakePage(page) : handle.code());
    });
}

int MyStoreInfoControl::TakePage(const Ptr<MyStoreInfo>& page) {
    const Ptr<Data> period = page ? Find(page->infoDataCode) : nullptr;
    // The server's period wins over the local choice. A missing page or an unknown code clears the
    // period and ends here, so it is never null below.
    if ((!period || period != DisplayData) && !SetDisplayData(period)) return ResponseCode::NOT_AVAILABLE_MYSTORE;
    period->SetInfo(page);
    // Compared before the new code is stored; afterwards a change of period would go unnoticed.
    IsNew = UserControl::ProgressMyStoreCode() != period->Code() ||
            !TimeControl::IsToday(UserControl::MyStoreRefreshTime());
    UserControl::SetProgressMyStoreCode(period->Code());
    SetTime();
    if (IsNew) AnnounceNewPage();
    return ResponseCode::OK;
}

void MyStoreInfoControl::AnnounceNewPage() {
    IsNew = StoreMenuControl::DeleteNewMark(StoreMenuControl::STORECODE::MyStore);
    // With this time stored, another fetch on the same day and in the same period does not count
    // as new.
    UserControl::SetMyStoreRefreshTime(StoreRules::Now());
    RequestBus::Notify(BusKey::StoreRefreshMenuItems, {});
}

void MyStoreInfoControl::BuyMyStore(const Ptr<MyStoreInfo::MyStore>& offer,
                                    Delegate<void(int, const Rewards&)> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, Rewards goods) { callback(handle.code(), goods); };
    Store::buyMyStore(onReply, offer->objectID);
}

void MyStoreInfoControl::ResetMyStoreList(Callback callback) {
    if (!DisplayData || !DisplayData->GetInfo()) return callback(ResponseCode::NOT_AVAILABLE_MYSTORE_RESET);
    // The reply holds on to the period, so the offers reach the one they were asked for even if
    // DisplayData has changed meanwhile.
    const auto onReply = [callback, period = DisplayData](const NetworkHandler& handle, Ptr<MyStoreInfo> page) {
        if (page) {
            period->SetItemsRefresh(page->storeList);
            AnnounceNewPage();
        }
        callback(handle.code());
    };
    Store::resetMyStoreList(onReply, DisplayData->GetInfo()->resetCount);
}

std::vector<Ptr<DownloadPath>> MyStoreInfoControl::GetPathList() {
    AssetControl::PathList paths;
    if (!DisplayData || !DisplayData->GetInfo()) return paths;
    // One icon for each reset that has a step of its own: a limit of 3 takes steps 0 to 2, a limit
    // of 8 takes all five.
    for (int reset = 0; reset < std::min<int>(DisplayData->Resetlimited(), Data::RESET_PAGE_PRICE_ASSET_COUNT); ++reset)
        AssetControl::AddPathSafe(paths, DisplayData->GetResetPagePrice(reset).ResetIcon);
    for (const auto& offer : DisplayData->GetInfo()->storeList) AddOfferPictures(paths, *offer);
    return paths;
}

}
