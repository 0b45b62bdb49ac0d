#include "app/view/parts/RowList.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RowList> rowList{"RowList"};

void RowList::Load(int count, Delegate<void(GameObject&, int)> fill) {
    count_ = count;
    fill_ = std::move(fill);
    scroller->SetDelegate(*this);
    scroller->ReloadData();
}

void RowList::Refresh() {
    for (const Ref<CellView>& row : scroller->ActiveCells())
        if (row) fill_(row->Object(), row->dataIndex);
}

// With the room above it that the first row has.
void RowList::JumpTo(int index) {
    const float room = scroller->padding.value.Before(scroller->vertical ? Upright : Across);
    if (count_ > 0)
        scroller->JumpToDataIndex(std::clamp(index, 0, count_ - 1), 0, -room / GetCellViewSize(*scroller, index));
}

float RowList::GetCellViewSize(Scroller&, int) {
    return Rect::Of(cell->Object()).Size()[scroller->vertical ? Upright : Across];
}

CellView& RowList::GetCellView(Scroller& list, int dataIndex, int) {
    CellView& row = list.GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    fill_(row.Object(), dataIndex);
    return row;
}

}
