#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/graphics/Image.h"

namespace kestrava {

/// Offers a free pack of cards, and shows which one.
class FreePackPopup : public Popup {
public:
    struct Params : Popup::Params {
        bool isPremium = false;
    };

    Bound<Image> pack{this, "pack"};

protected:
    void OnBuildContents() override;
};

}
