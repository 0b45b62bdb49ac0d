#pragma once

#include "app/view/parts/MenuItems.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

class StoreMenuEntry;

/// The store's menu: a group for each tab that has something to show, with marks for what is new or free.
class StoreMenuListView : public View {
public:
    enum class EVENT { ParentStoreMenu, ChildStoreMenu };  // with the code of the menu that the player has chosen

    Clones<GuideParentMenuItemView> parentItems{this, "parentItems"};  // in the order of the tabs

    /// Makes the groups anew from the table of menus, with their marks.
    void UpdateMenuItems();
    /// Unless it is only a check, each menu that has something new counts as visited.
    void RefreshItems(bool isCheck);
    /// Highlights that menu and opens its group, without an event. The list then moves to show that group.
    void Select(const StoreMenuEntry& menu);

private:
    void Fill(GuideParentMenuItemView& item, int tapGroup);
    void OnGroup(int tapGroup);
    void RevealLater(GuideParentMenuItemView& item);

    int16_t selectedCode_ = 0;
    Timer unfolding_;
};

}
