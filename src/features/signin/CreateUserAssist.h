#pragma once

#include "features/signin/FormAssist.h"
#include "features/signin/SNSLoginResult.h"

namespace kestrava {

/// Greets a new player, asks for a nickname, and creates the account. One who starts over only takes a new name.
class CreateUserAssist : public FormAssist<CreateUserAssist> {
public:
    static void Open(Callback callback, AuthProvider provider, SNSPlatformType snsPlatform, std::string idToken) {
        Start(std::move(callback), &CreateUserAssist::Welcome, provider, snsPlatform, std::move(idToken));
    }

private:
    void Welcome(AuthProvider provider, SNSPlatformType snsPlatform, std::string idToken);
    void AskForNickname(bool isOk);
    void Confirm();
    void OnConfirmed(bool isOk);
    void CreateAccount();
    void OnCreated(int code);
    void OnTokenRefreshed(bool isNew);
    void OnRenamed(int code);
    void OnRefused(int code);
    void TellAndAskAgain(int popupCode);
    void Finish();

    AuthProvider provider_{};
    SNSPlatformType snsPlatform_{};
    std::string idToken_;
    bool hasNewToken_ = false;
};

}
