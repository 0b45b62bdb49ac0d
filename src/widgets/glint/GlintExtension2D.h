#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"

/// Not used by this game. Two parts of a Vec3 or a Vec4, in the order of the name.
namespace glint::GlintExtension2D {

template <class Vector>
constexpr Vec2 xy(const Vector& v) {
    return {v.x, v.y};
}
template <class Vector>
constexpr Vec2 yx(const Vector& v) {
    return {v.y, v.x};
}
template <class Vector>
constexpr Vec2 xz(const Vector& v) {
    return {v.x, v.z};
}
template <class Vector>
constexpr Vec2 zx(const Vector& v) {
    return {v.z, v.x};
}
template <class Vector>
constexpr Vec2 yz(const Vector& v) {
    return {v.y, v.z};
}
template <class Vector>
constexpr Vec2 zy(const Vector& v) {
    return {v.z, v.y};
}
template <class Vector>
constexpr Vec2 xw(const Vector& v) {
    return {v.x, v.w};
}
template <class Vector>
constexpr Vec2 wx(const Vector& v) {
    return {v.w, v.x};
}
template <class Vector>
constexpr Vec2 yw(const Vector& v) {
    return {v.y, v.w};
}
template <class Vector>
constexpr Vec2 wy(const Vector& v) {
    return {v.w, v.y};
}
template <class Vector>
constexpr Vec2 zw(const Vector& v) {
    return {v.z, v.w};
}
template <class Vector>
constexpr Vec2 wz(const Vector& v) {
    return {v.w, v.z};
}

}
