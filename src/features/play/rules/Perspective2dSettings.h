#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"

#include <vector>

namespace kestrava {

/// A fan of lines from one vanishing point down to the judgement line. Lanes lie between them.
/// Its units are those of the design, from the middle of the screen, y up.
class Perspective2dSettings {
public:
    struct Shape {
        float Top = 0;
        float Bottom = 0;       // 0: not set
        float Degree = 0;       // between the outermost edge and the horizontal
        int Count = 0;          // lines
        bool IsDivide = false;  // evenly spaced, also when Count is odd
        float Acceleration = 1;
    };

    explicit Perspective2dSettings(const Shape& shape);

    bool IsEnabled() const { return !bottomPos_.empty(); }
    Vec2 TopPos() const { return top_; }

    /// From time to distance: slow far away, quick near the line. What has not yet entered stays at 0.
    float ToAcceleration(float y01) const { return y01 > 0 ? std::pow(y01, acceleration_) : 0; }

    // On a line, and in the middle of a lane. 0 is the vanishing point, 1 the judgement line.
    Vec2 SampleTopToBottom(int index, float y01) const { return Mix(top_, bottomPos_.at(index), y01); }
    Vec2 SampleTopToBottomCen(int index, float y01) const { return Mix(top_, bottomCenPos_.at(index), y01); }
    // The same from the judgement line upwards.
    Vec2 SampleBottomToTop(int index, float y01) const { return SampleTopToBottom(index, 1 - y01); }
    Vec2 SampleBottomCenToTop(int index, float y01) const { return SampleTopToBottomCen(index, 1 - y01); }

private:
    Vec2 top_;
    float acceleration_;
    std::vector<Vec2> bottomPos_, bottomCenPos_;
};

/// A circle with some sectors on it: where the particles of the fever come from.
struct Perspective2dSphereSettings {
    /// Counter-clockwise from its start to its end, through 360 where that is needed.
    struct DegreeInfo {
        float DegreeStart = 0, DegreeEnd = 359.99f;
    };

    static float NormalizeDegree(float degree);  // from 0 to below 360
    static float LerpDegree(float from, float to, float t);
    static Vec2 RadToDirection(float theta) { return {std::cos(theta), std::sin(theta)}; }
    static Vec2 DegreeToDirection(float degree) { return RadToDirection(Radians(degree)); }

    Vec2 RadToPos(float theta) const { return Center + RadToDirection(theta) * Radius; }
    Vec2 DegreeToPos(float degree) const { return RadToPos(Radians(degree)); }
    Vec2 LerpDegreePos(float from, float to, float t) const { return DegreeToPos(LerpDegree(from, to, t)); }

    Vec2 Center;
    std::vector<DegreeInfo> Degrees{DegreeInfo{}};
    float Radius = 0;
};

}
