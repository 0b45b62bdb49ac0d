/*
 * Gets a credential from a provider, has the server check it, and carries it on to
 * SetStateLoginSNS. OnCredential sorts out what the provider brought, and CheckCredential asks the
 * server: a known account is confirmed by the player, an unknown one is created, a refusal is
 * explained or its token renewed. The answers come later, so the callbacks hold copies of the
 * result; these copies share what appleResult and tolvanResult point to, and a token or password
 * filled in by one step reaches the next. Attempts that come to nothing mostly end at the chooser.
 */
#include "wiring/TitleScene.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Wait.h"
#include "client/commands/Account.h"
#include "features/services/TrackingControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SequentialLogin.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountControl.h"
#include "native/SystemControl.h"

namespace kestrava {

using enum SNSPlatformType;

void TitleScene::SetStateMembershipLogin() {
    SetState(STATE::MembershipLogin);
    const Callback back = Chooser(LOGIN_INDEX::Membership);
    if (!HasConnection([this] { SetStateMembershipLogin(); }, back)) return;
    const auto signIn = [this, back] {
        // When the answer is no, nothing further is started from here.
        if (MayJoinTolvanAccount(LOGIN_INDEX::Membership))
            service_->SignInAsMember(Either([this] { ConvertMembership(); }, back));
    };
    ViewControl::OpenLocalePopup(membershipEndsPopup, Either(signIn, back));
}

// The member is signed in by now, so the lobby may follow without another call.
void TitleScene::ConvertMembership() {
    const auto converted = [this](const SNSLoginResult& result) {
        OpenLobbyAfterDownload({LOGIN_INDEX::TolvanAccount, result});
    };
    OpenTolvanAccount(true, [this](const TolvanResult&) { SetStateSelectLogin(LOGIN_INDEX::Membership); }, converted);
}

void TitleScene::SetStateProviderLogin(SNSPlatformType platform) {
    if (platform == GOOGLE) SetState(STATE::GoogleLogin);
    if (!HasConnection([=, this] { SetStateProviderLogin(platform); }, Chooser(KindOf(platform)))) return;
    // A sign-in the server has already accepted is used again, so the player need not go through
    // the provider twice.
    if (held_) return SetStateLoginSNS(platform, held_->result, held_->isNew);
    LoadingIndicator::Active();
    service_->SignIn(platform, {this, [=, this](const SNSLoginResult& result) {
        LoadingIndicator::Complete();
        OnCredential(platform, result);
    }});
}

void TitleScene::OnCredential(SNSPlatformType platform, const SNSLoginResult& result) {
    const Ptr<SNSLoginResult::Apple>& apple = result.appleResult;
    // A failed Apple sign-in gets a popup, while a missing token leads back without a word.
    // Whatever passes both tests has a token, and CheckCredential relies on that when it calls
    // value().
    if (apple && !apple->isSuccess) {
        const Callback back = Chooser(LOGIN_INDEX::Apple);
        ViewControl::OpenLocalePopup(AppleLoginControl::IsSystemTooOld(result) ? AccountPopupCodes::systemTooOld
                                                                               : appleFailedPopup,
                                     Either(back, back));
    } else if (!result.Token() || (apple && apple->userId.empty())) {
        ReturnToChooser(platform);
    } else {
        CheckCredential(platform, result);
    }
}

// `renewals` counts the tokens already renewed for this sign-in; it is 0 except when
// RenewTolvanToken calls.
void TitleScene::CheckCredential(SNSPlatformType platform, const SNSLoginResult& result, int renewals) {
    const auto onAnswer = [=, this](const NetworkHandler& handle, bool isSigned) {
        LoadingIndicator::Complete();
        // The failure is looked at first, since isSigned tells something only when the call has
        // succeeded. A known Apple account takes one more trip to the server, for its password,
        // before the player confirms it.
        if (!handle.isSucceed()) OnCredentialRefused(result, handle.code(), renewals);
        else if (!isSigned) CreateAccount(platform, result);
        else if (platform == APPLE) FetchApplePassword(result);
        else ConfirmKnownAccount(platform, result);
    };
    LoadingIndicator::Active();
    Account::checkSNS({this, onAnswer}, int(platform), result.Token().value());
}

void TitleScene::OnCredentialRefused(const SNSLoginResult& result, int code, int renewals) {
    const Callback back = Chooser(LOGIN_INDEX::TolvanAccount);
    // Only a Tolvan sign-in has a tolvanResult, so for the other providers every refusal ends in
    // SetStateMain.
    if (result.tolvanResult && code == ResponseCode::TOLVAN_SSO_RESPONSE_ERROR)
        ViewControl::OpenLocalePopup(AccountPopupCodes::serviceDown, Either(back, back));
    else if (result.tolvanResult && TolvanAccountControl::IsStaleToken(code)) RenewTolvanToken(result, renewals);
    else SetStateMain();  // where the back key works again
}

// Renews the token and checks again, in a circle with CheckCredential and OnCredentialRefused. If
// each new token is found stale too, the checks run with renewals 0, 1, 2 and 3; the fourth
// refusal asks for no further token but goes straight to the popup, after which the account is
// cleared.
void TitleScene::RenewTolvanToken(const SNSLoginResult& result, int renewals) {
    constexpr int mostRenewals = 3;  // a server that likes none of them must not hold the player
    const Callback forget = [this] {
        service_->ClearAccount();
        SetStateSelectLogin(LOGIN_INDEX::TolvanAccount);
    };
    const auto onToken = [=, this](std::optional<std::string> token) {
        // A renewal that failed while another is still permitted keeps the account and only
        // returns to the chooser, where the player can try again.
        if (!token && renewals < mostRenewals && TolvanAccountControl::MayRenew())
            return Chooser(LOGIN_INDEX::TolvanAccount)();
        if (!token)
            return void(ViewControl::OpenLocalePopup(AccountPopupCodes::accountExpired, Either(forget, forget)));
        // Written through the shared pointer, so the copies of the result held by other callbacks
        // have the new token as well.
        result.tolvanResult->token = std::move(*token);
        CheckCredential(TOLVAN_ACCOUNT, result, renewals + 1);
    };
    if (renewals < mostRenewals) service_->RenewTolvanToken({this, onToken});
    else onToken(std::nullopt);
}

// Trades the authorization code for a user id and password. They must be in the result before the
// player confirms, because the login that follows is given that same result.
void TitleScene::FetchApplePassword(const SNSLoginResult& result) {
    const auto onAnswer = [=, this](const NetworkHandler& handle, std::string userId, std::string password) {
        LoadingIndicator::Complete();
        if (!handle.isSucceed()) return GiveUp(APPLE);
        result.appleResult->SetCodeNToken(std::move(userId), std::move(password));
        ConfirmKnownAccount(APPLE, result);
    };
    LoadingIndicator::Active();
    Account::checkAppleID({this, onAnswer}, result.appleResult->GetAuthorizationCode());
}

void TitleScene::ConfirmKnownAccount(SNSPlatformType platform, const SNSLoginResult& result) {
    ViewControl::OpenLocalePopup(knownAccountPopup, Either([=, this] { SetStateLoginSNS(platform, result, false); },
                                                           [=, this] { GiveUp(platform); }));
}

void TitleScene::CreateAccount(SNSPlatformType platform, const SNSLoginResult& result) {
    const auto created = [=, this] {
        constexpr std::string_view event = "Connect_TolvanGame";
        if (platform == TOLVAN_ACCOUNT) TrackingControl::TrackEvent("08_connecting", event, {event}, {{event, 1}});
        SetStateLoginSNS(platform, result, true);
    };
    const auto refused = [=, this] {
        LoginControl::SetConnectingStep(platform, LoginControl::ConnectingStep::None);
        GiveUp(platform);
    };
    // Set before the server is asked; a refusal takes it back to None, while success leaves it as
    // it is here.
    LoginControl::SetConnectingStep(platform, LoginControl::ConnectingStep::Creating);
    // A new Apple account has not been through FetchApplePassword, so it is created from the
    // authorization code.
    const std::string token = platform == APPLE ? result.appleResult->GetAuthorizationCode() : result.Token().value();
    service_->CreateUser(platform, token, Either(created, refused));
}

// For a credential that was obtained but is not going to be used: the provider is signed out
// before the chooser returns. Where there was no credential, ReturnToChooser is called alone.
void TitleScene::GiveUp(SNSPlatformType platform) {
    service_->SignOut(platform);
    ReturnToChooser(platform);
}

void TitleScene::ReturnToChooser(SNSPlatformType platform) {
    const Callback back = Chooser(KindOf(platform));
    if (platform != GOOGLE) return back();
    LoadingIndicator::Active();  // while Google's own screen goes away
    // Not bound to the scene, unlike the other callbacks, so the indicator is completed even if
    // the scene closes during the wait.
    Wait::Active(0.3f, true, [back](const Wait::Handle&) {
        LoadingIndicator::Complete();
        back();
    });
}

// The order of the tests matters: connection first, then a held sign-in, then a finished
// conversion, and only when there is neither does the account flow open. A conversionResult must
// carry its tolvanResult, whose user_id is shown; `again` keeps a copy, so trying again does not
// lose it.
void TitleScene::SetStateTolvanAccountLogin(std::optional<SNSLoginResult> conversionResult) {
    SetState(STATE::TolvanAccountLogin);
    const Callback again = [=, this] { SetStateTolvanAccountLogin(conversionResult); };
    const Callback back = Chooser(LOGIN_INDEX::TolvanAccount);
    if (!HasConnection(again, back)) return;
    if (held_) return SetStateLoginSNS(TOLVAN_ACCOUNT, held_->result, held_->isNew);
    if (conversionResult) {
        const Callback signIn = [=, this] { SetStateLoginSNS(TOLVAN_ACCOUNT, *conversionResult, false); };
        ViewControl::OpenLocalePopupMessageFormat(AccountPopupCodes::joinedAs, conversionResult->tolvanResult->user_id,
                                                  Either(signIn, signIn));
        return;
    }
    const auto failed = [=](const TolvanResult& result) {
        // A wrong id or password opens the flow again, and any other failure returns to the
        // chooser. HasTolvanAccountData has to come first, as it guards the pointer read after it.
        const bool mistyped =
            result.HasTolvanAccountData() && result.snsLoginResult.tolvanResult->isIncorrectIDorPassword;
        (mistyped ? again : back)();
    };
    OpenTolvanAccount(false, failed, [this](const SNSLoginResult& result) { OnCredential(TOLVAN_ACCOUNT, result); });
}

// Greets the player after the flow, and then goes on; unless the account asks for a new start.
void TitleScene::OpenTolvanAccount(bool isConversion, Delegate<void(const TolvanResult&)> failed,
                                   Delegate<void(const SNSLoginResult&)> next) {
    const auto onResult = [=, this](const TolvanResult& result) {
        if (result.state != TolvanResult::STATE::SUCCESS) return failed(result);
        const SNSLoginResult::TolvanAccount& account = *result.snsLoginResult.tolvanResult;
        // The lambda copies the whole result, because the popup is answered after onResult has
        // returned.
        Callback then = Step([=] { next(result.snsLoginResult); });
        // A restart outranks a new account: with both set, the player sees the joinedAs greeting
        // and then the restart popup, and `next` is never called.
        if (account.isRestartSystem)
            then = [] {
                ViewControl::OpenLocalePopup(AccountPopupCodes::restartNeeded, [](bool) { SystemControl::Reset(); });
            };
        else if (account.isCreateAccount) return ViewControl::OpenTolvanAccountJoinComplete(then);
        ViewControl::OpenLocalePopupMessageFormat(AccountPopupCodes::joinedAs, account.user_id, Either(then, then));
    };
    service_->OpenTolvanAccount(isConversion, false, {this, onResult});
}

void TitleScene::RequestSequentialLogin(Callback callback) {
    LoadingIndicator::Active();
    service_->EnterQueue({this, [this, callback](bool isQueued) {
        LoadingIndicator::Complete();
        const Ptr<SequentialLogin> ticket = LoginControl::SequentialLoginData;
        // Without a ticket the wait counts as 0 seconds and passes. A wait exactly at the limit
        // passes too; a longer one, or a failure to get into the queue, opens the popup and drops
        // the callback.
        if (isQueued && (ticket ? ticket->WaitSeconds() : 0) <= SignInTuning::sequentialLoginMaxWaitTime)
            service_->WaitInQueue(Either([callback] {
                // A restart may have been forced during the wait, and then the sign-in must not
                // begin.
                if (!SystemControl::ForcedRestart) callback();
            }, nullptr));
        else ViewControl::OpenTryLoginTooMuchTime();
    }});
}

}
