#pragma once

#include <string>

namespace serving {

/// Passwords are kept only as salted hashes: "ROUNDS$SALT$HASH" by PBKDF2 with SHA-256.
class Passwords {
public:
    /// One that a person has chosen is hashed slowly; a long random one cannot be guessed, and need not be.
    enum class Origin { Chosen, Random };

    static std::string Hash(const std::string& password, Origin origin);
    static bool Matches(const std::string& password, const std::string& hash);

    static bool IsEmailAddress(const std::string& text);
};

}
