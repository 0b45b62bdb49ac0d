/*
 * Makes and checks salted password hashes, and keeps the slow ones in memory once they are made.
 * Hash and Matches look a slow one up through Finished, which throws the Pending request if it is
 * not there yet. Whoever catches that must pass it to Finish and then repeat the call. Hashes of a
 * single round are cheap and are derived on the spot.
 */
#include "server/base/Passwords.h"

#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

namespace serving {

using namespace orrery;

static std::string Derive(const std::string& password, const std::string& salt, int rounds) {
    std::string key(32, '\0');
    if (!PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), reinterpret_cast<const uint8_t*>(salt.data()),
                           int(salt.size()), rounds, EVP_sha256(), int(key.size()),
                           reinterpret_cast<uint8_t*>(key.data())))
        throw std::runtime_error("a password could not be hashed");
    return std::to_string(rounds) + "$" + salt + "$" + Base64::Encode(key);
}

static std::string NewSalt() { return SystemRandom::Text(32); }

std::string Passwords::Hash(const std::string& password, Origin origin) {
    constexpr int slowRounds = 100'000;
    // The empty salt is a key of its own in `finished_`: Finish stores the result under it, though
    // the hash itself carries a new salt.
    return origin == Origin::Chosen ? Finished({password, "", slowRounds}) : Derive(password, NewSalt(), 1);
}

bool Passwords::Matches(const std::string& password, const std::string& hash) {
    const std::vector<std::string> parts = Strings::Split(hash, '$');
    // The stored hash brings its own salt and rounds, so hashes made with another number of rounds
    // can still be checked. Text without a "$" makes at(1) throw.
    const Pending wanted{password, parts.at(1), ParseNumber<int>(parts.at(0))};
    const std::string again = wanted.rounds == 1 ? Derive(password, wanted.salt, 1) : Finished(wanted);
    // CRYPTO_memcmp takes the same time wherever the first difference lies. It needs equal
    // lengths, hence the test before it.
    return again.size() == hash.size() && CRYPTO_memcmp(again.data(), hash.data(), hash.size()) == 0;
}

const std::string& Passwords::Finished(const Pending& wanted) const {
    const auto found = finished_.find({wanted.password, wanted.salt});
    if (found == finished_.end()) throw wanted;
    return found->second;
}

void Passwords::Finish(const Pending& pending) {
    finished_[{pending.password, pending.salt}] =
        Derive(pending.password, pending.salt.empty() ? NewSalt() : pending.salt, pending.rounds);
}

bool Passwords::IsEmailAddress(const std::string& text) {
    static constexpr size_t longest = 254;
    const std::vector<std::string> parts = Strings::Split(text, '@');
    if (parts.size() != 2 || parts[0].empty() || text.size() > longest) return false;
    const std::vector<std::string> labels = Strings::Split(parts[1], '.');
    return labels.size() >= 2 && std::ranges::count(labels, "") == 0 &&
           std::ranges::none_of(text, [](uint8_t character) { return character <= ' '; });
}

}
