#pragma once

#include "foundation/Prelude.h"

#include <optional>
#include <vector>

namespace kestrava {

using CodeList = std::vector<int16_t>;

/// A cell such as "[111,121]"; an empty one holds no codes. What is no such list is logged under `what`, and absent.
std::optional<CodeList> ReadCodeList(const std::string& text, const std::string& what);

inline bool Holds(const CodeList& codes, int code) { return std::ranges::find(codes, code) != codes.end(); }

}
