#include "features/shared/goods/LiveThemeRewardView.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemeRewardItem> liveThemeRewardItem{"LiveThemeRewardItem"};
static const Register<LiveThemeRewardView> liveThemeRewardView{"LiveThemeRewardView"};

void LiveThemeRewardView::SetData(int spriteIndex, std::vector<LiveThemeRewardItem::Params> items) {
    icon->sprite = iconSprites.value.at(size_t(spriteIndex));
    items_ = std::move(items);
    ShowOrStandIn(*card, items_.empty() ? nullptr : items_.front().cardPath);
    scroller->SetDelegate(*this);
    scroller->ReloadData();
}

CellView& LiveThemeRewardView::GetCellView(Scroller& list, int dataIndex, int) {
    LiveThemeRewardItem& row = list.GetCellView(*cell);
    row.Object().name = std::to_string(dataIndex);
    row.artistName->text = items_.at(size_t(dataIndex)).artistName;
    row.itemName->text = items_.at(size_t(dataIndex)).itemName;
    return row;
}

}
