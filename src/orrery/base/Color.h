#pragma once

#include "orrery/base/Math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace orrery {

/// A colour in four bytes, as pictures and vertices hold it.
struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    bool operator==(const Color32&) const = default;
};

/// A colour with parts from 0 to 1, not multiplied by its alpha. White, until told otherwise.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color Of(Color32 c) { return {c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f}; }
    static std::optional<Color> Parse(std::string_view text);  // "#FF4F9A", "#FF4F9A80"
    std::string ToHex() const;                                 // "FF4F9A80"

    constexpr Color32 ToBytes() const { return {Byte(r), Byte(g), Byte(b), Byte(a)}; }
    constexpr Color32 Premultiplied() const { return Color{r * a, g * a, b * a, a}.ToBytes(); }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    constexpr Color operator+(Color other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
    constexpr Color operator-(Color other) const { return {r - other.r, g - other.g, b - other.b, a - other.a}; }
    constexpr Color operator*(Color other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    bool operator==(const Color&) const = default;

private:
    static constexpr uint8_t Byte(float part) { return uint8_t(Clamp01(part) * 255 + 0.5f); }
};

/// The colours that have a name in layouts and skins: "pink", "muted". They stand in assets/skins/colors.xml.
class Palette {
public:
    static Color Named(std::string_view name);  // or it throws. Also "#FF4F9A", and "ink/66" for 66 %
    static std::optional<Color> Find(std::string_view name);
};

}
