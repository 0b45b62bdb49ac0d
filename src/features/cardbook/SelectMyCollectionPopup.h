#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// The choice between the book of cards and that of live themes. Its layout is "Custom/Popup_MyCollection_Index".
class SelectMyCollectionPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::string liveThemeBookText, cardBookText;
        bool liveThemeBookNewMark = false, cardBookNewMark = false;
        Delegate<void()> liveThemeBookCallback, cardBookCallback;
    };

    ButtonCache liveThemeBookBtn{this, "liveThemeBookBtn"}, cardBookBtn{this, "cardBookBtn"};
    Bound<GameObject> liveThemeBookNewMark{this, "liveThemeBookNewMark"}, cardBookNewMark{this, "cardBookNewMark"};

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& clicked) override;
};

}
