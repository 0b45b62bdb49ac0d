#include "orrery/base/data/Cipher.h"

#include "orrery/base/text/Format.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <charconv>
#include <memory>

namespace orrery {

namespace {

enum class Direction { Decrypt, Encrypt };

const unsigned char* Raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
unsigned char* Writable(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

void ExpectLength(const char* what, std::string_view bytes, size_t length) {
    if (bytes.size() != length)
        throw std::invalid_argument(Format("expected an AES {0} of {1} bytes, found {2}", what, length, bytes.size()));
}

std::optional<std::string> Run(const EVP_CIPHER* mode, Direction direction, std::string_view key, std::string_view iv,
                               std::string_view input) {
    ExpectLength("key", key, EVP_CIPHER_get_key_length(mode));
    ExpectLength("IV", iv, EVP_CIPHER_get_iv_length(mode));
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    int length = 0;
    int lastLength = 0;
    if (!EVP_CipherInit_ex(context.get(), mode, nullptr, Raw(key), Raw(iv), direction == Direction::Encrypt) ||
        !EVP_CipherUpdate(context.get(), Writable(output), &length, Raw(input), int(input.size())) ||
        !EVP_CipherFinal_ex(context.get(), Writable(output) + length, &lastLength))
        return std::nullopt;
    output.resize(length + lastLength);
    return output;
}

}

std::string Aes::EncryptCbc(std::string_view key, std::string_view iv, std::string_view plain) {
    return Run(EVP_aes_256_cbc(), Direction::Encrypt, key, iv, plain).value();
}

std::optional<std::string> Aes::DecryptCbc(std::string_view key, std::string_view iv, std::string_view secret) {
    return Run(EVP_aes_256_cbc(), Direction::Decrypt, key, iv, secret);
}

std::string Aes::EncryptEcb(std::string_view key, std::string_view plain) {
    return Run(EVP_aes_256_ecb(), Direction::Encrypt, key, {}, plain).value();
}

std::optional<std::string> Aes::DecryptEcb(std::string_view key, std::string_view secret) {
    return Run(EVP_aes_256_ecb(), Direction::Decrypt, key, {}, secret);
}

std::string Base64::Encode(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(Writable(text), Raw(bytes), int(bytes.size())));
    return text;
}

std::optional<std::string> Base64::Decode(std::string_view text) {
    std::string letters(text);
    std::erase_if(letters, [](char letter) { return letter == ' ' || (letter >= '\t' && letter <= '\r'); });
    // The library takes "=" anywhere for a zero, and counts the padding in.
    const size_t padding = letters.size() - std::min(letters.find('='), letters.size());
    if (padding > 2 || (padding > 0 && letters.back() != '=') || letters.size() % 4 != 0) return std::nullopt;
    std::string bytes(letters.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(Writable(bytes), Raw(letters), int(letters.size())) != int(bytes.size())) return std::nullopt;
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string Percent::Encode(std::string_view bytes) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string text;
    for (const char byte : bytes) {
        if (plain.find(byte) != plain.npos) text += byte;
        else text += Format("%{0:X2}", uint8_t(byte));
    }
    return text;
}

std::string Percent::Decode(std::string_view text) {
    std::string bytes;
    while (!text.empty()) {
        uint8_t byte = 0;
        const bool isCoded = text.size() >= 3 && text[0] == '%' &&
                             std::from_chars(text.data() + 1, text.data() + 3, byte, 16).ptr == text.data() + 3;
        bytes += isCoded ? char(byte) : text[0];
        text.remove_prefix(isCoded ? 3 : 1);
    }
    return bytes;
}

std::string Digest::Sha256(std::string_view bytes) {
    uint8_t digest[32];
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, nullptr, EVP_sha256(), nullptr))
        throw std::runtime_error("the system offers no SHA-256");
    std::string text;
    for (const uint8_t byte : digest) text += FormatValue(byte, "x2");
    return text;
}

std::string SystemRandom::Bytes(size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(Writable(bytes), int(count)) != 1) throw std::runtime_error("the system offers no random numbers");
    return bytes;
}

std::string SystemRandom::Text(size_t length, std::string_view alphabet) {
    const size_t fairBytes = 256 - 256 % alphabet.size();  // the rest would favour the first letters
    std::string text;
    while (text.size() < length)
        for (const unsigned char byte : Bytes(length - text.size()))
            if (byte < fairBytes) text += alphabet[byte % alphabet.size()];
    return text;
}

}
