#pragma once

#include "foundation/Prelude.h"
#include "orrery/draw/Camera.h"

namespace glint {

/// Where an object can be touched: a rectangle in its own space, by default that of a centred widget.
class BoxCollider : public Component {
public:
    using Needs = Transform;

    Field<Vec2> center{this, "center"};
    Field<Vec2> size{this, "size", {1, 1}};

    static std::span<BoxCollider* const> All();  // those that run
    Box LocalBox() const { return Box::Between(center.value - size.value / 2, center.value + size.value / 2); }
    /// How far along the ray it lies, if that meets it.
    std::optional<float> Hit(const Ray& ray) const;

    void OnEnable() override;
    void OnDisable() override;
};

}
