#pragma once

#include "orrery/canvas/Curve.h"
#include "orrery/canvas/Groups.h"
#include "orrery/canvas/controls/ScrollRect.h"

namespace orrery {

class Scroller;

/// One entry of a list. It is used again for another entry when it has left the view, and keeps its children.
class CellView : public Component {
public:
    using Needs = Rect;

    /// Shows its entry anew.
    virtual void RefreshCellView() {}

    int dataIndex = -1;
    int cellIndex = -1;  // differs only in a list that loops

private:
    friend class Scroller;
    Ref<CellView> template_;
};

/// What a list asks its owner. When that throws, the list stays empty, or the one cell does.
class ScrollerDelegate {
public:
    virtual int GetNumberOfCells(Scroller& scroller) = 0;
    virtual float GetCellViewSize(Scroller& scroller, int dataIndex) = 0;
    /// Takes one from `scroller.GetCellView(aTemplate)` and fills it.
    virtual CellView& GetCellView(Scroller& scroller, int dataIndex, int cellIndex) = 0;
};

/// The list for all lists: however long, only the cells in view exist. They lie in its child "Container".
///
///     <list bind="scroller" gap="8"> <use kit="ScrollBar"/> </list>
///     <group class="SongCell" bind="cell" template="yes"> … </group>
class Scroller : public ScrollRect {
public:
    Field<float> gap{this, "gap"};
    Field<Padding> padding{this, "pad"};
    Field<bool> loops{this, "loop"};
    Field<bool> snaps{this, "snap"};  // it comes to rest with a cell in its middle

    Listeners<void(int dataIndex)> Snapped;

    /// `owner` is a component that is a ScrollerDelegate too. The list loads before it is next drawn.
    template <class T>
    void SetDelegate(T& owner) {
        delegate_ = Ref<ScrollerDelegate>(&owner, owner.GetLife());
        stale_ = true;
    }

    CellView& GetCellView(CellView& prototype);
    template <class T>
    T& GetCellView(T& prototype) {
        return static_cast<T&>(GetCellView(static_cast<CellView&>(prototype)));
    }

    /// Asks for count and sizes again, and goes to that share of the way. A list that sleeps does so when it wakes,
    /// and then also goes where it was last sent.
    void ReloadData(float position = 0);
    void RefreshActiveCellViews();

    int NumberOfCells() const { return count_; }
    int StartDataIndex() const;  // of the cells in view
    int EndDataIndex() const;
    const std::deque<Ref<CellView>>& ActiveCells() const { return active_; }  // absent where one failed
    float ScrollPosition() const { return Offset()[MainAxis()]; }
    void SetScrollPosition(float position);
    float ScrollRectSize() const { return GetRect().Size()[MainAxis()]; }

    /// Brings that share of the cell (0: its start, 0.5: its middle) to that share of the view.
    /// `done` is also called when the player cuts the jump short, but not when code replaces it.
    void JumpToDataIndex(int dataIndex, float scrollerOffset = 0, float cellOffset = 0, Curve curve = Curve::Out,
                         float seconds = 0, Delegate<void()> done = {});

    void Reveal(const Box& world) override;
    void StopMovement() override;
    void OnBuild() override;
    void OnLateUpdate() override;
    void OnBeginDrag(const Pointer& pointer) override;
    void OnWheel(float notches) override;

private:
    struct Jump {
        float from, to, seconds, passed;
        Curve curve;
        Delegate<void()> done;
        std::optional<int> snapsTo;
    };

    bool Load();
    void MeasureCells();
    int CellCount() const { return int(starts_.size()) - 1; }
    int CellAt(float position) const;
    float SizeOf(int cellIndex) const;
    float LapLength() const;
    float PositionOf(int cellIndex, float scrollerOffset, float cellOffset) const;
    void MoveTo(float position);
    void StepJump();
    void GiveWay();
    void SnapTo(int cellIndex);
    void Wrap();
    void ShowCells();
    Ref<CellView> MakeCell(int cellIndex);
    void PlaceCell(CellView& cell, int cellIndex) const;
    void Recycle(const Ref<CellView>& cell);

    Ref<ScrollerDelegate> delegate_;
    std::vector<float> starts_{0};  // of each cell, and where one more would start
    std::deque<Ref<CellView>> active_;
    std::vector<Ref<CellView>> spare_;
    std::vector<Ref<CellView>> lent_;  // to the owner, who is filling a cell
    std::optional<Jump> jump_;
    Delegate<void()> errand_;  // where it was sent while it could not go
    float reloadAt_ = 0;
    float notches_ = 0;  // what the wheel has turned towards the next cell
    int count_ = 0;
    int first_ = 0;  // the cell index of active_.front()
    bool stale_ = false;
    bool busy_ = false;       // it is asking its owner, who must not change it under way
    bool unsettled_ = false;  // the player has moved it since it last snapped
};

}
