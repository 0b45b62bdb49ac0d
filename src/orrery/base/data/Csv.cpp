#include "orrery/base/data/Csv.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"

namespace orrery {

namespace {

bool Skip(std::string_view& text, char wanted) {
    const bool isThere = text.starts_with(wanted);
    if (isThere) text.remove_prefix(1);
    return isThere;
}

std::string_view TakeUntil(std::string_view& text, std::string_view ends) {
    const std::string_view taken = text.substr(0, text.find_first_of(ends));
    text.remove_prefix(taken.size());
    return taken;
}

std::string TakeCell(std::string_view& text, std::string_view quoteEnds) {
    if (!Skip(text, '"')) return std::string(TakeUntil(text, ",\r\n"));
    std::string cell(TakeUntil(text, quoteEnds));
    while (Skip(text, '"') && Skip(text, '"')) cell.append("\"").append(TakeUntil(text, quoteEnds));
    TakeUntil(text, ",\r\n");
    return cell;
}

}

std::vector<Csv::Row> Csv::Parse(std::string_view text, Unclosed unclosed) {
    const std::string_view quoteEnds = unclosed == Unclosed::EndsWithLine ? "\"\r\n" : "\"";
    std::vector<Row> rows;
    for (text = Utf::WithoutByteOrderMark(text); !text.empty();) {
        Row& row = rows.emplace_back();
        if (text.front() != '\r' && text.front() != '\n') {
            do row.push_back(TakeCell(text, quoteEnds));
            while (Skip(text, ','));
        }
        Skip(text, '\r');
        Skip(text, '\n');
    }
    return rows;
}

std::string Csv::Line(std::span<const std::string> cells) {
    Row written;
    for (const std::string& cell : cells) {
        const bool needsQuotes = cell.find_first_of(",\"\r\n") != cell.npos || (cell.empty() && cells.size() == 1);
        written.push_back(needsQuotes ? '"' + Strings::Replace(cell, "\"", "\"\"") + '"' : cell);
    }
    return Strings::Join(written, ",") + '\n';
}

}
