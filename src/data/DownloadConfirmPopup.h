#pragma once

#include "app/view/Popup.h"
#include "app/view/TipView.h"

namespace kestrava {

/// Shows the song or artist pack that is about to be fetched, and how large it is.
class DownloadConfirmPopup : public Popup {
public:
    enum class TYPE { Music, ArtistPack };

    struct Params : Popup::Params {
        TYPE type = TYPE::Music;
        std::string downloadSize;

        Ptr<DownloadPath> albumPath;
        std::string groupName, musicName;
        float tipDelayTime = 0, tipDisplayTerm = 0;
        TipView::OnMessageCallback delegateTipMessage;

        Ptr<DownloadPath> artistPackIconPath;
        std::string artistPackName;
        bool isOnVoice = false, isOnSign = false;
    };

    Bound<GameObject> musicGroup{this, "musicGroup"};
    Bound<RawImage> albumImage{this, "albumImage"};
    Bound<Text> groupName{this, "groupName"};
    Bound<Text> musicName{this, "musicName"};
    Bound<Text> musicSize{this, "musicSize"};
    Bound<TipView> tip{this, "tip"};

    Bound<GameObject> artistPackGroup{this, "artistPackGroup"};
    Bound<RawImage> artistPackImage{this, "artistPackImage"};
    Bound<GameObject> voiceIcon{this, "voiceIcon"};
    Bound<GameObject> signIcon{this, "signIcon"};
    Bound<Text> artistPackName{this, "artistPackName"};
    Bound<Text> artistPackSize{this, "artistPackSize"};

protected:
    void OnBuildContents() override;
    void OnClose() override;

private:
    void ShowMusic(const Params& params);
    void ShowArtistPack(const Params& params);
};

}
