#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// The long description of a product, with its picture; of an artist pack also a voice to listen to.
class StoreDetailPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string voicePreviewText;  // without it there is no such button
        Delegate<void()> previewListen;
    };

    Bound<RawImage> picture{this, "picture"};
    ButtonCache previewBtn{this, "previewBtn"};

    static Params ParamsOf(std::string description, Ptr<DownloadPath> picture);

    void OnPreviewListen() { GetParam<Params>().previewListen(); }

protected:
    void OnBuildContents() override;
};

}
