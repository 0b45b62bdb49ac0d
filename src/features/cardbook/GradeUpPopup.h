#pragma once

#include "app/view/popups/Popup.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The groups whose grade in the card book has risen.
class GradeUpPopup {
public:
    struct Item {
        Ptr<DownloadPath> emblemPath;
        int grade = 0;
    };
    struct Params : Popup::Params {
        std::vector<Item> items;
    };

    static Ref<Popup> Open(const Params&, const Popup::OnResultCallback& callback) {
        NotBuilt("The card book", callback, nullptr, Popup::Result());
        return {};
    }
};

}
