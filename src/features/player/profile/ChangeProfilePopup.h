#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/shared/players/Profile.h"
#include "orrery/canvas/controls/Toggle.h"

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
    Clones<Toggle> items{this, "items"};

    int SelectedIndex() const { return selectedIndex_; }
    void SetSelectedIndex(int index);

    void OnValueChanged(Toggle& toggle);
    void OnRestore();

protected:
    void OnBuildContents() override;

private:
    int selectedIndex_ = -1;
};

}
