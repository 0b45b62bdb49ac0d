#include "features/store/offers/PopupListStorePopup.h"

#include "app/frame/LocaleControl.h"
#include "client/NetworkControl.h"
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

void PopupListStorePopup::OnAwake() {
    shelf->SetDelegate(*this);
    basePadding_ = shelf->padding.value.left;
}

void PopupListStorePopup::OnBuildContents() {
    Popup::OnBuildContents();
    todayCheckBox->SetActive(GetParam<Params>().todayCheckBoxActive);
    transactionLink->SetActive(LocaleControl::TextLanguage() == Language::jaJP);
    RefreshListStoreItem(GetParam<Params>().itemParam);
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

void PopupListStorePopup::OnUpdate() {
    if (IsOpened() && Object().IsSeen()) GetParam<Params>().updateCallback();
}

}
