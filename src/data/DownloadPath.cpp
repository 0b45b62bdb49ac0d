#include "data/DownloadPath.h"

#include "foundation/text/MakeFileUri.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace Ext {

// By address, and by the order of the stored bytes: a reversed file is rubbish to a path that reads it forwards.
static PerProcess<std::map<std::pair<std::string, bool>, std::string>> sharedFiles;

DownloadPath::DownloadPath(WWWFile::TYPE type, std::string url, std::string filePath, std::string version, bool shared)
    : type_(type), filePath_(std::move(filePath)), shared_(shared && !filePath_.empty()) {
    if (shared_) {
        const auto [entry, isFirst] = sharedFiles.try_emplace({url, IsReversed()}, filePath_);
        filePath_ = entry->second;
        isLinked_ = !isFirst;
    }
    SetUrl(std::move(url), std::move(version));
    isBuiltIn_ = locations_.front().isPacked;
}

void DownloadPath::ClearShared() { sharedFiles.clear(); }

bool DownloadPath::IsOnDisk() const {
    return WWWFile::FileExists(filePath_, version_) && WWWFile::IsWhole(filePath_, url_);
}

bool DownloadPath::IsInstalled() const { return isBuiltIn_ || IsOnDisk(); }

WWWFile::TYPE DownloadPath::TextureType() const {
    return type_ == WWWFile::TYPE::ReverseTexture ? type_ : WWWFile::TYPE::Texture;
}

void DownloadPath::SetUrl(std::string url, std::string version) {
    url_ = std::move(url);
    version_ = std::move(version);
    locations_ = WWWFile::Location::CreateAuto(filePath_, url_, version_);
}

DownloadPath::STATUS DownloadPath::CheckStatus(const std::string& url, UrlCheckerCallback urlChecker,
                                               std::unordered_set<std::string>* duplicationChecker) const {
    const bool exists = IsOnDisk();
    if (isLinked_ && exists) return STATUS::Linked;
    if (urlChecker && !urlChecker(url)) return STATUS::InvalidUrl;
    const std::string key = url + "&" + Strings::ToLower(Strings::Replace(filePath_, "\\", "/"));
    if (duplicationChecker && !duplicationChecker->insert(key).second)
        return isLinked_ ? STATUS::Linked : STATUS::Duplicated;
    return exists ? STATUS::AlreadyExists : STATUS::NotInstalled;
}

std::string DownloadPath::GetFileInstalledUri(const Ptr<DownloadPath>& path, bool isRootSlash) {
    if (!path) return "";
    return path->isBuiltIn_ ? path->locations_.front().url : MakeFileUri::Rebuild(path->filePath_, isRootSlash);
}

const DownloadPath& DownloadPath::OrNone(const Ptr<DownloadPath>& path) {
    static const DownloadPath none;
    return path ? *path : none;
}

std::string DownloadPath::ToString() const {
    return Format("{{url:\"{0}\", filePath:\"{1}\", version:\"{2}\", link:{3}, builtIn:{4}}}", url_, filePath_,
                  version_, isLinked_, isBuiltIn_);
}

}
