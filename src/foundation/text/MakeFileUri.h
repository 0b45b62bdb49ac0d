#pragma once

#include "foundation/Prelude.h"

#include <optional>
#include <string>
#include <string_view>

namespace Ext {

/// Turns a path into a "file://" address for the loaders. Nothing in it is percent-encoded.
class MakeFileUri {
public:
    static constexpr size_t FILE_URI_START = 7;
    static constexpr size_t APK_URI_START = 4;

    static bool IsFileUri(std::string_view text);
    static bool IsApkUri(std::string_view text);
    /// Where the rest begins, when it has a scheme.
    static std::optional<size_t> IsExistScheme(std::string_view text);
    static bool IsUrl(std::string_view text) { return IsExistScheme(text).has_value(); }
    /// Where the name of the drive begins, when it has one: "C:/Games".
    static std::optional<size_t> IsExistWindowsDriver(std::string_view text);

    /// With `isRootSlash` there are always three slashes. What has a scheme stays as it is.
    static std::string Rebuild(std::string_view text, bool isRootSlash);
    /// The way back. What is no file address stays as it is.
    static std::string ToPath(std::string_view text) {
        return std::string(text.substr(IsFileUri(text) ? FILE_URI_START : 0));
    }
};

/// The same, but a file address gets its third slash too.
class MakeFileUrl : public MakeFileUri {
public:
    static std::string Rebuild(std::string_view text, bool isRootSlash);
};

}
