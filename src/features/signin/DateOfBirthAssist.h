#pragma once

#include "features/signin/FormAssist.h"

namespace kestrava {

/// Asks when the player was born, before an advertisement is shown.
class DateOfBirthAssist : public FormAssist<DateOfBirthAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &DateOfBirthAssist::Ask); }

private:
    static InputPopup::Params GetParams();
    void Ask() { OpenForm("Custom/Popup_Input_Bday", GetParams(), &DateOfBirthAssist::Check); }
    void Check();
};

}
