#include "foundation/TypeUtility.h"

#include "foundation/text/StringExtension.h"
#include "orrery/base/data/Csv.h"
#include "orrery/base/data/Json.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

namespace Ext::TypeUtility {

namespace {

struct Writer {
    bool indents;
    std::string text;
    int level = 0;

    void Begin(std::string_view key) {
        if (indents) StringExtension::AppendIndent(text, level);
        if (!key.empty()) text.append("\"").append(key).append("\": ");
    }
    void End(std::string_view last) { text.append(last).append(indents ? "\n" : ""); }

    void Value(const CsvToJsonParseInfo& header, const std::string& cell) {
        if (cell.empty()) return;
        Begin(header.key);
        End(header.type == CsvToJsonParseInfo::String ? '"' + cell + "\"," : cell + ",");
    }
    void Open(std::string_view key, std::string_view bracket) {
        if (!key.empty()) {
            Begin(key);
            End("");
        }
        Begin("");
        End(bracket);
        ++level;
    }
    void Close(std::string_view bracket) {
        level = std::max(level - 1, 0);
        Begin("");
        End(bracket);
    }

    void Row(const Csv::Row& row, std::span<const CsvToJsonParseInfo> headers, size_t column) {
        using enum CsvToJsonParseInfo::Type;
        Open("", "{");
        for (const CsvToJsonParseInfo& header : headers) {
            if (header.type == ArrayOpen || header.type == ObjectOpen)
                Open(header.key, header.type == ArrayOpen ? "[" : "{");
            else if (header.type == ArrayClose || header.type == ObjectClose)
                Close(header.type == ArrayClose ? "]," : "},");
            else if (column < row.size()) Value(header, row[column++]);
            else
                throw std::invalid_argument(
                    Format("Field count must match header count. row.Count:{0}, dataColumn:{1}", row.size(), column));
        }
        Close("},");
    }
};

}

std::string CsvToJson(std::string_view text, std::span<const CsvToJsonParseInfo> headers, bool useIndent, int skipRows,
                      int skipColumns) {
    Writer writer{useIndent};
    writer.text.reserve(text.size());
    writer.Open("", "[");
    for (int line = 0; const Csv::Row& row : Csv::Parse(text, Csv::Unclosed::EndsWithLine)) {
        if (row.empty()) break;
        if (++line > skipRows) writer.Row(row, headers, size_t(skipColumns));
    }
    writer.Close("]");
    return std::move(writer.text);
}

std::string BuiltInCsvToJson(std::string_view resource, std::span<const CsvToJsonParseInfo> headers, int skipRows,
                             int skipColumns) {
    const std::string file = std::string(resource) + ".csv";
    std::string rows;
    try {
        int number = 0;
        for (const std::string& line : Strings::Split(Files::ReadText(Folders::Assets() / file), '\n')) {
            if (line.empty()) break;
            if (++number <= skipRows) continue;
            try {
                const std::string row = CsvToJson(line, headers, false, 0, skipColumns);
                Json::Parse(row);
                rows.append(row, 1, row.size() - 2);
            } catch (const std::exception& error) {
                Log::Warning(Format("{0}:{1}: {2}", file, number, error.what()));
            }
        }
    } catch (const FileError& error) {
        Log::Error(error.what());
    }
    return "[" + rows + "]";
}

}
