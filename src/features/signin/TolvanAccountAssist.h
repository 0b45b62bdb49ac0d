#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/signin/SignInChoices.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/signin/popups/TolvanAccountPopups.h"

namespace kestrava {

class NetworkHandler;

/// Leads the player through making a maker account, signing in to one, or linking the present player to one.
/// After a success that account is the sign-in of this device.
class TolvanAccountAssist : public PopupAssist<TolvanAccountAssist, TolvanAccountResult> {
public:
    using STATE = TolvanAccountPopup::STATE;
    using PopupResult = TolvanAccountResult;

    /// With `isNeedConversion` the player who is signed in is to be linked.
    static void Open(STATE state, bool isNeedConversion, bool isInLobby, Delegate<void(const PopupResult&)> callback) {
        Start([callback](PopupResult result) { callback(result); }, &TolvanAccountAssist::Begin, state,
              isNeedConversion, isInLobby);
    }

private:
    using Step = TolvanAccountControl::Step;
    using Self = TolvanAccountAssist;
    using OnLogin = void (Self::*)(const SNSLoginResult&);

    void Begin(STATE state, bool isNeedConversion, bool isInLobby);
    void GoNext(STATE state);
    void ComeBack() { Show(popup_); }
    void TellAndComeBack(int popupCode);
    void DataVerifyCheck();
    void OnContinue();
    void Login(OnLogin next);
    void Finish(const SNSLoginResult& login);
    void GiveUp() { Complete({}); }

    // Making one.
    void CreateAccount();
    void InsertInfo();
    void ResendCode();
    void OnCertified(bool isOk);
    void ConvertNewAccount(const SNSLoginResult& login);
    void ResumeJoining(Step step);

    // Linking to one by its id and password.
    void Convert();
    void OnProved(const SNSLoginResult& login);
    void TellOfLink(const SNSLoginResult& login);
    void CheckState();
    void OnConversionRefused(int code);
    void FinishOrRestart(const SNSLoginResult& login);

    // Signing in to one.
    void OnJoin();
    void OnCredentials(bool isOk, std::string id, std::string password);
    void OnJoined(const SNSLoginResult& login);
    void AskToSwitch(const SNSLoginResult& login);

    Ref<TolvanAccountPopup> popup_;
    STATE state_{};
    std::string id_, password_, email_;
    bool isNeedConversion_ = false, isInLobby_ = false;
    bool isRestartSystem_ = false, isCreateAccount_ = false;
    bool isConnected_ = false;  // in a way that analytics are told of
};

}
