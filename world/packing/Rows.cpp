/*
 * Makes one JSON object from one line. OfTable() takes the kind of a cell from the table's row
 * type, OfList() infers it from the cell and its column, and Cell() then converts it, with Text()
 * for texts and Whole() for whole numbers and times. What does not fit ends in Line::Refuse(),
 * which throws, so the code after it may rely on a value.
 */
#include "world/packing/Rows.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/packing/Periods.h"

namespace packing {

using namespace orrery;

Json Rows::OfTable(const Line& line, const kestrava::TableKind& kind) const {
    // Fewer cells are fine, as the missing ones read as empty, but a surplus cell has no column to
    // be read by.
    if (line.Cells().size() > line.Columns().size()) throw WorldError(line.Problem("more cells than columns"));
    const std::vector<RecordShape::Entry>& columns = kind.shape().Entries();
    const bool isWords = std::string_view(kind.name) == "LocaleData";

    std::vector<Json::Member> members;
    members.reserve(columns.size());
    // The first column of the row type is the key, whichever of the key columns the line fills, so
    // the loop starts at the second.
    members.emplace_back(columns.front().key, line.Key());
    for (const RecordShape::Entry& column : std::span(columns).subspan(1)) {
        if (column.isAlias) continue;
        const std::string& cell = line[column.key];
        if (cell.empty()) continue;
        // Words are text whatever the row type says, and a written \n, two characters, becomes a
        // real line break.
        if (isWords) members.emplace_back(column.key, Text(line, column.key, Strings::Replace(cell, "\\n", "\n")));
        else members.emplace_back(column.key, Cell(line, column.key, cell, column.type->kind));
    }

    Json row = Json::Object(std::move(members));
    try {
        kind.ReadRow(row);  // one row that the client cannot read costs it the table
    } catch (const JsonError& error) {
        throw WorldError(line.Problem(error.what()));
    }
    return row;
}

Json Rows::OfList(const Line& line) const {
    Json row = Json::Object();
    for (const std::string& column : line.Columns()) {
        const std::string& cell = line[column];
        if (cell.empty() || Line::IsRemark(column)) continue;
        // A number must print back as it was written: "7" becomes an integer, "007" stays text,
        // and so does "3000000000", which an int cannot hold, unless the column ends in "At".
        Json::Kind kind = Json::Kind::Text;
        if (cell == "true" || cell == "false") kind = Json::Kind::Bool;
        else if (column.ends_with("At") || std::to_string(TryParseNumber<int>(cell).value_or(0)) == cell)
            kind = Json::Kind::Integer;
        row.Set(column, Cell(line, column, cell, kind));
    }
    return row;
}

Json Rows::Cell(const Line& line, const std::string& column, const std::string& cell, Json::Kind kind) const {
    switch (kind) {
    case Json::Kind::Bool:
        if (cell != "true" && cell != "false") line.Refuse(column, "true or false");
        return cell == "true";
    case Json::Kind::Real: return line.Number(column);
    case Json::Kind::Text: return Text(line, column, cell);
    case Json::Kind::Array: {
        Json list = line.List(column);
        for (Json& item : list.Items())
            if (item.IsText()) item = Text(line, column, item.AsText());
        return list;
    }
    default: return Whole(line, column, cell);
    }
}

Json Rows::Whole(const Line& line, const std::string& column, const std::string& cell) const {
    if (const auto number = TryParseNumber<int64_t>(cell)) return *number;
    const std::optional<int64_t> moment = Periods::Moment(cell, now_);
    if (!moment) line.Refuse(column, "a whole number or a time");
    // A year column gets the calendar year instead of milliseconds: "year+1y" in 2030 gives 2031.
    // A plain number has already been returned unchanged.
    return column == "year" || column == "years" ? Periods::WallClock(*moment).Year() : *moment;
}

Json Rows::Text(const Line& line, const std::string& column, const std::string& cell) const {
    static constexpr std::string_view timeMark = "time:";
    // A text is either wholly a time or searched for media: "time:today" gives that date with
    // 00:00:00.
    if (!cell.starts_with(timeMark)) return World::ReplaceMedia(cell, addressOf_);
    const std::optional<int64_t> moment = Periods::Moment(cell.substr(timeMark.size()), now_);
    if (!moment) line.Refuse(column, "a time");
    return Periods::WallClock(*moment).ToString("yyyy-MM-dd HH:mm:ss", Culture::Invariant);
}

}
