#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The choice between the book of cards and that of live themes.
class SelectMyCollectionPopup {
public:
    struct Params : Popup::Params {
        std::string liveThemeBookText, cardBookText;
        bool liveThemeBookNewMark = false, cardBookNewMark = false;
        Delegate<void()> liveThemeBookCallback, cardBookCallback;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The choice of a collection", callback, nullptr, Popup::Result());
        return {};
    }
};

}
