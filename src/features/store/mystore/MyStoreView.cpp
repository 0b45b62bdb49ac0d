#include "features/store/mystore/MyStoreView.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/Popup.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyStoreItem> myStoreItem{"MyStoreItem"};
static const Register<MyStoreView> myStoreView{
    "MyStoreView",
    {
        {"OnHelp", &MyStoreView::OnHelp},
        {"OnPaidRefresh", &MyStoreView::OnPaidRefresh},
    },
};

void MyStoreItem::OnRefresh() {
    const Param& param = GetParam<Param>();
    product_Card_L->Object().SetActive(param.item_Card_L.has_value());
    rawImageBox->Object().SetActive(!param.item_Card_L);
    if (param.item_Card_L) product_Card_L->Refresh(*param.item_Card_L);
    objBestProduct->SetActive(param.isBest);
    objSoldOut->SetActive(param.isSoldout);
}

void MyStoreView::SetMyStore(Param param) {
    paramBuffer_ = std::move(param);
    items.Fill(paramBuffer_.items, [this](MyStoreItem& item, const Ptr<MyStoreItem::Param>& offer) {
        item.onClickListener = paramBuffer_.onClickListener;
        item.Refresh(offer);
    });
    paidRemainCount->text = FormatOrLog(LocaleControl::GetString(181600007), Format("{0:N0}", paramBuffer_.remainCount),
                                        paramBuffer_.resetLimit);
    const bool isFree = paramBuffer_.resetPrice.price == 0;
    if (paramBuffer_.remainCount == 0) ShowLabel(*paidButton, "–", "second");
    else if (isFree) ShowLabel(*paidButton, LocaleControl::GetString(181600041), "green");
    else ShowPrice(*paidButton, Checkout::ToPrice(paramBuffer_.resetPrice));
}

void MyStoreView::OnEnable() { clock_.Repeat(this, 0.5f, Method<&MyStoreView::Tick>(this)); }

void MyStoreView::Tick() {
    const DateTime now = TimeControl::CurrentTime();
    const bool isOver = MyStoreInfoControl::IsSellEndTime(), isDue = MyStoreInfoControl::IsItemRefreshTime(now);
    const TimeSpan left = MyStoreInfoControl::RefreshTime - now;
    freeRemainTime->text = isOver || isDue ? LocaleControl::GetString(181600005)
                                           : FormatOrLog(LocaleControl::GetString(181600006), int(left.TotalHours()),
                                                         left.Minutes(), left.Seconds());
    const bool isSeen =
        Object().IsSeen() && Popup::Focused() == Object().GetAbove<Popup>() && !LoadingIndicator::IsActive();
    if (isDue && !isOver && isSeen) paramBuffer_.onItemsRefresh();
}

}
