#include "features/signin/TolvanAccountAssist.h"

#include "client/commands/Account.h"
#include "features/services/TrackingControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/LoginAssist.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInTuning.h"
#include "foundation/text/StringExtension.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Service = TolvanAccountControl;
using Form = TolvanAccountPopup;

// Codes of the table of popups.
constexpr int codeResent = 1018, accountLinked = 1030, accountInUse = 1037, switchFromGuest = 1038,
              switchFromOther = 1039;

void TrackConnecting(std::string_view event) {
    TrackingControl::TrackEvent("08_connecting", event, {event}, {{event, 1}});
}

bool IsValidField(const Form& form, Form::INPUT_TYPE field) {
    using T = SignInTuning;
    const std::string text = form.InputString(field);
    switch (field) {
    case Form::CONVERSION_ID:
    case Form::ID: return StringExtension::IsValidID(text, T::TolvanAccountID_MinLength, T::TolvanAccountID_MaxLength);
    case Form::CONVERSION_PW:
    case Form::PW:
        return StringExtension::IsValidPassword(text, T::TolvanAccountPassword_MinLength,
                                                T::TolvanAccountPassword_MaxLength);
    case Form::PW_CONFIRM: return text == form.InputString(Form::PW);
    case Form::EMAIL: return StringExtension::IsValidEmail(text, StringExtension::EmailType::Tolvan);
    case Form::EMAIL_CONFIRM: return text == form.InputString(Form::EMAIL);
    default: return StringExtension::IsValidCode(text);
    }
}

bool MayContinue(const Form& form, Form::STATE state) {
    const auto areValid = [&](auto... fields) { return (IsValidField(form, fields) && ...); };
    switch (state) {
    case Form::STATE::CREATE_ID_PW: return areValid(Form::ID, Form::PW, Form::PW_CONFIRM);
    case Form::STATE::INPUT_EMAIL:
        return areValid(Form::EMAIL, Form::EMAIL_CONFIRM) && !form.Picked(Form::YEAR).empty() &&
               !form.Picked(Form::GENDER).empty();
    case Form::STATE::CERTIFICATE: return areValid(Form::CODE);
    default: return true;
    }
}

}

void TolvanAccountAssist::Begin(STATE state, bool isNeedConversion, bool isInLobby) {
    using enum Form::EVENT;
    isNeedConversion_ = isNeedConversion;
    isInLobby_ = isInLobby;
    popup_ = OpenPopup<Form>("Custom/Popup_TolvanAccount", Form::MakeParams(), &Self::GiveUp,
                             Answer([this, state](const Ref<Popup>& built) {
        popup_ = dynamic_cast<Form*>(built.Get());
        popup_->BindEvent(CREATE_ACCOUNT, Answer([this] { GoNext(STATE::EMAIL_RECEIVED_CHECK); }));
        popup_->BindEvent(CONVERSION, Answer([this] { GoNext(STATE::CONVERSION_TOLVAN_ACCOUNT); }));
        popup_->BindEvent(JOIN, Answer(&Self::OnJoin));
        popup_->BindEvent(CONTINUE, Answer(&Self::OnContinue));
        popup_->BindEvent(INPUT, Answer(&Self::DataVerifyCheck));
        popup_->BindEvent(REFRESH_CERTIFICATE_CODE, Answer(&Self::ResendCode));
        GoNext(state);
    }));
}

void TolvanAccountAssist::GoNext(STATE state) {
    state_ = state;
    popup_->SetContent(state, email_);
    ComeBack();
}

void TolvanAccountAssist::TellAndComeBack(int popupCode) {
    Own(ViewControl::OpenLocalePopup(popupCode, Answer(&Self::ComeBack)));
}

void TolvanAccountAssist::DataVerifyCheck() {
    for (int field = Form::CONVERSION_ID; field <= Form::CODE; ++field)
        popup_->SetCheckMarker(Form::INPUT_TYPE(field), IsValidField(*popup_, Form::INPUT_TYPE(field)));
    popup_->SetContinueButton(MayContinue(*popup_, state_));
}

void TolvanAccountAssist::OnContinue() {
    HideUntilShown(popup_);
    switch (state_) {
    case STATE::CONVERSION_TOLVAN_ACCOUNT: return Convert();
    case STATE::CREATE_ID_PW: return CreateAccount();
    case STATE::INPUT_EMAIL: return InsertInfo();
    case STATE::CERTIFICATE:
        if (isCreateAccount_) return OnCertified(true);  // a code serves once, but what follows it may have failed
        return Service::CertificateEmailCode(email_, popup_->InputString(Form::CODE), Answer(&Self::OnCertified));
    default: GoNext(STATE(int(state_) + 1));
    }
}

void TolvanAccountAssist::Login(OnLogin next) {
    Service::Login(id_, password_, Service::LoginKind::Full, true, Answer(next));
}

void TolvanAccountAssist::Finish(const SNSLoginResult& login) {
    if (!login.Token()) return GiveUp();
    SNSLoginResult::TolvanAccount& account = *login.tolvanResult;
    account.isRestartSystem = isRestartSystem_;
    account.isCreateAccount = isCreateAccount_;
    if (!isNeedConversion_) LoginControl::KeepFormerGuest();
    Service::ChangeAccountInfo(account.email, account.token, true);
    if (isCreateAccount_) TrackConnecting("Join_TolvanAccount");
    if (isConnected_) {
        TrackConnecting("Connect_TolvanGame");
        LoginControl::ReportChangeOfLogin();
    }
    Complete({PopupResult::STATE::SUCCESS, login});
}

// Who has left one half made finds it taken, but by themselves.
void TolvanAccountAssist::CreateAccount() {
    id_ = popup_->InputString(Form::ID);
    password_ = popup_->InputString(Form::PW);
    Service::AccountStateCheck(id_, password_, false, Answer([this](Step step) {
        if (step == Step::Complete) return TellAndComeBack(accountInUse);
        if (step != Step::Unknown) return ResumeJoining(step);
        Service::CreateAccount(id_, password_,
                               Answer([this](bool isMade) { isMade ? GoNext(STATE::INPUT_EMAIL) : ComeBack(); }));
    }));
}

void TolvanAccountAssist::InsertInfo() {
    email_ = popup_->InputString(Form::EMAIL);
    Service::InsertInfo(id_, password_, email_, popup_->Picked(Form::YEAR),
                        Service::ConvertGender(popup_->Picked(Form::GENDER)), popup_->emailReceivedCheck->IsOn(),
                        Answer([this](bool isTaken) { isTaken ? GoNext(STATE::CERTIFICATE) : ComeBack(); }));
}

void TolvanAccountAssist::ResendCode() {
    HideUntilShown(popup_);
    Service::RefreshCertificateEmailCode(id_, password_, Answer([this](bool isSent) {
        if (isSent) OpenPopup("System/Popup_Notice_1Btn", MailNotice(codeResent, email_), &Self::ComeBack);
        else TellAndComeBack(AccountPopupCodes::emailNotSent);
    }));
}

void TolvanAccountAssist::OnCertified(bool isOk) {
    if (!isOk) return ComeBack();
    isCreateAccount_ = true;
    Login(isNeedConversion_ ? &Self::ConvertNewAccount : &Self::Finish);
}

void TolvanAccountAssist::ConvertNewAccount(const SNSLoginResult& login) {
    if (!login.Token()) return ComeBack();
    const auto onAnswer = [this, login](const NetworkHandler& handle) {
        isConnected_ = handle.isSucceed();
        if (isConnected_) return Finish(login);
        Own(ViewControl::OpenUnknownPopup(Format("Unknown Error. Code : {0}", handle.code()), Answer(&Self::ComeBack)));
    };
    ShowLoading();
    Account::conversion(Answer(onAnswer), *login.Token());
}

// An account that was left half made goes on where it stopped.
void TolvanAccountAssist::ResumeJoining(Step step) {
    if (step == Step::NoDetails) return GoNext(STATE::INPUT_EMAIL);
    if (step != Step::NotVerified) return ComeBack();
    email_ = Service::GetEmail();
    Service::RefreshCertificateEmailCode(
        id_, password_, Answer([this](bool isSent) { isSent ? GoNext(STATE::CERTIFICATE) : ComeBack(); }));
}

void TolvanAccountAssist::Convert() {
    id_ = popup_->InputString(Form::CONVERSION_ID);
    password_ = popup_->InputString(Form::CONVERSION_PW);
    if (id_.empty() || password_.empty()) return TellAndComeBack(AccountPopupCodes::noSuchEntry);
    if (isNeedConversion_) Service::Login(id_, password_, Service::LoginKind::Simple, false, Answer(&Self::OnProved));
    else CheckState();
}

void TolvanAccountAssist::OnProved(const SNSLoginResult& login) {
    if (!login.Token()) return CheckState();
    const auto onAnswer = [this](const NetworkHandler& handle) {
        if (!handle.isSucceed()) return OnConversionRefused(handle.code());
        Login(&Self::TellOfLink);
    };
    ShowLoading();
    Account::conversion(Answer(onAnswer), *login.Token());
}

// It is stored by then: the player may close the game over the notice.
void TolvanAccountAssist::TellOfLink(const SNSLoginResult& login) {
    if (login.Token()) Service::ChangeAccountInfo(login.tolvanResult->email, *login.Token(), true);
    Own(ViewControl::OpenLocalePopup(accountLinked, Answer([this, login] { FinishOrRestart(login); })));
}

void TolvanAccountAssist::CheckState() {
    Service::AccountStateCheck(id_, password_, true, Answer([this](Step step) {
        const auto backToChoice = Answer([this] { GoNext(STATE::SELECT_LOGIN_TYPE); });
        if (step != Step::Complete) ResumeJoining(step);
        else if (isNeedConversion_) backToChoice();
        else Own(ViewControl::OpenLocalePopup(accountInUse, backToChoice));
    }));
}

void TolvanAccountAssist::OnConversionRefused(int code) {
    const auto tell = Answer([this] { TellAndComeBack(AccountPopupCodes::cannotLink); });
    if (code == ResponseCode::TOLVAN_SSO_ALREADY_CONNECTION || code == ResponseCode::TOLVAN_SSO_CONNECTION_FAIL)
        Own(ViewControl::OpenUnknownPopup("ErrorCode - " + std::to_string(code), tell));
    else tell();
}

// The server has linked the player already, so there is no way back into the form.
void TolvanAccountAssist::FinishOrRestart(const SNSLoginResult& login) {
    if (login.Token()) Finish(login);
    else SystemControl::Reset();
}

void TolvanAccountAssist::OnJoin() {
    HideUntilShown(popup_);
    LoginAssist::OpenTolvanAccountLogin(Answer(&Self::OnCredentials), id_);
}

void TolvanAccountAssist::OnCredentials(bool isOk, std::string id, std::string password) {
    if (!isOk) return ComeBack();
    id_ = std::move(id);
    password_ = std::move(password);
    Login(&Self::OnJoined);
}

void TolvanAccountAssist::OnJoined(const SNSLoginResult& login) {
    if (login.tolvanResult->isIncorrectIDorPassword) return OnJoin();
    if (login.tolvanResult->isNeedEmailVerify)
        return Service::AccountStateCheck(id_, password_, true, Answer(&Self::ResumeJoining));
    if (!login.Token()) return ComeBack();
    if (!isNeedConversion_)
        return Service::AccountStateCheck(id_, password_, true, Answer([this, login](Step step) {
            step == Step::Complete ? Finish(login) : ResumeJoining(step);
        }));
    // It may be linked to this very player, and the game has ended before it heard so.
    const auto onAnswer = [this, login, isLinked = Service::GetIsLinked()](const NetworkHandler& handle) {
        isConnected_ = handle.isSucceed();
        if (isConnected_) Login(&Self::FinishOrRestart);
        else if (!isLinked) OnConversionRefused(handle.code());
        else isInLobby_ ? AskToSwitch(login) : TellAndComeBack(accountInUse);
    };
    ShowLoading();
    Account::conversion(Answer(onAnswer), *login.Token());
}

void TolvanAccountAssist::AskToSwitch(const SNSLoginResult& login) {
    const auto onAnswer = [this, login](bool isOk) {
        isRestartSystem_ = isOk;
        if (isOk) LoginControl::KeepFormerGuest();
        isOk ? Finish(login) : OnJoin();
    };
    Own(ViewControl::OpenLocalePopup(LoginControl::IsGuest() ? switchFromGuest : switchFromOther, Answer(onAnswer)));
}

}
