#pragma once

#include "foundation/Prelude.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Ext {

/// Reads what follows the "?" of a link. Quotes around a key or value are dropped; a key that comes twice throws.
class UriQuery {
public:
    using KeyValues = std::map<std::string, std::string, std::less<>>;
    struct ParseInfo {
        std::string headText, queryText;
        KeyValues keyValues;
    };

    static std::string ExtractHeadText(std::string_view text) { return std::string(text.substr(0, text.find('?'))); }
    static std::optional<std::string> ExtractQueryText(std::string_view text);
    static KeyValues ExtractKeyValues(std::string_view text) { return Parse(text, true).keyValues; }

    // Values stay as they are, and a pair with a second "=" is skipped.
    static ParseInfo Parse(std::string_view text);
    static void ParseQueryText(std::string_view query, KeyValues& keyValues);

    // Values may hold a "=". One that holds a "%" is decoded even when it is not said to be encoded.
    static ParseInfo Parse(std::string_view text, bool isEncoded);
    static void ParseQueryText(std::string_view query, KeyValues& keyValues, bool isEncoded);
};

}
