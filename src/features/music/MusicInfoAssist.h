#pragma once

#include "app/view/parts/FlowTitle.h"
#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class MusicEntry;

/// A song's jacket with its title, album, track, day of release and genres.
class MusicInfoPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> albumImage;
        std::string music, album, track, release, genre;
    };

    Bound<RawImage> albumImage{this, "albumImage"};
    Bound<FlowTitle> music{this, "music"}, album{this, "album"}, track{this, "track"};
    Bound<FlowTitle> release{this, "release"}, genre{this, "genre"};

protected:
    void OnBuildContents() override;
};

/// Tells about a song. False for an unknown one.
class MusicInfoAssist : public PopupAssist<MusicInfoAssist, bool> {
public:
    static void Open(int16_t musicCode, Callback callback) {
        Start(std::move(callback), &MusicInfoAssist::Begin, musicCode);
    }

private:
    void Begin(int16_t musicCode);
    void ShowInfo();
    void OnSeen() { Complete(true); }

    Ptr<MusicEntry> music_;
};

}
