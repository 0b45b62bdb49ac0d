#pragma once

#include "client/records/Reward.h"
#include "features/player/UserControl.h"
#include "features/signin/SNSLoginResult.h"
#include "features/signin/SignInChoices.h"
#include "features/signin/StoredLogins.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

class NetworkHandler;
class SequentialLogin;
struct Authentication;

/// Who is signed in, with which credentials the next start signs in again, and the switches of this device.
class LoginControl {
public:
    using Text = const std::string&;
    using Callback = Delegate<void(int code)>;
    /// The result code, and what was granted on the way in.
    using LoginCallback = Delegate<void(int code, const Rewards& goods)>;
    /// Changes that the server has not heard of yet: added, or removed.
    using Favorites = OrderedMap<int16_t, bool>;

    /// How far turning a platform's sign-in into a player had come.
    enum class ConnectingStep { None, Creating, LoggingIn };

    // This run.

    static inline PerRun<bool> IsOpened;
    static inline PerRun<int> GamePlayCount;           // stages that were started
    static inline PerRun<bool> isCreatedNow;           // the account was made in this run
    static inline PerRun<bool> isAutoLogin;            // the last login used what was stored
    static inline PerRun<bool> ResetCard;              // the newcomer starts over, and is to choose a name again
    static inline PerRun<std::string> strChangeLogin;  // "guest_google", until analytics have been told
    static inline PerRun<Rewards> LoginProvideList;

    static void Open();
    static void Close() { IsOpened = false; }
    static bool IsLogined() { return UserControl::IsOpened(); }
    static DateTime CreatedAt();
    static void SetCreatedAt(DateTime time);
    static double CreationIntervalDays();  // 3650 before the first login
    static void AddProvideList(const Rewards& goods);

    // The stored account (LoginControl.cpp). Every platform's has the provider GUEST.

    static AuthProvider Provider();
    static SNSPlatformType SNSPlatform();
    static std::string AccountCode();
    static std::string LoginAccessToken();
    static int64_t AuthObjectId();
    static std::optional<AuthProvider> MemberofProvider();  // as analytics were last told
    static void ReportMemberKind();

    static bool IsGuest() { return IsOf(SNSPlatformType::NONE); }
    static bool IsMembership() { return Provider() == AuthProvider::MEMBERSHIP; }
    static bool IsGoogle() { return IsOf(SNSPlatformType::GOOGLE); }
    static bool IsFacebook() { return IsOf(SNSPlatformType::FACEBOOK); }
    static bool IsAppleAccount() { return IsOf(SNSPlatformType::APPLE); }
    static bool IsTolvanAccount() { return IsOf(SNSPlatformType::TOLVAN_ACCOUNT); }
    static std::optional<SNSPlatformType> LinkedPlatform();  // Google, Facebook or Apple
    static bool IsAccountExists() { return !AccountCode().empty(); }
    static bool IsLoginAvailable() { return AuthObjectId() != 0; }

    // These are on disk at once: the next start needs them just when this run does not end well.
    static void SetupAccount(AuthProvider provider, SNSPlatformType snsPlatform, Text accountCode, Text accessToken,
                             bool isUpdateData = true);
    static void SetAuthObjectId(int64_t id);
    /// A guest is kept, and can be signed in to again.
    static void ClearAccount(bool isDeleteTolvanAccountData);
    /// Before somebody else's login is set up.
    static void KeepFormerGuest();
    static bool KnowsGuest();
    static bool KnowsMember();
    /// How the account was signed in to that was cleared last: the title offers it first.
    static LOGIN_INDEX FormerKind();
    static ConnectingStep ConnectingStepOf(SNSPlatformType platform);
    static void SetConnectingStep(SNSPlatformType platform, ConnectingStep step);

    // Switches of the device and of its player (LoginControlPrefs.cpp).

    static bool bDuplicateLogin();
    static void SetDuplicateLogin(bool isDuplicate);
    static bool IsPlayBgmSound();
    static void SetIsPlayBgmSound(bool isOn);
    static bool IsPlayEffectSound();
    static void SetIsPlayEffectSound(bool isOn);
    static void SetBgmSound();  // hands the stored switch to the player of music
    static void SetEffectSound();
    static int MusicSorting();
    static void SetMusicSorting(int sorting);
    static int GroupSorting();
    static void SetGroupSorting(int sorting);

    static int SortType();
    static void SetSortType(int type);
    static bool IsFavoriteSort();
    static void SetIsFavoriteSort(bool isOn);
    static Favorites MusicFavoriteList();
    static void SetMusicFavoriteList(const Favorites& favorites);
    static Favorites GroupFavoriteList();
    static void SetGroupFavoriteList(const Favorites& favorites);
    static DateTime LastSendTime();
    static void SetLastSendTime(DateTime time);
    static std::string GetSerializedString(const Favorites& favorites);  // "101,1,7,0"
    static Favorites GetDeserializedString(std::string_view text);

    // Signing in (LoginControlLogin.cpp). The answer comes when all that the lobby needs is there.

    static void Login(AuthProvider provider, SNSPlatformType snsPlatform, Text accountCode, Text accessToken,
                      bool isAutoLogin, LoginCallback callback);
    static void LoginAuto(LoginCallback callback);
    /// With the first of this device's guests that the server knows: it may be another server than before, or have got
    /// its old players back.
    static void LoginAsGuest(LoginCallback callback);
    static void LoginSNS(SNSPlatformType snsPlatform, const SNSLoginResult& result, bool isAutoLogin,
                         LoginCallback callback);
    /// Signs in again without asking the player or loading anything, for a new token.
    static void UpdateAccessToken(Callback callback);
    static void RefreshAccessToken(Callback callback);
    /// Tells analytics of `strChangeLogin`, if there is any.
    static void ReportChangeOfLogin();

    // Making and changing accounts (LoginControlAccount.cpp). None is made or changed whose new login cannot be stored:
    // the code is then LOGIN_NOT_STORED.

    static void CreateAuthentication(AuthProvider provider, SNSPlatformType snsPlatform, Text idToken, Text nickname,
                                     Language language, Callback callback);
    static void ChangeAuth(AuthProvider provider, Text id, Text accessToken,
                           Delegate<void(int code, const Rewards& rewards)> callback);
    static void ChangeEmail(Text email, Text password, Callback callback);
    static void ChangePassword(Text password, Text passwordNew, Callback callback);
    static void ConnectSNS(SNSPlatformType snsPlatform, Text email, Text idToken, Callback callback);
    static void DisconnectSNS(Delegate<void(bool isSuccess)> callback);
    /// For a link that the server refuses outright: says so, and ends the game. False for any other code.
    static bool QuitIfLinkIsRefused(int code);

    // The queue in front of a crowded server (SequentialLogin.cpp).

    static inline PerRun<Ptr<class SequentialLogin>> SequentialLoginData;  // its last answer
    static uint64_t SequentialLoginID();
    /// False only when the queue itself is overrun.
    static void SequentialLogin(Delegate<void(bool isAdmitted)> callback);
    static void SequentialLoginCancel();
    static void InitSequentialLoginData();

private:
    /// One attempt to sign in through a platform.
    struct Attempt {
        SNSPlatformType platform;
        SNSLoginResult result;
        bool isAuto = false;
        bool isRepeated = false;  // after the server has refused a token
        LoginCallback callback;
    };

    static bool IsOf(SNSPlatformType platform) { return !IsMembership() && SNSPlatform() == platform; }
    /// From the next call on it may be the only way in. False when it cannot be stored: then the call must not be made.
    static bool KeepOfferedLogin(AuthProvider provider, Text accountCode, Text password);
    static void SettleOfferedLogin(bool isTaken);

    static void LoginStored(LoginCallback callback);
    static void TryGuests(std::vector<StoredLogins::Login> guests, LoginCallback callback);
    static void AskPlatform(Attempt attempt);
    static void SendLoginSNS(Attempt attempt);
    static void SendAppleLogin(const Attempt& attempt);
    static void OnLoginSNS(const Attempt& attempt, const NetworkHandler& handle, Ptr<Player> player, DateTime createdAt,
                           std::optional<int64_t> authObjectId);
    static void OnLoginSNSFailed(const Attempt& attempt, int code);
    static void ReloginSNS(const Attempt& attempt);
    static void Admit(Ptr<Player> player, DateTime createdAt, int64_t authObjectId, LoginCallback callback);
    static void LoginStepFinal(int result, const LoginCallback& callback);
    static void Renew(Callback callback, bool mayRefreshTolvanToken);
    static void CreateAccount(AuthProvider provider, Text nickname, Language language, Callback callback);
    static void CreateSNSAccount(const Authentication& auth, Text idToken, Text nickname, SNSPlatformType snsPlatform,
                                 Language language, Callback callback);
    static void ChangeAuthentication(Text password, AuthProvider newProvider, Text newId, Text newPassword,
                                     Delegate<void(int code, const Rewards& rewards)> callback);
};

}
