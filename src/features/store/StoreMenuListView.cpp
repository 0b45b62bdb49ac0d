#include "features/store/StoreMenuListView.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreMenuListView> storeMenuListView{"StoreMenuListView"};

namespace {

StoreMenuControl::List MenusOf(int tapGroup) {
    if (!StoreMenuControl::HasParentsStoreItem(StoreMenuControl::MapTapGroup.at(tapGroup))) return {};
    StoreMenuControl::UpdateDisplayList(tapGroup);
    return StoreMenuControl::DisplayList;
}

bool IsMyStore(const StoreMenuEntry& menu) { return menu.Code() == StoreMenuControl::STORECODE::MyStore; }

void AddMyStorePeriod(GuideParentMenuItemView::Param& param) {
    const Ptr<MyStoreInfoEntry>& period = MyStoreInfoControl::DisplayData;
    param.objActive = period && period->IsDisplayed(TimeControl::CurrentTime());
    param.remain = param.objActive && !period->IsUnlimited();
    if (param.remain) param.endTime = period->EndTime();
}

}

void StoreMenuListView::UpdateMenuItems() {
    parentItems.Resize(StoreMenuControl::MapTapGroup.size());
    for (size_t index = 0; const auto& tab : StoreMenuControl::MapTapGroup) Fill(parentItems.at(index++), tab.first);
    RefreshItems(true);
}

void StoreMenuListView::Fill(GuideParentMenuItemView& item, int tapGroup) {
    const StoreMenuControl::List menus = MenusOf(tapGroup);
    item.Object().name = "Tab" + std::to_string(tapGroup);
    if (menus.empty()) return item.SetItem({.objActive = false}, {});
    GuideParentMenuItemView::Param param{
        .title = LocaleControl::GetString(int(menus.front()->TapGroupName().value_or(0))), .selectCode = selectedCode_};
    if (IsMyStore(*menus.front())) AddMyStorePeriod(param);
    for (const Ptr<StoreMenuEntry>& menu : menus) {
        if (menus.size() == 1) break;  // its entry would only say the same again
        param.codes.push_back(menu->Code());
        param.childTitle.push_back(LocaleControl::GetString(int(menu->TapName().value_or(0))));
    }
    item.SetItem(param, {this, [this](int code) { DoEvent(EVENT::ChildStoreMenu, code); }});
    if (menus.size() == 1) item.SetItemText(param);
    item.itemToggle->ValueChanged.Clear();
    item.itemToggle->ValueChanged.Add({this, [this, tapGroup](bool isOn) {
        if (isOn) OnGroup(tapGroup);
    }});
}

void StoreMenuListView::OnGroup(int tapGroup) {
    const StoreMenuControl::List menus = MenusOf(tapGroup);
    if (!menus.empty()) DoEvent(EVENT::ParentStoreMenu, int(menus.front()->Code()));
}

void StoreMenuListView::RefreshItems(bool isCheck) {
    for (size_t index = 0; const auto& tab : StoreMenuControl::MapTapGroup) {
        GuideParentMenuItemView& item = parentItems.at(index++);
        bool anyIsNew = false, anyIsFree = false;
        for (const Ptr<StoreMenuEntry>& menu : MenusOf(tab.first)) {
            const bool isNew = IsMyStore(*menu) ? bool(MyStoreInfoControl::IsNew)
                                                : StoreMenuControl::CheckNewMark(menu->Code(), isCheck);
            anyIsNew |= isNew;
            anyIsFree |= menu->IsFree();
            const Ref<GuideChildMenuItemView> child = item.FindChild(menu->Code());
            if (!child) continue;
            child->RefreshNewMark({.newmark = isNew});
            child->RefreshFreeMark({.freemark = [menu] { return menu->IsFree(); }});
        }
        item.RefreshNewMark(anyIsNew);
        item.RefreshFreeMark(anyIsFree);
    }
}

void StoreMenuListView::RevealLater(GuideParentMenuItemView& item) {
    constexpr float unfoldSeconds = 0.25f;
    unfolding_.Once(this, unfoldSeconds, {&item, [this, &item] {
        Object().Get<ScrollRect>()->Reveal(Rect::Of(item.Object()).WorldBounds());
    }});
}

void StoreMenuListView::Select(const StoreMenuEntry& menu) {
    selectedCode_ = menu.Code();
    for (size_t index = 0; const auto& tab : StoreMenuControl::MapTapGroup) {
        GuideParentMenuItemView& item = parentItems.at(index++);
        const bool isSelected = tab.first == menu.TapGroup();
        item.itemToggle->SetOnWithoutNotify(isSelected);
        item.ChangeSelect(isSelected);
        item.RefreshArrow(isSelected);
        if (isSelected) RevealLater(item);
        for (GuideChildMenuItemView& child : item.children) {
            child.itemToggle->SetOnWithoutNotify(child.code == selectedCode_);
            child.ChangeSelect(selectedCode_);
        }
    }
}

}
