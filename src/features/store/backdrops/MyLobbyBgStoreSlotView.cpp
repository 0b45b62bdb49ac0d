#include "features/store/backdrops/MyLobbyBgStoreSlotView.h"

#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/MyLobbyControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyLobbyBgStoreCellView> myLobbyBgStoreCellView{"MyLobbyBgStoreCellView"};
static const Register<MyLobbyBgStoreSlotView> myLobbyBgStoreSlotView{"MyLobbyBgStoreSlotView"};

void MyLobbyBgStoreSlotView::SetSlot(bool staysInPlace, bool marksNew) {
    params_.clear();
    for (int index = 0; const MyLobbyControl::StoreRow& row : MyLobbyControl::DataList) {
        MyLobbyBgStroreItem::Param& param = params_.emplace_back(MyLobbyAssist::StoreItemParamSetting(index++));
        param.newitem = marksNew && StoreMenuControl::CheckNewMark(row->StoreMenuID(), true);
        param.onClickListener = {this, [this](int16_t storeCode) { onClickListener(storeCode); }};
    }
    noItemObj->SetActive(params_.empty());
    if (staysInPlace && GetNumberOfCells(*scroller) == scroller->NumberOfCells()) {  // which keeps the keys' focus
        for (const Ref<CellView>& row : scroller->ActiveCells())
            if (row) Fill(dynamic_cast<MyLobbyBgStoreCellView&>(*row), row->dataIndex);
        return;
    }
    const float position = staysInPlace ? scroller->ScrollPosition() : 0;
    scroller->ReloadData();
    scroller->SetScrollPosition(position);
}

CellView& MyLobbyBgStoreSlotView::GetCellView(Scroller& list, int dataIndex, int) {
    MyLobbyBgStoreCellView& row = list.GetCellView(*cellViewPrefab);
    Fill(row, dataIndex);
    return row;
}

void MyLobbyBgStoreSlotView::Fill(MyLobbyBgStoreCellView& row, int dataIndex) {
    row.Object().name = std::to_string(dataIndex);
    for (size_t index = size_t(dataIndex) * 2; const auto& item : row.itemList) {
        item->Object().SetActive(index < params_.size());
        if (index < params_.size()) item->Refresh(params_[index]);
        ++index;
    }
}

}
