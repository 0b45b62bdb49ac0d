#include "native/SystemBridgeCS.h"

#include "orrery/base/Log.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"

#include <map>

namespace kestrava {

using namespace orrery;

namespace {

constexpr int SYSBRIDGE_FAILED = -1;
constexpr int SYSBRIDGE_ERROR_GET_INVALID_PARAM = -202;

const std::map<int, std::string> settings{
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_IDENTIFIER, "app.identifier"},
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_VERSION, "app.version"},
    {SystemBridgeCS::SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, "app.versionCode"},
    {SystemBridgeCS::KEY_CIPHER, "cipher.key"},
    {SystemBridgeCS::KEY_WEBVIEW, "webview.key"},
};

// It never quotes the value, which may be a secret.
void HandleError(int result, int key, const char* at) {
    Log::Warning(Format("SYSTEM_BRIDGE_ERROR:{0}, KEY:{1}, AT:{2}", result, key, at));
}

std::optional<std::string> Find(int key, const char* at) {
    if (key == SystemBridgeCS::SYSBRIDGE_KEY_MONOTONIC_TIME) return std::to_string(Time::Milliseconds());
    try {
        if (settings.contains(key)) return Settings::Text(settings.at(key));
    } catch (const std::exception&) {
        HandleError(SYSBRIDGE_FAILED, key, at);
    }
    return {};
}

template <class Number>
Number Get(int key, Number defaultValue, const char* at) {
    const std::optional<std::string> text = Find(key, at);
    if (!text) return defaultValue;
    const std::optional<Number> number = TryParseNumber<Number>(*text);
    if (!number) HandleError(SYSBRIDGE_ERROR_GET_INVALID_PARAM, key, at);
    return number.value_or(defaultValue);
}

}

std::string SystemBridgeCS::CopyStringManaged(int key) {
    return Find(key, "CopyStringManaged(){ sysb_copys }").value_or("");
}

int SystemBridgeCS::GetIntManaged(int key, int defaultValue) {
    return Get(key, defaultValue, "GetIntManaged(){ sysb_geti }");
}

uint32_t SystemBridgeCS::GetUIntManaged(int key, uint32_t defaultValue) {
    return Get(key, defaultValue, "GetUIntManaged(){ sysb_getui }");
}

int64_t SystemBridgeCS::GetLongManaged(int key, int64_t defaultValue) {
    return Get(key, defaultValue, "GetLongManaged(){ sysb_getl }");
}

uint64_t SystemBridgeCS::GetULongManaged(int key, uint64_t defaultValue) {
    return Get(key, defaultValue, "GetULongManaged(){ sysb_getul }");
}

float SystemBridgeCS::GetFloatManaged(int key, float defaultValue) {
    return Get(key, defaultValue, "GetFloatManaged(){ sysb_getf }");
}

double SystemBridgeCS::GetDoubleManaged(int key, double defaultValue) {
    return Get(key, defaultValue, "GetDoubleManaged(){ sysb_getd }");
}

}
