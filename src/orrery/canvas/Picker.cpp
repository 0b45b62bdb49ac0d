#include "orrery/canvas/Picker.h"

#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Picker> picker{"Picker", {{"OnCell", &Picker::OnCell}}};
static const Register<PickerCell> pickerCell{"PickerCell"};

void Picker::SetItems(std::vector<std::string> items, int selected) {
    items_ = std::move(items);
    selected_ = std::max(0, std::min(selected, int(Items().size()) - 1));
    if (IsRunning()) OnStart();
}

void Picker::OnStart() {
    const float margin = (list->ScrollRectSize() - cellSize) / 2;  // the first and last reach the middle too
    list->padding = Padding{0, margin, 0, margin};
    list->SetDelegate(*this);
    Select(selected_);
}

void Picker::Select(int index, float seconds) { list->JumpToDataIndex(index, 0.5f, 0.5f, Curve::Out, seconds); }

void Picker::OnCell(PickerCell& clicked) { Select(clicked.dataIndex, 0.2f); }

void Picker::OnLateUpdate() {
    if (Items().empty()) return;
    const float middle = list->ScrollPosition() / cellSize;
    for (const Ref<CellView>& shown : list->ActiveCells()) {
        if (!shown) continue;
        Rect::Of(shown->Object()).alpha = std::max(0.15f, 1 - 0.45f * std::abs(float(shown->dataIndex) - middle));
    }
    const int nearest = std::clamp(int(std::lround(middle)), 0, int(Items().size()) - 1);
    if (std::exchange(selected_.value, nearest) != nearest) Changed(nearest);
}

CellView& Picker::GetCellView(Scroller& scroller, int dataIndex, int) {
    PickerCell& made = scroller.GetCellView(*cell);
    made.label->text = Items().at(size_t(dataIndex));
    return made;
}

}
