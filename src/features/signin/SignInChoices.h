#pragma once

#include "features/signin/SNSLoginResult.h"

// What the questions about accounts are answered with.

namespace kestrava {

/// The ways in that the title offers.
enum class LOGIN_INDEX { Membership, Google, Guest, Facebook, Apple, TolvanAccount, None };

/// The accounts that the hub links to, and logs out of.
enum class ACCOUNT_TYPE { RegularTolvanAccount, RegularGoogle, RegularFacebook, RegularApple };
using OnAccountType = Delegate<void(bool isConfirmed, ACCOUNT_TYPE type)>;

/// How the dialogue about the maker's account has ended.
struct TolvanAccountResult {
    enum class STATE { SUCCESS, FAILED };

    STATE state = STATE::FAILED;
    SNSLoginResult snsLoginResult;

    bool HasTolvanAccountData() const { return snsLoginResult.HasTolvanAccountData(); }
};

}
