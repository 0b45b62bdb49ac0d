#pragma once

#include "app/view/parts/MenuItems.h"
#include "app/view/popups/Popup.h"
#include "features/services/help/GuideListView.h"

namespace kestrava {

/// The manual: a menu of groups and their entries, and beside it the paragraphs of the chosen entry.
class GuidePopup : public Popup {
public:
    struct Params : Popup::Params {
        int16_t selectCode = 0;
        Delegate<void()> onWebsite, onHelpScreen;  // without the second there is no button for it
    };

    static constexpr int linkGroup = 8;  // it has no entries, and leads to the website

    Bound<Button> helpScreenBtn{this, "helpScreenBtn"};
    Bound<ScrollRect> menu{this, "menu"};
    Clones<GuideParentMenuItemView> parentItems{this, "parentItems"};  // by group
    Bound<Text> contentsTitle{this, "contentsTitle"};
    Bound<GuideListView> listView{this, "listView"};

    void OnHelpScreen() { GetParam<Params>().onHelpScreen(); }

protected:
    void OnBuildContents() override;

private:
    GuideParentMenuItemView::Param GetMenuItemParam(int group) const;
    void AddGroup(int group);
    void OnParentMenu(int group);
    void Select(int code);
    Task ScrollToSelection();

    int selectedCode_ = 0;
};

}
