#pragma once

#include "foundation/JsonRequest.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

/// The tokens with which a maker account stays signed in.
struct TokenInfo {
    std::string access_token, token_type;
    uint64_t expires_in = 0;  // seconds
    std::string refresh_token;
    RECORD(access_token, token_type, expires_in, refresh_token)
};

/// The maker's account service. Calls travel side by side, apart from the game's queue, and their answers are
/// handed on unread. An answer's address may hold a token: never log it.
class TolvanAccount {
public:
    using Callback = Delegate<void(const OrreryExtension::ResponseData&)>;
    using Text = const std::string&;

    enum class URL_TYPE {
        CREATE_ACCOUNT,
        ACCOUNT_STATE_CHECK,
        INSERT_INFO,
        VERIFY_EMAIL,
        VERIFY_REFRESH_EMAIL,
        LOGIN,
        REFRESH_TOKEN,
        UPDATE_INFO,
        GET_INFO,
        FIND_EMAIL,
        FIND_PASSWORD
    };

    /// The "code" of an answer.
    struct ResponseCode {
        enum : int64_t {
            OK = 200,
            UNKNOWN = -100,
            INVALID_ID_FORMAT = -101,
            INVALID_PASSWORD_FORMAT = -102,
            INVALID_EMAIL_FORMAT = -103,
            ID_ALREADY_EXISTS = -104,
            EMAIL_ALREADY_EXISTS = -105,
            ID_OR_PASSWORD_IS_INCORRECT = -106,
            IS_NOT_IN_THE_PROCESS_OF_SIGN_IN = -107,
            EMAIL_COULD_NOT_BE_SENT = -108,
            VERIFICATION_CODE_IS_INVALID = -109,
            ACCOUNT_REGISTRATION_FAILED_EMAIL = -110,
            ACCOUNT_REGISTRATION_FAILED_NOT_MATCHED_CLIENT = -111,
            LOGIN_FAILED_NOT_FOUND_ACCOUNT = -112,
            LOGIN_FAILED_NOT_VERIFY_EMAIL = -113,
            ACCESS_TOKEN_EXPIRED = -114,
            REFRESH_TOKEN_EXPIRED = -115,
            TOKEN_VERITY_FAILED = -116,
            LOGIN_FAILED_NOT_FOUND_EMAIL = -117,
            UNSIGNED_ID = -119,
            SIGNED_ACCOUNT = -120,
            VERIFY_CODE_EXPIRED = -121,
            DB_ERROR = -200,
            PARAMETER_ERROR = -300,
            INVALID_REQUEST = -400,
            INVALID_CLIENT = -401,
            INVALID_GRANT = -402,
            UNAUTHORIZED_CLIENT = -403,
            UNSUPPORTED_GRANT_TYPE = -404,
            INVALID_SCOPE = -405,
            INVALID_AUTHORIZATION = -406,
        };
    };

    static std::string Address(bool isDevUrl);
    /// With the places of its query still open; empty for a type that there is not.
    static std::string GetTolvanAccountUrl(URL_TYPE type, bool isDevUrl);

    static void CreateAccount(Text id, Text pw, Text packageName, bool isDevUrl, Callback callback);
    static void AccountStateCheck(Text id, Text pw, bool isDevUrl, Callback callback);
    static void InsertInfo(Text id, Text pw, Text email, Text year, int gender, bool isReceiveMail, Text region,
                           bool isDevUrl, Callback callback);
    static void CertificateEmailCode(Text email, Text code, bool isDevUrl, Callback callback);
    static void RefreshCertificateEmailCode(Text id, Text pw, Text region, bool isDevUrl, Callback callback);
    static void Login(Text id, Text pw, bool isDevUrl, Callback callback);
    static void RefreshToken(Text refreshToken, bool isDevUrl, Callback callback);
    static void UpdateInfo(Text accessToken, Text birth, int gender, bool isMailing, bool isDevUrl, Callback callback);
    static void GetInfo(Text accessToken, bool isDevUrl, Callback callback);
    static void FindID(Text email, Text region, bool isDevUrl, Callback callback);
    static void FindPassword(Text email, Text region, bool isDevUrl, Callback callback);
};

}
