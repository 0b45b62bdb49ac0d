/*
 * Keeps the logins table, where a row holds a provider, a user ID and the hash of a password. Add,
 * Verify and Change work on the login in force. The way back to a guest login takes two calls:
 * OfferGuest writes the new names into spare columns, and ConfirmGuest moves them into force. The
 * password itself is known only to the caller, so a Guest that is lost cannot be read back.
 */
#include "server/accounts/Logins.h"

#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Utf.h"
#include "server/base/Passwords.h"

namespace serving {

Logins::Guest Logins::Guest::Invent() { return {SystemRandom::Text(24), SystemRandom::Text(32)}; }

Json Logins::Guest::Wire() const {
    return Json::Object({{"provider", Provider::Guest}, {"userID", userID}, {"localPassword", password}});
}

int64_t Logins::Add(const Guest& guest) {
    return context_.database.Insert(
        "INSERT INTO logins (provider, userID, passwordHash) VALUES (?, ?, ?)",
        {Provider::Guest, guest.userID, context_.passwords.Hash(guest.password, Passwords::Origin::Random)});
}

int64_t Logins::Verify(const std::string& userID, const std::string& password, Code refusal) const {
    const Json login = context_.database.Row("SELECT objectID, passwordHash FROM logins WHERE userID = ?", {userID});
    Require(!login.IsNull() && context_.passwords.Matches(password, login["passwordHash"].AsText()), refusal);
    return login["objectID"].AsLong();
}

void Logins::Change(int64_t login, const std::string& email, const std::string& password) {
    // Counted in UTF-16 units, so an emoji outside the basic plane counts as two.
    const int length = int(Utf::Length16(password));
    Require(Passwords::IsEmailAddress(email), Code::INVALID_EMAIL_EXPRESSION);
    Require(length >= context_.content.Integer(GameConfig::MIN_PASSWORD_COUNT) &&
                length <= context_.content.Integer(GameConfig::MAX_PASSWORD_COUNT),
            Code::EXCEPT);
    // The player's own row is left out, so the address can stay while the password changes.
    Require(!context_.database.Finds("SELECT 1 FROM logins WHERE userID = ? AND objectID != ?", {email, login}),
            Code::ALREADY_USED_AUTH_INFO);
    context_.database.Run(
        "UPDATE logins SET provider = ?, userID = ?, passwordHash = ? WHERE objectID = ?",
        {Provider::Membership, email, context_.passwords.Hash(password, Passwords::Origin::Chosen), login});
}

Logins::Guest Logins::OfferGuest(int64_t login) {
    const Guest guest = Guest::Invent();
    // The old login still works after this. A second offer overwrites the first.
    context_.database.Run("UPDATE logins SET guestUserID = ?, guestPasswordHash = ? WHERE objectID = ?",
                          {guest.userID, context_.passwords.Hash(guest.password, Passwords::Origin::Random), login});
    return guest;
}

bool Logins::ConfirmGuest(int64_t login) {
    // SQL reads the right-hand sides from the old row, so the guest columns are copied before they
    // become NULL. Confirming again finds no offer, changes no row and returns false.
    const int changed = context_.database.Run(
        "UPDATE logins SET provider = ?, userID = guestUserID, passwordHash = guestPasswordHash, guestUserID = NULL, "
        "guestPasswordHash = NULL WHERE objectID = ? AND guestUserID IS NOT NULL",
        {Provider::Guest, login});
    return changed == 1;
}

}
