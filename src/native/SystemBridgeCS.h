#pragma once

#include <cstdint>
#include <string>

namespace kestrava {

/// What the program knows about itself, and the texts that it does not hold in its code, by number.
class SystemBridgeCS {
public:
    static constexpr int SYSBRIDGE_KEY_MONOTONIC_TIME = 0;  // milliseconds
    static constexpr int SYSBRIDGE_KEY_BUNDLE_IDENTIFIER = 1;
    static constexpr int SYSBRIDGE_KEY_BUNDLE_VERSION = 2;
    static constexpr int SYSBRIDGE_KEY_BUNDLE_VERSION_CODE = 3;
    static constexpr int KEY_CIPHER = 100;       // the key text of both ciphers: a setting, never logged
    static constexpr int KEY_WEBVIEW = 8736562;  // that of the web view's pages: the same

    static std::string CopyStringManaged(int key);  // empty when there is no such key

    // The default for a key that there is not; also, with a warning, for one that holds no such number.
    static int GetIntManaged(int key, int defaultValue);
    static uint32_t GetUIntManaged(int key, uint32_t defaultValue);
    static int64_t GetLongManaged(int key, int64_t defaultValue);
    static uint64_t GetULongManaged(int key, uint64_t defaultValue);
    static float GetFloatManaged(int key, float defaultValue);
    static double GetDoubleManaged(int key, double defaultValue);

    static uint64_t MonotonicTime() { return GetULongManaged(SYSBRIDGE_KEY_MONOTONIC_TIME, 0); }
    static std::string BundleIdentifier() { return CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_IDENTIFIER); }
    static std::string BundleVersion() { return CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_VERSION); }
    static int BundleVersionCode() { return GetIntManaged(SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, 0); }
};

}
