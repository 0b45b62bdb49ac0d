#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace orrery {

/// The gzip format. Equal bytes always pack to equal bytes.
class Gzip {
public:
    static std::string Compress(std::string_view bytes);
    /// Nothing for what is damaged, cut short, or would unpack to more than `limit` bytes.
    static std::optional<std::string> Decompress(std::string_view packed, size_t limit = 256 << 20);
};

}
