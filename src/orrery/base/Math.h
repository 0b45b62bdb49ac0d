#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orrery {

inline constexpr float pi = std::numbers::pi_v<float>;
constexpr float Radians(float degrees) { return degrees * (pi / 180); }
constexpr float Degrees(float radians) { return radians * (180 / pi); }
constexpr float Clamp01(float value) { return std::clamp(value, 0.f, 1.f); }

/// From `from` at 0 to `to` at 1, and on beyond both.
template <class T>
constexpr T Mix(const T& from, const T& to, float share) {
    return from + (to - from) * share;
}
/// The same, staying between the two.
template <class T>
constexpr T Lerp(const T& from, const T& to, float share) {
    return Mix(from, to, Clamp01(share));
}
constexpr float MoveTowards(float from, float to, float step) { return from + std::clamp(to - from, -step, step); }

struct Vec2 {
    float x = 0, y = 0;

    constexpr float& operator[](int axis) { return axis ? y : x; }
    constexpr float operator[](int axis) const { return axis ? y : x; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    bool operator==(const Vec2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec2 XY() const { return {x, y}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator+(Vec3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vec3 operator-(Vec3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vec3 operator*(Vec3 other) const { return {x * other.x, y * other.y, z * other.z}; }
    constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr Vec3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    constexpr Vec3& operator+=(Vec3 other) { return *this = *this + other; }
    constexpr Vec3& operator-=(Vec3 other) { return *this = *this - other; }
    bool operator==(const Vec3&) const = default;
    float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr Vec4 operator+(Vec4 other) const { return {x + other.x, y + other.y, z + other.z, w + other.w}; }
    constexpr Vec4 operator-(Vec4 other) const { return {x - other.x, y - other.y, z - other.z, w - other.w}; }
    constexpr Vec4 operator*(float factor) const { return {x * factor, y * factor, z * factor, w * factor}; }
    bool operator==(const Vec4&) const = default;
};

/// An upright rectangle: the corner with the least x and y, and a size.
struct Box {
    float x = 0, y = 0, width = 0, height = 0;

    static constexpr Box Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Max() const { return {x + width, y + height}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool IsEmpty() const { return width <= 0 || height <= 0; }
    constexpr bool Contains(Vec2 at) const { return at.x >= x && at.x < x + width && at.y >= y && at.y < y + height; }
    constexpr bool Overlaps(const Box& other) const { return !Within(other).IsEmpty(); }
    /// What the two have in common; empty when that is nothing.
    constexpr Box Within(const Box& other) const {
        return Between({std::max(x, other.x), std::max(y, other.y)},
                       {std::min(Max().x, other.Max().x), std::min(Max().y, other.Max().y)});
    }
    constexpr Box Grown(float by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
    /// The largest box of that shape that it holds, in its middle.
    constexpr Box Holding(Vec2 shape) const {
        const Vec2 half = shape * std::min(width / shape.x, height / shape.y) / 2;
        return Between(Center() - half, Center() + half);
    }
    /// The smallest box of that shape that holds it, around its middle.
    constexpr Box HeldBy(Vec2 shape) const {
        const Vec2 half = shape * std::max(width / shape.x, height / shape.y) / 2;
        return Between(Center() - half, Center() + half);
    }
    bool operator==(const Box&) const = default;
};

/// A turn in space.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    static Quaternion FromEuler(Vec3 degrees);  // about z first, then x, then y
    Vec3 ToEuler() const;                       // each from 0 to below 360
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion operator*(const Quaternion& first) const;
    Vec3 operator*(Vec3 vector) const;
    bool operator==(const Quaternion&) const = default;
};

/// Scales, turns and moves points: where the three axes and the origin end up.
struct Matrix {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, origin;

    static Matrix Of(Vec3 position, const Quaternion& rotation, Vec3 scale);
    constexpr Vec3 Vector(Vec3 v) const { return right * v.x + up * v.y + forward * v.z; }
    constexpr Vec3 Point(Vec3 p) const { return Vector(p) + origin; }
    constexpr Matrix operator*(const Matrix& first) const {
        return {Vector(first.right), Vector(first.up), Vector(first.forward), Point(first.origin)};
    }
    /// The upright box around where that one ends up.
    Box Around(const Box& box) const {
        const Vec2 centre = Point({box.Center().x, box.Center().y, 0}).XY();
        const Vec2 half = Vec2{std::abs(right.x * box.width) + std::abs(up.x * box.height),
                               std::abs(right.y * box.width) + std::abs(up.y * box.height)} /
                          2;
        return Box::Between(centre - half, centre + half);
    }
    /// Flat things may have a depth of 0, and are taken as 1 deep. What has no area maps everything to the origin.
    Matrix Inverse() const;
    bool operator==(const Matrix&) const = default;
};

}
