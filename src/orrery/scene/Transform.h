#pragma once

#include "orrery/scene/GameObject.h"

namespace orrery {

/// Where an object is, how large and how turned, in the space of its parent. y points up, z away from the player.
/// In a layout: `<node x="20" y="-8" z="1" scale="2" rotation="14"/>`; clips move the same names.
class Transform : public Component {
public:
    virtual Vec3 LocalPosition() const { return own_.value.position; }
    virtual void SetLocalPosition(Vec3 position) { Change().position = position; }
    Vec3 LocalScale() const { return own_.value.scale; }
    void SetLocalScale(Vec3 scale) { Change().scale = scale; }
    Vec3 LocalEulerAngles() const;  // each from 0 to below 360
    void SetLocalEulerAngles(Vec3 degrees) { Change().angles = degrees; }
    Quaternion LocalRotation() const { return Quaternion::FromEuler(own_.value.angles); }
    void SetLocalRotation(const Quaternion& rotation) { SetLocalEulerAngles(rotation.ToEuler()); }

    // The same in the world.
    Vec3 Position() const { return LocalToWorld().origin; }
    void SetPosition(Vec3 position);
    Quaternion Rotation() const;
    Vec3 LossyScale() const;

    /// Kept until something moves, and the same to the last bit as long as nothing above it has.
    const Matrix& LocalToWorld() const;
    Matrix WorldToLocal() const { return LocalToWorld().Inverse(); }

    /// That of the nearest object above that has one; null at the top.
    Transform* Parent() const;

    /// Counts up whenever anything moves: who has seen this number need not look again.
    static uint64_t Moves() { return moves_; }
    static void NoteMove() { ++moves_; }

    // What layouts and clips set.
    virtual void SetX(float x) { Change().position.x = x; }
    virtual void SetY(float y) { Change().position.y = y; }
    void SetZ(float z) { Change().position.z = z; }
    void SetScale(float scale) { Change().scale = {scale, scale, 1}; }
    void SetScaleX(float scale) { Change().scale.x = scale; }
    void SetScaleY(float scale) { Change().scale.y = scale; }
    void SetRotationY(float degrees) { Change().angles.y = degrees; }
    void SetRotationZ(float degrees) { Change().angles.z = degrees; }

private:
    struct Own {
        Vec3 position, angles, scale{1, 1, 1};
    };
    Own& Change() {
        NoteMove();
        return own_.value;
    }

    Kept<Own> own_{this};
    Property<&Transform::SetX> x_{this, "x"};
    Property<&Transform::SetY> y_{this, "y"};
    Property<&Transform::SetZ> z_{this, "z"};
    Property<&Transform::SetScale> scale_{this, "scale"};
    Property<&Transform::SetScaleX> scaleX_{this, "scaleX"};
    Property<&Transform::SetScaleY> scaleY_{this, "scaleY"};
    Property<&Transform::SetRotationY> rotationY_{this, "rotationY"};
    Property<&Transform::SetRotationZ> rotation_{this, "rotation"};

    static inline uint64_t moves_ = 1;
    mutable uint64_t worldAt_ = 0;
    mutable Matrix world_;
};

}
