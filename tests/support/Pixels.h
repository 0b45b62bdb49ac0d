#pragma once

#include "orrery/draw/Picture.h"
#include "orrery/stage/Screen.h"

#include <doctest/doctest.h>

inline constexpr orrery::Color32 red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, white{}, black{0, 0, 0};

/// Equal to every colour that filtering or rounding may have made of it: `CHECK(picture.At(3, 4) == About{red})`.
struct About {
    orrery::Color32 color;
    int levels = 3;

    friend bool operator==(orrery::Color32 found, const About& wanted) {
        const orrery::Color32 c = wanted.color;
        return std::max({std::abs(found.r - c.r), std::abs(found.g - c.g), std::abs(found.b - c.b),
                         std::abs(found.a - c.a)}) <= wanted.levels;
    }
};

/// A headless screen of another size, for as long as it exists.
struct ScreenOfSize {
    ScreenOfSize(int width, int height) { orrery::Screen::SetSize(width, height); }
    ~ScreenOfSize() { orrery::Screen::SetSize(orrery::Screen::designSize.x, orrery::Screen::designSize.y); }
};

template <>
struct doctest::StringMaker<orrery::Color32> {
    static String convert(orrery::Color32 color) { return orrery::Color::Of(color).ToHex().c_str(); }
};

template <>
struct doctest::StringMaker<About> {
    static String convert(const About& about) { return toString(about.color); }
};
