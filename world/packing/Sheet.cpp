/*
 * Reads a CSV file into lines that share one header, through which cells are found by column name.
 * The typed readers build on operator[], which gives an empty text for what is absent, and end in
 * Refuse() when a cell holds something else. Each line remembers where it began in the file, so
 * that messages can point there.
 */
#include "world/packing/Sheet.h"

#include "orrery/base/data/Csv.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace packing {

using namespace orrery;

static int LinesOf(const Csv::Row& row) {
    int count = 1;
    for (const std::string& cell : row)
        for (size_t at = cell.find('\n'); at != cell.npos; at = cell.find('\n', at + 1)) ++count;
    return count;
}

Sheet Line::ReadAll(const Path& file, const std::string& name, size_t skipped) {
    std::vector<Csv::Row> rows = Csv::Parse(Files::ReadText(file));
    if (rows.size() <= skipped) throw WorldError(name + ":1: wanted a row that names the columns, found none");

    const auto header = std::make_shared<Header>(Header{name, rows[skipped]});
    // Of two columns with one name the first is found, since emplace() keeps what is there.
    for (size_t i = 0; i < header->columns.size(); ++i) header->positions.emplace(header->columns[i], i);

    Sheet lines;
    int next = 1;
    for (size_t i = 0; i < rows.size(); ++i) {
        const int number = std::exchange(next, next + LinesOf(rows[i]));
        if (i <= skipped || rows[i].empty()) continue;
        Line& line = lines.emplace_back();
        line.header_ = header;
        line.number_ = number;
        line.cells_ = std::move(rows[i]);
    }
    return lines;
}

const std::string& Line::operator[](const std::string& column) const {
    // Static, because a reference to it is returned.
    static const std::string none;
    const auto found = header_->positions.find(column);
    // A row may be shorter than its header; its last columns then read as empty.
    return found == header_->positions.end() || found->second >= cells_.size() ? none : cells_[found->second];
}

// The first of the three columns that is filled counts.
int64_t Line::Key() const {
    for (const char* column : {"code", "code32", "code64"})
        if (Has(column)) return Integer(column);
    Refuse("code", "a key");
}

int64_t Line::Integer(const std::string& column) const {
    if (!Has(column)) return 0;
    const auto number = TryParseNumber<int64_t>((*this)[column]);
    if (!number) Refuse(column, "a whole number");
    return *number;
}

double Line::Number(const std::string& column) const {
    if (!Has(column)) return 0;
    const auto number = TryParseNumber<double>((*this)[column]);
    if (!number) Refuse(column, "a number");
    return *number;
}

Json Line::List(const std::string& column) const {
    const std::string& cell = (*this)[column];
    if (cell.starts_with('[')) {
        std::optional<Json> list = Json::TryParse(cell);
        if (!list) Refuse(column, "a list");
        return std::move(*list);
    }
    Json list = Json::Array();
    if (cell.empty()) return list;
    for (const std::string& item : Strings::Split(cell, ';')) {
        // Whole numbers alone become numbers: "1;two;1.5" gives 1, "two" and "1.5".
        const auto number = TryParseNumber<int64_t>(item);
        list.Add(number ? Json(*number) : Json(item));
    }
    return list;
}

std::string Line::Problem(const std::string& text) const {
    return header_->file + ":" + std::to_string(number_) + ": " + text;
}

void Line::Refuse(const std::string& column, const std::string& wanted) const {
    throw WorldError(Problem(column + ": wanted " + wanted + ", found '" + (*this)[column] + "'"));
}

}
