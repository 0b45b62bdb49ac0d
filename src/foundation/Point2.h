#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"
#include "orrery/base/text/Format.h"

namespace Ext {

using Point2f = Vec2;

/// Not used by this game. A point of whole numbers. Sums wrap around.
struct Point2 {
    int x = 0, y = 0;

    static const Point2 Zero, One;

    static constexpr Point2 Of(Point2f point) { return {int(point.x), int(point.y)}; }  // cut toward zero
    constexpr operator Point2f() const { return {float(x), float(y)}; }
    constexpr Point2 operator+(Point2 other) const { return {int(int64_t(x) + other.x), int(int64_t(y) + other.y)}; }
    constexpr Point2 operator-(Point2 other) const { return {int(int64_t(x) - other.x), int(int64_t(y) - other.y)}; }
    bool operator==(const Point2&) const = default;
    std::string ToString() const { return Format("{{x:{0}, y:{1}}}", x, y); }
};

inline constexpr Point2 Point2::Zero{}, Point2::One{1, 1};

}
