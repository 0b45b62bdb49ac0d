#pragma once

#include "app/view/popups/Popup.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

/// Parameters with the icon and the title that the table of popups has under this code.
template <class Params = Popup::Params>
Params HeadOf(int popupCode) {
    Params params;
    params.icon = LocaleControl::GetString(popupCode, LocaleType::Icon);
    params.title = LocaleControl::GetString(popupCode, LocaleType::Title);
    return params;
}

}
