#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cardbook/ArtistControl.h"

namespace kestrava {

class ChangeProfilePopup;

/// The simpler choice of a profile picture: one of each artist, and nothing to buy. No screen opens it.
/// The caller learns whether it was changed, and the code of the artist that holds now.
class ChangeProfileAssist : public PopupAssist<ChangeProfileAssist, bool, int> {
public:
    static void Open(int16_t code, bool isCancellable, Callback callback) {
        Start(std::move(callback), &ChangeProfileAssist::Prepare, code, isCancellable);
    }

private:
    void Prepare(int16_t code, bool isCancellable);
    void OpenChooser();
    void RequestChangeProfile(const Ref<ChangeProfilePopup>& popup, const Popup::Result& result);
    void OnChanged(int code);

    std::vector<Ptr<ArtistControl::Data>> artists_;
    std::vector<Ptr<DownloadPath>> pictures_;
    Ptr<ArtistControl::Data> chosen_;
    int16_t prevArtistCode_ = -1;
    bool isCancellable_ = true;
};

}
