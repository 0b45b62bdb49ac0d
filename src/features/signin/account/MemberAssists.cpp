#include "features/signin/account/MemberAssists.h"

#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"

namespace kestrava {

namespace {

constexpr int otherFailureText = 110803001;

Verdict CheckNewPassword(const InputPopup& popup) {
    const std::string again = popup.InputString(2);
    const Verdict repeated = again.empty()                   ? Verdict::Unfinished()
                             : again == popup.InputString(1) ? Verdict::Valid()
                                                             : Verdict::Wrong(111703006, {1, 2});
    return Verdict::OfPassword(popup, 0, 111703005).And(Verdict::OfPassword(popup, 1, 111703007)).And(repeated);
}

}

void ChangeEmailAssist::Ask() {
    auto params = PopupTexts{.icon = 111001001, .title = 111002001, .ok = 111004001}.ToParams<FormPopup::Params>();
    params.email = LoginControl::AccountCode();
    params.defaultInputValues = {FormPopup::EmailField(), FormPopup::PasswordField()};
    FormPopup::Watch(
        params, [](const InputPopup& popup) { return Verdict::OfEmail(popup, 0).And(Verdict::OfPassword(popup, 1)); });
    OpenForm("Custom/Popup_Info_ChangeEmail", params, &ChangeEmailAssist::Send);
}

void ChangeEmailAssist::Send() {
    ShowLoading();
    LoginControl::ChangeEmail(Typed(0), Typed(1), Answer(&ChangeEmailAssist::OnAnswered));
}

void ChangeEmailAssist::OnAnswered(int code) {
    if (code == ResponseCode::LOGIN_NOT_STORED) return Refuse(FormPopup::NotStoredNotice());
    PopupTexts texts{.icon = 111201001, .title = 111002001, .message = otherFailureText, .ok = 111204001};
    switch (code) {
    case ResponseCode::OK:
        return Conclude({.icon = 111101001, .title = 111002001, .message = 111103001, .ok = 111104001});
    case ResponseCode::INVALID_EMAIL_EXPRESSION: texts.message = 111703002; break;
    case ResponseCode::ALREADY_USED_AUTH_INFO: texts.message = 111203002; break;
    case ResponseCode::AUTH_PROVIDER_FAIL: texts.message = 111203001;
    }
    Popup::Params notice = texts.ToParams();
    if (code == ResponseCode::ALREADY_USED_AUTH_INFO) notice.message.insert(0, Typed(0) + " ");
    Refuse(notice, {1});
}

void ChangePasswordAssist::Ask() {
    auto params = PopupTexts{.icon = 111301001, .title = 111302001, .ok = 111304001}.ToParams<FormPopup::Params>();
    params.defaultInputValues.assign(3, FormPopup::PasswordField());
    FormPopup::Watch(params, &CheckNewPassword);
    OpenForm("Custom/Popup_Info_ChangePassword", params, &ChangePasswordAssist::Send);
}

void ChangePasswordAssist::Send() {
    ShowLoading();
    LoginControl::ChangePassword(Typed(0), Typed(1), Answer(&ChangePasswordAssist::OnAnswered));
}

void ChangePasswordAssist::OnAnswered(int code) {
    if (code == ResponseCode::OK)
        return Conclude({.icon = 111401001, .title = 111302001, .message = 111403001, .ok = 111404001});
    if (code == ResponseCode::LOGIN_NOT_STORED) return Refuse(FormPopup::NotStoredNotice());
    const int message = code == ResponseCode::AUTH_PROVIDER_FAIL ? 111503001 : otherFailureText;
    Refuse(PopupTexts{.icon = 111501001, .title = 111302001, .message = message, .ok = 111504001}.ToParams(), {0});
}

}
