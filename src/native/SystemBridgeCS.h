#pragma once

#include <string>

namespace kestrava {

/// What the program knows about itself, and the texts that it does not hold in its code, by number.
class SystemBridgeCS {
public:
    static constexpr int SYSBRIDGE_KEY_BUNDLE_IDENTIFIER = 1;
    static constexpr int SYSBRIDGE_KEY_BUNDLE_VERSION = 2;
    static constexpr int SYSBRIDGE_KEY_BUNDLE_VERSION_CODE = 3;
    static constexpr int KEY_CIPHER = 100;               // the key text of both ciphers: a setting, never logged

    static std::string CopyStringManaged(int key);       // empty when there is no such key
    static int GetIntManaged(int key, int defaultValue);

    static std::string BundleIdentifier() { return CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_IDENTIFIER); }
    static std::string BundleVersion() { return CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_VERSION); }
    static int BundleVersionCode() { return GetIntManaged(SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, 0); }
};

}
