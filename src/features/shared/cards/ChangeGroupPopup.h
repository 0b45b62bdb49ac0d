#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "orrery/canvas/Groups.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

class GroupItem;
class Profile;

/// Groups as tiles, of which the player picks one. Its layouts are "Custom/Popup_ChangeGroup" and, for the groups of
/// a label, "Custom/Popup_SelectSubGroup".
class ChangeGroupPopup : public Popup {
public:
    using ItemCallback = Delegate<void(ChangeGroupPopup& popup, int index, GameObject& item)>;

    struct Params : Popup::Params {
        int itemCount = 0;
        int selectedIndex = -1;
        bool helpBtn = false;
        bool hasGenericGroup = false;  // one more tile follows, whose index is `genericGroup`
        ItemCallback createItemCallback, selectItemCallback, deselectItemCallback;
        Delegate<void(ChangeGroupPopup& popup, int index, PaymentCategory type)> groupClickedCallback;
        Delegate<void(ChangeGroupPopup& popup)> helpClickedCallback;
        PaymentCategory type{};
    };

    static constexpr int genericGroup = 30000;  // of the profile pictures that show no artist

    Bound<GameObject> helpButton{this, "helpButton"};
    Bound<Grid> tiles{this, "tiles"};
    Clones<> items{this, "items"};

    // For `createItemCallback`: they fill a tile.
    static void ShowGroup(GameObject& item, const GroupItem& group, bool isSelected);
    static void ShowAllGroups(GameObject& item, bool isSelected);
    static void ShowSelected(GameObject& item, bool isSelected);
    static Profile& FaceOf(GameObject& item);
    static Ptr<DownloadPath> GenericEmblemPath();

    int SelectedIndex() const { return selectedIndex_; }
    void SetSelectedIndex(int index);

    void OnClickItem(GameObject& item);
    void OnClickHelp() { GetParam<Params>().helpClickedCallback(*this); }

protected:
    void OnBuildContents() override;
    void OnClose() override { selectedIndex_ = -1; }

private:
    void AddGenericGroup();

    int selectedIndex_ = -1;
};

}
