#include "orrery/base/data/Gzip.h"

#define ZLIB_CONST
#include <zlib.h>

#include <algorithm>
#include <memory>

namespace orrery {

namespace {

constexpr int gzipWindow = MAX_WBITS + 16;

using Ending = std::unique_ptr<z_stream, int (*)(z_stream*)>;

z_stream StreamOver(std::string_view input) {
    return {.next_in = reinterpret_cast<const Bytef*>(input.data()), .avail_in = uInt(input.size())};
}

void MakeRoom(z_stream& stream, std::string& output, size_t size) {
    output.resize(size);
    stream.next_out = reinterpret_cast<Bytef*>(output.data()) + stream.total_out;
    stream.avail_out = uInt(size - stream.total_out);
}

}

std::string Gzip::Compress(std::string_view bytes) {
    z_stream stream = StreamOver(bytes);
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    const Ending ending(&stream, deflateEnd);
    std::string packed;
    MakeRoom(stream, packed, deflateBound(&stream, bytes.size()));
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    return packed;
}

std::optional<std::string> Gzip::Decompress(std::string_view packed, size_t limit) {
    z_stream stream = StreamOver(packed);
    if (inflateInit2(&stream, gzipWindow) != Z_OK) throw std::bad_alloc();
    const Ending ending(&stream, inflateEnd);
    std::string bytes;
    int result = Z_OK;
    while (result == Z_OK && stream.total_out <= limit) {
        MakeRoom(stream, bytes, std::min(std::max(2 * stream.total_out, 4 * packed.size()), limit) + 1);
        result = inflate(&stream, Z_NO_FLUSH);
    }
    if (result != Z_STREAM_END || stream.total_out > limit) return std::nullopt;
    bytes.resize(stream.total_out);
    return bytes;
}

}
