#pragma once

#include "data/WWWFile.h"

#include <unordered_set>

namespace Ext {

/// Names a picture, sound, chart or video: where it comes from, the file that keeps it, and the version that the file
/// must have. An empty text is none. AssetPathControl builds them.
class DownloadPath {
public:
    enum class STATUS { None, NotInstalled, Linked, InvalidUrl = -1, Duplicated = -2, AlreadyExists = -3 };
    using UrlCheckerCallback = bool (*)(const std::string& url);

    /// Shared paths of one address keep it in one file: that of the first.
    DownloadPath(WWWFile::TYPE type, std::string url, std::string filePath = "", std::string version = "",
                 bool shared = false);
    static void ClearShared();

    WWWFile::TYPE Type() const { return type_; }
    const std::string& Url() const { return url_; }
    const std::string& FilePath() const { return filePath_; }
    const std::string& Version() const { return version_; }
    const WWWFile::LocationList& Locations() const { return locations_; }
    bool IsBuiltIn() const { return isBuiltIn_; }  // it is packed with the game
    bool Shared() const { return shared_; }
    bool IsLinked() const { return isLinked_; }  // its file is that of an earlier path

    bool IsInstalled() const;  // packed, or whole on disk in its version
    bool IsReversed() const { return WWWFile::IsReversed(type_); }
    WWWFile::TYPE TextureType() const;  // how to load it as a picture

    /// For the address table, which replaces a code by what it stands for.
    void SetUrl(std::string url, std::string version);

    /// Whether a list must fetch it. `duplicationChecker` remembers the paths of the list that came before.
    STATUS CheckStatus(const std::string& url, UrlCheckerCallback urlChecker,
                       std::unordered_set<std::string>* duplicationChecker) const;
    /// What a player of sounds or videos opens; empty without a path.
    static std::string GetFileInstalledUri(const Ptr<DownloadPath>& path, bool isRootSlash);
    /// The path, or one in which everything is empty: `DownloadPath::OrNone(path).FilePath()`.
    static const DownloadPath& OrNone(const Ptr<DownloadPath>& path);

    std::string ToString() const;

private:
    DownloadPath() = default;
    bool IsOnDisk() const;

    WWWFile::TYPE type_ = WWWFile::TYPE::Bytes;
    std::string url_;
    std::string filePath_;
    std::string version_;
    WWWFile::LocationList locations_;
    bool isBuiltIn_ = false;
    bool shared_ = false;
    bool isLinked_ = false;
};

}
