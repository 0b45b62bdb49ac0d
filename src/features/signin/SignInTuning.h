#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The limits and switches of signing in. The game's configuration table overwrites them.
struct SignInTuning {
    static inline PerRun<int> NicknameMinLength{2}, NicknameMaxLength{12};
    static inline PerRun<int> PasswordMinLength{6}, PasswordMaxLength{20};
    static inline PerRun<int> TolvanAccountID_MinLength{6}, TolvanAccountID_MaxLength{20};
    static inline PerRun<int> TolvanAccountPassword_MinLength{6}, TolvanAccountPassword_MaxLength{20};
    static inline PerRun<int> sequentialLoginPopupSkipTime{3},
        sequentialLoginMaxWaitTime{1800};  // seconds in the queue
    static inline PerRun<bool> IsTolvanAccountJoinEventPopup, IsEnableTolvanAccountJoin{true};
    static inline PerRun<bool> GoogleLoginValue{true}, FacebookLoginValue{true}, AppleLoginValue{true};
};

}
