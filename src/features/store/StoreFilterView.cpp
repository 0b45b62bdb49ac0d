#include "features/store/StoreFilterView.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreFilterView> storeFilterView{
    "StoreFilterView",
    {
        {"OnClickGroup", &StoreFilterView::OnClickGroup},
        {"OnClickSort", &StoreFilterView::OnClickSort},
        {"OnClickSortType", &StoreFilterView::OnClickSortType},
        {"OnClickTap", &StoreFilterView::OnClickTap},
    },
};

void StoreFilterView::SortHaveRefresh(SelectHaveSortType type) {
    constexpr int titles[]{181413007, 181413008, 181413009};
    sortButtonText->text = LocaleControl::GetString(titles[int(type)]);
    for (int index = 0; const auto& entry : sortTypeList) entry->SetOnWithoutNotify(index++ == int(type));
    sortListObj->SetActive(false);
}

void StoreFilterView::ShowGroup(int groupCode) {
    const Ptr<GroupItem> group = InventoryControl::FindToGroupItem(groupCode);
    allSort->SetActive(!group);
    artistSort->Object().SetActive(bool(group));
    groupName->text = group ? group->ProfileGroupName() : LocaleControl::GetString(allGroupsText);
    if (!group) return;
    artistSort->UpdateFace(group->GroupEmblemPath());
    artistSort->UpdateMajor(group->IsSubGroup());
}

void StoreFilterView::RefreshEquipCountText(int current, int max) {
    equipCountText->text = Format("{0}/{1}", current, max);
}

void StoreFilterView::OnClickSortType(int index) {
    SortHaveRefresh(SelectHaveSortType(index));
    DoEvent(EVENT::Have, index);
}

void StoreFilterView::OnClickTap(Toggle& tab) {
    if (tab.IsOn()) DoEvent(EVENT::Tap, ParseNumber<int>(tab.Object().name));
}

}
