#include "widgets/glint/UIPanel.h"

#include "orrery/base/SortInPlace.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/SpringPosition.h"
#include "widgets/glint/UIRectCulling.h"
#include "widgets/glint/UIRoot.h"
#include "widgets/glint/UIWidget.h"
#include "widgets/glint/input/UICamera.h"

namespace glint {

static const Register<UIPanel> uiPanel{"UIPanel"};

namespace {

/// Lets the canvas draw the panel beside it.
class UIPanelInCanvas : public Element {
public:
    Ref<UIPanel> panel;

    void Draw(Painter& painter) override {
        Batch& batch = painter.GetBatch();
        const std::optional<orrery::Clipping> outer = batch.GetClipping();
        painter.SetBlend(Blend::Normal);
        panel->Draw(batch, {{}, batch.Size() / 2, painter.Scale()}, painter.Alpha());
        batch.SetMaterial({});
        batch.SetClipping(outer);
    }
};

}

Ref<UIPanel> UIPanel::Find(GameObject& object, bool createIfMissing) {
    if (const Ref<UIPanel> found = object.GetAbove<UIPanel>(); found || !createIfMissing) return found;
    GameObject* top = &object;
    while (top->Parent() && top->Parent()->Parent()) top = top->Parent();  // not the scene itself
    if (top == &object) return {};
    UIPanel& made = top->Add<UIPanel>();
    made.SetChildLayer(*top);
    return made;
}

Ref<UIRoot> UIPanel::ResetRoot() { return root_ = Object().GetAbove<UIRoot>(); }

UIPanel::RenderSet& UIPanel::SetOf(const UIWidget& widget) {
    const auto found = std::ranges::find(sets_, widget.GetMaterial(), &RenderSet::mat);
    return found != sets_.end() ? *found : sets_.emplace_back(RenderSet{widget.GetMaterial()});
}

void UIPanel::AddWidget(UIWidget& widget) {
    RenderSet& set = SetOf(widget);
    set.wds.emplace_back(widget);
    set.changed = set.depthChanged = true;
}

void UIPanel::RemoveWidget(UIWidget& widget) {
    RenderSet& set = SetOf(widget);
    std::erase(set.wds, Ref(widget));
    set.changed = true;
}

void UIPanel::Refresh() {
    SetChildLayer(Object());
    for (const Ref<UIWidget>& widget : Object().GetAllBelow<UIWidget>()) {
        if (!fixedRendering && !widget->IsRunning()) continue;
        widget->Prepare();
        if (!widget->panel_) widget->CheckParent();
    }
    for (RenderSet& set : sets_) {
        size_t vertices = 0;
        for (const Ref<UIWidget>& widget : set.wds) vertices += widget ? widget->ReserveVertices() : 0;
        set.drawCall.Reserve(vertices);
    }
    reserved_ = checkVisibility_ = true;
    Rebuild();
}

void UIPanel::OnEnable() {
    if (Rect::Find(Object())) Object().GetOrAdd<UIPanelInCanvas>().panel = *this;
    else Visual::OnEnable();
    UICamera::AddRaycastingPanel(*this);
    checkVisibility_ = true;
}

void UIPanel::OnDisable() {
    Visual::OnDisable();
    UICamera::RemoveRaycastingPanel(*this);
    isHit = false;
}

void UIPanel::OnLateUpdate() { reserved_ ? Rebuild() : Refresh(); }

void UIPanel::Rebuild() {
    DropWidgets();
    if (std::exchange(layer_, Object().layer) != Object().layer) SetChildLayer(Object());

    const Matrix worldToLocal = Object().GetTransform().WorldToLocal();
    const std::optional<Box> clip = IsClipping() ? std::optional(ClipBox()) : std::nullopt;
    const bool all = std::exchange(checkVisibility_, false) || worldToLocal != worldToLocal_ || clip != clip_;
    worldToLocal_ = worldToLocal;
    clip_ = clip;

    for (RenderSet& set : sets_) {
        UpdateWidgets(set, all);
        if (set.depthChanged)
            SortInPlace(set.wds, [](const auto& a, const auto& b) { return UIWidget::IsBehind(*a, *b); });
        if (set.changed || set.depthChanged) Fill(set);
    }
    SortInPlace(sets_, [](const RenderSet& a, const RenderSet& b) {
        return !b.wds.empty() && (a.wds.empty() || UIWidget::IsBehind(*a.wds.front(), *b.wds.front()));
    });
}

void UIPanel::DropWidgets() {
    for (RenderSet& set : sets_)
        set.changed |= 0 < std::erase_if(set.wds, [this](const Ref<UIWidget>& widget) {
            if (widget && !fixedRendering && !widget->IsRunning()) widget->panel_ = nullptr;
            return !widget || !widget->panel_;
        });
    // A fixed panel keeps the room of an empty set for as long as a widget could come back with that material.
    std::erase_if(sets_, [this](const RenderSet& set) {
        return set.wds.empty() && (!fixedRendering || set.mat.Share().use_count() == 1);
    });
}

void UIPanel::UpdateWidgets(RenderSet& set, bool all) {
    for (const Ref<UIWidget>& member : set.wds) {
        UIWidget& widget = *member;
        if (!widget.UpdateChanged() && !all) continue;
        const bool drawn = IsVisible(widget);
        set.changed |= std::exchange(widget.drawn_, drawn) || drawn;
        widget.changed_ = false;
        if (drawn) widget.UpdateGeometry(worldToLocal_);
    }
}

void UIPanel::Fill(RenderSet& set) {
    set.drawCall.Clear();
    for (const Ref<UIWidget>& widget : set.wds)
        if (widget->drawn_) set.drawCall.Append(widget->geometry_);
    set.drawCall.Check();
    set.changed = set.depthChanged = false;
}

void UIPanel::SetChildLayer(GameObject& object) const {
    for (size_t i = 0; i < object.ChildCount(); ++i) {
        GameObject& child = object.Child(i);
        if (child.Get<UIPanel>()) continue;
        child.layer = Object().layer;
        SetChildLayer(child);
    }
}

Box UIPanel::ClipBox() const {
    const Vec4 range = clipRange;
    const Vec2 size{range.z != 0 ? range.z : Screen::Width(), range.w != 0 ? range.w : Screen::Height()};
    return {range.x - size.x / 2, range.y - size.y / 2, size.x, size.y};
}

bool UIPanel::IsVisible(const UIWidget& widget) const {
    if (!widget.IsVisible()) return false;
    if (!clip_) return true;
    const Box bounds = GlintMath::BoundsOf(widget.LocalBounds(), worldToLocal_ * widget.GetTransform().LocalToWorld());
    const Box common = bounds.Within(*clip_);
    return common.width >= 0 && common.height >= 0;
}

Vec2 UIPanel::CalculateConstrainOffset(const Box& bounds) const { return GlintMath::ConstrainRect(bounds, ClipBox()); }

bool UIPanel::ConstrainTargetToBounds(Transform& target, bool immediate) {
    const Vec2 offset =
        CalculateConstrainOffset(GlintMath::CalculateRelativeWidgetBounds(Object().GetTransform(), target.Object()));
    if (offset == Vec2{}) return false;
    const Vec3 position = target.LocalPosition() + Vec3{offset.x, offset.y};
    if (immediate) {
        target.SetLocalPosition(position);
        if (const Ref<SpringPosition> spring = target.Object().Get<SpringPosition>()) spring->SetEnabled(false);
    } else {
        SpringPosition& spring = SpringPosition::Begin(target.Object(), position, 13);
        spring.worldSpace = false;
        spring.ignoreTimeScale = true;
    }
    return true;
}

UIRectCulling& UIPanel::OpenRectCulling() {
    UIRectCulling& culling = Object().GetOrAdd<UIRectCulling>();
    culling.SetEnabled(true);
    return culling;
}

void UIPanel::CloseRectCulling() {
    const Ref<UIRectCulling> culling = Object().Get<UIRectCulling>();
    if (!culling) return;
    culling->Clear();
    culling->SetEnabled(false);
}

void UIPanel::ResetRectCulling() { OpenRectCulling().Clear(); }

void UIPanel::AddCullingObject(GameObject& object, bool includeInactive) {
    OpenRectCulling().Add(object, includeInactive);
}

void UIPanel::AddCullingObjects(std::span<const Ref<GameObject>> objects, bool includeInactive) {
    UIRectCulling& culling = OpenRectCulling();
    for (const Ref<GameObject>& object : objects) culling.Add(*object, includeInactive);
}

orrery::Clipping UIPanel::ScreenClipping(const Projection& projection) const {
    const Box clip = ClipBox();
    std::array<Vec2, 4> corners = Corners(clip);
    for (Vec2& corner : corners) corner = projection({corner.x, corner.y}).position;
    const Box box = GlintMath::BoundsOf(corners);
    if (clipping != UIDrawCall::Clipping::SoftClip) return {box};
    return {box, clipSoftness.value * Vec2{box.width / clip.width, box.height / clip.height}};
}

void UIPanel::Draw(Batch& batch, const Projection& world, float alpha) const {
    if (!IsRunning()) return;
    const Projection projection = world.Of(Object().GetTransform().LocalToWorld());
    if (IsClipping()) {
        orrery::Clipping clip = ScreenClipping(projection);
        if (const auto& viewport = batch.GetClipping()) clip.box = clip.box.Within(viewport->box);
        batch.SetClipping(clip);
    }
    for (const RenderSet& set : sets_) set.drawCall.Draw(batch, projection, *set.mat, alpha);
}

}
