#pragma once

#include "app/view/parts/Clones.h"
#include "features/cards/inventory/InvenPanel.h"
#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Scroller.h"

namespace kestrava {

class GroupItem;

/// A group's page: its deck, what the deck adds to a score, and the buttons that fill and empty it.
class InvenGroupItemView : public InvenPanel {
public:
    Bound<RawImage> emblem{this, "emblem"};
    Bound<Text> groupName{this, "groupName"};
    Bound<GameObject> selectSubGroup{this, "selectSubGroup"};
    Bound<GameObject> cardHelpButton{this, "cardHelpButton"};
    Clones<Text> summary{this, "summary"};
    Clones<CardSmallView> cardList{this, "cardList"};
    Bound<Rect> seats{this, "seats"};
    Field<float> cardInterval{this, "cardInterval"};
    Field<float> seatsWidth{this, "seatsWidth"};  // a larger group is shown smaller
    Field<float> nameSize{this, "nameSize"};      // but its names are not

    Bound<GameObject> gradeEmpty{this, "gradeEmpty"};
    Bound<Image> grade{this, "grade"};
    Bound<Text> gradeText{this, "gradeText"};
    Bound<GameObject> gradeLight{this, "gradeLight"};
    Bound<GameObject> themeEmpty{this, "themeEmpty"};
    Bound<Text> theme{this, "theme"};
    Bound<Text> themeLevel{this, "themeLevel"};
    Bound<Text> themeText{this, "themeText"};
    Bound<GameObject> themeLight{this, "themeLight"};

    using View::Refresh;
    void Refresh(const GroupItem& entry);

    void OnSeat(GameObject& seat) { RaiseAt(InvenEvent::Seat, cardList.IndexOf(seat)); }
    void RaiseAt(InvenEvent event, int index) const override;

private:
    void AllocateCards(const GroupItem& entry);
    void ShrinkNames();
    void UpdateGrade(const GroupItem& entry, int shownThemeLevel);
    void UpdateTheme(const GroupItem& entry, int shownThemeLevel);
};

class InvenGroupCellView : public CellView {
public:
    Bound<InvenGroupItemView> item{this, "item"};

    void RefreshCellView() override;
};

/// The groups' pages in a ring, turned by dragging or by the arrows.
class InvenGroupView : public InvenPanel, public ScrollerDelegate {
public:
    using OnEventListener = Delegate<Ptr<GroupItem>(int dataIndex)>;

    Bound<Text> count{this, "count"};
    Bound<Scroller> scroller{this, "scroller"};
    Bound<InvenGroupCellView> cell{this, "cell"};
    Field<float> space{this, "space"};
    Field<float> pageTime{this, "pageTime", 0.32f};

    Delegate<void(int dataIndex)> PageJumpComplete;  // not after a jump without motion

    void SetData(int maxCount, OnEventListener listener);
    void Refresh() override { scroller->RefreshActiveCellViews(); }
    /// Before the first page comes the last one, and the other way round.
    void JumpToDataIndex(int dataIndex, bool isTween);
    /// So many pages on from the one that it is turning to already.
    void Turn(int pages) { JumpToDataIndex(heading_ + pages, true); }
    void Fill(InvenGroupCellView& page) const;

    void OnBuild() override;
    int GetNumberOfCells(Scroller&) override { return maxCount_; }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

private:
    OnEventListener onEventListener_;
    int maxCount_ = 0;
    int heading_ = 0;  // the page that is shown, or will be when the list is at rest
};

}
