#pragma once

#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/TitleLoginAssist.h"
#include "features/signin/TolvanAccountAssist.h"

namespace kestrava {

/// All that the title asks of others to sign a player in, with Google, Facebook, Apple and the maker's account
/// treated alike. A test gives the title one whose answers are scripted.
class SignInService {
public:
    using Answered = Delegate<void(bool isSuccess)>;
    using OnTolvanAccount = Delegate<void(const TolvanAccountAssist::PopupResult& result)>;
    using OnToken = Delegate<void(std::optional<std::string> token)>;

    virtual ~SignInService() = default;

    // What the player is asked.
    virtual void Choose(LOGIN_INDEX preselected, const Delegate<void(LOGIN_INDEX chosen)>& callback);
    virtual void SignInAsMember(const Answered& callback);
    virtual void OpenTolvanAccount(bool isConversion, const OnTolvanAccount& callback);
    virtual void CreateUser(SNSPlatformType platform, const std::string& token, const Answered& callback);

    // The providers. The maker's account is signed in to through its own flow.
    virtual void SignIn(SNSPlatformType platform, const SNSLoginCallback& callback);
    virtual void Resume(SNSPlatformType platform, const SNSLoginCallback& callback);  // as quietly as it can
    virtual void SignOut(SNSPlatformType platform);
    virtual void CleanUp(SNSPlatformType platform);  // after a run that ended half way
    virtual void RenewTolvanToken(const OnToken& callback);

    // The game's own account.
    virtual void LoginAuto(const LoginControl::LoginCallback& callback);
    virtual void LoginSNS(SNSPlatformType platform, const SNSLoginResult& result,
                          const LoginControl::LoginCallback& callback);
    virtual void ClearAccount();
    virtual void EnterQueue(const Answered& callback);
    virtual void WaitInQueue(const Answered& callback);
};

LOGIN_INDEX KindOf(SNSPlatformType platform);
/// The token by which the server knows the account. Absent when the sign-in has failed.
std::optional<std::string> TokenOf(const SNSLoginResult& result);

/// Grants and shows what came with a sign-in, if anything did, and then goes on.
void ShowLoginRewards(const ProvideControl::Rewards& rewards, const Delegate<void()>& next);

}
