#pragma once

#include "foundation/Prelude.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Ext {

/// Not used by this game. Lines of the form `keyword=value`, as the conditions of hidden stages are written. Nothing is
/// trimmed.
class SimpleScriptParser {
public:
    struct Data {
        std::string keyword, value;

        bool operator==(const Data&) const = default;
    };

    static std::vector<Data> Parse(std::string_view script);  // skips the lines without a "="
    static std::optional<Data> TryParseLine(std::string_view line);
};

/// The numbers of a version such as "1.2.2". What is no number counts as 0.
class VersionParser {
public:
    static std::vector<int> Parse(std::string_view version);
    static int ParseAt(std::string_view version, int at);  // the last one, when there are fewer
    static int ParseMajor(std::string_view version) { return ParseAt(version, 0); }
    static int ParseMinor(std::string_view version) { return ParseAt(version, 1); }
};

}
