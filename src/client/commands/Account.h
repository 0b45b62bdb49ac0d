#pragma once

#include "client/commands/Command.h"
#include "client/records/PlayerRecords.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

/// The player's account at the game server. `snsChannel` is 0 for Google, 1 Facebook, 2 Apple, 3 the maker.
class Account : ICommand {
public:
    using OnLogin = OnReply<Ptr<Player>, DateTime /*createdAt*/, std::optional<int64_t> /*authObjectID*/>;

    // Coming and going.
    static constexpr Command<Ptr<Authentication>()> createAuthentication{"Account", "createAuthentication", Anonymous};
    static constexpr Command<void(AuthProvider, Text userID, Text password, Text nickname, int16_t language, Channel)>
        createAccount{"Account", "createAccount", Anonymous};
    static constexpr Command<void(AuthProvider, Text userID, Text password)> leave{"Account", "leave"};
    static constexpr Command<Rewards(int64_t authObjectId, Text password, AuthProvider, Text newUserID,
                                     Text newPassword, Channel)>
        changeAuthentication{"Account", "changeAuthentication"};

    /// Both remember who has signed in. With `isUpdateAccessToken` the call goes before those that wait.
    static Call login(OnLogin callback, AuthProvider provider, const Text& userID, const Text& password,
                      Channel channel, const Text& versionString, bool immediately, bool isIgnoreAssetUpdate = false,
                      bool isUpdateAccessToken = false);
    static Call loginSNS(OnLogin callback, const Text& idToken, const Text& versionString, Channel device,
                         int snsChannel);

    // Tokens. A new one never comes as a result, only as a push.
    static constexpr Command<void()> refreshAccessToken{"Account", "refreshAccessToken"};
    /// Confirms a pushed token and switches to it. When none waits, it calls back at once.
    static void ApplyAccessToken(Delegate<void()> callback);

    // Accounts of other services.
    static constexpr Command<bool(int snsChannel, Text idToken)> checkSNS{"Account", "checkSNS", Anonymous | AnyCode,
                                                                          "isSigned"};
    static constexpr Command<void(AuthProvider, Text userID, Text password, int snsChannel, Text idToken, Text nickname,
                                  int16_t language, Channel)>
        createSNSAccount{"Account", "createSNSAccount", Anonymous};
    static constexpr Command<void(int snsChannel, Text idToken)> connectSNS{"Account", "connectSNS"};
    static constexpr Command<Ptr<DisconnectResponse>()> disconnectSNSBegin{"Account", "disconnectSNSBegin", AnyCode};
    static constexpr Command<void()> disconnectSNSConfirm{"Account", "disconnectSNSConfirm"};
    static constexpr Command<void(Text type)> requestReward{"Account", "requestReward"};
    static Call conversion(OnReply<> callback, const Text& idToken);  // into a maker account
    static Call checkAppleID(OnReply<Text /*userId*/, Text /*password*/> callback, const Text& authorizationCode);

    // Players.
    static Call getUserData(OnReply<Ptr<Player>> callback);  // also remembers who that is
    static Call getUserData(OnReply<> callback, int64_t searchUserObjectID);
    static constexpr Command<Ptr<User>(Text nickname)> getUserDataWithNickname{"Account", "getUserDataWithNickname",
                                                                               AnyCode};

    // The profile.
    static constexpr Command<void(Text nickname)> isValidNickname{"Account", "isValidNickname"};
    static constexpr Command<void(Text nickname)> changeNickname{"Account", "changeNickname"};
    static constexpr Command<void(int16_t language)> changeLanguage{"Account", "changeLanguage"};
    static constexpr Command<void(int profileCode)> changeProfileImage{"Account", "changeProfileImage"};
    static constexpr Command<void(int code)> buyProfileImage{"Account", "buyProfileImage", AssetIgnore};
    static constexpr Command<std::vector<int>()> getBuyProfileImage{"Account", "getBuyProfileImage", AssetIgnore};
    static Call changeADID(OnReply<> callback, const Text& advertisingID, int platform);

    // Lobby backgrounds.
    static constexpr Command<void()> getMyLobbyBgList{"Account", "getMyLobbyBgList"};
    static constexpr Command<void(int16_t code)> changeMyLobbyBg{"Account", "changeMyLobbyBg"};
    static constexpr Command<void(int newBgCode, bool equip)> changeLobbyBgList{"Account", "changeLobbyBgList"};
};

}
