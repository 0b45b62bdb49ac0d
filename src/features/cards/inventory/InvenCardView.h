#pragma once

#include "app/view/parts/Clones.h"
#include "features/cards/inventory/InvenPanel.h"
#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// One of the player's cards in the list.
class InvenCardCellView : public InvenPanel {
public:
    Bound<CardSmallView> item{this, "item"};
    Bound<GameObject> lightImage{this, "lightImage"};

    /// Without a card it is not there. With `isShowLight` a material card glows.
    void SetItem(int index, const std::optional<CardSmallView::Params>& card, bool isShowLight);
    bool LightVisible() const { return lightImage->IsActive(); }

    void OnClick() { RaiseAt(InvenEvent::Card, dataIndex_); }

private:
    int dataIndex_ = -1;
};

/// A row of them, or a column where the list runs sideways.
class InvenCardLineView : public CellView {
public:
    Clones<InvenCardCellView> cells{this, "cells"};
    Field<int> length{this, "length", 1};
    Field<float> space{this, "space"};  // that it takes along the list

    void RefreshCellView() override;
};

/// The player's cards: a strip below the deck, or a sheet beside a chosen card. Only the lines in view exist.
class InvenCardView : public InvenPanel, public ScrollerDelegate {
public:
    using OnEventListener = Delegate<CardSmallView::Params(int index)>;

    /// One of the two ways to show them.
    struct Arrangement : Members {
        Bound<GameObject> panel{this, "panel"};
        Bound<Text> count{this, "count"};
        Bound<Scroller> scroller{this, "scroller"};
        Bound<InvenCardLineView> line{this, "line"};
        Bound<GameObject> none{this, "none"};
    };

    List<Arrangement> arrangements{this, "arrangements"};  // the strip, the sheet

    void SetCount(const std::string& text);
    void SetEmptyText(const std::string& text);
    /// The strip leaves room for the buttons beside it.
    void SetGroupBtnArea(bool isActive);
    /// Without `isReload` the list stays where the player has scrolled it.
    void SetData(int maxCount, bool isShowLight, OnEventListener listener, bool isReload);
    /// From the first card in view to behind the last.
    std::pair<int, int> VisibleRange() const;
    void Fill(InvenCardLineView& line) const;

    void OnBuild() override;
    int GetNumberOfCells(Scroller& scroller) override;
    float GetCellViewSize(Scroller& scroller, int) override { return Of(scroller).line->space; }
    CellView& GetCellView(Scroller& scroller, int dataIndex, int cellIndex) override;

private:
    const Arrangement& Strip() const { return arrangements.at(0); }
    const Arrangement& Sheet() const { return arrangements.at(1); }
    const Arrangement& Of(const Scroller& scroller) const {
        return &scroller == &*Strip().scroller ? Strip() : Sheet();
    }
    const Arrangement& Shown() const { return Strip().panel->IsActive() ? Strip() : Sheet(); }

    OnEventListener onEventListener_;
    int maxCount_ = 0;
    bool isShowLight_ = false;
};

/// The order of the cards, and what comes first. Its button opens a menu.
class InvenSortView : public InvenPanel {
public:
    enum class TYPE { LowGrade, HighGrade, Newest };
    enum SWITCH_INDEX { Group, Material, Lock };
    using Switches = std::array<bool, 3>;

    Bound<Text> sortText{this, "sortText"};
    Bound<GameObject> opened{this, "opened"};
    Bound<GameObject> switches{this, "switches"};    // in the menu
    Bound<GameObject> shortcuts{this, "shortcuts"};  // instead of them, where there is room beside the button
    List<Bound<Toggle>> sortButtons{this, "sortButtons"};
    List<Bound<Toggle>> switchButtons{this, "switchButtons"};  // those of the menu, then the shortcuts
    Field<Vec2> placeOverStrip{this, "placeOverStrip"};
    Field<Vec2> placeOverSheet{this, "placeOverSheet"};

    void Open() { opened->SetActive(true); }
    void Close() { opened->SetActive(false); }
    bool IsOpened() const { return opened->IsActive(); }
    using View::Refresh;
    void Refresh(TYPE type, Switches switches);
    void PlaceOverStrip(bool isOverStrip);

    void OnHeader() { Raise(IsOpened() ? InvenEvent::SortClose : InvenEvent::SortOpen); }
    void OnOrder(Toggle& button);
    void OnSwitch(int index) { RaiseAt(InvenEvent::SortSwitch, index); }
};

}
