#include "client/Cipher.h"

#include "native/SystemBridgeCS.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"

#include <mutex>

namespace kestrava {

namespace {

/// The game's key: read when it is first needed, and kept until it is dropped.
class KeptKey {
public:
    std::string Get() {
        const std::lock_guard lock(mutex_);
        if (key_.empty()) {
            const std::string key = SystemBridgeCS::CopyStringManaged(SystemBridgeCS::KEY_CIPHER);
            if (key.size() != 32)
                throw std::invalid_argument(Format("setting cipher.key: expected 32 bytes, found {0}", key.size()));
            key_ = key;
        }
        return key_;
    }

    void Drop() {
        const std::lock_guard lock(mutex_);
        key_.clear();
    }

private:
    std::mutex mutex_;
    std::string key_;
};

PerProcess<KeptKey> wireKey;
PerProcess<KeptKey> tableKey;

std::string Decoded(std::string_view base64) {
    if (auto bytes = Base64::Decode(base64)) return std::move(*bytes);
    throw FormatError("expected an encrypted text in Base64");
}

std::optional<std::string> Checked(std::optional<std::string> text) {
    if (!text) Log::Warning("a text cannot be decrypted: it is damaged, or made with another key");
    return text;
}

}

void Cipher::open() {
    close();
    wireKey.Get();
}

void Cipher::close() { wireKey.Drop(); }

std::string Cipher::encrypt(std::string_view iv, std::string_view text) {
    return Base64::Encode(Aes::EncryptCbc(wireKey.Get(), iv, text));
}

std::optional<std::string> Cipher::decrypt(std::string_view iv, std::string_view base64) {
    return Checked(Aes::DecryptCbc(wireKey.Get(), iv, Decoded(base64)));
}

void CipherSimple::open() {
    close();
    tableKey.Get();
}

void CipherSimple::close() { tableKey.Drop(); }

CipherSimple::Transform CipherSimple::createEncryptor() {
    Transform transform;
    transform.key_ = tableKey.Get();
    return transform;
}

std::string CipherSimple::encrypt(std::string_view text, const Transform& encryptor) {
    return encrypt(text, encryptor.key_);
}

std::optional<std::string> CipherSimple::decrypt(std::string_view base64, const Transform& decryptor) {
    return decryptForBase64(base64, decryptor.key_);
}

std::string CipherSimple::encrypt(std::string_view text, std::string_view key) {
    return Base64::Encode(Aes::EncryptEcb(key, text));
}

std::optional<std::string> CipherSimple::decrypt(std::string_view bytes, std::string_view key) {
    return Checked(Aes::DecryptEcb(key, bytes));
}

std::optional<std::string> CipherSimple::decryptForBase64(std::string_view base64, std::string_view key) {
    return decrypt(Decoded(base64), key);
}

Ptr<CipherSimple::Async> CipherSimple::encryptAsync(Ptr<CancellableSignal> signal, std::string text,
                                                    Finished callback) {
    return New<Async>(signal, [text = std::move(text), key = tableKey.Get()] { return encrypt(text, key); }, callback);
}

Ptr<CipherSimple::Async> CipherSimple::decryptAsync(Ptr<CancellableSignal> signal, std::string base64,
                                                    Finished callback) {
    const auto work = [base64 = std::move(base64), key = tableKey.Get()] { return decryptForBase64(base64, key); };
    return New<Async>(signal, work, callback);
}

CipherSimple::Async::Async(Ptr<CancellableSignal> signal, std::function<std::optional<std::string>()> work,
                           Finished callback) {
    thread_ = std::jthread([this, signal, work = std::move(work), callback = std::move(callback)] {
        try {
            if (!CancellableSignal::IsCanceled(signal) && !(Result = work())) Except = "it cannot be decrypted";
        } catch (const FormatError& error) {
            Except = error.what();
        }
        Progress = 1;
        try {
            if (callback && !CancellableSignal::IsCanceled(signal)) callback(Result, Except);
        } catch (...) {
            Log::Caught("the end of a cipher job");
        }
    });
}

}
