#include "orrery/draw/Camera.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace orrery {

namespace {

const Register<Camera> camera{"camera"};

std::vector<Camera*> cameras;
std::vector<Visual*> visuals;

Matrix Pose(const Camera& camera) {
    const Transform& place = camera.Object().GetTransform();
    return Matrix::Of(place.Position(), place.Rotation(), {1, 1, 1});
}

}

std::optional<float> Ray::HitPlane(Vec3 point, Vec3 normal) const {
    const float approach = Dot(direction, normal);
    if (std::abs(approach) < 1e-9f) return {};
    const float distance = Dot(point - origin, normal) / approach;
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

std::optional<float> Ray::HitBox(const Box& box, const Transform& place) const {
    const Matrix toLocal = place.WorldToLocal();
    const Ray local{toLocal.Point(origin), toLocal.Vector(direction)};
    const std::optional<float> distance = local.HitPlane({}, {0, 0, 1});
    return distance && box.Contains(local.At(*distance).XY()) ? distance : std::nullopt;
}

std::span<Camera* const> Camera::All() { return cameras; }

Box Camera::PixelRect() const {
    return Box::Between(viewport.value.Min() * Screen::Size(), viewport.value.Max() * Screen::Size());
}

Projection Camera::GetProjection() const {
    const Box rect = PixelRect();
    const float halfHeight = orthographic ? orthographicSize : std::tan(Radians(fieldOfView) / 2);
    return {Pose(*this).Inverse(), rect.Center(), rect.height / 2 / halfHeight, !orthographic};
}

Vec3 Camera::WorldToScreenPoint(Vec3 point) const {
    const Projection projection = GetProjection();
    const Vec2 pixel = projection(point).position;
    return {pixel.x, pixel.y, projection.toCamera.Point(point).z};
}

Vec3 Camera::ScreenToWorldPoint(Vec3 point) const {
    const Projection projection = GetProjection();
    const Vec2 seen = (point.XY() - projection.center) * ((orthographic ? 1 : point.z) / projection.zoom);
    return Pose(*this).Point({seen.x, seen.y, point.z});
}

Ray Camera::ScreenPointToRay(Vec2 point) const {
    const Vec3 along = ScreenToWorldPoint({point.x, point.y, 1}) - ScreenToWorldPoint({point.x, point.y, 0});
    const float nearest = orthographic ? nearClip : std::max(nearClip.value, 0.f);
    return {ScreenToWorldPoint({point.x, point.y, nearest}), along / along.Length()};
}

void Camera::Draw(Batch& batch) {
    struct Seen {
        int order;
        float nearness;
        size_t index;
        auto operator<=>(const Seen&) const = default;
    };
    static std::vector<Seen> seen;  // keeps its memory from frame to frame
    if (!Object().IsSeen()) return;

    const Projection projection = GetProjection();
    seen.clear();
    for (size_t i = 0; i < visuals.size(); ++i) {
        GameObject& object = visuals[i]->Object();
        if (!Sees(object.layer) || !object.IsSeen()) continue;
        const float distance = projection.toCamera.Point(object.GetTransform().Position()).z;
        if (distance >= nearClip && distance <= farClip) seen.push_back({visuals[i]->order, -distance, i});
    }
    std::sort(seen.begin(), seen.end());

    std::optional<Clipping> clipping;
    if (viewport.value != Box{0, 0, 1, 1}) clipping = {PixelRect()};
    if (background.value.a > 0) batch.Draw({}, PixelRect(), background.value.Premultiplied());
    for (const Seen& one : seen) {
        batch.SetMaterial({});
        batch.SetClipping(clipping);
        visuals.at(one.index)->Draw(batch, projection);
    }
}

void Camera::OnEnable() {
    cameras.push_back(this);
    Renderer::Add(*this);
}

void Camera::OnDisable() {
    std::erase(cameras, this);
    Renderer::Remove(*this);
}

void Visual::OnEnable() { visuals.push_back(this); }
void Visual::OnDisable() { std::erase(visuals, this); }

}
