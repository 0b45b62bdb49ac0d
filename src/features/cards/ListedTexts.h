#pragma once

#include "app/view/popups/Popup.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

/// The texts of a row in the table of popups whose first button cancels, for a popup that adds to them.
template <class Params = Popup::Params>
Params ListedQuestion(int code) {
    Params params;
    params.icon = LocaleControl::GetString(code, LocaleType::Icon);
    params.title = LocaleControl::GetString(code, LocaleType::Title);
    params.message = LocaleControl::GetString(code, LocaleType::Message);
    params.btnCancelText = LocaleControl::GetString(code, LocaleType::Button, 0);
    params.btnOkText = LocaleControl::GetString(code, LocaleType::Button, 1);
    return params;
}

}
