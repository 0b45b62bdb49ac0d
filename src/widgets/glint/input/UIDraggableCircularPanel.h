#pragma once

#include "widgets/glint/IgnoreTimeScale.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/input/UIEventReceiver.h"
#include "widgets/glint/input/UIScrollBar.h"

namespace glint {

/// Not used by this game. A list along x that shows any number of items with a few controls, the children "0", "1" … of
/// one object. A control that leaves the view gets the index that enters it, and the owner is told to fill it.
class UIDraggableCircularPanel : public IgnoreTimeScale, public UIEventReceiver {
public:
    enum class LIST_ALGORITHM { Limit, LimitSpring, Circular };  // at its ends it stops, springs back, wraps
    enum class DRAG_ALGORITHM { Momentum, Page };                // it comes to rest anywhere, or on an item
    enum class ShowCondition { Always, OnlyIfNeeded, WhenDragging };

    struct Item {
        Ref<GameObject> go;
        int index = 0;
        int offsetIndex = 0;  // without the blank places before the first item
        float position = 0;
        int originalControlArrayIndex = 0;
    };

    Link<GameObject> BasePositionTransfrom{this, "BasePositionTransfrom"};  // the controls' parent
    Field<LIST_ALGORITHM> ListAlgorithm{this, "ListAlgorithm"};
    Field<int> ViewSize{this, "ViewSize", 1};
    Field<int> ItemSize{this, "ItemSize", 1};
    Field<int> ItemOffsetCount{this, "ItemOffsetCount"};
    Field<int> testItemCount{this, "testItemCount", -1};  // it starts with so many
    Field<float> SpringSpeed{this, "SpringSpeed", 15};
    Link<UIPanel> ExternalPanel{this, "ExternalPanel"};  // that clips it; else the one on its own object

    Field<DRAG_ALGORITHM> DragAlgorithm{this, "DragAlgorithm"};
    Field<float> PageMoveLimit{this, "PageMoveLimit", 1};             // items that one release may move
    Field<bool> UseDragBounds{this, "UseDragBounds"};                 // drags count only within the panel's clip
    Field<float> DragHoldDistance{this, "DragHoldDistance", 1};       // the dead zone, in pixels
    Field<float> DragFixedScale{this, "DragFixedScale", 1};           // from the finger's way to the list's
    Field<float> DragMomentumAmount{this, "DragMomentumAmount", 35};  // and to its momentum,
    Field<float> DragMomentumTimeScale{this, "DragMomentumTimeScale", 0.67f};       // less with each move
    Field<float> DragMomentumAccumulateScale{this, "DragMomentumAccumulateScale"};  // from the whole drag,
    Field<float> DragMomentumAccumulateAcceleration{this, "DragMomentumAccumulateAcceleration", 1};  // to this power
    Field<float> DragMomentumUpdateStrength{this, "DragMomentumUpdateStrength", 9};  // spent in a second
    Field<float> DragMomentumUpdateSpeedMinimum{this, "DragMomentumUpdateSpeedMinimum", 0.55f};
    Field<float> DragMomentumStopDistance{this, "DragMomentumStopDistance", 0.5f};
    bool IsLock = false;  // presses and drags are ignored

    Link<UIScrollBar> ScrollBar{this, "ScrollBar"};
    Field<ShowCondition> ShowScrollBars{this, "ShowScrollBars", ShowCondition::OnlyIfNeeded};

    // After a scroll, in this order.
    Listeners<void(int currentFirstIndex)> OnEventUpdateCurrentIndex;
    Listeners<void(int nextIndex)> OnEventUpdateNextIndex;
    Listeners<void(int pageIndex)> OnEventUpdatePage;
    Listeners<void(const Item&, int controlIndex)> OnEventUpdateData, OnEventReleaseData;  // shown, or hidden
    Listeners<void(float oldPosition)> OnEventUpdateScroll;

    Listeners<void()> OnEventDragStart, OnEventDragging, OnEventDragEnd;
    Listeners<void()> OnEventDragSucceed;             // after the end, when it had left the dead zone
    Listeners<void(bool stop)> OnScrollStartAndStop;  // the scroll bar is grabbed, or let go

    // Items and indexes.
    void SetItemCount(int count, float scrollPosition, bool forceUpdate);
    int ItemCount() const { return itemCount_; }
    const std::vector<Item>& Items() const { return items_; }  // from left to right
    void BuildItems();
    int CurrentViewItemCount() const { return (ViewSize + Pitch() - 1) / Pitch(); }
    int CurrentFirstIndex() const { return first_.now; }
    int CurrentEndIndex() const { return CalcIndex(first_.now + CurrentViewItemCount()); }
    int NextFirstIndex() const { return next_.now; }  // where it will come to rest
    int PageIndex() const { return page_.now; }
    int CalcIndex(int index) const;
    int CalcCenterIdxToFirstIdx(int index) const { return index - CurrentViewItemCount() / 2; }
    bool Contains(int index) const { return index >= 0 && index < itemCount_; }
    bool ContainsCurrentView(int index) const { return index >= first_.now && index < CurrentEndIndex(); }
    int ToControlIndex(int index) const;  // or -1
    int Value2Offset(int index) const { return index - ItemOffsetCount; }
    int Offset2Value(int offsetIndex) const { return offsetIndex + ItemOffsetCount; }
    bool SendEventUpdateData(int index, bool isValid);  // false when that item is not in view

    // Scrolling.
    float CurrentScrollPosition() const { return position_; }
    float MaximumScrollBounds() const { return maximum_; }
    bool IsScrollEnabled() const { return maximum_ >= ViewSize; }
    void SetScroll(float position, bool force);  // `force` fills all controls anew, and stops it
    void SetScrollWithoutUpdate(float position);
    void Refresh() { SetScroll(position_, true); }
    float NormalizedPos() const { return maximum_ > 0 ? position_ / maximum_ : 0; }
    void SetNormalizedPos(float share);
    void SetFirstIndex(int index, bool animation) { ScrollTo(index * Pitch(), animation); }
    void SetCenterIndex(int index, bool animation) { ScrollTo(CalcCenterScrollPos(index), animation); }
    void SetAnimateScroll(float position);
    float CalcCenterScrollPos(int index) const { return (index + 0.5f) * Pitch() - ViewSize / 2.f; }
    float CalcScrollBounds(float position);  // beyond its ends, an elastic list arms its spring
    float CalcScrollBoundsDefault(float position) const { return std::clamp(position, 0.f, maximum_); }
    float CalcMaximumScrollBounds(int count) const { return Pitch() * (count - CurrentViewItemCount()); }
    static int FloatToInt(float value) { return int(value * 10 + 0.5f) / 10; }

    // Dragging.
    void Press(bool pressed);
    void Drag();
    bool IsPressed() const { return pressed_; }
    bool IsMoving() const { return momentum_ != 0; }
    bool IsScrollBarPress() const { return barGrabbed_; }
    void UpdateDragAccumulate() { momentum_ = CalcDragMomentumAll(); }
    void PlayDragAnimation() { Coast(momentum_); }
    void StopDragAnimation() { Coast(0); }

    void OnPress(bool pressed) override;
    void OnDrag(Vec2) override;
    void OnStart() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    /// A value, and what listeners were last told of it.
    struct Reported {
        int now = -1, told = -1;
    };

    int Pitch() const { return std::max(ItemSize.value, 1); }
    bool IsCircular() const { return ListAlgorithm == LIST_ALGORITHM::Circular; }
    bool IsPaged() const { return DragAlgorithm == DRAG_ALGORITHM::Page; }
    int OffsetOf(int index) const { return IsCircular() ? CalcIndex(Value2Offset(index)) : Value2Offset(index); }
    void ScrollTo(float position, bool animation);
    void UpdateItemIndexes(bool force);
    void UpdateItemPositions();
    void UpdateItemFinally();

    void Coast(float distance);
    float CalcDragMomentumAll();
    float CalcDragPageMomentum(float momentum);
    void CalcNextFirstIndex();
    void StepSpring(float delta);
    void StepMomentum(float delta);
    void UpdateScrollbars();
    void FadeScrollBar(float delta);
    void OnScrollBar(UIScrollBar& bar);
    void OnScrollBarPressEnd(UIScrollBar&);

    std::vector<Item> items_, spare_;
    std::vector<bool> due_;  // for each control: its owner is still to be told
    int itemCount_ = 0;
    Reported first_, next_, page_;
    float position_ = 0, toldPosition_ = 0, maximum_ = 0;
    std::optional<float> springTarget_;

    float momentum_ = 0;         // the way that it has still to go,
    float momentumAtStart_ = 0;  // and had when it began to coast
    float momentumGain_ = 1;
    float draggedWay_ = 0;
    Vec3 dragHitPosition_;
    bool pressed_ = false, holding_ = false, dragging_ = false;
    bool barGrabbed_ = false, movingBar_ = false;
};

void FromText(std::string_view text, UIDraggableCircularPanel::LIST_ALGORITHM& value);  // limit, spring, circular
void FromText(std::string_view text, UIDraggableCircularPanel::DRAG_ALGORITHM& value);  // momentum, page
void FromText(std::string_view text, UIDraggableCircularPanel::ShowCondition& value);   // always, needed, dragging

/// On a control of such a list: a touch that begins to drag is taken from the control and given to the list.
class UIDraggableCircularPanelContents : public Component, public UIEventReceiver {
public:
    Link<UIDraggableCircularPanel> draggableCircularPanel{this, "draggableCircularPanel"};  // else the nearest above
    Link<UIPanel> panel{this, "panel"};  // or the one beside this panel, made when it has none

    void OnPress(bool pressed) override;
    void OnDrag(Vec2) override;
    void OnStart() override;

private:
    bool handingOver_ = false;
};

}
