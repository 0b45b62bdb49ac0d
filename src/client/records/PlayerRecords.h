#pragma once

#include "client/records/CardRecords.h"

// What the server says about players and their accounts. Times are Unix milliseconds.

namespace kestrava {

enum class AuthProvider { GUEST, MEMBERSHIP };
enum class TutorialStep { NONE = -1, AUTOSYNC_PLAY, PROFILE_SETTING };

/// A player as others see them.
struct User {
    int64_t objectID = 0;
    std::string nickname;
    int16_t specialUserCode = 0;  // not 0: the name is decorated
    std::optional<int> profileCode;
    Ptr<LeaderCard> leaderCard;
    RECORD(objectID, nickname, specialUserCode, Keyed(profileCode, "profileImage"), leaderCard)
};

/// The player who is signed in.
struct Player : User {
    Channel channel{};
    Language language{};
    TutorialStep tutorialStep{};
    int cardInvenExpandCount = 0, maxCardInvenCount = 0;
    int diamond = 0, freeDiamond = 0, rhythmPoint = 0, freeRhythmPoint = 0, headphone = 0, freeHeadphone = 0;
    int nicknameChanger = 0;
    int64_t lastHeadphoneCharge = 0;
    int tolvanCoin = 0, freeTolvanCoin = 0, themeChanger = 0;
    std::optional<int> myLobbyBg;
    int64_t lastLogin = 0;
    std::optional<int> artistPack;
    std::vector<int> equipedLobbyBgList;
    RECORD_EXTENDS(User, Keyed(channel, "device", "channel"), language, tutorialStep, cardInvenExpandCount,
                   maxCardInvenCount, diamond, freeDiamond, rhythmPoint, freeRhythmPoint, headphone, freeHeadphone,
                   nicknameChanger, lastHeadphoneCharge, tolvanCoin, freeTolvanCoin, themeChanger, myLobbyBg, lastLogin,
                   artistPack, equipedLobbyBgList)
};

struct LoginResponse {
    int16_t specialUserCode = 0;
    std::string nickname;
    int64_t authObjectID = 0, createdAt = 0;
    Ptr<Player> player;
    RECORD(specialUserCode, nickname, authObjectID, createdAt, Keyed(player, "user"))
};

/// What a new guest signs in with.
struct Authentication {
    int64_t userObjectID = 0;
    AuthProvider provider{};
    std::string userID, localPassword;
    RECORD(userObjectID, provider, userID, localPassword)
};

/// What a player signs in with after leaving a social account.
struct DisconnectResponse {
    int provider = 0;
    std::string accountCode, accessToken;
    RECORD(provider, Keyed(accountCode, "userID"), Keyed(accessToken, "localPassword"))
};

/// A profile image that was granted.
struct ProfileContext {
    int64_t objectID = 0, owner = 0;
    int profileCode = 0;
    int64_t createdAt = 0;
    RECORD(objectID, owner, profileCode, createdAt)
};

}
