#include "features/signin/SignInTuning.h"

#include "foundation/Resets.h"

namespace kestrava {

static const Resets signInTuningResets{SignInTuning::NicknameMinLength,
                                       SignInTuning::NicknameMaxLength,
                                       SignInTuning::PasswordMinLength,
                                       SignInTuning::PasswordMaxLength,
                                       SignInTuning::TolvanAccountID_MinLength,
                                       SignInTuning::TolvanAccountID_MaxLength,
                                       SignInTuning::TolvanAccountPassword_MinLength,
                                       SignInTuning::TolvanAccountPassword_MaxLength,
                                       SignInTuning::sequentialLoginPopupSkipTime,
                                       SignInTuning::sequentialLoginMaxWaitTime,
                                       SignInTuning::IsTolvanAccountJoinEventPopup,
                                       SignInTuning::IsEnableTolvanAccountJoin,
                                       SignInTuning::GoogleLoginValue,
                                       SignInTuning::FacebookLoginValue,
                                       SignInTuning::AppleLoginValue};

}
