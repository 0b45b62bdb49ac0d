#pragma once

#include <map>
#include <string>

namespace serving {

/// Passwords are kept only as salted hashes: "ROUNDS$SALT$HASH" by PBKDF2 with SHA-256. One that a person has chosen is
/// hashed slowly, and nobody else may wait for that: the first time, `Pending` is thrown out of the work that wants the
/// hash. Once `Finish` has made it, the same work finds it here.
class Passwords {
public:
    enum class Origin { Chosen, Random };  // a long random one cannot be guessed, and need not be hashed slowly

    struct Pending {
        std::string password, salt;  // no salt: it gets a new one
        int rounds;
    };

    std::string Hash(const std::string& password, Origin origin);
    bool Matches(const std::string& password, const std::string& hash);
    void Finish(const Pending& pending);

    static bool IsEmailAddress(const std::string& text);

private:
    const std::string& Finished(const Pending& wanted) const;

    std::map<std::pair<std::string, std::string>, std::string> finished_;  // by password and salt
};

}
