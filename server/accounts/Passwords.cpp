/*
 * A password becomes one text that carries its own rounds and salt, so a later attempt is derived
 * in the same way and the two texts are compared.
 */
#include "server/accounts/Passwords.h"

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
    // The salt must hold no '$', because Matches splits the text there.
    return std::to_string(rounds) + "$" + salt + "$" + Base64::Encode(key);
}

std::string Passwords::Hash(const std::string& password, Origin origin) {
    return Derive(password, SystemRandom::Text(32), origin == Origin::Chosen ? 100'000 : 1);
}

bool Passwords::Matches(const std::string& password, const std::string& hash) {
    const std::vector<std::string> parts = Strings::Split(hash, '$');
    // The rounds come from the stored text, so a hash made with 1 round is checked with 1,
    // whatever Hash uses now.
    const std::string again = Derive(password, parts.at(1), ParseNumber<int>(parts.at(0)));
    // The sizes are compared first, because CRYPTO_memcmp reads the same length from both.
    return again.size() == hash.size() && CRYPTO_memcmp(again.data(), hash.data(), hash.size()) == 0;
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
