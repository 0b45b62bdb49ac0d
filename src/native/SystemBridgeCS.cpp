#include "native/SystemBridgeCS.h"

#include "orrery/base/Format.h"
#include "orrery/base/Log.h"
#include "orrery/base/Settings.h"

#include <map>

namespace kestrava {

using namespace orrery;

namespace {

const std::map<int, std::string> settings{
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_IDENTIFIER, "app.identifier"},
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_VERSION, "app.version"},
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, "app.versionCode"},
    {SystemBridgeCS::KEY_CIPHER, "cipher.key"},
};

template <class Value>
Value Read(int key, Value (*read)(const std::string&), Value fallback) {
    const auto setting = settings.find(key);
    if (setting == settings.end()) return fallback;
    try {
        return read(setting->second);
    } catch (const std::exception& error) {
        Log::Warning(Format("SYSTEM_BRIDGE_ERROR:{0}, KEY:{1}", error.what(), key));
        return fallback;
    }
}

}

std::string SystemBridgeCS::CopyStringManaged(int key) { return Read<std::string>(key, Settings::Text, ""); }

int SystemBridgeCS::GetIntManaged(int key, int defaultValue) {
    return int(Read<int64_t>(key, Settings::Integer, defaultValue));
}

}
