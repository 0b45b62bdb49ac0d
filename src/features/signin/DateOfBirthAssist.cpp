#include "features/signin/DateOfBirthAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Utf.h"

namespace kestrava {

InputPopup::Params DateOfBirthAssist::GetParams() {
    constexpr PopupTexts texts{.title = 123302001, .message = 21700224, .ok = 123304001, .cancel = 41304002};
    auto params = texts.ToParams<InputPopup::Params>();
    params.defaultInputValues = {{.placeHolder = LocaleControl::GetString(21700225)}};
    params.verify = LocaleControl::GetString(21700227);
    FormPopup::Watch(params, [](const InputPopup& popup) {
        constexpr size_t digits = 8;
        return Utf::Length16(popup.InputString()) >= digits ? Verdict::Valid() : Verdict::Unfinished();
    });
    return params;
}

void DateOfBirthAssist::Check() {
    if (UserControl::CheckDateOfBirth(Typed())) return Succeed();
    Refuse(PopupTexts{.title = 123302001, .message = 21700226, .ok = 123304001}.ToParams(), {0});
}

}
