#include "features/signin/account/InfoLoginAssists.h"

#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/popups/ChoicePopups.h"

namespace kestrava {

static Popup::Params ListedQuestion(int code) {
    Popup::Params params = ViewControl::MakeSimplePopupParam(code).value();
    params.btnCancelText = std::exchange(params.btnOkText, LocalePopupControl::Find(code)->GetButton(1));
    return params;
}

void InfoLoginAssist::Ask(bool isSign) {
    constexpr int linkQuestion = 46;
    if (InfoLoginPopup::OffersOneAccount()) return Complete(true, ACCOUNT_TYPE::RegularTolvanAccount);
    Popup::Params params = ListedQuestion(linkQuestion);
    if (!isSign) params.messageList = {params.message, LocaleControl::GetString(114004026)};
    OpenPopup("Custom/Popup_SelectAccount", params, &InfoLoginAssist::OnAnswered);
}

void InfoLogoutAssist::Ask() {
    constexpr int logOutQuestion = 41;
    if (const std::optional<SNSPlatformType> platform = LoginControl::LinkedPlatform())
        type_ = ACCOUNT_TYPE(int(ACCOUNT_TYPE::RegularGoogle) + int(*platform));
    InfoLogoutPopup::Params params;
    static_cast<Popup::Params&>(params) = ListedQuestion(logOutQuestion);
    params.type = type_;
    if (LoginControl::IsTolvanAccount()) params.regularText = LocaleControl::GetString(40103085);
    OpenPopup("Custom/Popup_LogoutImg_2Btn", params, &InfoLogoutAssist::OnAnswered);
}

}
