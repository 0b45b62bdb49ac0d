/*
 * Shows the help that belongs to one code: Open checks that the table has it, Load fetches its
 * pictures, and OpenPages opens the popup.
 */
#include "features/services/PopupHelpAssist.h"

#include "features/services/help/HelpPopup.h"

namespace kestrava {

void PopupHelpAssist::Open(int16_t helpCode, Callback callback) {
    if (PopupHelpControl::FindCode(helpCode)) return Start(std::move(callback), &PopupHelpAssist::Load, helpCode);
    Log::Warning("NOT Found PopupHelpData CODE : " + std::to_string(helpCode));
    callback();
}

void PopupHelpAssist::Load(int16_t helpCode) {
    // Kept because OpenPages runs without arguments once the pictures are loaded.
    code_ = helpCode;
    LoadPictures(PopupHelpControl::PreloadLoadPath(helpCode), &PopupHelpAssist::OpenPages);
}

void PopupHelpAssist::OpenPages() {
    HelpPopup::Params params;
    params.popupCode = code_;
    params.btnOkIsImage = true;
    OpenPopup("Custom/Popup_Help", params, &PopupHelpAssist::OnPagesClosed);
}

}
