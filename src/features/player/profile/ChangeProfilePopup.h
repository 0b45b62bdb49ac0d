#pragma once

#include "app/view/popups/Popup.h"
#include "features/player/Profile.h"
#include "orrery/canvas/Toggle.h"

namespace kestrava {

/// One picture for each artist, and an entry that brings back the choice with which the player came.
class ChangeProfilePopup : public Popup {
public:
    struct Params : Popup::Params {
        bool isCancellable = true;
        std::vector<Ptr<DownloadPath>> pictures;
        int selectedIndex = -1;
    };

    Bound<GameObject> restore{this, "restore"};
    Bound<Profile> restoreProfile{this, "restoreProfile"};
    Bound<GameObject> itemBase{this, "itemBase"};
    Bound<GameObject> itemType{this, "itemType"};

    int SelectedIndex() const { return selectedIndex_; }
    void SetSelectedIndex(int index);

    void OnValueChanged(Toggle& toggle);
    void OnRestore();

protected:
    void OnBuildContents() override;
    void OnClose() override;

private:
    std::vector<Ref<Toggle>> items_;
    int selectedIndex_ = -1;
};

}
