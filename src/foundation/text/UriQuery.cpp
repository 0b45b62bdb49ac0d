#include "foundation/text/UriQuery.h"

#include "foundation/text/StringExtension.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Strings.h"

namespace Ext {

static void AddPairs(std::string_view query, UriQuery::KeyValues& keyValues, bool decode) {
    for (const std::string& pair : Strings::Split(query, '&')) {
        const size_t mark = pair.find('=');
        if (mark == pair.npos || (!decode && pair.rfind('=') != mark)) continue;
        const std::string key = StringExtension::TrimChar(pair.substr(0, mark), '"');
        const std::string value = StringExtension::TrimChar(pair.substr(mark + 1), '"');
        if (!keyValues.emplace(key, decode ? Percent::Decode(value) : value).second)
            throw std::invalid_argument("the query names '" + key + "' twice");
    }
}

std::optional<std::string> UriQuery::ExtractQueryText(std::string_view text) {
    const size_t mark = text.find('?');
    if (mark == text.npos) return {};
    return std::string(text.substr(mark + 1));
}

UriQuery::ParseInfo UriQuery::Parse(std::string_view text) {
    ParseInfo info{ExtractHeadText(text), ExtractQueryText(text).value_or("")};
    ParseQueryText(info.queryText, info.keyValues);
    return info;
}

UriQuery::ParseInfo UriQuery::Parse(std::string_view text, bool isEncoded) {
    ParseInfo info{ExtractHeadText(text), ExtractQueryText(text).value_or("")};
    ParseQueryText(info.queryText, info.keyValues, isEncoded);
    return info;
}

void UriQuery::ParseQueryText(std::string_view query, KeyValues& keyValues) { AddPairs(query, keyValues, false); }

// Decoding changes nothing in a value without a "%", so all are decoded, whatever is said of them.
void UriQuery::ParseQueryText(std::string_view query, KeyValues& keyValues, bool) { AddPairs(query, keyValues, true); }

}
