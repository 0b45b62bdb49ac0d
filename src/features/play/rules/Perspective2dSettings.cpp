#include "features/play/rules/Perspective2dSettings.h"

namespace kestrava {

namespace {

float BottomX(const Perspective2dSettings::Shape& shape, int index) {
    const int half = shape.Count / 2, odd = shape.Count % 2;
    if (odd && index == half) return 0;

    const float width = (shape.Top - shape.Bottom) / std::tan(Radians(shape.Degree));
    const float outermost = width - width / float(half + odd) * 0.5f;
    if (shape.IsDivide) return Mix(-outermost, outermost, float(index) / float(shape.Count - 1));
    const float step = width / float(half);
    return index < half ? step * float(index) - outermost : outermost - step * float(shape.Count - 1 - index);
}

}

Perspective2dSettings::Perspective2dSettings(const Shape& shape)
    : top_{0, shape.Top}, acceleration_(shape.Acceleration) {
    if (shape.Bottom == 0 || shape.Degree <= 0 || shape.Degree >= 90) return;
    for (int index = 0; index < shape.Count; ++index) {
        bottomPos_.push_back({BottomX(shape, index), shape.Bottom});
        if (index > 0) bottomCenPos_.push_back(Mix(bottomPos_[index - 1], bottomPos_[index], 0.5f));
    }
}

float Perspective2dSphereSettings::NormalizeDegree(float degree) {
    const float rest = std::fmod(degree, 360.f);
    return rest < 0 ? rest + 360 : rest;
}

float Perspective2dSphereSettings::LerpDegree(float from, float to, float t) {
    from = NormalizeDegree(from);
    to = NormalizeDegree(to);
    return from < to ? Mix(from, to, t) : NormalizeDegree(Mix(from, to + 360, t));
}

}
