#include "features/livetheme/MyLobbyControl.h"

#include "app/view/ViewControl.h"
#include "client/commands/Account.h"
#include "client/commands/Store.h"
#include "data/DownloadPath.h"
#include "data/URLsControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/store/Checkout.h"
#include "orrery/base/Random.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

struct OwnedBackdrop {
    int bgCode = 0;
    RECORD(bgCode)
};

std::string SeenOfferKey(int storeCode) { return "mylobby_bg_new_" + std::to_string(storeCode); }

bool CostsDiamondsOrPoints(const LobbyBgStoreEntry& row) {
    return PaymentCash::IsPaymentDiamond(row.PaymentCategory()) ||
           PaymentCash::IsPaymentRhythmPoint(row.PaymentCategory());
}

void TrackChoice(const MyLobbyControl::StoreRow& row) {
    const std::string label = row ? row->AnalyticsData() : "Basic_BG";
    TrackingControl::TrackEvent("08_connecting", "bgImageSetting", {label, row ? label.substr(0, label.find('_')) : ""},
                                {{"quantity", 1}, {row && CostsDiamondsOrPoints(*row) ? "paidbg" : "freebg", 1}});
}

void TrackPurchase(const LobbyBgStoreEntry& row) {
    const bool isDiamond = row.PaymentCategory() == PaymentCategory::DIAMOND;
    if (!isDiamond && row.PaymentCategory() != PaymentCategory::RHYTHM_POINT) return;
    TrackingControl::TrackEvent("01_economy", isDiamond ? "useDia" : "useRP", {"normal", "lobbystore"},
                                {{row.AnalyticsData(), int(row.Price())}, {"quantity", int(row.Price())}});
}

}

// What is owned stays until the server has told anew: the main store opens this again over the lobby's own.
void MyLobbyControl::Open() {
    IsOpened = true;
    RefreshDisplay();
    SortTypeReset();
    WWWFile::RemoveUnusedRamCacheAll();
    UpdateMyEquipBG = true;
}

void MyLobbyControl::Close() {
    IsOpened = false;
    Map.clear();
    MyLobbyBgList.clear();
}

void MyLobbyControl::RefreshDisplay() {
    LobbyBgStoreDataControl::UpdateDisplay();
    Map = LobbyBgStoreDataControl::DisplayList;
}

void MyLobbyControl::AddMyLobbBgList(int16_t bgCode) {
    if (IsOpened && !IsHaveBgState(bgCode)) MyLobbyBgList.push_back(bgCode);
}

void MyLobbyControl::SortTypeReset() {
    selectGroupId_ = -1;
    SortSetting(TapSortType::ALL, HaveSortType::ALL, GroupSortType::ALL);
}

const MyLobbyControl::StoreRows& MyLobbyControl::SortSetting(TapSortType tapType, HaveSortType haveType,
                                                             GroupSortType groupType) {
    if (tapType != TapSortType::NONE) tapSortType_ = tapType;
    return Filter([](const LobbyBgStoreEntry& row) {
        return tapSortType_ == TapSortType::ALL || row.SellType() == int(tapSortType_);
    }, haveType, groupType);
}

const MyLobbyControl::StoreRows& MyLobbyControl::SortSetting(int16_t menuid, HaveSortType haveType,
                                                             GroupSortType groupType) {
    return Filter([menuid](const LobbyBgStoreEntry& row) { return row.StoreMenuID() == menuid; }, haveType, groupType);
}

const MyLobbyControl::StoreRows& MyLobbyControl::Filter(const Delegate<bool(const LobbyBgStoreEntry&)>& isOnTab,
                                                        HaveSortType haveType, GroupSortType groupType) {
    if (haveType != HaveSortType::NONE) haveSortType_ = haveType;
    if (groupType != GroupSortType::NONE) groupSortType_ = groupType;
    DataList.clear();
    for (const StoreRow& row : Map) {
        const bool fitsOwning = haveSortType_ == HaveSortType::ALL ||
                                IsHaveBgState(row->LobbyBgID()) == (haveSortType_ == HaveSortType::HAVE);
        const bool fitsGroup = groupSortType_ == GroupSortType::ALL ||
                               LobbyBgDataControl::Find(row->LobbyBgID())->GroupID() == selectGroupId_;
        if (isOnTab(*row) && fitsOwning && fitsGroup) DataList.push_back(row);
    }
    return DataList;
}

MyLobbyControl::StoreRow MyLobbyControl::FindBgStoreData(int storeCode) {
    return LobbyBgStoreDataControl::Find(storeCode);
}

MyLobbyControl::StoreRow MyLobbyControl::FindBgStoreDataFromBgCode(int bgCode) {
    return LobbyBgStoreDataControl::GetStoreData(bgCode);
}

MyLobbyBgStoreParam MyLobbyControl::GetMyLobbyBgStoreItemParm(const StoreRow& row,
                                                              MyLobbyBgStoreParam::OPEN_TYPE openType) {
    using Item = MyLobbyBgStoreParam;
    const auto background = LobbyBgDataControl::Find(row->LobbyBgID());
    Item param{.bgName = background->BgName(),
               .sellName = row->SellName(),
               .startAt = row->StartAt(),
               .endAt = row->model->timeEndAt.value_or(0),
               .bgPath = background->BgImageSmall(),
               .itemType = Item::ITEM_TYPE(row->SellType()),
               .bgColor = background->ProductBgColor(),
               .titleColor = background->ProductFontColor(),
               .openType = openType,
               .storeCode = row->Code()};
    if (row->Price() <= 0) return param;
    const PaymentCategory category = row->PaymentCategory();
    param.price = Format("{0:N0}", int(row->Price()));
    param.canPay = Checkout::PayCheck(StoreControl::PriceOf(*row)) == ResponseCode::OK;
    param.sellType = PaymentCash::IsPaymentDiamond(category)      ? Item::SELL_TYPE::Diamond
                     : PaymentCash::IsPaymentTolvanCoin(category) ? Item::SELL_TYPE::ArenaCoin
                                                                  : Item::SELL_TYPE::RhythmPoint;
    param.cashIcon = param.sellType == Item::SELL_TYPE::RhythmPoint
                         ? PaymentCash::GetSprite(PaymentCash::TYPE::RhythmPoint)
                         : PaymentCash::GetSprite(category);
    return param;
}

void MyLobbyControl::TrackReward(const LobbyBgStoreEntry& row) {
    const bool isPaid = CostsDiamondsOrPoints(row) || row.PaymentCategory() == PaymentCategory::MYLOBBY_BG;
    TrackingControl::TrackEvent("08_connecting", "bgImage", {row.AnalyticsData()}, {{isPaid ? "paidbg" : "freebg", 1}});
}

bool MyLobbyControl::GetNewItem(int storeCode) { return Preferences::GetInt(SeenOfferKey(storeCode)) == 0; }

void MyLobbyControl::SetNewItem(bool isSeen, int storeCode) {
    if (isSeen) Preferences::SetInt(SeenOfferKey(storeCode), 1);
}

void MyLobbyControl::RefreshNewItem() {
    for (const StoreRow& row : Map) SetNewItem(true, row->Code());
}

void MyLobbyControl::getMyLobbyBgList(Callback callback) {
    Account::getMyLobbyBgList.Ask<std::vector<OwnedBackdrop>>(
        [callback](const NetworkHandler& handle, const std::vector<OwnedBackdrop>& list) {
        if (handle.isSucceed()) MyLobbyBgList.clear();
        for (const OwnedBackdrop& owned : list) AddMyLobbBgList(int16_t(owned.bgCode));
        callback(handle.code());
    });
}

void MyLobbyControl::changeMyLobbyBg(Callback callback, int16_t bgCode) {
    Account::changeMyLobbyBg([callback, bgCode](const NetworkHandler& handle) {
        callback(handle.code());
        if (handle.isSucceed()) TrackChoice(FindBgStoreDataFromBgCode(bgCode));
    }, bgCode);
}

void MyLobbyControl::buyLobbyBgItem(Callback callback, int16_t storeCode) {
    Store::buyLobbyBgItem([callback, row = FindBgStoreData(storeCode)](const NetworkHandler& handle) {
        if (handle.isSucceed() && row) {
            AddMyLobbBgList(row->LobbyBgID());
            TrackPurchase(*row);
        }
        callback(handle.code());
    }, storeCode);
}

void MyLobbyControl::changeLobbyBgList(Callback callback, int bgCode, bool equip) {
    Account::changeLobbyBgList([=](const NetworkHandler& handle) {
        callback(handle.code());
        if (handle.isSucceed() && equip) TrackChoice(FindBgStoreDataFromBgCode(bgCode));
    }, bgCode, equip);
}

struct MyLobbyControl::Reload {
    std::vector<int> codes;  // still to come
    std::vector<Ptr<Texture>> pictures;
    Delegate<void()> callback;
};

void MyLobbyControl::RefreshMyBG(Delegate<void()> callback) {
    if (!std::exchange(UpdateMyEquipBG, false)) return callback();
    LoadNext(New<Reload>(Reload{.codes = UserControl::MyLobbySlide(), .callback = std::move(callback)}));
}

void MyLobbyControl::LoadNext(const Ptr<Reload>& reload) {
    if (reload->codes.empty()) {
        Random::Shared().Shuffle(reload->pictures);
        myEquipBGList_ = std::move(reload->pictures);
        return reload->callback();
    }
    const auto background = LobbyBgDataControl::Find(reload->codes.back());
    reload->codes.pop_back();
    if (!background) return LoadNext(reload);

    const DownloadPath& path = *background->BgImageLarge();
    URLsControl::LoadFrom_File_or_Location(WWWFile::TYPE::Texture, path.FilePath(), path.Version(), path.Locations(),
                                           WWWFile::OPTION_AUTO_DELETE, WWWFile::ORDER::Foremost,
                                           [reload](const Ptr<WWWFile::Result>& result) {
        if (result->Value()->Texture) reload->pictures.push_back(result->Value()->Texture);
        LoadNext(reload);
    });
}

}
