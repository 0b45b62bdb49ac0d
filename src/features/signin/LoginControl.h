#pragma once

#include "client/ResponseCode.h"
#include "client/records/PlayerRecords.h"
#include "features/goods/ProvideControl.h"
#include "features/player/UserControl.h"
#include "features/signin/SNSLoginResult.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// Who is signed in, and with which credentials the next start signs in again.
class LoginControl {
public:
    /// The result code, and the rewards that came with the sign-in.
    using LoginCallback = Delegate<void(int code, const ProvideControl::Rewards& rewards)>;
    /// How far linking an account had come.
    enum class ConnectingStep { None, Creating, LoggingIn };

    static inline bool IsAccountExists = false;
    static inline bool IsLoginAvailable = false;
    static inline bool IsMembership = false;
    static inline bool IsTolvanAccount = false;
    static inline bool ResetCard = false;  // the tutorial is over, and the player still has no name
    static inline AuthProvider Provider = AuthProvider::GUEST;
    static inline std::optional<AuthProvider> MemberofProvider;         // as analytics were last told
    static inline SNSPlatformType SNSPlatform = SNSPlatformType::NONE;  // to which the player is linked
    static inline std::string AccountCode;
    static inline std::string LoginAccessToken;
    static inline uint64_t SequentialLoginID = 0;  // the ticket for the queue
    static inline int SequentialLoginWaitSeconds = 0;

    static int MusicSorting() { return 0; }
    static int GroupSorting() { return 200; }
    static OrderedMap<int16_t, bool> GroupFavoriteList() { return {}; }
    static void SetGroupFavoriteList(const OrderedMap<int16_t, bool>&) { NotBuilt("Storing favourites"); }
    static int SortType() { return 0; }
    static bool IsFavoriteSort() { return false; }
    static OrderedMap<int16_t, bool> MusicFavoriteList() { return {}; }
    static void SetMusicFavoriteList(const OrderedMap<int16_t, bool>&) { NotBuilt("Storing favourites"); }

    static bool IsLogined() { return UserControl::IsOpened(); }
    static bool IsGuest() { return Provider == AuthProvider::GUEST && SNSPlatform == SNSPlatformType::NONE; }
    /// Google, Facebook or Apple.
    static std::optional<SNSPlatformType> LinkedPlatform() {
        const bool isOne = SNSPlatform >= SNSPlatformType::GOOGLE && SNSPlatform <= SNSPlatformType::APPLE;
        return isOne && !IsMembership ? std::optional(SNSPlatform) : std::nullopt;
    }

    static ConnectingStep ConnectingStepOf(SNSPlatformType platform);
    /// It is on disk at once: the next start needs it just when this run does not end well.
    static void SetConnectingStep(SNSPlatformType platform, ConnectingStep step);

    static void Open() { NotBuilt("Reading the stored account"); }
    /// Signs in again without asking the player, for a new token.
    static void UpdateAccessToken(const Delegate<void(int code)>& callback) {
        NotBuilt("Signing in again", callback, ResponseCode::EXCEPT);
    }
    static void LoginAuto(const LoginCallback& callback) {
        NotBuilt("Signing in", callback, ResponseCode::EXCEPT, std::nullopt);
    }
    static void LoginSNS(SNSPlatformType, const SNSLoginResult&, bool /*isAutoLogin*/, const LoginCallback& callback) {
        NotBuilt("Signing in", callback, ResponseCode::EXCEPT, std::nullopt);
    }
    /// Answers with every code, also with those for which it has shown a popup of its own.
    static void ConnectSNS(SNSPlatformType, const std::string& /*account*/, const std::string& /*token*/,
                           const Delegate<void(int code)>& callback) {
        NotBuilt("Linking an account", callback, ResponseCode::EXCEPT);
    }
    static void DisconnectSNS(const Delegate<void(bool)>& callback) { NotBuilt("Removing a link", callback, false); }
    static void ClearAccount(bool /*isDeleteTolvanAccountData*/) { NotBuilt("Forgetting an account"); }

    static void SequentialLogin(const Delegate<void(bool)>& callback) { NotBuilt("The login queue", callback, false); }
    static void SequentialLoginCancel() { NotBuilt("The login queue"); }
};

}
