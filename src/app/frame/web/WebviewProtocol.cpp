#include "app/frame/web/WebviewProtocol.h"

#include "client/Cipher.h"
#include "native/SystemBridgeCS.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Record.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

std::string PageKey() { return SystemBridgeCS::CopyStringManaged(SystemBridgeCS::KEY_WEBVIEW); }

std::optional<std::string> KeyIn(const std::map<std::string, WebviewProtocol::Key>& keys, const std::string& name) {
    const auto key = keys.find(name);
    return key == keys.end() ? std::nullopt : std::optional(key->second.get());
}

}

WebviewProtocol WebviewProtocol::Create(const Delegate<void(WebviewProtocol&)>& setUp) {
    WebviewProtocol protocol;
    if (setUp) setUp(protocol);
    else protocol.AddReqRes(gameProtocol, PageKey, PageKey);
    return protocol;
}

void WebviewProtocol::Add(const std::string& name) {
    if (std::ranges::count(nameList, name) == 0) nameList.push_back(name);
}

void WebviewProtocol::AddReq(const std::string& name, Key key) {
    Add(name);
    requestKeys_.insert_or_assign(name, std::move(key));
}

void WebviewProtocol::AddRes(const std::string& name, Key key) {
    Add(name);
    responseKeys_.insert_or_assign(name, std::move(key));
}

void WebviewProtocol::AddReqRes(const std::string& name, Key request, Key response) {
    AddReq(name, std::move(request));
    AddRes(name, std::move(response));
}

std::optional<std::string> WebviewProtocol::GetKeyReq(const std::string& name) const {
    return KeyIn(requestKeys_, name);
}

std::optional<std::string> WebviewProtocol::GetKeyRes(const std::string& name) const {
    return KeyIn(responseKeys_, name);
}

std::string WebviewProtocol::StringArrayToThat(const Texts& texts, const std::string& name) const {
    const std::string json = ToJson(texts).ToString();
    const auto key = GetKeyReq(name);
    return Percent::Encode(key ? CipherSimple::encrypt(json, *key) : Base64::Encode(json));
}

std::optional<WebviewProtocol::Texts> WebviewProtocol::ThatToStringArray(const std::string& payload,
                                                                         const std::string& name) const try {
    const auto key = GetKeyRes(name);
    const std::string base64 = Percent::Decode(payload);
    const auto json = key ? CipherSimple::decryptForBase64(base64, *key) : Base64::Decode(base64);
    if (!json) throw std::invalid_argument("it is not packed with this key");
    return FromJson<Texts>(Json::Parse(*json), Reading::Strict);
} catch (const std::exception& error) {
    Log::Warning(Format("CallFromJS Fail : {0}", error.what()));
    return std::nullopt;
}

}
