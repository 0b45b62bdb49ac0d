#pragma once

#include "foundation/Prelude.h"

#include <span>
#include <string>
#include <string_view>

namespace Ext::TypeUtility {

/// What the next column becomes in a row's JSON object. Brackets take no column; an empty key is left out.
struct CsvToJsonParseInfo {
    enum Type { Plain, String, ArrayOpen, ArrayClose, ObjectOpen, ObjectClose };

    std::string_view key;
    Type type = Plain;
};

/// A packed table as a JSON array of rows, with a comma after every value. Cells go in as they stand, so a line feed
/// is written \n and a quote \"; empty ones are left out. An empty line ends the table; a short row throws.
std::string CsvToJson(std::string_view text, std::span<const CsvToJsonParseInfo> headers, bool useIndent, int skipRows,
                      int skipColumns);

/// The same for one of `assets`, such as "Data/locale_builtin". Rows that can't be read are logged and left out.
std::string BuiltInCsvToJson(std::string_view resource, std::span<const CsvToJsonParseInfo> headers, int skipRows,
                             int skipColumns);

}
