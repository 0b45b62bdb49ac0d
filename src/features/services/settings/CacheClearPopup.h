#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// Offers to delete everything that was downloaded. The game then starts again, and fetches what it needs.
class CacheClearPopup : public Popup {
public:
    static Ref<Popup> OpenStandard(OnResultCallback callback = {});

protected:
    bool OnClickOverride(GameObject& clicked) override;
};

}
