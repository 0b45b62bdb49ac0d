#include "features/store/StoreAssist.h"

#include "app/frame/SceneControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"
#include "features/store/ArtistPackAssist.h"
#include "features/store/StoreCells.h"
#include "features/store/StoreMusic.h"
#include "features/store/StorePopup.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

constexpr double limitedCountSeconds = 60;  // for so long the stocks are taken as they were told
constexpr float openingSeconds = 0.3f;      // nothing else is loaded while the store swings open
constexpr int myStoreClosed = 2106;         // in the table of popups

/// Those of the page that is seen first. The others come while the player looks at that.
AssetControl::PathList PicturesOf(const StoreMenuEntry& menu) {
    const auto type = StoreType(menu.StoreType());
    AssetControl::PathList paths =
        type == StoreType::MyStore ? MyStoreInfoControl::GetPathList() : AssetControl::PathList();
    AssetControl::AddPathSafe(paths, menu.bannerImagePath());
    for (const StoreCells::Product& product : StoreCells::GetParams(type, menu.Code(), nullptr)) {
        AssetControl::AddPathSafe(paths, product->productPath);
        AssetControl::AddPathSafe(paths, product->productBGPath);
    }
    if (type == StoreType::NewBanner)
        for (const StoreNewsView::Param& banner : StoreCells::GetNewsParams())
            AssetControl::AddPathSafe(paths, banner.dataList);
    return paths;
}

/// Where such goods are on sale; -1: nowhere now.
template <class Catalogue>
int MenuOf(PaymentCategory goods) {
    Catalogue::UpdateDisplayList();
    const auto& rows = Catalogue::DisplayList;
    const auto found = std::ranges::find(rows, goods, [](const auto& row) { return row->PaymentCat(); });
    return found == rows.end() ? -1 : (*found)->StoreMenuID();
}

AssetControl::PathList AllPictures() {
    AssetControl::PathList paths;
    for (const auto& [code, menu] : StoreMenuControl::Map())
        for (const Ptr<DownloadPath>& path : PicturesOf(*menu)) paths.push_back(path);
    return paths;
}

}

void StoreAssist::Open(TYPE type, Callback callback, int code, Popup::OnLoadedCallback loadedCallback) {
    Start(std::move(callback), &StoreAssist::Prepare, Visit{type, code, std::move(loadedCallback)});
}

void StoreAssist::OpenFor(PaymentCategory goods, Callback callback) {
    if (goods == PaymentCategory::LIVE_THEME_CARD)
        Open(TYPE::Recommend, std::move(callback), MenuOf<RecommendStoreControl>(goods));
    else Open(TYPE::Special, std::move(callback), MenuOf<SpecialStoreControl>(goods));
}

void StoreAssist::Close() {
    if (Instance()) Instance()->Complete();
}

bool StoreAssist::IsViewingStore() { return Instance() && Instance()->storePopup_; }

void StoreAssist::Return(const Ref<Popup>& popup, TYPE tab) {
    const Ref<StorePopup> store = dynamic_cast<StorePopup*>(popup.Get());
    if (!store) return;
    store->Show();
    store->SetState(tab);
}

void StoreAssist::ResetAudio() { StoreMusic::ResetAudio(); }

void StoreAssist::CheckNewMark(int menuCode) { StoreMenuControl::CheckNewMark(menuCode, false); }

void StoreAssist::KeepPoints(const StoreControl::PointRewardData& gauges) {
    if (!gauges.point.empty()) PointRewardControl::SetPointRewardInfo(gauges.point, gauges.theme, gauges.grade);
}

void StoreAssist::Prepare(const Visit& visit) {
    visit_ = visit;
    UntilEnd([this] { TidyUp(); });
    StoreMenuControl::Open();
    if (visit_.code < 0) visit_.code = StoreMenuControl::MapStoreType.value_or(int(visit_.type));
    MyLobbyControl::Open();

    // None of these needs another, so the player waits only for the slowest.
    const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(visit_.code);
    const bool areStocksOld = StoreControl::IntervalSeconds() >= limitedCountSeconds;
    awaited_ = areStocksOld ? 4 : 3;
    ShowLoading();
    MyLobbyControl::getMyLobbyBgList(Answer(&StoreAssist::OnBackdropsListed));
    StoreControl::GetPointRewardInfo(Answer(&StoreAssist::OnPointsKnown));
    if (areStocksOld) StoreControl::GetLimitedBuyCount(Answer(&StoreAssist::OnPrepared));
    AssetControl::PreloadTexture(menu ? PicturesOf(*menu) : AssetControl::PathList(), Answer(&StoreAssist::OnPrepared));
}

void StoreAssist::OnBackdropsListed(int code) { code == ResponseCode::OK ? OnPrepared() : Complete(); }

void StoreAssist::OnPointsKnown(const StoreControl::PointRewardData& gauges) {
    KeepPoints(gauges);
    OnPrepared();
}

void StoreAssist::OnPrepared() { --awaited_ > 0 ? ShowLoading() : OpenStorePopup(); }

void StoreAssist::OpenStorePopup() {
    StorePopup::Params params = PopupTexts{.title = 630900001, .message = 62503014}.ToParams<StorePopup::Params>();
    params.code = visit_.code;
    for (const int title : {62503009, 21700010, 62503001, 62503002, 62503003, 62503004, 62503005, 181600001, 64000008})
        params.menuTitleArray.push_back(LocaleControl::GetString(title));
    params.showAdOfferwall = ADControl::IsEnabled(ADType::Offerwall);
    params.itemClickedCallback = Answer(&StoreAssist::OnItemClicked);
    params.itemDetailClickedCallback = Answer(&StoreAssist::OnItemDetail);
    params.itemUseClickedCallback = Answer(&StoreAssist::OnUseSpecial);
    params.clickedPointRewardCallback = Answer(&StoreAssist::OnClickPointRewardDetail);
    params.clickedBgStoreCallback = Answer(&StoreAssist::OnClickBGStoreItem);
    params.clickedBgGroupCallback = Answer(&StoreAssist::DisplayGroupSortSetting);
    params.clickedArtistPackCallback = Answer(&StoreAssist::OnClickArtistPackCell);
    params.clickedArtistPackDetailCallback = Answer(&StoreAssist::OnClickArtistPackDetail);
    params.clickedArtistPackEquipCallback = Answer(&StoreAssist::OnClickArtistPackEquip);
    params.clickedArtistPackGroupCallback = Answer(&StoreAssist::OnClickArtistPackGroup);
    params.clickedAdCallback = Answer(&StoreAssist::OnClickedAd);
    params.clickedAdOfferwallCallback = Answer(&StoreAssist::OnClickedAdOfferwall);
    params.clickTransactionCallback = Answer(&StoreAssist::OnClickedTransaction);
    params.clickedProbabilityCallback = Answer(&StoreAssist::OnClickedProbability);
    params.clickedPopupStoreCallback = Answer(&StoreAssist::OnClickedPopupStore);
    params.updateCallback = Answer(&StoreAssist::Update);
    params.closedCallback = Answer(&StoreAssist::OnStoreClosed);

    MyLobbyControl::SortTypeReset();
    InventoryControl::OpenGroup();
    // What is bought may change the deck, which a rehearsal has set aside.
    if (SceneControl::SceneId == SCENE_TYPE::SelectMusic) GameControl::SetSelectedRehearsal(Rehearsal::STANDARD);
    storePopup_ = OpenPopup<StorePopup>("Custom/Popup_Store", params, &StoreAssist::OnStoreClosed,
                                        Answer(&StoreAssist::OnLoaded));
}

void StoreAssist::OnLoaded(const Ref<Popup>& popup) {
    OnStoreOpen(true);
    hasMusic_ = true;
    StoreMusic::Begin();
    visit_.loadedCallback(popup);
    if (VoiceControl::IsVoiceUse(VoiceControl::VoiceType::Store_Open))
        VoiceControl::PlayVoice(VoiceControl::VoiceType::Store_Open,
                                New<CancellableSignal>([] { return !Instance(); }));
    otherPictures_.Once(this, openingSeconds, [] { AssetControl::PreloadTexture(AllPictures(), {}); });
    if (!MyStoreInfoControl::IsSellTimeEndPopup) return;
    HideUntilShown(storePopup_);
    Own(ViewControl::OpenLocalePopup(myStoreClosed, Answer(&StoreAssist::OnSellTimeEndTold)));
}

void StoreAssist::OnSellTimeEndTold() {
    MyStoreInfoControl::SetSellTimeEnd();
    ComeBack();
}

void StoreAssist::TidyUp() {
    if (!UserControl::IsOpened()) return;  // the game is restarting
    if (hasMusic_) StoreMusic::End();
    PointRewardControl::ClearInfo();
    ArtistPackAssist::Close();
    if (GameControl::MyLobbyViewType == 1 && SceneControl::SceneId == SCENE_TYPE::Lobby)
        MainBus::Notify(BusKey::ShowLobby);
    MainBus::Notify(BusKey::EventRefresh);
    MainBus::Notify(BusKey::StoreNewMarkRefresh);
    OnStoreOpen(false);
}

void StoreAssist::Update() {
    if (storePopup_->Type() == TYPE::Recommend) return UpdateRecommend();
    if (storePopup_->Type() != TYPE::Special || !SpecialStoreControl::IsUpdateDisplayList()) return;
    SpecialStoreControl::UpdateDisplayList();
    storePopup_->SetCurrentItems();
}

// A new day starts the counts of its offers again; a new offer has a stock that is not known yet.
void StoreAssist::UpdateRecommend() {
    const bool isNewDay = RecommendStoreControl::IsUpdateBuyCount();
    if (!isNewDay && !RecommendStoreControl::IsUpdateDisplayList()) return;
    RecommendStoreControl::UpdateDisplayList();
    if (!isNewDay) return FetchLimitedCounts();
    ShowLoading();
    StoreControl::GetBuyCount(Answer(&StoreAssist::FetchLimitedCounts));
}

void StoreAssist::FetchLimitedCounts() {
    ShowLoading();
    StoreControl::GetLimitedBuyCount(Answer([this] { storePopup_->SetCurrentItemsLater(); }));
}

Delegate<void()> StoreAssist::StepAside() {
    HideUntilShown(storePopup_);
    return Answer(&StoreAssist::ComeBack);
}

// Whatever has happened meanwhile may have changed the balances, and with them what the player can afford.
void StoreAssist::ComeBack() {
    Show(storePopup_);
    storePopup_->SetCurrentItems();
    storePopup_->RefreshStoreMenuItems();
}

}
