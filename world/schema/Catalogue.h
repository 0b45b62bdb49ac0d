#pragma once

#include "orrery/base/data/Record.h"

#include <span>
#include <typeinfo>

namespace kestrava {

/// One of the tables that the server offers and the client loads. With it, rows are handled without naming their type.
struct TableKind {
    const char* name;  // of the row type; also its key in the manifest
    const char* fileName;
    const std::type_info& keyType;
    const std::type_info& rowType;
    const orrery::RecordShape& (*shape)();  // `Entries()` are the columns, the key first
    std::shared_ptr<void> (*newRow)();
    int64_t (*keyOf)(const void* row);

    /// Throws JsonError when a value is not of its column's kind, or does not fit.
    std::shared_ptr<void> ReadRow(const orrery::Json& object) const;

    static std::span<const TableKind> All();
    /// Null when there is none. Letter case counts.
    static const TableKind* Find(std::string_view name);
};

}
