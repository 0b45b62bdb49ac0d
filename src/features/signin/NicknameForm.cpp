#include "features/signin/NicknameForm.h"

#include "app/view/popups/StandardPopups.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/SignInTuning.h"
#include "foundation/text/StringExtension.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

Verdict NicknameForm::Check(const InputPopup& popup) {
    const std::string name = popup.InputString();
    if (name.empty()) return Verdict::Unfinished();
    if (!StringExtension::IsValidLength(name, SignInTuning::NicknameMinLength, SignInTuning::NicknameMaxLength))
        return Verdict::Wrong(113303001);
    return StringExtension::IsSpace(name) ? Verdict::Wrong(113303002) : Verdict::Valid();
}

void NicknameForm::Prepare(InputPopup::Params& params, std::string placeHolder, FormPopup::Check check) {
    const int limit = SignInTuning::NicknameMaxLength;
    params.defaultInputValues = {{.characterLimit = limit, .placeHolder = std::move(placeHolder)}};
    params.onValidateCallback = {FormPopup::Filter(limit)};
    FormPopup::Watch(params, check);
}

Popup::Params NicknameForm::Refusal(int code, const std::string& nickname) {
    auto params = PopupTexts{.icon = 124201001, .title = 124202001, .message = 124203001, .ok = 124204001}.ToParams();
    if (code == ResponseCode::DUPLICATE_NICKNAME) params.message = nickname + " " + LocaleControl::GetString(124203002);
    return params;
}

}
