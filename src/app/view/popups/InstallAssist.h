#pragma once

#include "app/view/popups/GaugePopup.h"
#include "app/view/popups/PopupAssist.h"
#include "data/AssetControl.h"

namespace kestrava {

/// Fetches large media when the player first needs them: looks at the connection, names the size, shows a gauge, and
/// offers another try. The caller learns whether they are there now.
class InstallAssist : public PopupAssist<InstallAssist, bool> {
public:
    /// What differs between a song, live themes and an artist pack.
    struct Item {
        AssetControl::PathList files;
        AssetControl::Signal (*download)(const AssetControl::PathList&, AssetControl::InstallCallback);
        /// Opens the question. `texts` are those of every such question, with the size as the message.
        Delegate<Ref<Popup>(Popup::Params texts, Popup::OnResultCallback)> confirm;
        bool isStreamed = false;  // nothing is kept: a connection is all that it needs
    };

    static void Open(Item item, Callback callback) { Start(std::move(callback), &InstallAssist::Begin, item); }

private:
    using Step = void (InstallAssist::*)();

    void Begin(const Item& item);
    void CheckNetwork();
    void Confirm();
    void Download();
    void OnProgress(float progress, bool isDone, bool isFailed);
    float ShowProgress(GaugePopup& popup);
    void OfferRetry();
    void Retry() { PauseThen(&InstallAssist::Confirm); }
    void Finish() { PauseThen(&InstallAssist::Succeed); }
    void Succeed() { Complete(true); }
    void Decline() { Complete(false); }

    /// OK goes on with `next`; every other answer ends the flow.
    Popup::OnResultCallback IfOk(Step next);
    void CloseWithAnswer(const Ref<Popup>& popup);
    void PauseThen(Step next);

    Item item_;
    Ptr<GaugePopup::Params> gauge_;
    float progress_ = 0;
};

/// Installs the song that is selected.
class InstallMusicAssist {
public:
    static void Open(InstallAssist::Callback callback);
};

/// Installs what is missing of the player's live photos and their sounds.
class InstallLiveThemeAssist {
public:
    static void Open(InstallAssist::Callback callback);
    static void Open(AssetControl::PathList files, InstallAssist::Callback callback);
};

/// Installs the voices and signatures of an artist pack.
class InstallArtistPackAssist {
public:
    static void Open(int16_t code, InstallAssist::Callback callback);
};

}
