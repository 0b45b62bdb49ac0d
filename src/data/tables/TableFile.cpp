#include "data/tables/TableFile.h"

#include "client/Cipher.h"
#include "data/AssetControl.h"
#include "foundation/DebugX.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/text/Utf.h"

namespace kestrava {

std::string TableFile::Unpack(std::string_view bytes) {
    constexpr size_t mostBytes = 8 << 20;  // the largest of the game's own has half a megabyte
    if (std::optional<std::string> text = Gzip::Decompress(bytes, mostBytes)) return std::move(*text);
    throw std::runtime_error(Format(
        "wanted a whole gzip stream of at most {0} bytes, found {1} bytes of something else", mostBytes, bytes.size()));
}

std::string TableFile::Decrypt(std::string_view text) {
    if (std::optional<std::string> json = CipherSimple::decrypt(text)) return std::move(*json);
    throw std::runtime_error("wanted a table under the game's key, found something else");
}

std::optional<TableFile::Rows> TableFile::Parse(const TableKind& kind, std::string_view json, std::string_view tag) {
    constexpr size_t mostRows = 100'000, shownLength = 400;
    Rows rows;
    size_t found = 0;
    std::string firstFailure;
    try {
        Json::ParseItems(json, [&](const Json& item) {
            if (++found > mostRows) throw JsonError(Format("wanted at most {0} rows", mostRows));
            try {
                rows.push_back(kind.ReadRow(item));
            } catch (const JsonError& error) {
                if (firstFailure.empty()) firstFailure = Format("row {0}: {1}", found - 1, error.what());
            }
        });
        if (found > rows.size())
            DebugX::LogWarning("{0}#B:{1} of {2} rows of {3} left out, the first is {4}", tag, found - rows.size(),
                               found, kind.name, firstFailure);
        return rows;
    } catch (const JsonError& error) {
        DebugX::LogWarning("{0}#A:row {1}: {2}", tag, found, error.what());
        DebugX::LogWarning("TYPE:{0}, DECRIPT IN:\n{1}", kind.name, Utf::Left16(json, shownLength));
        return std::nullopt;
    }
}

void TableFile::Open(const TableKind& kind, const Rows& rows) {
    Table& table = Table::Of(kind.keyType, kind.rowType);
    table.Open(kind.shape(), AssetControl::DisposeTag);
    table.AddArray(rows.size(), [&](size_t index) { return Table::Entry(kind.keyOf(rows[index].get()), rows[index]); });
}

std::string TableFile::Encrypt(const TableKind& kind, const Rows& rows) {
    Json array = Json::Array();
    for (const Table::Row& row : rows) array.Add(kind.shape().Write(row.get()));
    return CipherSimple::encrypt(array.ToString());
}

}
