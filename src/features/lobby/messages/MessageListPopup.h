#pragma once

#include "app/view/popups/Popup.h"
#include "features/lobby/messages/MessageItem.h"

namespace kestrava {

/// The player's messages, with their gifts and the time that is left to take them.
class MessageListPopup : public Popup, public ScrollerDelegate {
public:
    struct Params : Popup::Params {
        std::vector<MessageItem::Params> itemParamsArray;
        bool isEnabled = false;  // the free bonus is offered
        MessageItem::ClickedCallback onClickedItem;
        Delegate<void()> onClickedAllReceiptHandler, onClickedAdCallback, onClickedAdOfferwallCallback;
    };

    Bound<Scroller> list{this, "list"};
    Bound<MessageItem> item{this, "item"};
    Field<float> itemHeight{this, "itemHeight", 64};
    Bound<GameObject> objUpArrow{this, "objUpArrow"};
    Bound<GameObject> objDownArrow{this, "objDownArrow"};
    Bound<Text> textCount{this, "textCount"};
    Bound<GameObject> textEmpty{this, "textEmpty"};
    Bound<Text> textNotice{this, "textNotice"};  // how many gifts wait, or that none does
    Bound<GameObject> objReceiptBtn{this, "objReceiptBtn"};
    ButtonCache btnAd{this, "btnAd"};
    Bound<GameObject> objAdAvailable{this, "objAdAvailable"};

    void SetData(std::vector<MessageItem::Params> rows);  // it stays where it was scrolled to
    /// Without a time to wait, the bonus is ready.
    void RefreshAdButton(TimeSpan wait);

    void OnClickedAllReceipt() { GetParam<Params>().onClickedAllReceiptHandler(); }
    void OnClickedAd() { GetParam<Params>().onClickedAdCallback(); }
    void OnClickedAdOfferwall() { GetParam<Params>().onClickedAdOfferwallCallback(); }

    int GetNumberOfCells(Scroller&) override { return int(dataList_.size()); }
    float GetCellViewSize(Scroller&, int) override { return itemHeight; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

    void OnLateUpdate() override;

protected:
    void OnBuildContents() override;

private:
    void ShowGifts();

    std::vector<MessageItem::Params> dataList_;
};

}
