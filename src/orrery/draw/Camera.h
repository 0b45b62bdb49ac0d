#pragma once

#include "orrery/draw/Renderer.h"
#include "orrery/scene/Transform.h"

namespace orrery {

struct Ray {
    Vec3 origin, direction;

    constexpr Vec3 At(float distance) const { return origin + direction * distance; }
    /// How far along it the plane lies; none when that is behind it or beside it.
    std::optional<float> HitPlane(Vec3 point, Vec3 normal) const;
    /// The same for a rectangle in the x and y of `place`.
    std::optional<float> HitBox(const Box& box, const Transform& place) const;
};

/// How a camera puts points on the screen, worked out once for many of them.
struct Projection {
    Matrix toCamera;
    Vec2 center;     // of the viewport, in pixels
    float zoom = 1;  // pixels for one unit; in perspective, at a distance of 1
    bool perspective = false;

    /// The same for points in the space of an object.
    Projection Of(const Matrix& localToWorld) const { return {toCamera * localToWorld, center, zoom, perspective}; }
    Vertex operator()(Vec3 point, Vec2 uv = {}, Color32 color = {}) const {
        const Vec3 seen = toCamera.Point(point);
        const float w = !perspective ? 1 : std::abs(seen.z) < 1e-6f ? 1e-6f : seen.z;
        return {center + seen.XY() * (zoom / w), uv, color, w};
    }
};

/// Shows the Visuals of some layers. It looks along its own z; its scale does not matter.
class Camera : public Component, public Pass {
public:
    using Needs = Transform;

    Field<bool> orthographic{this, "orthographic", true};
    Field<float> orthographicSize{this, "orthographicSize", 1};  // half the height that it sees
    Field<float> fieldOfView{this, "fieldOfView", 60};           // degrees, from bottom to top
    Field<float> nearClip{this, "near", -1000};                  // Visuals outside are left out as a whole
    Field<float> farClip{this, "far", 1000};
    Field<float> depth{this, "depth", 0};
    Field<int> cullingMask{this, "cullingMask", -1};      // one bit for each layer
    Field<Box> viewport{this, "viewport", {0, 0, 1, 1}};  // shares of the screen
    Field<Color> background{this, "background", {0, 0, 0, 0}};

    static std::span<Camera* const> All();  // those that run
    bool Sees(int layer) const { return unsigned(cullingMask.value) >> (layer & 31) & 1; }

    Box PixelRect() const;
    Projection GetProjection() const;
    Vec3 WorldToScreenPoint(Vec3 point) const;  // pixels, and in z the distance
    Vec3 ScreenToWorldPoint(Vec3 point) const;
    Ray ScreenPointToRay(Vec2 point) const;  // from the near plane on

    float Depth() const override { return depth; }
    void Draw(Batch& batch) override;

    void OnEnable() override;
    void OnDisable() override;
};

/// What cameras draw: by `order`, and within one order the farthest first.
class Visual : public Component {
public:
    using Needs = Transform;

    Field<int> order{this, "order", 0};

    /// `projection` takes points of the world. The batch has no material, and is clipped to the camera's viewport.
    virtual void Draw(Batch& batch, const Projection& projection) = 0;

    void OnEnable() override;
    void OnDisable() override;
};

}
