#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

/// Not used by this game. Changes the named axes of a place or a vector, and leaves the others alone.
namespace Ext::OrreryExtension {

void MultiplyLocalScale(Transform& place, Vec3 by);
void MultiplyLocalScale(Transform& place, float by);
void MultiplyLocalScaleX(Transform& place, float x);
void MultiplyLocalScaleY(Transform& place, float y);
void MultiplyLocalScaleZ(Transform& place, float z);
void MultiplyLocalScaleXY(Transform& place, float x, float y);
void MultiplyLocalScaleYZ(Transform& place, float y, float z);
void MultiplyLocalScaleXZ(Transform& place, float x, float z);

void MultiplyLocalPosition(Transform& place, Vec3 by);
void MultiplyLocalPosition(Transform& place, float by);
void MultiplyLocalPositionX(Transform& place, float x);
void MultiplyLocalPositionY(Transform& place, float y);
void MultiplyLocalPositionZ(Transform& place, float z);
void MultiplyLocalPositionXY(Transform& place, float x, float y);
void MultiplyLocalPositionYZ(Transform& place, float y, float z);
void MultiplyLocalPositionXZ(Transform& place, float x, float z);

void MultiplyWorldPosition(Transform& place, Vec3 by);
void MultiplyWorldPosition(Transform& place, float by);
void MultiplyWorldPositionX(Transform& place, float x);
void MultiplyWorldPositionY(Transform& place, float y);
void MultiplyWorldPositionZ(Transform& place, float z);
void MultiplyWorldPositionXY(Transform& place, float x, float y);
void MultiplyWorldPositionYZ(Transform& place, float y, float z);
void MultiplyWorldPositionXZ(Transform& place, float x, float z);

void SetWorldPositionX(Transform& place, float x);
void SetWorldPositionY(Transform& place, float y);
void SetWorldPositionZ(Transform& place, float z);
void SetWorldPositionXY(Transform& place, float x, float y);
void SetWorldPositionYZ(Transform& place, float y, float z);
void SetWorldPositionXZ(Transform& place, float x, float z);
void SetLocalPositionYZ(Transform& place, float y, float z);
void SetLocalPositionXZ(Transform& place, float x, float z);

Vec2 ScaleX(Vec2 vector, float x);
Vec2 ScaleY(Vec2 vector, float y);
Vec2 ScaleXY(Vec2 vector, float x, float y);
Vec3 ScaleX(Vec3 vector, float x);
Vec3 ScaleY(Vec3 vector, float y);
Vec3 ScaleZ(Vec3 vector, float z);
Vec3 ScaleXY(Vec3 vector, float x, float y);
Vec3 ScaleYZ(Vec3 vector, float y, float z);
Vec3 ScaleXZ(Vec3 vector, float x, float z);
Vec3 ScaleXYZ(Vec3 vector, float x, float y, float z);

}
