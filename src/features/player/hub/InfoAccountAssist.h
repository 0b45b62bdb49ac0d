#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/player/hub/AccountService.h"
#include "features/player/hub/InfoPanels.h"

namespace kestrava {

/// What a button of the hub's account panel starts: linking, unlinking, logging out, leaving. Whatever changes who
/// is signed in ends in a restart. The caller learns whether the hub is to close.
class InfoAccountAssist : public PopupAssist<InfoAccountAssist, bool> {
public:
    static void Open(InfoAccountView::EVENT event, Callback callback,
                     Ptr<AccountService> service = New<AccountService>()) {
        Start(std::move(callback), &InfoAccountAssist::Begin, event, std::move(service));
    }

private:
    void Begin(InfoAccountView::EVENT event, Ptr<AccountService> service);
    void BackToHub() { Complete(false); }
    void CloseHub() { Complete(true); }
    void Restart();

    void OnEventSignup();
    void OnAccountChosen(bool isConfirmed, InfoLoginAssist::ACCOUNT_TYPE type);
    bool CanJoin();
    void OnEventRegularSignup();
    void OnTolvanAccountAnswered(const TolvanAccountAssist::PopupResult& result);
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
    void OnLogoutAnswered(bool isConfirmed, InfoLoginAssist::ACCOUNT_TYPE type);
    void OnEventSignout();
    void OnEventSignoutCheck(bool isOk);
    void OnSignoutConfirmed(bool isOk);
    void OnDisconnected(bool) { BackToHub(); }

    Ptr<AccountService> service_;
    SNSPlatformType platform_ = SNSPlatformType::NONE;
};

}
