#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The limits and switches of signing in. The game's configuration table overwrites them.
struct SignInTuning {
    static inline int NicknameMinLength = 2, NicknameMaxLength = 12;
    static inline int PasswordMinLength = 6, PasswordMaxLength = 20;
    static inline int TolvanAccountID_MinLength = 6, TolvanAccountID_MaxLength = 20;
    static inline int TolvanAccountPassword_MinLength = 6, TolvanAccountPassword_MaxLength = 20;
    static inline int sequentialLoginPopupSkipTime = 3, sequentialLoginMaxWaitTime = 1800;  // seconds in the queue
    static inline bool IsTolvanAccountJoinEventPopup = false, IsEnableTolvanAccountJoin = true;
    static inline bool GoogleLoginValue = true, FacebookLoginValue = true, AppleLoginValue = true;
};

}
