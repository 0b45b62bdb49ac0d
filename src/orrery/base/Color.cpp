#include "orrery/base/Color.h"

#include <charconv>
#include <cstdio>

namespace orrery {

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
    uint32_t bits = 0;
    const char* const end = text.data() + text.size();
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end) return {};
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    return Of({uint8_t(bits >> 24), uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits)});
}

std::string Color::ToHex() const {
    const Color32 bytes = ToBytes();
    char text[9];
    std::snprintf(text, sizeof text, "%02X%02X%02X%02X", bytes.r, bytes.g, bytes.b, bytes.a);
    return text;
}

}
