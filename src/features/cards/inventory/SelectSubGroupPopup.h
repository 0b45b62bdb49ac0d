#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

class GroupItem;

/// The tile of one of a label's groups.
class SubGroupView : public Component {
public:
    Bound<RawImage> groupImage{this, "groupImage"};
    Bound<Text> groupNameText{this, "groupNameText"};
    Bound<GameObject> selectedObject{this, "selectedObject"};  // it is the one that the inventory shows now

    Toggle& GetToggle() const { return *Object().Get<Toggle>(); }
    void Set(const Ptr<DownloadPath>& emblem, std::string name, bool isSelected);
};

/// Which of a label's groups the inventory is to show.
class SelectSubGroupPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::vector<Ptr<GroupItem>> groups;
        int selectedIndex = -1;
    };

    Clones<SubGroupView> items{this, "items"};

    /// It answers only when the player confirms a choice.
    static void Ask(const GroupItem& label, int selectedIndex, Delegate<void(int index)> chosen);

protected:
    void OnBuildContents() override;

private:
    int selectedIndex_ = -1;
};

}
