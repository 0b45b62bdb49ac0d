#include "client/commands/Account.h"

#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

constexpr int makerChannel = 3;

struct AppleCredentials {
    std::string userId, password;
    RECORD(userId, password)
};

void Remember(const LoginResponse& reply) {
    if (!reply.player) throw UnreadableReply("it has no user");
    reply.player->nickname = reply.nickname;
    Client::SetUserObjectID(reply.player->objectID);
}

DateTime CreationTime(const LoginResponse& reply) {
    return reply.createdAt > 0 ? TimeExtension::MsToDateTime(reply.createdAt) : DateTime::MinValue();
}

OnReply<LoginResponse> LoginResult(Account::OnLogin callback) {
    return [callback](const NetworkHandler& handle, const LoginResponse& reply) {
        if (!handle.isSucceed()) return callback(handle, nullptr, DateTime::MinValue(), std::nullopt);
        const DateTime createdAt = CreationTime(reply);
        Remember(reply);
        reply.player->specialUserCode = reply.specialUserCode;
        callback(handle, reply.player, createdAt, reply.authObjectID);
    };
}

}

Call Account::login(OnLogin callback, AuthProvider provider, const Text& userID, const Text& password, Channel channel,
                    const Text& versionString, bool immediately, bool isIgnoreAssetUpdate, bool isUpdateAccessToken) {
    const int traits = Anonymous | (isIgnoreAssetUpdate ? AssetIgnore : Plain) | (isUpdateAccessToken ? Front : Plain);
    return Wire("Account", "login", traits)
        .Ask(LoginResult(callback), provider, userID, password, channel, versionString, immediately);
}

Call Account::loginSNS(OnLogin callback, const Text& idToken, const Text& versionString, Channel device,
                       int snsChannel) {
    return Wire("Account", "loginSNS", Anonymous)
        .Ask(LoginResult(callback), snsChannel, idToken, device, versionString);
}

void Account::ApplyAccessToken(Delegate<void()> callback) {
    if (!std::exchange(Client::isRefreshAccessToken, false)) return callback();
    Wire("Account", "applyAccessToken").Send([callback](const NetworkHandler&) {
        Client::accessToken = Client::accessTokenNext;
        callback();
    });
}

Call Account::conversion(OnReply<> callback, const Text& idToken) {
    return Wire("Account", "conversion").Send(callback, makerChannel, idToken);
}

Call Account::checkAppleID(OnReply<Text, Text> callback, const Text& authorizationCode) {
    const auto onReply = [callback](const NetworkHandler& handle, const AppleCredentials& reply) {
        callback(handle, reply.userId, reply.password);
    };
    return Wire("Account", "checkAppleID", Anonymous | AnyCode).Ask<AppleCredentials>(onReply, authorizationCode);
}

Call Account::getUserData(OnReply<Ptr<Player>> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Ptr<LoginResponse>& reply) {
        if (reply) Remember(*reply);
        callback(handle, reply ? reply->player : nullptr);
    };
    return Wire("Account", "getUserData", AnyCode).Ask<Ptr<LoginResponse>>(onReply);
}

Call Account::getUserData(OnReply<> callback, int64_t searchUserObjectID) {
    return Wire("Account", "getUserData").Send(callback, searchUserObjectID);
}

Call Account::changeADID(OnReply<> callback, const Text& advertisingID, int platform) {
    return Wire("Account", "changeADID", Anonymous).Send(callback, Client::userObjectID(), advertisingID, platform);
}

}
