#include "features/player/hub/AccountService.h"

#include "features/signin/LoginControl.h"

namespace kestrava {

void AccountService::Leave(const Delegate<void(bool)>& callback) {
    LeaveAssist::Open(LoginControl::IsMembership, callback);
}

void AccountService::Join(const Delegate<void(const TolvanAccountAssist::PopupResult&)>& callback) {
    TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true, callback);
}

void AccountService::SignIn(SNSPlatformType platform, const SNSLoginCallback& callback) {
    if (platform == SNSPlatformType::GOOGLE) GoogleSignInControl::OnSignIn(callback);
    else if (platform == SNSPlatformType::FACEBOOK) FacebookControl::OnSignIn(callback);
    else AppleLoginControl::Open(false, callback);
}

void AccountService::Connect(SNSPlatformType platform, const std::string& account, const std::string& token,
                             const Delegate<void(int)>& callback) {
    LoginControl::ConnectSNS(platform, account, token, callback);
}

}
