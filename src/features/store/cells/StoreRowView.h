#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/goods/StoreItem.h"
#include "orrery/canvas/controls/ScrollRect.h"

namespace kestrava {

/// A shelf of another kind: a few small products in two fixed rows, which all exist at once.
class StoreRowView : public View {
public:
    static constexpr int maxItemCount = 9;

    Bound<ScrollRect> scrollRect{this, "scrollRect"};
    Clones<StoreItem> items{this, "items"};
    Field<float> scrollSpaceValue{this, "scrollSpaceValue", 175};  // what a short row is moved inwards, for each step
    Field<float> itemSpaceValue{this, "itemSpaceValue", 350};      // from one column to the next
    Field<float> bgStartY{this, "bgStartY", 209};                  // room above the rows,
    Field<float> bgEndHeidht{this, "bgEndHeidht", 17};             // and below them

    /// How many steps a row of so many products is moved inwards, and how many columns long it is.
    static int GetScrollValue(int count, bool isDoubleRow);
    static int GetContainerValue(int count, bool isDoubleRow) { return isDoubleRow ? (count + 1) / 2 : count - 1; }

    void SetProducts(const std::vector<Ptr<StoreItem::Param>>& products, const StoreItem::Listener& listener);
    /// Makes room for a last product of that height at that place. What does not fit then scrolls up and down.
    void ResetScaleBg(float posY, float itemHeight);
};

}
