#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/player/profile/ChangeProfileNewPopup.h"

namespace kestrava {

/// Lets the player pick, and if need be buy, a profile picture of one group; at the first start also a lobby
/// background. The change is sent when the chooser closes. The caller learns whether the player wants to leave
/// altogether, and the group of the new picture, or -1.
class ChangeProfileNewAssist : public PopupAssist<ChangeProfileNewAssist, bool, int> {
public:
    static void Open(int groupCode, bool isCancelable, Callback callback) {
        Start(std::move(callback), &ChangeProfileNewAssist::Prepare, groupCode, isCancelable);
    }

private:
    void Prepare(int groupCode, bool isCancelable);
    void OpenChooser();

    void CallbackClickedProfile(int index);
    void OnClickedLocked();
    void OnPurchased(bool success, bool exit);
    void OpenEventNotice();
    void CallbackClickedBG(int index);
    void OpenEquipmentPopup(const Ptr<LobbyBgDataControl::Data>& background);
    void OnEquipmentClosed(const Popup::Result& result);
    void BackToChooser() {}

    void OnChooserClosed(const Popup::Result& result);
    void OnProfileChanged(int code);
    void OnBackgroundChanged(int code);

    const Ptr<ProfileControl::Data>& Clicked() const { return profiles_.at(size_t(clickedIndex_)); }

    Ref<ChangeProfileNewPopup> popup_;
    std::vector<Ptr<ProfileControl::Data>> profiles_;
    std::vector<Ptr<LobbyBgDataControl::Data>> backgrounds_;  // none once the tutorial is completed
    int clickedIndex_ = -1;
    Ptr<ProfileControl::Data> chosen_;
    Ptr<LobbyBgDataControl::Data> background_;
    bool isCancelable_ = true;
    bool exit_ = false;
};

}
