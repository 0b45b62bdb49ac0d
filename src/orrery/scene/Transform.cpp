#include "orrery/scene/Transform.h"

#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Transform> node{"node"};

Vec3 Transform::LocalEulerAngles() const {
    const auto wrap = [](float degrees) { return std::fmod(std::fmod(degrees, 360.f) + 360, 360.f); };
    const Vec3 angles = own_.value.angles;
    return {wrap(angles.x), wrap(angles.y), wrap(angles.z)};
}

void Transform::SetPosition(Vec3 position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->WorldToLocal().Point(position) : position);
}

Quaternion Transform::Rotation() const {
    const Transform* parent = Parent();
    return parent ? parent->Rotation() * LocalRotation() : LocalRotation();
}

Vec3 Transform::LossyScale() const {
    const Transform* parent = Parent();
    return parent ? parent->LossyScale() * LocalScale() : LocalScale();
}

const Matrix& Transform::LocalToWorld() const {
    if (worldAt_ == moves_) return world_;
    const Matrix local = Matrix::Of(LocalPosition(), LocalRotation(), LocalScale());
    const Transform* parent = Parent();
    world_ = parent ? parent->LocalToWorld() * local : local;
    worldAt_ = moves_;
    return world_;
}

Transform* Transform::Parent() const {
    for (const GameObject* above = Object().Parent(); above; above = above->Parent())
        if (Transform* found = above->FindTransform()) return found;
    return nullptr;
}

}
