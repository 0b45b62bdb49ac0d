#include "features/shared/goods/ArtistPackView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ArtistPackStoreCellView> artistPackStoreCellView{"ArtistPackStoreCellView"};
static const Register<ArtistPackView> artistPackView{"ArtistPackView"};
static const Register<ArtistPackPackageRewardItem> artistPackPackageRewardItem{"ArtistPackPackageRewardItem"};
static const Register<ArtistPackPackageRewardView> artistPackPackageRewardView{"ArtistPackPackageRewardView"};

void ArtistPackStoreCellView::RefreshCellView() {
    for (const auto& item : items) item->Refresh();
}

void ArtistPackView::OnEnable() { watch_.Repeat(this, 1, Method<&ArtistPackView::WatchPeriods>(this)); }

void ArtistPackView::SortHaveItem(int filter) {
    sortEvent_ = SORT_EVENT(filter);
    Refresh();
}

void ArtistPackView::Refresh() {
    std::ranges::stable_sort(paramList_, {}, &ArtistPackItemParams::orderIndex);
    shown_.clear();
    for (const auto& offer : paramList_) {
        offer->UpdatePeriod();
        offer->isShow = Passes(*offer);
        if (offer->isShow) shown_.push_back(offer);
    }
    noItem->SetActive(shown_.empty());
    scroller->SetDelegate(*this);
    scroller->ReloadData();
}

bool ArtistPackView::Passes(const ArtistPackItemParams& offer) const {
    if (selectGroupCode != -1 && offer.group != selectGroupCode) return false;
    if (sortEvent_ == SORT_EVENT::Have) return offer.purchased;
    return offer.HasStarted() && (sortEvent_ == SORT_EVENT::Every || !offer.purchased);
}

void ArtistPackView::WatchPeriods() {
    bool isAnyWatched = false, hasAnyBegun = false;
    for (const auto& offer : paramList_) {
        if (!offer->renew) continue;
        offer->UpdatePeriod();
        isAnyWatched = true;
        hasAnyBegun |= !offer->isShow && Passes(*offer);
    }
    if (hasAnyBegun) Refresh();
    else if (isAnyWatched) RefreshActiveCellViews();
}

CellView& ArtistPackView::GetCellView(Scroller& list, int dataIndex, int) {
    ArtistPackStoreCellView& row = list.GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    for (size_t index = size_t(dataIndex) * row.items.size(); const auto& item : row.items) {
        item->Refresh(index < shown_.size() ? shown_[index] : nullptr, ArtistPackPlace::StorePopup);
        ++index;
    }
    return row;
}

void ArtistPackPackageRewardView::SetData(bool hasVoice, bool hasSignature, std::vector<std::string> packNameList) {
    voiceIcon->SetActive(hasVoice);
    signIcon->SetActive(hasSignature);
    packNameList_ = std::move(packNameList);
    scroller->SetDelegate(*this);
    scroller->ReloadData();
}

CellView& ArtistPackPackageRewardView::GetCellView(Scroller& list, int dataIndex, int) {
    ArtistPackPackageRewardItem& row = list.GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    row.packName->text = packNameList_.at(size_t(dataIndex));
    return row;
}

}
