#include "features/store/offers/PopupListStorePopup.h"

#include "client/NetworkControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<PopupListStoreItem> popupListStoreItem{"PopupListStoreItem"};
static const Register<PopupListStorePopup> popupListStorePopup{
    "PopupListStorePopup",
    {
        {"OnTodayCloseToggle", &PopupListStorePopup::OnTodayCloseToggle},
        {"OnClickedTransaction", &PopupListStorePopup::OnClickedTransaction},
        {"OnClickedProbability", &PopupListStorePopup::OnClickedProbability},
    },
};

void PopupListStoreItem::Param::SetBuyCount(int left) {
    isCount = true;
    count = FormatOrLog(LocaleControl::GetString(63215002), left);
}

void PopupListStorePopup::OnAwake() {
    shelf->SetDelegate(*this);
    basePadding_ = shelf->padding.value.left;
}

void PopupListStorePopup::OnBuildContents() {
    Popup::OnBuildContents();
    todayCheckBox->SetActive(GetParam<Params>().todayCheckBoxActive);
    transactionLink->SetActive(LocaleControl::TextLanguage() == Language::jaJP);
    RefreshListStoreItem(GetParam<Params>().itemParam);
    RefreshTimeCheck();
}

// A few packages stand in the middle.
void PopupListStorePopup::RefreshListStoreItem(Items items) {
    itemParams_ = std::move(items);
    contentsBase.rectTransform->Rebuild();
    const float needed = float(itemParams_.size()) * (space + shelf->gap) - shelf->gap;
    Padding& padding = shelf->padding.value;
    padding.left = padding.right = std::max(basePadding_, std::floor((shelf->ScrollRectSize() - needed) / 2));
    shelf->ReloadData();
}

int PopupListStorePopup::SoldOutCheck(const Ptr<PopupListStoreItem::Param>& item, int buyCount) {
    item->SetBuyCount(buyCount);
    if (buyCount < 1) return RemoveItem(item);
    shelf->ReloadData();
    return int(itemParams_.size());
}

int PopupListStorePopup::RemoveItem(const Ptr<PopupListStoreItem::Param>& item) {
    Items rest = itemParams_;
    std::erase(rest, item);
    RefreshListStoreItem(std::move(rest));
    return int(itemParams_.size());
}

CellView& PopupListStorePopup::GetCellView(Scroller& list, int dataIndex, int) {
    CellView& cell = list.GetCellView(*cellViewPrefab);
    cell.Object().name = "Offer" + std::to_string(dataIndex);
    PopupListStoreItem& item = *cell.Object().GetBelow<PopupListStoreItem>();
    item.onClickListener = GetParam<Params>().onClickListener;
    item.Refresh(itemParams_.at(size_t(dataIndex)));
    return cell;
}

void PopupListStorePopup::OnTodayCloseToggle() {
    GetParam<Params>().closeToggle();
    Close();
}

void PopupListStorePopup::OnClickedTransaction() { Checkout::OpenPage(NetworkControl::TransactionUrl, this); }
void PopupListStorePopup::OnClickedProbability() { Checkout::OpenPage(NetworkControl::ProbabilityUrl, this); }

void PopupListStorePopup::RefreshTimeCheck(float timeTurm) {
    timeUpdate_.Repeat(this, timeTurm, [this] {
        if (IsOpened() && Object().IsSeen()) GetParam<Params>().updateCallback();
    });
}

void PopupListStorePopup::Show() {
    Popup::Show();
    RefreshTimeCheck();
}

void PopupListStorePopup::Hide() {
    timeUpdate_.Stop();
    Popup::Hide();
}

}
