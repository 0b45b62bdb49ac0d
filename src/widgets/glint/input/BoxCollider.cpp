#include "widgets/glint/input/BoxCollider.h"

#include "orrery/scene/Register.h"

namespace glint {

namespace {

const Register<BoxCollider> boxCollider{"BoxCollider"};

PerProcess<std::vector<BoxCollider*>> colliders;

}

std::span<BoxCollider* const> BoxCollider::All() { return colliders; }
void BoxCollider::OnEnable() { colliders.push_back(this); }
void BoxCollider::OnDisable() { std::erase(colliders, this); }
std::optional<float> BoxCollider::Hit(const Ray& ray) const { return ray.HitBox(LocalBox(), Object().GetTransform()); }

}
