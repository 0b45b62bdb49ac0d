#pragma once

#include "features/signin/LoginControl.h"
#include "features/signin/SignInChoices.h"

namespace kestrava {

/// All that the title and the hub ask of others to sign a player in and out, with Google, Facebook, Apple and the
/// maker's account treated alike. A test gives them one whose answers are scripted.
class SignInService {
public:
    using Answered = Delegate<void(bool isSuccess)>;
    using OnTolvanAccount = Delegate<void(const TolvanAccountResult& result)>;
    using OnToken = Delegate<void(std::optional<std::string> token)>;

    virtual ~SignInService() = default;

    // What the player is asked.
    virtual void Choose(LOGIN_INDEX preselected, const Delegate<void(LOGIN_INDEX chosen)>& callback);
    virtual void SignInAsMember(const Answered& callback);
    virtual void OpenTolvanAccount(bool isConversion, bool isInLobby, const OnTolvanAccount& callback);
    virtual void CreateUser(SNSPlatformType platform, const std::string& token, const Answered& callback);
    virtual void ChooseLink(const OnAccountType& callback);
    virtual void AskToLogOut(const OnAccountType& callback);
    virtual void Leave(const Answered& callback);

    // The providers. The maker's account is signed in to through its own flow.
    virtual void SignIn(SNSPlatformType platform, const SNSLoginCallback& callback);
    virtual void Resume(SNSPlatformType platform, const SNSLoginCallback& callback);  // as quietly as it can
    virtual void SignOut(SNSPlatformType platform);
    virtual void CleanUp(SNSPlatformType platform);  // after a run that ended half way
    virtual void RenewTolvanToken(const OnToken& callback);

    // The game's own account.
    virtual void LoginAuto(const LoginControl::LoginCallback& callback);
    virtual void LoginAsGuest(const LoginControl::LoginCallback& callback);
    virtual void LoginSNS(SNSPlatformType platform, const SNSLoginResult& result,
                          const LoginControl::LoginCallback& callback);
    virtual void Connect(SNSPlatformType platform, const std::string& account, const std::string& token,
                         const LoginControl::Callback& callback);
    virtual void ClearAccount();
    virtual void EnterQueue(const Answered& callback);
    virtual void WaitInQueue(const Answered& callback);
};

LOGIN_INDEX KindOf(SNSPlatformType platform);
/// Grants and shows what came with a sign-in, if anything did, and then goes on.
void ShowLoginRewards(const Rewards& rewards, const Delegate<void()>& next);

}
