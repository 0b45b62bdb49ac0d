#pragma once

#include "features/signin/SNSLoginResult.h"

namespace Ext::OrreryExtension {
struct ResponseData;
}

namespace kestrava {

/// The player's account with the maker of the game. Each request shows the indicator, and tells the player what has
/// gone wrong before it answers.
class TolvanAccountControl {
public:
    using Text = const std::string&;
    using Answered = Delegate<void(bool isSuccess)>;
    using Response = OrreryExtension::ResponseData;

    enum class CHECK_RESULT {
        SUCCESS,
        FAILED,
        FAILED_ID_OR_PASSWORD_IS_INCORRECT,
        RETRY,
        TIMEOUT,
        REFRESH_TOKEN,
        LOGIN_FAILED_NOT_VERIFY_EMAIL
    };
    /// How far an account has come.
    enum class Step { Unknown = -1, NoDetails, NotVerified, Complete };
    /// A simple login only proves the password, and leaves nothing behind.
    enum class LoginKind { Simple, Full };

    static constexpr int GENDER_VALUE_NONE = 0, GENDER_VALUE_MAN = 1, GENDER_VALUE_WOMEN = 2;

    static inline PerRun<bool> IsViewJoinEvent;  // the lobby is to invite the player once

    // What was last heard of the account.

    static void SetLoginInfo(Text token);
    static void SetLoginInfo(const TolvanAccountInfo& info);
    static std::string GetToken();
    static std::string GetID();
    static std::string GetUserID();
    static std::string GetEmail();
    static std::string GetYear();
    static int GetGender();    // -1 when nothing is known
    static bool GetMailing();  // true then
    static bool GetIsLinked();
    static bool GetEnableReward();
    static void SetEnableReward(int value);

    // Joining.

    static void CreateAccount(Text id, Text password, Answered callback);
    static void AccountStateCheck(Text id, Text password, bool isNotice, Delegate<void(Step)> callback);
    static void InsertInfo(Text id, Text password, Text email, Text year, int gender, bool mailing, Answered callback);
    static void CertificateEmailCode(Text email, Text code, Answered callback);
    static void RefreshCertificateEmailCode(Text id, Text password, Answered callback);

    // Signing in.

    static void Login(Text id, Text password, LoginKind kind, bool isNotice, SNSLoginCallback callback);
    static void Resume(SNSLoginCallback callback);  // with the stored token
    /// Afterwards `GetToken` is the new one, and so is the stored sign-in if it is a maker account.
    static void RefreshAccessToken(bool isNotice, Answered callback);
    /// After a refresh has failed: whether the service was just out of reach, and has not ended the sign-in.
    static bool MayRenew();
    static bool IsStaleToken(int gameServerCode);
    /// The maker account becomes the sign-in of this device.
    static void ChangeAccountInfo(Text email, Text accessToken, bool isUpdateState);
    static void DeleteTolvanAccountData();

    // The account.

    /// The answer is absent after a failure.
    static void GetInfo(Text accessToken, Delegate<void(Ptr<TolvanAccountInfo>)> callback);
    static void UpdateInfo(Text accessToken, Text year, int gender, bool mailing, Answered callback);
    static void FindID(Text email, Answered callback);
    static void FindPassword(Text email, bool isNotice, Answered callback);
    static void ViewMyGamePage();
    static void RequestTolvanAccountReward(Answered callback);

    /// No outcome comes when the sign-in of this device has ended: the game restarts.
    static void APIErrorCheck(const Response& answer, bool isNotice, Delegate<void(CHECK_RESULT)> callback);

    // For the wheels of birth year and gender.
    static std::vector<std::string> YearTexts();
    static std::vector<std::string> GenderTexts();
    static int ConvertGender(Text text);
    static std::string ConvertGender(int gender);
};

}
