#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Color.h"

#include <array>

/// The lights of the stage. They are mixed in every frame, so they are numbers and not names of the palette.
namespace kestrava::IngameColors {

constexpr Color Rgb(uint32_t value) { return Color::Of({uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value)}); }

inline constexpr Color white, ink = Rgb(0x0B0A1C), night = Rgb(0x0A0819);
inline constexpr Color pink = Rgb(0xFF4F9A), cyan = Rgb(0x35D0FF), gold = Rgb(0xFFC94A);
inline constexpr Color green = Rgb(0x4BE39B), violet = Rgb(0x9B7BFF), red = Rgb(0xFF5D5D);

/// The colours of the last fever level, round and round.
constexpr Color Prism(int index) {
    constexpr std::array colors{pink,          Rgb(0xFF8A8A), gold,          Rgb(0xFFE9A8), white,         white,
                                Rgb(0xBFF3FF), cyan,          Rgb(0x6FB0FF), violet,        Rgb(0xB48CFF), pink};
    return colors[size_t(index) % colors.size()];
}

/// Of a card's grade; -1 is an empty place.
constexpr Color OfTier(int tier) {
    constexpr std::array colors{Rgb(0x8F8AE0), Rgb(0xA9A5D6), green, cyan, gold, Rgb(0xFF8FD0), Rgb(0xFF8FD0)};
    return colors[std::clamp(tier + 1, 0, int(colors.size()) - 1)];
}

}
