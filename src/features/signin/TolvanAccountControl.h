#pragma once

#include "features/signin/SNSLoginResult.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The player's account with the maker of the game.
class TolvanAccountControl {
public:
    using Answered = Delegate<void(bool isSuccess)>;

    static inline bool IsViewJoinEvent = false;        // the lobby is to invite the player once
    static inline SNSLoginResult::TolvanAccount Info;  // as it was last fetched

    static bool GetEnableReward() {
        NotBuilt("The Tolvan account");
        return false;
    }
    /// The answer is absent after a failure.
    static void GetInfo(const std::string& /*accessToken*/,
                        const Delegate<void(Ptr<SNSLoginResult::TolvanAccount>)>& callback) {
        NotBuilt("The Tolvan account", callback, nullptr);
    }
    static void RefreshAccessToken(bool /*isNotice*/, const Answered& callback) {
        NotBuilt("The Tolvan account", callback, false);
    }
    static void RequestTolvanAccountReward(const Answered& callback) {
        NotBuilt("The Tolvan account", callback, false);
    }
    static void ViewMyGamePage() { NotBuilt("The Tolvan account"); }
    static void DeleteTolvanAccountData() { NotBuilt("The Tolvan account"); }
};

}
