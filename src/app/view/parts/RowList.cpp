#include "app/view/parts/RowList.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RowList> rowList{"RowList"};

void RowList::Load(int count, Delegate<void(GameObject&, int)> fill) {
    count_ = count;
    fill_ = std::move(fill);
    scroller->SetDelegate(*this);
    scroller->ReloadData();
    if (slide_) slide_->Cancel();
    if (count > 0 && scroller->vertical && IsRunning()) slide_ = AddTask(this, SlideIn());
}

Task RowList::SlideIn() {
    float time = 0;
    do co_yield NextFrame();
    while (PlaceRows(std::exchange(time, time + Time::Delta())));
}

/// Those in view come one after the other. False once all have arrived.
bool RowList::PlaceRows(float time) {
    constexpr float way = 24, apart = 0.04f, seconds = 0.18f;
    const Padding room = scroller->padding.value;
    bool isMoving = scroller->ActiveCells().empty();
    for (int place = 0; const Ref<CellView>& row : scroller->ActiveCells()) {
        if (!row) continue;
        const float rest = 1 - Clamp01((time - apart * float(place++)) / seconds);
        const float start = room.left + way * rest * rest;
        Rect& rect = Rect::Of(row->Object());
        rect.alpha = 1 - rest;
        rect.SetOffsets({start, rect.OffsetMin().y}, {start - room.Both(Across), rect.OffsetMax().y});
        isMoving |= rest > 0;
    }
    return isMoving;
}

// The slide ends with it, and must leave no row on its way.
void RowList::OnDisable() {
    if (!slide_) return;
    slide_->Cancel();
    PlaceRows(std::numeric_limits<float>::infinity());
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
    Rect::Of(row.Object()).alpha = slide_ ? 0.f : 1.f;
    fill_(row.Object(), dataIndex);
    return row;
}

}
