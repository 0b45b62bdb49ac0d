#include "features/store/StorePopup.h"

#include "app/view/Pictures.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/player/UserControl.h"
#include "features/store/ArtistPackAssist.h"
#include "features/store/StoreAssist.h"
#include "features/store/StoreCells.h"
#include "features/store/mystore/MyStoreAssist.h"

namespace kestrava {

void StorePopup::BindPages() {
    const StoreItem::Listener onProduct = [this](StoreItem::EVENT event, const StoreItem::Param& product) {
        if (event == StoreItem::EVENT::Buy) Parameters().itemClickedCallback(product.code, product.itemType);
        else if (event == StoreItem::EVENT::Use) Parameters().itemUseClickedCallback(product.code);
        else Parameters().itemDetailClickedCallback(product.code, product.itemType);
    };
    slotView->onClickListener = invenExpandItem->onClickListener = onProduct;
    newItemView->BindEvent(StoreNewsView::EVENT::MoveStore, [this](int code) { OnClickMoveStore(code); });

    using Gauge = PointRewardItemView::EVENT;
    for (const Gauge part : {Gauge::TITLE_DETAIL, Gauge::ITEM_DEC_FIRST, Gauge::ITEM_DEC_SECOND})
        pointRewardView->BindEvent(part, [this, part] { Parameters().clickedPointRewardCallback(int(part)); });
    pointRewardView->BindEvent(Gauge::REFRESH, [this] {
        ShowPointReward(false);  // or it would ask again
        PointRewardRefresh([this] { SetCurrentItems(); });
    });

    using Filter = StoreFilterView::EVENT;
    using Have = StoreFilterView::SelectHaveSortType;
    slotBGStoreView->onClickListener = [this](int code) { Parameters().clickedBgStoreCallback(code); };
    topStoreView->BindEvent(Filter::Group, [this] { Parameters().clickedBgGroupCallback(); });
    topStoreView->BindEvent(Filter::Have, [this](int have) {
        StoreAssist::DisplayHaveSortSetting(have);
        RefreshBG();
    });
    artistPackTopView->BindEvent(Filter::Group, [this] { Parameters().clickedArtistPackGroupCallback(); });
    artistPackTopView->BindEvent(Filter::Have, [this](int have) { artistPackView->SortHaveItem(have); });
    for (StoreFilterView* filter : {&*topStoreView, &*artistPackTopView}) {
        filter->SortHaveRefresh(Have::SortAll);
        filter->ShowGroup(-1);
    }
}

void StorePopup::SetCurrentItems() {
    const Ptr<StoreMenuEntry> menu = StoreMenuControl::Find(currentSelectCode_);
    if (!menu || !IsOpened()) return;
    SetItems(*menu, true);
    RefreshTop();
}

void StorePopup::SetItems(const StoreMenuEntry& menu, bool staysInPlace) {
    RefreshBanner(menu);
    switch (type_) {
    case TYPE::NewBanner: return newItemView->SetNews(StoreCells::GetNewsParams());
    case TYPE::InvenExpand:
        if (const Ptr<StoreItem::Param> step = StoreCells::GetInvenExpandParam()) invenExpandItem->Refresh(step);
        return;
    case TYPE::MyStore: return MyStoreAssist::Open(*this);
    case TYPE::BGStore: StoreAssist::DisplayTapSortSetting(menu.Code()); return RefreshBG(staysInPlace);
    case TYPE::ArtistPack: return ArtistPackRefresh(menu.Code());
    case TYPE::PopupStore: SetState(TYPE::NewBanner); return OnClickPopupStore();
    default: return RefreshSlot(menu, staysInPlace);
    }
}

void StorePopup::RefreshBanner(const StoreMenuEntry& menu) {
    const POPUP_TYPE page = GetPopupType(type_);
    bannerBase->SetActive(page == POPUP_TYPE::CommonScroll || page == POPUP_TYPE::InventoryExpand);
    ShowOrStandIn(*bannerImg, menu.bannerImagePath());
    bannerGroup->text = LocaleControl::GetString(int(menu.TapGroupName().value_or(0)));
    bannerGroup->Object().Parent()->SetActive(menu.TapGroupName() != menu.TapName());
    bannerTitle->text = LocaleControl::GetString(int(menu.TapName().value_or(0)));
    specialMessage->text = StoreCells::TaglineOf(menu);
}

void StorePopup::RefreshSlot(const StoreMenuEntry& menu, bool staysInPlace) {
    if (type_ == TYPE::Recommend) {
        if (PointRewardControl::IsUpdateDisplayList()) PointRewardControl::UpdateDisplayList();
        PointRewardControl::UpdateDisplayList(menu.Code());
    }
    StoreCells::Products products = StoreCells::GetParams(type_, menu.Code(), this);
    if (products.empty()) {
        SetState(TYPE::NewBanner);
        return ResetMenuList();
    }
    RefreshPointReward(StoreCells::CheckPointReward(products));
    slotView->SetSlot(std::move(products), staysInPlace);
}

void StorePopup::RefreshPointReward(bool hasPoints) {
    ShowPointReward(hasPoints);
    if (!hasPoints || PointRewardControl::CurrentPoint.size() == PointRewardControl::DisplayList.size()) return;
    PointRewardRefresh([this, code = currentSelectCode_] {
        if (code == currentSelectCode_) ShowPointReward(true);
    });
}

void StorePopup::ShowPointReward(bool isShown) {
    Rect& frame = pointRewardView->GetRectTransform();
    frame.Object().SetActive(isShown);
    slotView->GetRectTransform().SetX(isShown ? frame.Width() + slotView->scroller->padding.value.left : 0);
    if (!isShown) return;
    pointRewardView->SetParam(PointRewardControl::PointRewardGagueParamsSetting(currentSelectCode_));
    pointRewardView->Refresh();
}

void StorePopup::PointRewardRefresh(Delegate<void()> then) {
    LoadingIndicator::ActiveWithSmooth();
    StoreControl::GetPointRewardInfo([store = Ref(this), then](const StoreControl::PointRewardData& gauges) {
        LoadingIndicator::Complete();
        StoreAssist::KeepPoints(gauges);
        if (store && store->IsOpened()) then();
    });
}

void StorePopup::RefreshBG(bool staysInPlace) {
    RefreshTop();
    slotBGStoreView->SetSlot(staysInPlace, true);
    topStoreView->RefreshEquipCountText(int(UserControl::MyLobbySlide().size()), LiveThemeTuning::MaxEquipBGCount);
}

void StorePopup::ArtistPackRefresh(int menuCode) {
    const Params& params = Parameters();
    artistPackView->SetArtistPackStore(ArtistPackAssist::SetParams(menuCode, params.clickedArtistPackCallback,
                                                                   params.clickedArtistPackDetailCallback,
                                                                   params.clickedArtistPackEquipCallback));
    artistPackView->Refresh();
}

void StorePopup::ArtistPackRefresh_OnlyScroll() { artistPackView->RefreshActiveCellViews(); }

}
