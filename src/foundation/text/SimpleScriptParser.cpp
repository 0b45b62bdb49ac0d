#include "foundation/text/SimpleScriptParser.h"

#include "foundation/text/StringExtension.h"
#include "orrery/base/text/Strings.h"

namespace Ext {

std::vector<SimpleScriptParser::Data> SimpleScriptParser::Parse(std::string_view script) {
    std::vector<Data> lines;
    for (const std::string& line : Strings::Split(script, '\n'))
        if (const auto data = TryParseLine(line)) lines.push_back(*data);
    return lines;
}

std::optional<SimpleScriptParser::Data> SimpleScriptParser::TryParseLine(std::string_view line) {
    const size_t mark = line.find('=');
    if (mark == line.npos) return {};
    return Data{std::string(line.substr(0, mark)), std::string(line.substr(mark + 1))};
}

std::vector<int> VersionParser::Parse(std::string_view version) {
    const auto number = [](std::string_view part) { return TryParseNumber<int>(part).value_or(0); };
    return StringExtension::ToArray(version, number, ".");
}

int VersionParser::ParseAt(std::string_view version, int at) {
    const std::vector<int> numbers = Parse(version);
    return at < 0 || numbers.empty() ? 0 : numbers[std::min(size_t(at), numbers.size() - 1)];
}

}
