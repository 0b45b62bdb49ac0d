#include "data/DownloadPath.h"
#include "foundation/ChangeFolderName.h"
#include "foundation/DebugX.h"
#include "orrery/base/Random.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"
#include "orrery/draw/Texture.h"

namespace Ext {

namespace {

PerProcess<std::string> reverseTextureKey;

std::string_view BytesFrom(const WWWFile::Data& data, size_t start) {
    return data.Bytes && data.Bytes->size() > start ? std::string_view(*data.Bytes).substr(start) : "";
}

std::string FromUtf16(std::string_view bytes) {
    std::u16string units;
    for (size_t i = 0; i + 1 < bytes.size(); i += 2) units += char16_t(uint8_t(bytes[i]) | uint8_t(bytes[i + 1]) << 8);
    return Utf::From16(units);
}

}

bool WWWFile::Location::IsBuiltIn(const std::string& version) {
    if (!version.starts_with(BuiltInVersionPrefix)) return false;
    const std::optional<int> number = TryParseNumber<int>(version.substr(BuiltInVersionPrefix.size()));
    if (!number) DebugX::LogWarning("WWWFILE_LOCATION_INVALID_BUILTIN_VERSION:{0}", version);
    return number && *number <= BuiltInVersion;
}

bool WWWFile::Location::IsWebAddress(const std::string& url) {
    const std::string start = Strings::ToLower(url.substr(0, 8));
    return start.starts_with("http://") || start.starts_with("https://");
}

WWWFile::LocationList WWWFile::Location::CreateSimple(const std::vector<std::string>& urls) {
    LocationList locations;
    for (const std::string& url : urls) locations.push_back({url, &url == &urls.back()});
    return locations;
}

WWWFile::LocationList WWWFile::Location::CreateAuto(const std::string& filePath, std::string url,
                                                    const std::string& version) {
    if (IsBuiltIn(version)) return CreateBuiltIn(OrreryExtension::ToBuiltInUrl(filePath));
    return CreateNet(std::move(url), version.empty());
}

int64_t WWWFile::Data::MemorySize() const {
    if (Bytes) return int64_t(Bytes->size());
    return Texture ? int64_t(4) * Texture->Width() * Texture->Height() : 0;
}

std::string WWWFile::Data::Url() const {
    return size_t(SucceedLocation) < Locations.size() ? Locations.at(SucceedLocation).url : "";
}

std::string WWWFile::Data::Ascii() const {
    std::string text = Utf8();
    std::ranges::replace_if(text, [](uint8_t byte) { return byte > 127; }, '?');
    return text;
}

std::string WWWFile::Data::Utf16() const { return FromUtf16(BytesFrom(*this, 0)); }
std::string WWWFile::Data::Utf8WithoutBom() const { return std::string(BytesFrom(*this, 3)); }
std::string WWWFile::Data::Utf16WithoutBom() const { return FromUtf16(BytesFrom(*this, 2)); }

std::optional<std::string> WWWFile::ReadVersion(const std::string& versionPath) { return Files::TryRead(versionPath); }

bool WWWFile::VersionExists(const std::string& versionPath, const std::string& version) {
    return ReadVersion(versionPath) == version;
}

bool WWWFile::FileExists(const std::string& filePath, const std::string& version, std::string versionPath) {
    if (versionPath.empty()) versionPath = MakeVersionPath(filePath);
    return Files::Exists(filePath) && (version.empty() || VersionExists(versionPath, version));
}

bool WWWFile::IsWhole(const std::string& filePath, const std::string& url) {
    const int64_t size = SizeOf ? SizeOf(url) : 0;
    return size == 0 || Files::TrySize(filePath) == uint64_t(size);  // others may delete it at any time
}

bool WWWFile::DownloadPathExists(const Ptr<DownloadPath>& path, std::string versionPath) {
    return path && FileExists(path->FilePath(), path->Version(), std::move(versionPath)) &&
           IsWhole(path->FilePath(), path->Url());
}

void WWWFile::RemoveFile(const std::string& filePath, std::string versionPath) {
    if (filePath.empty()) return;
    if (versionPath.empty()) versionPath = MakeVersionPath(filePath);
    try {
        for (const std::string& file : {filePath, versionPath})
            if (Files::Exists(file)) Files::Delete(file);
    } catch (const FileError& error) {
        DebugX::LogWarning(error.what());
    }
}

const std::string& WWWFile::InitFixKey() {
    if (reverseTextureKey.empty()) reverseTextureKey = Settings::Text("cipher.pictureKey");
    return reverseTextureKey;
}

const std::string& WWWFile::InitRandomKey() {
    constexpr std::string_view alphabet = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-";
    if (reverseTextureKey.empty()) reverseTextureKey = SystemRandom::Text(Random::Shared().Range(10, 30), alphabet);
    return reverseTextureKey;
}

void WWWFile::DeleteRandomKey() { reverseTextureKey.clear(); }

}
