#include "features/signin/LoginAssist.h"

#include "app/frame/ApiExceptControl.h"
#include "app/frame/UriExecuteControl.h"
#include "data/ExtraResourceControl.h"
#include "data/URLsControl.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/signin/popups/ChoicePopups.h"
#include "features/signin/popups/TolvanAccountPopups.h"
#include "foundation/text/StringExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LoginPopup> loginPopup{"LoginPopup", {{"OnClickedForgotPw", &LoginPopup::OnClickedForgotPw}}};

namespace {

constexpr PopupTexts loginTexts{.icon = 110101001, .title = 110102001, .ok = 110104001};

Verdict CheckMember(const InputPopup& popup) { return Verdict::OfEmail(popup, 0).And(Verdict::OfPassword(popup, 1)); }

Verdict CheckMemberStrictly(const InputPopup& popup) {
    const std::string email = popup.InputString(0);
    const bool passes = email.empty() || StringExtension::IsValidEmail(email, StringExtension::EmailType::Tolvan);
    return passes ? CheckMember(popup) : Verdict::Wrong(111703002, {0});
}

Verdict CheckTolvanAccount(const InputPopup& popup) {
    using T = SignInTuning;
    return {
        StringExtension::IsValidID(popup.InputString(0), T::TolvanAccountID_MinLength, T::TolvanAccountID_MaxLength) &&
        StringExtension::IsValidLength(popup.InputString(1), T::TolvanAccountPassword_MinLength,
                                       T::TolvanAccountPassword_MaxLength)};
}

}

void LoginAssist::AskMember(bool isTolvanAccount) {
    isQuiet_ = isTolvanAccount;
    auto params = loginTexts.ToParams<LoginPopup::Params>();
    params.defaultInputValues = {FormPopup::EmailField(), FormPopup::PasswordField(114004358)};
    params.onClickedForgotPwHandler = Answer(&LoginAssist::OpenHelpPage);
    FormPopup::Watch(params, isTolvanAccount ? &CheckMemberStrictly : &CheckMember);
    OpenForm("Custom/Popup_Login", params, &LoginAssist::SignIn);
}

void LoginAssist::SignIn() {
    ShowLoading();
    LoginControl::Login(AuthProvider::MEMBERSHIP, SNSPlatformType::NONE, Typed(0), Typed(1), false,
                        Answer(&LoginAssist::OnSignedIn));
}

void LoginAssist::OnSignedIn(int code) {
    constexpr PopupTexts welcome{.icon = 110201001, .title = 110202001, .message = 110203001, .ok = 110204001},
        refused{.icon = 110301001, .title = 110302001, .message = 110303001, .ok = 110304001};
    if (code == ResponseCode::OK) return isQuiet_ ? Succeed() : Conclude(welcome);
    if (code == ResponseCode::NOT_EXIST_USER || code == ResponseCode::AUTH_PROVIDER_FAIL)
        return Refuse(refused.ToParams(), {1});
    ApiExceptControl::Except(0);
}

void LoginAssist::OpenHelpPage() {
    constexpr int forgottenPasswordPage = 1102;
    const auto page = ExtraResourceControl::Find(forgottenPasswordPage);
    if (!page) return Log::Warning("the extra resources name no page for forgotten passwords");
    const auto stepAside = Answer([this](URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE type) {
        if (type == URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE::OPEN) Hide(form_);
    });
    UriExecuteControl::OpenUrlSafe(URLsControl::FindUrl(page->Url()), false, 0.5f, {}, stepAside);
}

void LoginAssist::OpenTolvanAccountLogin(CompleteCallback callback, std::string id) {
    const auto typed = New<Credentials>(Credentials{.id = std::move(id)});
    Start([=](bool isOk) { callback(isOk, typed->id, typed->password); }, &LoginAssist::AskTolvanAccount, typed);
}

void LoginAssist::AskTolvanAccount(Ptr<Credentials> typed) {
    typed_ = std::move(typed);
    const auto text = [](int code) { return LocaleControl::GetString(code); };
    auto params = loginTexts.ToParams<LoginPopup::Params>();
    params.isTolvanAccountSet = true;
    params.verify = text(114004359) + "\n" + text(114004360);
    params.defaultInputValues = {{SignInTuning::TolvanAccountID_MaxLength, typed_->id, text(114004338)},
                                 {SignInTuning::TolvanAccountPassword_MaxLength, "", text(114004358)}};
    params.onClickedForgotPwHandler = Answer(&LoginAssist::AskWhatIsForgotten);
    FormPopup::Watch(params, &CheckTolvanAccount);
    OpenForm("Custom/Popup_Login", params, &LoginAssist::HandBack);
}

void LoginAssist::HandBack() {
    *typed_ = {Typed(0), Typed(1)};
    Succeed();
}

void LoginAssist::AskWhatIsForgotten() {
    HideUntilShown(form_);
    constexpr PopupTexts texts{.title = 114004345, .message = 114004346, .ok = 21600000, .cancel = 114004349};
    OpenPopup("Custom/Popup_FindTolvanAccountInfo", texts.ToParams(), &LoginAssist::AskForEmail);
}

void LoginAssist::AskForEmail(const Popup::Result& choice) {
    if (!choice.isOk) return AskAgain();
    findsId_ = choice.selectedButtonIndex == FindTolvanAccountInfoPopup::Id;
    const PopupTexts texts{
        .title = findsId_ ? 114004347 : 114004348, .message = 114004352, .ok = 21600000, .cancel = 114004349};
    auto params = texts.ToParams<InputPopup::Params>();
    params.isAutoDisableIfEmpty = true;
    params.defaultInputValues = {{.placeHolder = LocaleControl::GetString(114004353)}};
    OpenPopup("Custom/Popup_Input_Email", params, &LoginAssist::RequestMail);
}

void LoginAssist::RequestMail(const Ref<InputPopup>& popup, const Popup::Result& result) {
    static constexpr int idMailed = 1021, passwordMailed = 1022;
    if (!result.isOk) return AskWhatIsForgotten();
    const std::string email = popup->InputString();
    const auto onMailed = Answer([this, email](bool isSent) {
        if (!isSent) return AskWhatIsForgotten();
        Refuse(MailNotice(findsId_ ? idMailed : passwordMailed, email));
    });
    if (findsId_) TolvanAccountControl::FindID(email, onMailed);
    else TolvanAccountControl::FindPassword(email, true, onMailed);
}

void LoginPopup::OnBuildContents() {
    FormPopup::OnBuildContents();
    headers.at(0)->text = LocaleControl::GetString(GetParam<Params>().isTolvanAccountSet ? 114004336 : 110103001);
}

}
