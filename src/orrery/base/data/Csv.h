#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace orrery {

/// Comma-separated text: a quoted cell may hold commas, doubled quotes and line breaks.
class Csv {
public:
    using Row = std::vector<std::string>;

    /// Where a quoted cell ends that nobody has closed: a stray quote then costs one row, or all that follow.
    enum class Unclosed { EndsWithText, EndsWithLine };

    /// Any line ending and a byte-order mark are accepted. An empty line is a row without cells. What stands between
    /// a closing quote and the next comma is dropped.
    static std::vector<Row> Parse(std::string_view text, Unclosed unclosed = Unclosed::EndsWithText);
    /// One line with its line feed, quoted only where it must be.
    static std::string Line(std::span<const std::string> cells);
};

}
