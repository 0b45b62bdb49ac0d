#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/player/hub/InfoPanels.h"
#include "features/signin/SignInService.h"

namespace kestrava {

/// What a button of the hub's account panel starts: linking, unlinking, logging out, leaving. Whatever changes who
/// is signed in ends in a restart. The caller learns whether the hub is to close.
class InfoAccountAssist : public PopupAssist<InfoAccountAssist, bool> {
public:
    static void Open(InfoAccountView::EVENT event, Callback callback,
                     Ptr<SignInService> service = New<SignInService>()) {
        Start(std::move(callback), &InfoAccountAssist::Begin, event, std::move(service));
    }

private:
    void Begin(InfoAccountView::EVENT event, Ptr<SignInService> service);
    void BackToHub() { Complete(false); }
    void CloseHub() { Complete(true); }
    void Restart();

    void OnEventSignup();
    void OnAccountChosen(bool isConfirmed, ACCOUNT_TYPE type);
    bool CanJoin();
    void OnEventRegularSignup();
    void OnTolvanAccountAnswered(const TolvanAccountResult& result);
    void AnnounceRestart();

    void SignIn(SNSPlatformType platform);
    void OnSignedIn(const SNSLoginResult& result);
    void Connect(const std::string& account, const std::string& token);
    void OnConnected(int code);
    void OnSwitchAnswered(bool isOk);
    void GiveUpLink();

    void OnEventTolvanAccountMyGame();
    void OnEventLeave();
    void OnLeft(bool isConfirmed);
    void OnLogoutAnswered(bool isConfirmed, ACCOUNT_TYPE type);
    void OnEventSignout();
    void OnEventSignoutCheck(bool isOk);
    void OnSignoutConfirmed(bool isOk);
    void OnDisconnected(bool) { BackToHub(); }

    Ptr<SignInService> service_;
    SNSPlatformType platform_ = SNSPlatformType::NONE;
};

}
