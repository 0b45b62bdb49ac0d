#include "foundation/Axes.h"

namespace Ext::OrreryExtension {

void MultiplyLocalScale(Transform& place, Vec3 by) { place.SetLocalScale(place.LocalScale() * by); }
void MultiplyLocalScale(Transform& place, float by) { MultiplyLocalScale(place, {by, by, by}); }
void MultiplyLocalScaleX(Transform& place, float x) { MultiplyLocalScale(place, {x, 1, 1}); }
void MultiplyLocalScaleY(Transform& place, float y) { MultiplyLocalScale(place, {1, y, 1}); }
void MultiplyLocalScaleZ(Transform& place, float z) { MultiplyLocalScale(place, {1, 1, z}); }
void MultiplyLocalScaleXY(Transform& place, float x, float y) { MultiplyLocalScale(place, {x, y, 1}); }
void MultiplyLocalScaleYZ(Transform& place, float y, float z) { MultiplyLocalScale(place, {1, y, z}); }
void MultiplyLocalScaleXZ(Transform& place, float x, float z) { MultiplyLocalScale(place, {x, 1, z}); }

void MultiplyLocalPosition(Transform& place, Vec3 by) { place.SetLocalPosition(place.LocalPosition() * by); }
void MultiplyLocalPosition(Transform& place, float by) { MultiplyLocalPosition(place, {by, by, by}); }
void MultiplyLocalPositionX(Transform& place, float x) { MultiplyLocalPosition(place, {x, 1, 1}); }
void MultiplyLocalPositionY(Transform& place, float y) { MultiplyLocalPosition(place, {1, y, 1}); }
void MultiplyLocalPositionZ(Transform& place, float z) { MultiplyLocalPosition(place, {1, 1, z}); }
void MultiplyLocalPositionXY(Transform& place, float x, float y) { MultiplyLocalPosition(place, {x, y, 1}); }
void MultiplyLocalPositionYZ(Transform& place, float y, float z) { MultiplyLocalPosition(place, {1, y, z}); }
void MultiplyLocalPositionXZ(Transform& place, float x, float z) { MultiplyLocalPosition(place, {x, 1, z}); }

void MultiplyWorldPosition(Transform& place, Vec3 by) { place.SetPosition(place.Position() * by); }
void MultiplyWorldPosition(Transform& place, float by) { MultiplyWorldPosition(place, {by, by, by}); }
void MultiplyWorldPositionX(Transform& place, float x) { MultiplyWorldPosition(place, {x, 1, 1}); }
void MultiplyWorldPositionY(Transform& place, float y) { MultiplyWorldPosition(place, {1, y, 1}); }
void MultiplyWorldPositionZ(Transform& place, float z) { MultiplyWorldPosition(place, {1, 1, z}); }
void MultiplyWorldPositionXY(Transform& place, float x, float y) { MultiplyWorldPosition(place, {x, y, 1}); }
void MultiplyWorldPositionYZ(Transform& place, float y, float z) { MultiplyWorldPosition(place, {1, y, z}); }
void MultiplyWorldPositionXZ(Transform& place, float x, float z) { MultiplyWorldPosition(place, {x, 1, z}); }

void SetWorldPositionX(Transform& place, float x) { place.SetPosition({x, place.Position().y, place.Position().z}); }
void SetWorldPositionY(Transform& place, float y) { place.SetPosition({place.Position().x, y, place.Position().z}); }
void SetWorldPositionZ(Transform& place, float z) { place.SetPosition({place.Position().x, place.Position().y, z}); }
void SetWorldPositionXY(Transform& place, float x, float y) { place.SetPosition({x, y, place.Position().z}); }
void SetWorldPositionYZ(Transform& place, float y, float z) { place.SetPosition({place.Position().x, y, z}); }
void SetWorldPositionXZ(Transform& place, float x, float z) { place.SetPosition({x, place.Position().y, z}); }

void SetLocalPositionYZ(Transform& place, float y, float z) { place.SetLocalPosition({place.LocalPosition().x, y, z}); }

void SetLocalPositionXZ(Transform& place, float x, float z) { place.SetLocalPosition({x, place.LocalPosition().y, z}); }

Vec2 ScaleX(Vec2 vector, float x) { return vector * Vec2{x, 1}; }
Vec2 ScaleY(Vec2 vector, float y) { return vector * Vec2{1, y}; }
Vec2 ScaleXY(Vec2 vector, float x, float y) { return vector * Vec2{x, y}; }
Vec3 ScaleX(Vec3 vector, float x) { return vector * Vec3{x, 1, 1}; }
Vec3 ScaleY(Vec3 vector, float y) { return vector * Vec3{1, y, 1}; }
Vec3 ScaleZ(Vec3 vector, float z) { return vector * Vec3{1, 1, z}; }
Vec3 ScaleXY(Vec3 vector, float x, float y) { return vector * Vec3{x, y, 1}; }
Vec3 ScaleYZ(Vec3 vector, float y, float z) { return vector * Vec3{1, y, z}; }
Vec3 ScaleXZ(Vec3 vector, float x, float z) { return vector * Vec3{x, 1, z}; }
Vec3 ScaleXYZ(Vec3 vector, float x, float y, float z) { return vector * Vec3{x, y, z}; }

}
