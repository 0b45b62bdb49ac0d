#pragma once

#include "features/shared/goods/StoreItem.h"
#include "orrery/canvas/controls/Scroller.h"

namespace kestrava {

/// A column of the shelf: one big product, or two small ones.
class StoreMatrixCellView : public CellView {
public:
    void SetSlot(std::span<const Ptr<StoreItem::Param>> products, float width, const StoreItem::Listener& listener);

private:
    std::string layout_;  // of the items that it has
    std::vector<Ref<StoreItem>> itemList_;
};

/// A column for a list that has one package or special product in each.
class StoreCellView : public StoreMatrixCellView {
public:
    /// It stays empty for other kinds of product.
    void SetSlot(const Ptr<StoreItem::Param>& product, const StoreItem::Listener& listener);
};

/// The shelf of products, which scrolls sideways.
class StoreSlotView : public View, public ScrollerDelegate {
public:
    using Products = std::vector<Ptr<StoreItem::Param>>;

    Bound<Scroller> scroller{this, "scroller"};
    Bound<StoreMatrixCellView> column{this, "column"};
    Bound<GameObject> previous{this, "previous"};
    Bound<GameObject> next{this, "next"};
    Field<float> space{this, "space", 200};          // of a column, at least; a few grow to fill the shelf,
    Field<float> mostSpace{this, "mostSpace", 412};  // up to this

    StoreItem::Listener onClickListener;

    /// The big ones come first. With `staysInPlace` it is not scrolled back.
    void SetSlot(Products products, bool staysInPlace);
    int ColumnCount() const { return bigCellCount_ + (int(products_.size()) - bigCellCount_ + 1) / 2; }
    std::span<const Ptr<StoreItem::Param>> ProductsIn(int columnIndex) const;
    void JumpToDataIndex(int columnIndex, bool isTween);
    void Turn(int columns);

    int GetNumberOfCells(Scroller&) override { return ColumnCount(); }
    float GetCellViewSize(Scroller& list, int) override;
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

    void OnBuild() override { scroller->SetDelegate(*this); }
    void OnUpdate() override;

private:
    void Fill(StoreMatrixCellView& cell, int columnIndex);

    Products products_;
    int bigCellCount_ = 0;
};

}
