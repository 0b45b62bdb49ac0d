#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// One free card for a full gauge of bonus points.
class PointRewardCardSelectPopup {
public:
    struct Params : Popup::Params {
        std::string laterButton, portraitOkText;
        bool isOpenFromStore = false;
    };
};

}
