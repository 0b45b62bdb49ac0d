#include "client/ServerManifest.h"

#include "orrery/base/data/Record.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

constexpr std::array<std::string_view, size_t(MANIFEST::Max)> keys{"ServerUrl",
                                                                   "TermsVersion",
                                                                   "MusicRankServerUrl",
                                                                   "Cryption",
                                                                   "OfferwallSuffix",
                                                                   "MaintenanceUrl",
                                                                   "TesterIp",
                                                                   "",
                                                                   "TransactionUrl",
                                                                   "ProbabilityUrl",
                                                                   "ActiveVersion_Android",
                                                                   "DateOfBirth",
                                                                   "TolvanAccountDev"};

}

ServerManifest::ServerManifest(std::string_view text) {
    if (auto json = Json::TryParse(text); json && json->IsObject()) object_ = std::move(*json);
    else list_ = Strings::Split(Strings::Trim(text), ',');
}

std::string ServerManifest::Get(MANIFEST type) const {
    const auto index = size_t(type);
    if (object_.IsNull()) return index < list_.size() ? list_[index] : "";
    if (index >= keys.size() || type == MANIFEST::TesterIp) return "";
    return FromJson<std::string>(object_[keys[index]]);
}

std::string ServerManifest::Require(MANIFEST type) const {
    const std::string_view key = keys.at(size_t(type));
    if (!object_.IsNull() && object_[key].IsNull()) throw JsonError(Format("the key {0} is missing", key));
    return Get(type);
}

/// In the older form a list is written with "|" for its commas.
Json ServerManifest::ListAt(MANIFEST type) const {
    const std::string text = Get(type);
    return text.empty() ? Json() : Json::Parse(Strings::Replace(text, "|", ","));
}

std::string ServerManifest::ActiveVersion() const {
    if (!object_.IsNull()) return Get(MANIFEST::ActiveVersion);
    const Json versions = ListAt(MANIFEST::ActiveVersion);
    return versions.IsNull() ? "" : versions[0].AsText();
}

std::vector<std::string> ServerManifest::TesterIps() const {
    Require(MANIFEST::TesterIp);
    return FromJson<std::vector<std::string>>(object_.IsNull() ? ListAt(MANIFEST::TesterIp) : object_["TesterIp"]);
}

}
