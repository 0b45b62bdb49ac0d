#include "features/lobby/messages/MessageListPopup.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MessageListPopup> messageListPopup{
    "MessageListPopup",
    {
        {"OnClickedAllReceipt", &MessageListPopup::OnClickedAllReceipt},
        {"OnClickedAd", &MessageListPopup::OnClickedAd},
        {"OnClickedAdOfferwall", &MessageListPopup::OnClickedAdOfferwall},
    },
};

void MessageListPopup::OnBuildContents() {
    Popup::OnBuildContents();
    list->SetDelegate(*this);
    btnAd.SetActive(GetParam<Params>().isEnabled);
    SetData(GetParam<Params>().itemParamsArray);
}

void MessageListPopup::SetData(std::vector<MessageItem::Params> rows) {
    const float position = list->ScrollPosition();
    dataList_ = std::move(rows);
    list->ReloadData();
    list->SetScrollPosition(position);
    textCount->text = FormatValue(dataList_.size(), "N0");
    textEmpty->SetActive(dataList_.empty());
}

void MessageListPopup::ShowGifts() {
    constexpr int giftsWait = 631000006, nothingToTake = 70403008;
    const auto gifts = std::ranges::count_if(
        dataList_, [](const MessageItem::Params& row) { return row.isReceipt && !row.IsExpired(); });
    textNotice->text = FormatOrLog(LocaleControl::GetString(gifts > 0 ? giftsWait : nothingToTake), gifts);
    objReceiptBtn->SetActive(gifts > 0);
}

void MessageListPopup::RefreshAdButton(TimeSpan wait) {
    objAdAvailable->SetActive(wait <= TimeSpan());
    btnAd.SetText(AdTimeAssist::ButtonText(wait));
}

CellView& MessageListPopup::GetCellView(Scroller& scroller, int dataIndex, int) {
    MessageItem& row = scroller.GetCellView(*item);
    row.Object().name = std::to_string(dataIndex);
    row.SetData(dataList_.at(size_t(dataIndex)), dataIndex % 2 == 1, GetParam<Params>().onClickedItem);
    return row;
}

void MessageListPopup::OnLateUpdate() {
    Popup::OnLateUpdate();
    ShowGifts();  // one may have expired
    // An arrow says that at least a whole row lies that way.
    const float position = list->ScrollPosition();
    objUpArrow->SetActive(position >= itemHeight);
    objDownArrow->SetActive(list->Range().y - position >= itemHeight);
}

}
