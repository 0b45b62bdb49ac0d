#pragma once

#include "features/signin/popups/FormPopup.h"

namespace kestrava {

/// The one field into which a nickname is typed: for a new player, for a change, and as proof before leaving.
struct NicknameForm {
    static Verdict Check(const InputPopup& popup);
    static void Prepare(InputPopup::Params& params, std::string placeHolder, FormPopup::Check check = &Check);
    /// The notice for a name that the server calls taken, or else for one that it does not allow.
    static Popup::Params Refusal(int code, const std::string& nickname);
};

}
