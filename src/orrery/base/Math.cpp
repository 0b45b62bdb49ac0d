#include "orrery/base/Math.h"

namespace orrery {

Quaternion Quaternion::FromEuler(Vec3 degrees) {
    if (degrees == Vec3()) return {};
    const Vec3 half = degrees * Radians(0.5f);
    return Quaternion{0, std::sin(half.y), 0, std::cos(half.y)} * Quaternion{std::sin(half.x), 0, 0, std::cos(half.x)} *
           Quaternion{0, 0, std::sin(half.z), std::cos(half.z)};
}

Vec3 Quaternion::ToEuler() const {
    const auto angle = [](float radians) { return std::fmod(Degrees(radians) + 360, 360.f); };
    return {angle(std::asin(std::clamp(2 * (w * x - y * z), -1.f, 1.f))),
            angle(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            angle(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quaternion Quaternion::operator*(const Quaternion& first) const {
    const Vec3 a{x, y, z}, b{first.x, first.y, first.z};
    const Vec3 axis = b * w + a * first.w + Cross(a, b);
    return {axis.x, axis.y, axis.z, w * first.w - Dot(a, b)};
}

Vec3 Quaternion::operator*(Vec3 vector) const {
    const Vec3 axis{x, y, z};
    const Vec3 twice = Cross(axis, vector) * 2;
    return vector + twice * w + Cross(axis, twice);
}

Matrix Matrix::Of(Vec3 position, const Quaternion& rotation, Vec3 scale) {
    const Matrix upright{{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
    if (rotation.w == 1) return upright;
    return {rotation * upright.right, rotation * upright.up, rotation * upright.forward, position};
}

Matrix Matrix::Inverse() const {
    const Vec3 normal = Cross(right, up);
    if (normal == Vec3()) return {{}, {}, {}, {}};
    const Vec3 depth = Dot(normal, forward) != 0 ? forward : normal / normal.Length();
    const float volume = Dot(normal, depth);
    const Vec3 a = Cross(up, depth) / volume, b = Cross(depth, right) / volume, c = normal / volume;
    Matrix inverse{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
    inverse.origin = -inverse.Vector(origin);
    return inverse;
}

}
