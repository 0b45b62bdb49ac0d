#pragma once

#include "app/view/parts/TipView.h"
#include "app/view/popups/Popup.h"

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

    Bound<RawImage> picture{this, "picture"};
    Bound<Text> itemName{this, "itemName"};
    Bound<Text> downloadSize{this, "downloadSize"};
    Bound<Text> groupName{this, "groupName"};  // this and the tip are a song's
    Bound<TipView> tip{this, "tip"};
    Bound<GameObject> packParts{this, "packParts"};
    Bound<GameObject> voiceIcon{this, "voiceIcon"};
    Bound<GameObject> signIcon{this, "signIcon"};

protected:
    void OnBuildContents() override;
    void OnClose() override;
};

}
