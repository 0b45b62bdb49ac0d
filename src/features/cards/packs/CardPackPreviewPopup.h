#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/cards/GroupItem.h"
#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// All cards that a pack can hold, by group and theme, with a strip of groups to narrow them.
class CardPackPreviewPopup : public Popup {
public:
    struct Params : Popup::Params {
        CardControl::CardList cards;         // sorted by group and theme
        std::vector<Ptr<GroupItem>> groups;  // of the strip, after "all"
    };

    Bound<ScrollRect> cardScroll{this, "cardScroll"};
    Bound<GameObject> itemBase{this, "itemBase"};
    Bound<GameObject> none{this, "none"};
    Clones<> groupObjects{this, "groupObjects"};
    Clones<> themeObjects{this, "themeObjects"};
    Clones<CardSmallView> itemObjects{this, "itemObjects"};
    Bound<ScrollRect> menuScroll{this, "menuScroll"};
    Clones<Toggle> menuObjects{this, "menuObjects"};
    Field<float> menuIntervalX{this, "menuIntervalX", 100};

    int SelectedIndex() const { return selectedIndex_; }

    void OnValueChanged(Toggle& toggle);
    void OnClickArrow(int step);

protected:
    void OnBuildContents() override;

private:
    void AddMenuEntry(const Ptr<GroupItem>& group);
    void RefreshItem();
    void AddGroupHeader(const CardEntry& card);
    Ref<GameObject> AddTheme(const CardEntry& card);

    int selectedIndex_ = 0;
};

}
