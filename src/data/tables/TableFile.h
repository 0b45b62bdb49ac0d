#pragma once

#include "foundation/containers/Table.h"
#include "world/schema/Catalogue.h"

namespace kestrava {

/// The way from a table's file to its Storage: gzip, Base64, AES, JSON, rows. What it holds may come from anybody's
/// server, so there is a limit to each step.
class TableFile {
public:
    using Rows = std::vector<Table::Row>;

    /// Both throw when the bytes are not what they should be.
    static std::string Unpack(std::string_view bytes);
    static std::string Decrypt(std::string_view text);

    /// Without the rows that cannot be read: the log says under `tag` how many there are, and why the first cannot.
    /// Nothing when this is no table; the log then shows how the text begins.
    static std::optional<Rows> Parse(const TableKind& kind, std::string_view json, std::string_view tag);
    static void Open(const TableKind& kind, const Rows& rows);

    /// The rows as `Decrypt` and `Parse` read them.
    static std::string Encrypt(const TableKind& kind, const Rows& rows);
};

}
