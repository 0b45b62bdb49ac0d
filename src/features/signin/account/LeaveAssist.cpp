#include "features/signin/account/LeaveAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/NicknameForm.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeaveRegularPopup> leaveRegularPopup{"LeaveRegularPopup"};

void LeaveAssist::AskForPassword() {
    constexpr int addLenCapacity = 8;
    isRegular_ = true;
    constexpr PopupTexts texts{.icon = 111901001, .title = 111902001, .ok = 111904001, .cancel = 111904002};
    auto params = texts.ToParams<FormPopup::Params>();
    params.okLook = Popup::OkLook::Deletes;
    params.email = LoginControl::AccountCode();
    InputPopup::DefaultInput field = FormPopup::PasswordField(111903006);
    field.characterLimit += addLenCapacity;
    params.defaultInputValues = {field, field};
    params.onValidateCallback = {FormPopup::Filter(SignInTuning::PasswordMaxLength)};
    FormPopup::Watch(params, [](const InputPopup& popup) { return Verdict::OfPasswordTwice(popup, 0); });
    OpenForm("Custom/Popup_Leave_Regular", params, &LeaveAssist::SendPassword);
}

void LeaveAssist::AskForNickname() {
    constexpr PopupTexts texts{
        .icon = 112201001, .title = 112202001, .message = 112203001, .ok = 112204001, .cancel = 112204002};
    auto params = texts.ToParams<InputPopup::Params>();
    params.okLook = Popup::OkLook::Deletes;
    NicknameForm::Prepare(params, LocaleControl::GetString(112203002));
    OpenForm("Custom/Popup_Leave_Guest", params, &LeaveAssist::SendNickname);
}

void LeaveAssist::SendPassword() {
    ShowLoading();
    UserControl::Leave(Typed(), Answer(&LeaveAssist::OnAnswered));
}

void LeaveAssist::SendNickname() {
    if (Typed() != UserControl::Nickname()) return OnAnswered(ResponseCode::AUTH_PROVIDER_FAIL);
    Leave(true);
}

// After a long evening a maker's token has run out.
void LeaveAssist::Leave(bool mayRenewToken) {
    ShowLoading();
    UserControl::Leave(LoginControl::LoginAccessToken(), Answer([=, this](int code) {
        if (!mayRenewToken || !TolvanAccountControl::IsStaleToken(code)) return OnAnswered(code);
        TolvanAccountControl::RefreshAccessToken(
            true, Answer([this](bool isNew) { isNew ? Leave(false) : OnAnswered(ResponseCode::EXCEPT); }));
    }));
}

void LeaveAssist::OnAnswered(int code) {
    constexpr PopupTexts deleted{.icon = 112001001, .title = 112002001, .message = 112003001, .ok = 112004001},
        wrongPassword{.icon = 112101001, .title = 112102001, .message = 112103001, .ok = 112104001},
        wrongNickname{.icon = 112301001, .title = 112302001, .message = 112303001, .ok = 112304001};
    if (code == ResponseCode::OK) return Conclude(deleted);
    Popup::Params notice = (isRegular_ ? wrongPassword : wrongNickname).ToParams();
    if (code != ResponseCode::AUTH_PROVIDER_FAIL) notice.message = LocaleControl::GetString(110803001);
    Refuse(notice, {0, 1});
}

void LeaveRegularPopup::OnBuildContents() {
    FormPopup::OnBuildContents();
    ShowStep(1);
}

void LeaveRegularPopup::ShowStep(int step) {
    step_ = step;
    warringBase->SetActive(step == 1);
    inputBase.SetActive(step == 2);
    btnOk.SetInteractable(step == 1);
}

bool LeaveRegularPopup::OnClickOverride(GameObject& object) {
    if (step_ == 2 || !IsOK()) return FormPopup::OnClickOverride(object);
    ShowStep(2);
    ClearResult();
    return false;
}

}
