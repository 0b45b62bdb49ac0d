#include "foundation/text/MakeFileUri.h"

#include "foundation/DebugX.h"
#include "orrery/base/text/Strings.h"

namespace Ext {

static std::string WithRootSlash(std::string address) {
    if (address[MakeFileUri::FILE_URI_START] != '/') address.insert(MakeFileUri::FILE_URI_START, "/");
    return address;
}

bool MakeFileUri::IsFileUri(std::string_view text) {
    return Strings::EqualsIgnoringCase(text.substr(0, FILE_URI_START), "file://");
}

bool MakeFileUri::IsApkUri(std::string_view text) {
    return Strings::EqualsIgnoringCase(text.substr(0, APK_URI_START), "jar:");
}

std::optional<size_t> MakeFileUri::IsExistScheme(std::string_view text) {
    if (IsApkUri(text)) return APK_URI_START;
    const size_t mark = text.find("://");
    return mark <= 9 ? std::optional(mark + 3) : std::nullopt;
}

std::optional<size_t> MakeFileUri::IsExistWindowsDriver(std::string_view text) {
    const size_t mark = text.find(":/");
    if (mark < 1 || mark > 9 || mark + 2 >= text.size() || text[mark + 2] == '/') return {};
    return text.rfind('/', mark) + 1;
}

std::string MakeFileUri::Rebuild(std::string_view text, bool isRootSlash) {
    if (IsUrl(text)) {
        DebugX::Log("MAKE_FILE_URI_TO#1:{0}", text.substr(0, text.find('?')));  // a query may hold a token
        return std::string(text);
    }
    if (!isRootSlash) return "file://" + std::string(text);
    return WithRootSlash("file://" + std::string(text.substr(IsExistWindowsDriver(text).value_or(0))));
}

std::string MakeFileUrl::Rebuild(std::string_view text, bool isRootSlash) {
    if (!IsUrl(text)) return MakeFileUri::Rebuild(text, isRootSlash);
    return IsFileUri(text) && isRootSlash ? WithRootSlash(std::string(text)) : std::string(text);
}

}
