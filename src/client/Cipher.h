#pragma once

#include "foundation/tasks/CancellableSignal.h"

#include <optional>
#include <thread>

namespace kestrava {

/// Protects calls and their answers. Secret texts are Base64. It opens itself when it is needed.
class Cipher {
public:
    static void open();  // throws for a key that has not 32 bytes
    static void close();

    static std::string encrypt(std::string_view iv, std::string_view text);
    /// Nothing, and a warning, under a wrong key; throws FormatError for what is no Base64.
    static std::optional<std::string> decrypt(std::string_view iv, std::string_view base64);
};

/// The same without an IV: for tables under the game's key, and for web pages under theirs.
class CipherSimple {
public:
    class Async;
    /// The game's key, read once for many texts.
    class Transform {
        friend class CipherSimple;
        std::string key_;
    };
    using Finished = std::function<void(const std::optional<std::string>& result, const std::string& error)>;

    static void open();
    static void close();

    // For any thread.
    static Transform createEncryptor();
    static Transform createDecryptor() { return createEncryptor(); }  // it works both ways
    static std::string encrypt(std::string_view text, const Transform& encryptor = createEncryptor());
    static std::optional<std::string> decrypt(std::string_view base64, const Transform& decryptor = createDecryptor());
    static std::string encrypt(std::string_view text, std::string_view key);
    static std::optional<std::string> decrypt(std::string_view bytes, std::string_view key);
    static std::optional<std::string> decryptForBase64(std::string_view base64, std::string_view key);

    // The callback runs on the job's thread, unless the signal has been cancelled.
    static Ptr<Async> encryptAsync(Ptr<CancellableSignal> signal, std::string text, Finished callback);
    static Ptr<Async> decryptAsync(Ptr<CancellableSignal> signal, std::string base64, Finished callback);
};

/// A job on a thread of its own. Dropping it waits for the thread.
class CipherSimple::Async {
public:
    Async(Ptr<CancellableSignal> signal, std::function<std::optional<std::string>()> work, Finished callback);

    std::atomic<float> Progress = 0;  // at 1 the two below may be read
    std::optional<std::string> Result;
    std::string Except;

private:
    std::jthread thread_;
};

}
