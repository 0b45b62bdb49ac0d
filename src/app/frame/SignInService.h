#pragma once

#include "features/goods/ProvideControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/TitleLoginAssist.h"

#include <span>

namespace kestrava {

/// What the title needs to know of Google, Facebook, Apple and the maker's account, so that it treats them alike.
struct SignInService {
    SNSPlatformType platform;
    LOGIN_INDEX kind;
    void (*signIn)(const SNSLoginCallback& callback);    // asks the player
    void (*resume)(const SNSLoginCallback& callback);    // as quietly as it can
    void (*signOut)();
    void (*cleanUp)();                                   // after a run that ended half way
    /// The token by which the server knows the account. Absent when the sign-in has failed, or is another's.
    std::optional<std::string> (*token)(const SNSLoginResult& result);

    static std::span<const SignInService> All();
    static const SignInService& Of(SNSPlatformType platform) { return All()[size_t(platform)]; }
};

/// Grants and shows what came with a sign-in, if anything did, and then goes on.
void ShowLoginRewards(const ProvideControl::Rewards& rewards, const Delegate<void()>& next);

}
