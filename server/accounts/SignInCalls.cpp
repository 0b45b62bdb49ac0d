// Making an account, signing in, linking it to a platform, and leaving.

#include "server/accounts/Logins.h"
#include "server/accounts/MakerAccounts.h"
#include "server/accounts/Tokens.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/post/PostBox.h"

namespace serving {

namespace {

// Who has had the gift for it: a member can turn into a guest again.
const Database::Step signUpTables{
    "sign-ups", "CREATE TABLE signUps (player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE);"};
// Who has had the gift for a link: any number of maker accounts can follow each other.
const Database::Step linkGiftTables{
    "link gifts", "CREATE TABLE linkGifts (player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE);"};

enum class Platform { Google, Facebook, Apple, Maker };

/// Provider, name and password, from the parameter `first` on.
int64_t VerifyLogin(Call& call, size_t first, Code refusal = Code::NOT_EXIST_AUTH_INFO) {
    return Logins(call).Verify(call.Param<std::string>(first + 1), call.Param<std::string>(first + 2), refusal);
}

/// Platform and token, from the parameter `first` on. Only the maker's tokens can be verified without the internet.
Json VerifyPlatform(Call& call, size_t first) {
    switch (call.Param<Platform>(first)) {
    case Platform::Maker: return MakerAccounts(call).AccountForGame(call.Param<std::string>(first + 1));
    case Platform::Google: throw Refusal{Code::GOOGLE_ID_TOKEN_VERIFY_FAIL};
    case Platform::Facebook: throw Refusal{Code::FACEBOOK_INPUT_TOKEN_VERIFT_FAIL};
    case Platform::Apple: throw Refusal{Code::APPLE_ID_TOKEN_VERIFY_REQUEST_FAIL};
    }
    throw Refusal{Code::UNKNOWN_SNS_CHANNEL_TYPE};
}

Json LinkedAccount(Call& call) {
    return call.database.Row("SELECT * FROM makerAccounts WHERE player = ?", {call.Me().Id()});
}

void Link(Call& call, const Json& account, int64_t player) {
    Require(account["player"].IsNull(), Code::SNS_CONNECTED_ANOTHER_ACCOUNT);
    call.database.Run("UPDATE makerAccounts SET player = ?1, isRewarded = isRewarded OR ?1 IN linkGifts "
                      "WHERE number = ?2",
                      {player, account["number"]});
}

/// Nickname, language and channel, from the parameter `first` on.
Player CreatePlayer(Call& call, size_t first) {
    return Player::Create(call, VerifyLogin(call, 0), call.Param<std::string>(first), call.Param<Language>(first + 1),
                          call.Param<Channel>(first + 2));
}

Json Admit(Call& call, int64_t id) {
    Player player = Player::Find(call, id);
    Announce(player, SignedIn{player.Get("lastLogin").AsLong()});
    player.Set("lastLogin", call.now);
    player.Recharge();
    Tokens(call).Issue(id);
    return player.AsLoginResult();
}

Json CreateAuthentication(Call& call) {
    const Logins::Guest guest = Logins::Guest::Invent();
    return guest.Wire().Set("userObjectID", Logins(call).Add(guest));
}

Json CreateAccount(Call& call) {
    CreatePlayer(call, 3);
    return {};
}

Json CreateSNSAccount(Call& call) {
    const Json account = VerifyPlatform(call, 3);
    Link(call, account, CreatePlayer(call, 5).Id());
    return {};
}

Json Login(Call& call) { return Admit(call, VerifyLogin(call, 0)); }
Json LoginSNS(Call& call) { return Admit(call, FromJson<int64_t>(VerifyPlatform(call, 0)["player"])); }
Json CheckSNS(Call& call) { return Json::Object({{"isSigned", !VerifyPlatform(call, 0)["player"].IsNull()}}); }
Json CheckAppleID(Call&) { throw Refusal{Code::APPLE_ID_TOKEN_VERIFY_REQUEST_FAIL}; }

Json RefreshAccessToken(Call& call) {
    Tokens(call).Issue(call.Me().Id());
    return {};
}

/// It comes with the token before the new one, which may have expired, and right after a sign-in with another's id.
Json ApplyAccessToken(Call& call) {
    Tokens(call).Confirm(call.Param<std::string>(1));
    return {};
}

Json ChangeAuthentication(Call& call) {
    const Json userID = call.database.Value("SELECT userID FROM logins WHERE objectID = ?", {call.Me().Id()});
    Require(call.Param<int64_t>(0) == call.Me().Id() && call.Param<Provider>(2) == Provider::Membership,
            Code::NOT_EXIST_AUTH_INFO);
    Logins logins(call);
    const bool signsUp = call.database.Finds("SELECT 1 FROM logins WHERE objectID = ? AND provider = ?",
                                             {call.Me().Id(), Provider::Guest});
    logins.Change(logins.Verify(userID.AsText(), call.Param<std::string>(1), Code::AUTH_PROVIDER_FAIL),
                  call.Param<std::string>(3), call.Param<std::string>(4));
    if (!signsUp || call.database.Run("INSERT OR IGNORE INTO signUps VALUES (?)", {call.Me().Id()}) == 0)
        return Json::Array();
    return Goods(call.Me(), "signUp").Draw("sign-up").Granted();
}

Json ConnectSNS(Call& call) {
    const Json account = VerifyPlatform(call, 0), linked = LinkedAccount(call);
    if (linked["number"] == account["number"]) return {};  // the client has not heard of it
    Require(linked.IsNull(), Code::TOLVAN_SSO_ALREADY_CONNECTION);
    Link(call, account, call.Me().Id());
    return {};
}

Json DisconnectSNSBegin(Call& call) {
    Require(!LinkedAccount(call).IsNull(), Code::NOT_CONNECT_PLATFORM);
    return Logins(call).OfferGuest(call.Me().Id()).Wire();
}

Json DisconnectSNSConfirm(Call& call) {
    Require(Logins(call).ConfirmGuest(call.Me().Id()), Code::NOT_CONNECT_PLATFORM);
    call.database.Run("UPDATE makerAccounts SET player = NULL WHERE player = ?", {call.Me().Id()});
    return {};
}

Json RequestReward(Call& call) {
    const Json account = LinkedAccount(call);
    Require(call.Param<std::string>(0) == "sso" && !account.IsNull(), Code::TOLVAN_SSO_NOT_CONNECTED);
    Require(!account["isRewarded"].AsBool(), Code::TOLVAN_SSO_ALREADY_EARNED_REWARD);
    call.database.Run("UPDATE makerAccounts SET isRewarded = TRUE WHERE number = ?", {account["number"]});
    call.database.Run("INSERT INTO linkGifts VALUES (?)", {call.Me().Id()});
    PostBox(call.Me()).SendFor("account link");
    call.Push("sendCardPackInPostBox");
    return {};
}

/// A linked player holds the platform's token in place of a password, unless the device was still a guest's
/// when the linking broke off.
Json Leave(Call& call) {
    const bool isLinked = !LinkedAccount(call).IsNull() && call.Param<Provider>(0) == Provider::Guest &&
                          !call.database.Finds("SELECT 1 FROM logins WHERE userID = ? AND provider = ?",
                                               {call.Param<std::string>(1), Provider::Guest});
    const Json owner = isLinked ? MakerAccounts(call).AccountForGame(call.Param<std::string>(2))["player"]
                                : VerifyLogin(call, 0, Code::AUTH_PROVIDER_FAIL);
    Require(owner == Json(call.Me().Id()), Code::NOT_EXIST_AUTH_INFO);
    call.database.Run("DELETE FROM logins WHERE objectID = ?", {owner});
    call.pushes = Json::Array();  // a token renewed on the way in has gone too
    return {};
}

/// Nothing here shows advertisements, so the id is not kept.
Json ChangeADID(Call&) { return {}; }

const Calls signInCalls{
    {"Account.createAuthentication", CreateAuthentication, Calls::For::Anyone},
    {"Account.createAccount", CreateAccount, Calls::For::Anyone},
    {"Account.createSNSAccount", CreateSNSAccount, Calls::For::Anyone},
    {"Account.login", Login, Calls::For::Anyone},
    {"Account.loginSNS", LoginSNS, Calls::For::Anyone},
    {"Account.checkSNS", CheckSNS, Calls::For::Anyone},
    {"Account.checkAppleID", CheckAppleID, Calls::For::Anyone},
    {"Account.applyAccessToken", ApplyAccessToken, Calls::For::Anyone},
    {"Account.changeADID", ChangeADID, Calls::For::Anyone},
    {"Account.refreshAccessToken", RefreshAccessToken},
    {"Account.changeAuthentication", ChangeAuthentication},
    {"Account.connectSNS", ConnectSNS},
    {"Account.conversion", ConnectSNS},
    {"Account.disconnectSNSBegin", DisconnectSNSBegin},
    {"Account.disconnectSNSConfirm", DisconnectSNSConfirm},
    {"Account.requestReward", RequestReward},
    {"Account.leave", Leave},
};

}

}
