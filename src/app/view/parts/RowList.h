#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/scene/Bound.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

/// Any number of rows of one kind, of which only those in view exist: Kit/RowList.xml, with the row as its child.
///
///     standings->Show<RankingItem>(rows.size(), [rows](RankingItem& row, int index) { row.Refresh(rows[index]); });
class RowList : public Component, public ScrollerDelegate {
public:
    Bound<Scroller> scroller{this, "scroller"};
    Bound<CellView> cell{this, "cell"};

    /// From the top, where they slide in. `T` is the row's object, or a component in it. Each is named by its index.
    template <class T>
    void Show(size_t count, Delegate<void(T& row, int index)> fill) {
        Load(int(count), [fill](GameObject& row, int index) {
            if constexpr (std::same_as<T, GameObject>) fill(row, index);
            else fill(*row.GetBelow<T>(), index);
        });
    }
    /// Fills those in view again.
    void Refresh();
    /// As far as the list allows, that row comes to the top.
    void JumpTo(int index);

    int GetNumberOfCells(Scroller&) override { return count_; }
    float GetCellViewSize(Scroller&, int) override;
    CellView& GetCellView(Scroller& list, int dataIndex, int) override;
    void OnDisable() override;

private:
    void Load(int count, Delegate<void(GameObject&, int)> fill);
    Task SlideIn();
    bool PlaceRows(float time);

    Ref<RunningTask> slide_;
    int count_ = 0;
    Delegate<void(GameObject&, int)> fill_;
};

}
