#include "features/store/cells/StoreSlotView.h"

#include "orrery/canvas/Layout.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreMatrixCellView> storeMatrixCellView{"StoreMatrixCellView"};
static const Register<StoreCellView> storeCellView{"StoreCellView"};
static const Register<StoreSlotView> storeSlotView{"StoreSlotView", {{"Turn", &StoreSlotView::Turn}}};

void StoreMatrixCellView::SetSlot(std::span<const Ptr<StoreItem::Param>> products, float width,
                                  const StoreItem::Listener& listener) {
    if (const std::string layout = StoreItem::LayoutOf(*products.front()); layout != layout_) {
        for (const Ref<StoreItem>& item : std::exchange(itemList_, {})) {
            item->Object().SetActive(false);
            Destroy(item->Object());
        }
        layout_ = layout;
    }
    while (itemList_.size() < products.size()) itemList_.push_back(Layout::Open(layout_, Object()).Get<StoreItem>());
    for (size_t slot = 0; slot < itemList_.size(); ++slot) {
        StoreItem& item = *itemList_[slot];
        item.Object().SetActive(slot < products.size());
        if (slot >= products.size()) continue;
        item.Object().name = "Product" + std::to_string(products[slot]->code);
        item.GetRectTransform().SetWidth(width);
        item.onClickListener = listener;
        item.Refresh(products[slot]);
    }
}

void StoreCellView::SetSlot(const Ptr<StoreItem::Param>& product, const StoreItem::Listener& listener) {
    if (product->itemType == StoreType::Recommend || product->itemType == StoreType::Special)
        StoreMatrixCellView::SetSlot({&product, 1}, Rect::Of(Object()).Width(), listener);
}

void StoreSlotView::SetSlot(Products products, bool staysInPlace) {
    products_ = std::move(products);
    const auto isBig = [](const Ptr<StoreItem::Param>& product) { return !product->IsSmall(); };
    bigCellCount_ = int(std::ranges::stable_partition(products_, isBig).begin() - products_.begin());
    if (staysInPlace && ColumnCount() == scroller->NumberOfCells()) {  // the same cells keep the keys' focus
        for (const Ref<CellView>& cell : scroller->ActiveCells())
            if (cell) Fill(dynamic_cast<StoreMatrixCellView&>(*cell), cell->dataIndex);
        return;
    }
    const float position = staysInPlace ? scroller->ScrollPosition() : 0;
    scroller->ReloadData();
    scroller->SetScrollPosition(position);
}

std::span<const Ptr<StoreItem::Param>> StoreSlotView::ProductsIn(int columnIndex) const {
    const bool isBig = columnIndex < bigCellCount_;
    const auto rest = std::span(products_).subspan(size_t(isBig ? columnIndex : 2 * columnIndex - bigCellCount_));
    return rest.first(std::min<size_t>(isBig ? 1 : 2, rest.size()));
}

void StoreSlotView::JumpToDataIndex(int columnIndex, bool isTween) {
    if (columnIndex < 0) return;
    constexpr float roomForArrow = 48;  // which stands on what is seen of the column before
    scroller->JumpToDataIndex(columnIndex, roomForArrow / std::max(1.f, scroller->ScrollRectSize()), 0, Curve::Out,
                              isTween ? 0.32f : 0);
}

void StoreSlotView::Turn(int columns) {
    const float step = GetCellViewSize(*scroller, 0) + scroller->gap;
    JumpToDataIndex(std::max(0, int(std::lround(scroller->ScrollPosition() / step)) + columns), true);
}

float StoreSlotView::GetCellViewSize(Scroller& list, int) {
    const float room = list.ScrollRectSize() - list.padding.value.Both(Across) + list.gap;
    const float equal = room / float(ColumnCount()) - list.gap;
    if (equal >= space) return std::min(std::floor(equal), mostSpace.value);
    // A shelf that goes on ends with a part of a column, which says so.
    constexpr float leastPart = 0.3f, mostPart = 0.7f;
    const float columns = room / (space + list.gap), whole = std::floor(columns - leastPart);
    return std::floor(room / std::min(columns, whole + mostPart) - list.gap);
}

CellView& StoreSlotView::GetCellView(Scroller& list, int dataIndex, int) {
    StoreMatrixCellView& cell = list.GetCellView(*column);
    Fill(cell, dataIndex);
    return cell;
}

void StoreSlotView::Fill(StoreMatrixCellView& cell, int columnIndex) {
    cell.Object().name = std::to_string(columnIndex);
    cell.SetSlot(ProductsIn(columnIndex), GetCellViewSize(*scroller, columnIndex), onClickListener);
}

void StoreSlotView::OnUpdate() {
    constexpr float slack = 16;  // what is left of the padding is not worth an arrow
    previous->SetActive(scroller->ScrollPosition() > slack);
    next->SetActive(scroller->ScrollPosition() < scroller->Range().x - slack);
}

}
