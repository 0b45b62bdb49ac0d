#include "orrery/canvas/Picker.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace orrery {

static const Register<Picker> picker{"Picker"};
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

// It is chosen at once: who is quick does not get a value that the wheel only passes.
void Picker::Select(int index, float seconds) {
    turns_ = true;
    Choose(index);
    list->JumpToDataIndex(Selected(), 0.5f, 0.5f, Curve::Out, seconds, {this, [this] { turns_ = false; }});
}

void Picker::Choose(int index) {
    const int chosen = std::max(0, std::min(index, int(Items().size()) - 1));
    if (std::exchange(selected_.value, chosen) != chosen) Changed(chosen);
}

void Picker::Turn(int cells) { Select(Selected() + cells, 0.2f); }

bool Picker::OnKey(const KeyEvent& event) {
    const int page = int(list->ScrollRectSize() / cellSize);
    switch (event.key) {
    case Key::Up: Turn(-1); return true;
    case Key::Down: Turn(1); return true;
    case Key::PageUp: Turn(-page); return true;
    case Key::PageDown: Turn(page); return true;
    default: return false;
    }
}

void Picker::OnPointerClick(const Pointer& pointer) {
    for (const Ref<CellView>& shown : list->ActiveCells())
        if (shown && Rect::Of(shown->Object()).Contains(pointer.position)) return Turn(shown->dataIndex - Selected());
}

void Picker::OnLateUpdate() {
    if (Items().empty()) return;
    const float middle = list->ScrollPosition() / cellSize;
    for (const Ref<CellView>& shown : list->ActiveCells()) {
        if (!shown) continue;
        Rect::Of(shown->Object()).alpha = std::max(0.15f, 1 - 0.45f * std::abs(float(shown->dataIndex) - middle));
    }
    if (!turns_) Choose(int(std::lround(middle)));
}

CellView& Picker::GetCellView(Scroller& scroller, int dataIndex, int) {
    PickerCell& made = scroller.GetCellView(*cell);
    made.label->text = Items().at(size_t(dataIndex));
    return made;
}

}
