#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace orrery {

/// AES-256 with PKCS7 padding. A key that has not 32 bytes, or an IV that has not 16, throws std::invalid_argument.
/// Decrypting gives nothing when the padding is wrong, as it mostly is under another key.
class Aes {
public:
    static std::string EncryptCbc(std::string_view key, std::string_view iv, std::string_view plain);
    static std::optional<std::string> DecryptCbc(std::string_view key, std::string_view iv, std::string_view secret);
    static std::string EncryptEcb(std::string_view key, std::string_view plain);
    static std::optional<std::string> DecryptEcb(std::string_view key, std::string_view secret);
};

/// The standard alphabet, with padding.
class Base64 {
public:
    static std::string Encode(std::string_view bytes);
    static std::optional<std::string> Decode(std::string_view text);  // white space is skipped
};

/// Bytes in an address: all but letters, digits and "-._~" become %XX.
class Percent {
public:
    static std::string Encode(std::string_view bytes);
    static std::string Decode(std::string_view text);  // "+" and a stray "%" stay as they are
};

/// Fingerprints, in lower-case hexadecimal.
class Digest {
public:
    static std::string Sha256(std::string_view bytes);
};

/// Chance that nobody can foresee, for tokens, passwords and IVs.
class SystemRandom {
public:
    static std::string Bytes(size_t count);
    static std::string Text(size_t length, std::string_view alphabet = "0123456789abcdef");
};

}
