#include "features/signin/CreateUserAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/leagues/Standings.h"
#include "features/services/TrackingControl.h"
#include "features/signin/AccountPopupCodes.h"
#include "features/signin/LoginControl.h"
#include "features/signin/NicknameForm.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

void CreateUserAssist::Welcome(AuthProvider provider, SNSPlatformType snsPlatform, std::string idToken) {
    provider_ = provider;
    snsPlatform_ = snsPlatform;
    idToken_ = std::move(idToken);
    constexpr PopupTexts texts{.icon = 20101001, .title = 20102001, .message = 20103001, .ok = 20104001};
    OpenPopup("System/Popup_Notice_1Btn", texts.ToParams(), &CreateUserAssist::AskForNickname);
}

void CreateUserAssist::AskForNickname(bool isOk) {
    if (!isOk) return Decline();
    constexpr PopupTexts texts{.icon = 21001001, .title = 21002001, .message = 21003001, .ok = 21004001};
    auto params = texts.ToParams<InputPopup::Params>();
    NicknameForm::Prepare(params, LocaleControl::GetString(111803003));
    OpenForm("System/Popup_Input_1Btn", params, &CreateUserAssist::Confirm);
}

void CreateUserAssist::Confirm() {
    auto params = PopupTexts{.icon = 20901001, .title = 20902001, .ok = 20904001, .cancel = 20904002}.ToParams();
    params.messageList = {LocaleControl::GetString(20903001), Typed(), LocaleControl::GetString(20903002)};
    OpenPopup("System/Popup_Confirm_2Btn", params, &CreateUserAssist::OnConfirmed);
}

void CreateUserAssist::OnConfirmed(bool isOk) {
    if (!isOk) return AskAgain();
    hasNewToken_ = false;
    if (!LoginControl::ResetCard || IsPlatform(snsPlatform_)) return CreateAccount();
    if (Typed() == UserControl::Nickname()) return OnRenamed(ResponseCode::OK);  // the server would call it taken
    ShowLoading();
    UserControl::ChangeNickname(Typed(), Answer(&CreateUserAssist::OnRenamed));
}

void CreateUserAssist::CreateAccount() {
    ShowLoading();
    LoginControl::CreateAuthentication(provider_, snsPlatform_, idToken_, Typed(), LocaleControl::LanguageCode(),
                                       Answer(&CreateUserAssist::OnCreated));
}

void CreateUserAssist::OnCreated(int code) {
    if (code == ResponseCode::OK || code == ResponseCode::DUPLICATE_ACCOUNT) {
        TrackingControl::TrackEvent(ADJUST_TOKEN::NICKNAME);
        Finish();
    } else if (code == ResponseCode::TOLVAN_SSO_RESPONSE_ERROR) {
        TellAndAskAgain(AccountPopupCodes::serviceDown);
    } else if (TolvanAccountControl::IsStaleToken(code)) {
        if (hasNewToken_) return OnTokenRefreshed(false);
        TolvanAccountControl::RefreshAccessToken(true, Answer(&CreateUserAssist::OnTokenRefreshed));
    } else if (!LoginControl::QuitIfLinkIsRefused(code)) {
        OnRefused(code);
    }
}

void CreateUserAssist::OnTokenRefreshed(bool isNew) {
    const bool isOutage = !hasNewToken_ && TolvanAccountControl::MayRenew();
    if (!isNew) return TellAndAskAgain(isOutage ? AccountPopupCodes::serviceDown : AccountPopupCodes::accountExpired);
    idToken_ = TolvanAccountControl::GetToken();
    hasNewToken_ = true;
    CreateAccount();
}

// The name has changed whatever the league says, and the sign-in that follows asks it again.
void CreateUserAssist::OnRenamed(int code) {
    if (code != ResponseCode::OK) return OnRefused(code);
    ShowLoading();
    Standings::Fetch(Standings::League::Weekly, Answer(&CreateUserAssist::Finish));
}

void CreateUserAssist::OnRefused(int code) {
    if (code == ResponseCode::LOGIN_NOT_STORED) return Refuse(FormPopup::NotStoredNotice());
    Popup::Params notice = NicknameForm::Refusal(code, Typed());
    if (code != ResponseCode::BAD_NICKNAME && code != ResponseCode::DUPLICATE_NICKNAME)
        notice.message = LocaleControl::GetString(code == ResponseCode::AUTH_INFO_CREATE_FAIL ? 110313001 : 110803001);
    Refuse(notice, {0});
}

void CreateUserAssist::TellAndAskAgain(int popupCode) {
    Own(ViewControl::OpenLocalePopup(popupCode, Answer([this] { AskAgain({0}); })));
}

void CreateUserAssist::Finish() {
    GameControl::SetPlayCount(0);
    LoginControl::ResetCard = false;
    Succeed();
}

}
