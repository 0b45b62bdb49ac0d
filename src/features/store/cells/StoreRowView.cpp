#include "features/store/cells/StoreRowView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreRowView> storeRowView{"StoreRowView"};

int StoreRowView::GetScrollValue(int count, bool isDoubleRow) {
    if (!isDoubleRow) return maxItemCount - count;
    return count >= 6 ? int(std::ceil(float(maxItemCount - count) / 2)) : 2;
}

void StoreRowView::SetProducts(const std::vector<Ptr<StoreItem::Param>>& products,
                               const StoreItem::Listener& listener) {
    const int count = int(products.size());
    items.Fill(products, [&](StoreItem& item, const Ptr<StoreItem::Param>& product) {
        const int index = items.IndexOf(item);
        Rect& place = item.GetRectTransform();
        place.SetX(itemSpaceValue * float(index / 2));
        place.SetY(index % 2 == 0 ? 0 : scrollRect->GetRect().Height() - place.Height());
        item.onClickListener = listener;
        item.Refresh(product);
    });
    scrollRect->elastic = count >= 7;
    if (count == 0) return;
    scrollRect->GetRect().SetX(scrollSpaceValue * float(std::max(0, GetScrollValue(count, true))));
    scrollRect->Content().SetWidth(itemSpaceValue * float(GetContainerValue(count, true)));
    scrollRect->SetNormalizedPosition(Across, 0);
}

void StoreRowView::ResetScaleBg(float posY, float itemHeight) {
    constexpr float margin = 50;
    const float needed = bgStartY + std::abs(posY) + itemHeight + margin + bgEndHeidht;
    const float seen = scrollRect->GetRect().Height();
    scrollRect->Content().SetHeight(std::max(needed, seen));
    scrollRect->vertical = needed > seen;
    scrollRect->SetOffset({scrollRect->Offset().x, 0});
}

}
