#pragma once

#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Action.h"

namespace orrery {

class PickerCell : public CellView {
public:
    Bound<Text> label{this, "label"};
};

/// A wheel of texts, of which the one in the middle is chosen: Kit/Picker.xml. The arrows turn it, and Enter takes it.
class Picker : public Selectable, public ScrollerDelegate {
public:
    Bound<Scroller> list{this, "list"};
    Bound<PickerCell> cell{this, "cell"};
    Field<float> cellSize{this, "cellSize", 40};
    Action take{this, "take"};
    Listeners<void(int index)> Changed;

    void SetItems(std::vector<std::string> items, int selected = 0);
    const std::vector<std::string>& Items() const { return items_; }
    int Selected() const { return selected_; }
    void Select(int index, float seconds = 0);

    bool OnKey(const KeyEvent& event) override;
    void Submit() override { take(); }
    void OnPointerClick(const Pointer& pointer) override;
    void OnStart() override;
    void OnLateUpdate() override;

    int GetNumberOfCells(Scroller&) override { return int(items_.value.size()); }
    float GetCellViewSize(Scroller&, int) override { return cellSize; }
    CellView& GetCellView(Scroller& scroller, int dataIndex, int cellIndex) override;

private:
    void Choose(int index);
    void Turn(int cells);

    Field<std::vector<std::string>> items_{this, "items"};
    Field<int> selected_{this, "selected"};
    bool turns_ = false;  // to what is chosen already
};

}
