#pragma once

#include "features/signin/InfoAccountAssists.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/TolvanAccountAssist.h"

namespace kestrava {

/// The questions that the hub's account panel leaves to others. A test gives it one whose answers are scripted.
class AccountService {
public:
    virtual ~AccountService() = default;

    virtual void ChooseLink(const InfoLoginAssist::Callback& callback) { InfoLoginAssist::Open(true, callback); }
    virtual void AskToLogOut(const InfoLoginAssist::Callback& callback) { InfoLogoutAssist::Open(callback); }
    virtual void Leave(const Delegate<void(bool isDeleted)>& callback);
    virtual void Join(const Delegate<void(const TolvanAccountAssist::PopupResult&)>& callback);
    virtual void SignIn(SNSPlatformType platform, const SNSLoginCallback& callback);
    virtual void Connect(SNSPlatformType platform, const std::string& account, const std::string& token,
                         const Delegate<void(int code)>& callback);
};

}
