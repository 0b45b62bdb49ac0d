/*
 * Access tokens are kept as digests, and the row numbers tell a player's newest from the earlier
 * ones. Issue adds a row and pushes the token itself, Accept checks a token and may renew it, and
 * Confirm leaves only the newest and, for a short grace, the one it was given.
 */
#include "server/accounts/Tokens.h"

#include "orrery/base/data/Cipher.h"

namespace serving {

static constexpr int64_t life = 12 * hour, grace = 5 * minute;

void Tokens::Issue(int64_t player) {
    const std::string token = SystemRandom::Text(32);
    context_.database.Run("INSERT INTO tokens (owner, digest, expiresAt) VALUES (?, ?, ?)",
                          {player, Digest::Sha256(token), context_.now + life});
    context_.Push("refreshAccessToken", Json::Array({token}));
}

Json Tokens::Find(const std::string& token) const {
    return context_.database.Row("SELECT number, owner, expiresAt, "
                                 "(SELECT max(number) FROM tokens WHERE owner = held.owner) AS newest "
                                 "FROM tokens AS held WHERE digest = ?",
                                 {Digest::Sha256(token)});
}

void Tokens::Accept(int64_t player, const std::string& token) {
    const Json held = Find(token);
    Require(held["owner"] == Json(player), Code::ACCESSTOKEN_UNVALIDATE);
    const int64_t left = held["expiresAt"].AsLong() - context_.now;
    Require(left > 0, Code::ACCESSTOKEN_EXPIRED);
    // An earlier token still serves, but it neither ends others nor renews; otherwise each call
    // waiting with it could issue one more.
    if (held["number"] != held["newest"]) return;

    // A device that was signed out has no token to confirm its new one with: the others end at its first call.
    context_.database.Run("DELETE FROM tokens WHERE owner = ? AND number < ? AND expiresAt > ?",
                          {player, held["number"], context_.now + grace});
    // With 5 of the 12 hours left a new token is issued, with 7 it is not.
    if (left < life / 2) Issue(player);
}

void Tokens::Confirm(const std::string& token) {
    const Json held = Find(token);
    if (held.IsNull()) return;  // it was that of an account which the player has left
    context_.database.Run("DELETE FROM tokens WHERE owner = ? AND number NOT IN (?, ?)",
                          {held["owner"], held["number"], held["newest"]});
    if (held["number"] == held["newest"]) return;
    // The earlier time wins, so confirming again cannot lengthen the grace: 2 minutes left stay 2,
    // while 5 hours become 5 minutes.
    context_.database.Run("UPDATE tokens SET expiresAt = min(expiresAt, ?) WHERE number = ?",
                          {context_.now + grace, held["number"]});
}

}
