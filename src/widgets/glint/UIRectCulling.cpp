#include "widgets/glint/UIRectCulling.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/UIWidget.h"

namespace glint {

static const Register<UIRectCulling> uiRectCulling{"UIRectCulling"};

void UIRectCulling::Add(GameObject& object, bool includeInactive) {
    AddGroup(object, object.GetAllBelow<UIWidget>(), includeInactive);
}

void UIRectCulling::AddParents(GameObject& object, bool includeInactive) {
    std::vector<Ref<UIWidget>> widgets;
    for (const GameObject* above = &object; above; above = above->Parent())
        if (const Ref<UIWidget> widget = above->Get<UIWidget>()) widgets.push_back(widget);
    AddGroup(object, std::move(widgets), includeInactive);
}

void UIRectCulling::AddGroup(GameObject& object, std::vector<Ref<UIWidget>> widgets, bool includeInactive) {
    if (!includeInactive)
        std::erase_if(widgets, [](const Ref<UIWidget>& widget) { return !widget->Object().IsAwake(); });
    const Box rect = GlintMath::CalculateRelativeWidgetBounds(Object().GetTransform(), widgets);
    groups_.push_back({object, std::move(widgets), rect});
}

Box UIRectCulling::VisibleArea() const {
    const UIPanel& panel = *Object().Get<UIPanel>();
    if (!panel.IsClipping()) return Box::Between(Screen::Size() / -2, Screen::Size() / 2);
    const Vec4 range = panel.clipRange;
    const Vec2 center{range.z != 0 ? range.x : 0, range.w != 0 ? range.y : 0};
    const Vec2 half = (panel.ClipBox().Size() + Padding) / 2;
    return Box::Between(center - half, center + half);
}

void UIRectCulling::OnLateUpdate() {
    const Box area = VisibleArea();
    for (size_t i = 0; i < groups_.size(); ++i) {  // what wakes may add groups
        CullingInfo& group = groups_[i];
        if (!group.parent) continue;
        if (IsDynamicLayout)
            group.rect = GlintMath::CalculateRelativeWidgetBounds(Object().GetTransform(), group.widgets);
        const Vec2 apart = group.rect.Center() - area.Center(), reach = (group.rect.Size() + area.Size()) / 2;
        const bool inside = std::abs(apart.x) < reach.x && std::abs(apart.y) < reach.y;  // also a group without area
        if (group.parent->IsActive() != inside) group.parent->SetActive(inside);
    }
}

}
