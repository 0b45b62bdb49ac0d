#pragma once

#include <string_view>
#include <zlib.h>

namespace packing {

/// A number that changes when the bytes change, or the bytes `before` them. Quick, and not for secrets.
inline uint32_t Fingerprint(std::string_view bytes, uint32_t before = 0) {
    return crc32_z(before, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

}
