#include "widgets/canvas/RectCulling.h"

#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<RectCulling> rectCulling{"RectCulling"};

void FromText(std::string_view text, RectCulling::TYPE& type) {
    type = RectCulling::TYPE(OneOf(text, {"fixed", "expand"}));
}

void RectCulling::CullData::SetEnableAndActivate(bool value) {
    isEnabled = value;
    culled_ = false;
    if (target) target->Object().SetActive(value);
}

void RectCulling::CullData::UpdateTransform() {
    if (!target) return;
    const Matrix toLocal = target->WorldToLocal();
    right_ = toLocal.right.XY();
    up_ = toLocal.up.XY();
    bounds_ = target->Bounds();
    offset_ = bounds_.Center();
}

void RectCulling::CullData::Update() {
    const Vec3 position = target->Position();
    const Vec2 corner = right_ * position.x + up_ * position.y + offset_ - bounds_.Size() / 2;
    bounds_.x = corner.x;
    bounds_.y = corner.y;
}

void RectCulling::Add(Rect& target) {
    CullData& entry = list.emplace_back();
    entry.target = target;
    entry.UpdateEnable();
    entry.UpdateTransform();
}

int RectCulling::IndexOf(const Rect& target) const {
    const auto found =
        std::ranges::find_if(list, [&](const CullData& entry) { return entry.target && &*entry.target == &target; });
    return found == list.end() ? -1 : int(found - list.begin());
}

RectCulling::CullData* RectCulling::GetAt(int index) {
    return index >= 0 && size_t(index) < list.size() ? &list.at(size_t(index)) : nullptr;
}

Box RectCulling::UpdateCullRect() const {
    if (!cullRectTrans) return {};
    const Box own = cullRectTrans->Bounds();
    const Vec2 size = type == TYPE::Expand ? OrreryExtension::CalcExpandAspectSize(own.Size()) : own.Size();
    const Vec2 grown = size - own.Size();  // to both sides, and downwards
    const Vec2 corner = own.Min() - Vec2{grown.x / 2, grown.y} - (Vec2{0.5f, 0.5f} - cullRectTrans->Pivot()) * size;
    return Box::Between(corner, corner + size);
}

void RectCulling::UpdateTransforms() {
    for (CullData& entry : list) entry.UpdateTransform();
}

void RectCulling::UpdateRectangles() {
    for (CullData& entry : list)
        if (entry.isEnabled && entry.target) entry.Update();
}

void RectCulling::UpdateVisibles() {
    UpdateRectangles();
    const Box view = UpdateCullRect();
    for (CullData& entry : list) {
        if (!entry.isEnabled || !entry.target) continue;
        entry.culled_ = !entry.bounds_.Overlaps(view);
        entry.target->Object().SetActive(!entry.culled_);
    }
}

void RectCulling::UpdateEnables() {
    for (CullData& entry : list) entry.UpdateEnable();
}

void RectCulling::SetEnableAll(bool enabled) {
    for (CullData& entry : list) entry.isEnabled = enabled;
}

void RectCulling::SetEnableAndActivateAll(bool value) {
    for (CullData& entry : list) entry.SetEnableAndActivate(value);
}

void RectCulling::RestoreCulled() {
    for (CullData& entry : list)
        if (entry.culled_) entry.SetEnableAndActivate(true);
}

void RectCulling::OnLateUpdate() { isScriptable ? UpdateRectangles() : UpdateVisibles(); }

}
