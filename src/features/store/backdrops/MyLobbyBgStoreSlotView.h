#pragma once

#include "features/shared/lobby/MyLobbyBgStroreItem.h"
#include "orrery/canvas/controls/Scroller.h"

namespace kestrava {

/// Two backdrops side by side.
class MyLobbyBgStoreCellView : public CellView {
public:
    List<Bound<MyLobbyBgStroreItem>> itemList{this, "itemList"};
};

/// The backdrops that pass the filters, in a list that scrolls.
class MyLobbyBgStoreSlotView : public View, public ScrollerDelegate {
public:
    Bound<Scroller> scroller{this, "scroller"};
    Bound<MyLobbyBgStoreCellView> cellViewPrefab{this, "cellViewPrefab"};
    Bound<GameObject> noItemObj{this, "noItemObj"};
    Field<float> space{this, "space", 200};

    Delegate<void(int storeCode)> onClickListener;

    /// Takes the list as it is filtered now. The main store also marks what is new in its menu.
    void SetSlot(bool staysInPlace, bool marksNew);

    int GetNumberOfCells(Scroller&) override { return int(params_.size() + 1) / 2; }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;
    void OnBuild() override { scroller->SetDelegate(*this); }

private:
    void Fill(MyLobbyBgStoreCellView& row, int dataIndex);

    std::vector<MyLobbyBgStroreItem::Param> params_;  // its own: another store may filter the list meanwhile
};

}
