#include "features/signin/SignUpAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/LoginControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SignUpPopup> signUpPopup{"SignUpPopup",
                                               {{"OnSkip", &SignUpPopup::OnSkip},
                                                {"OnNext", &SignUpPopup::OnNext},
                                                {"OnNo", &SignUpPopup::OnNo},
                                                {"OnYes", &SignUpPopup::OnYes}}};

static constexpr PopupTexts signUpError{.icon = 111201001, .title = 110402001, .message = 110803001, .ok = 111204001};

Ref<Popup> SignUpAssist::OpenServerErrorPopup(Delegate<void()> callback) {
    return StandardPopups::Notice{signUpError}(std::move(callback));
}

void SignUpAssist::Ask() {
    if (LoginControl::IsMembership()) {
        constexpr PopupTexts texts{.icon = 112401001, .title = 112402001, .message = 112403001, .ok = 112404001};
        Own(ViewControl::OpenNoticePopup(texts.ToParams(), Answer([this](bool isOk) { Complete(isOk); })));
        return;
    }
    auto params = PopupTexts{.icon = 110401001, .title = 110402001}.ToParams<FormPopup::Params>();
    params.defaultInputValues = {FormPopup::EmailField(), FormPopup::PasswordField(), FormPopup::PasswordField()};
    FormPopup::Watch(params, [](const InputPopup& popup) {
        return Verdict::OfEmail(popup, 0).And(Verdict::OfPasswordTwice(popup, 1));
    });
    OpenForm("Custom/Popup_Sign_Up", params, &SignUpAssist::Convert);
}

void SignUpAssist::Convert() {
    ShowLoading();
    LoginControl::ChangeAuth(AuthProvider::MEMBERSHIP, Typed(0), Typed(1), Answer(&SignUpAssist::OnConverted));
}

void SignUpAssist::OnConverted(int code, const Rewards& rewards) {
    if (code != ResponseCode::OK) return OnRefused(code);
    gift_ = ProvideControl::CreateList(rewards);
    ShowLoading();
    CardBookControl::RegistWithProvideList(gift_, Answer(&SignUpAssist::OnRegistered));
}

void SignUpAssist::OnRefused(int code) {
    Popup::Params notice = signUpError.ToParams();
    if (code == ResponseCode::ALREADY_USED_AUTH_INFO)
        notice.message = Typed(0) + " " + LocaleControl::GetString(111203002);
    if (code == ResponseCode::LOGIN_NOT_STORED) notice = FormPopup::NotStoredNotice();
    if (code == ResponseCode::AUTH_PROVIDER_FAIL) notice.message = LocaleControl::GetString(111703002);
    dynamic_cast<SignUpPopup&>(*form_).SetState(SignUpPopup::STATE::Step2);
    Refuse(notice);
}

// The account is converted whatever the card book says; the next sign-in registers the cards anyway.
void SignUpAssist::OnRegistered() {
    TrackingControl::TrackEvent(ADJUST_TOKEN::LOGIN_MEMBERSHIP);
    constexpr PopupTexts done{.icon = 110401001, .title = 110402001, .message = 110703001, .ok = 110704001};
    OpenPopup("System/Popup_Notice_1Btn", done.ToParams(), &SignUpAssist::ShowGift);
}

void SignUpAssist::ShowGift() {
    constexpr PopupTexts texts{.icon = 120101001, .title = 120102001, .message = 15, .ok = 120104001};
    ProvideControl::Grant(gift_, ProvideControl::Param::Of(texts), Answer(&SignUpAssist::Succeed));
}

void SignUpPopup::OnBuildContents() {
    FormPopup::OnBuildContents();
    SetState(STATE::Step2);
}

void SignUpPopup::SetState(STATE state) {
    constexpr size_t steps = 3;
    state_ = state;
    emailText->text = InputString(0);
    for (size_t i = 0; i < stepParts.size(); ++i) stepParts.at(i)->SetActive(i % steps == size_t(state));
}

}
