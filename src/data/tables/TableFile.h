#pragma once

#include "foundation/containers/Table.h"
#include "world/schema/Catalogue.h"

namespace kestrava {

/// The way from a table's file to its Storage: gzip, Base64, AES, JSON, rows.
class TableFile {
public:
    using Rows = std::vector<Table::Row>;

    /// Both throw when the bytes are not what they should be.
    static std::string Unpack(std::string_view bytes);
    static std::string Decrypt(std::string_view text);

    /// Nothing when a single row cannot be read; the log then says why under `tag`, and shows how the text begins.
    static std::optional<Rows> Parse(const TableKind& kind, std::string_view json, std::string_view tag);
    static void Open(const TableKind& kind, const Rows& rows);

    /// The rows as `Decrypt` and `Parse` read them.
    static std::string Encrypt(const TableKind& kind, const Rows& rows);
};

}
