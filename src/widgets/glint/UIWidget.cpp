#include "widgets/glint/UIWidget.h"

#include "widgets/glint/UIPanel.h"

namespace glint {

void UIWidget::SetDepth(int depth) {
    if (std::exchange(look_.value.depth, depth) != depth && panel_) panel_->MarkDepthChanged(*this);
}

void UIWidget::MakePixelPerfect() {
    SetSize({std::nearbyint(Size().x), std::nearbyint(Size().y)});
    SnapPosition(Size());
}

void UIWidget::SnapPosition(Vec2 size) {
    const Vec3 position = GetTransform().LocalPosition();
    const auto onHalf = [&](int axis) {
        return std::lrint(size[axis]) % 2 != 0 && PivotShare(GetPivot())[axis] == 0.5f;
    };
    GetTransform().SetLocalPosition({onHalf(0) ? std::floor(position.x) + 0.5f : std::nearbyint(position.x),
                                     onHalf(1) ? std::ceil(position.y) - 0.5f : std::nearbyint(position.y),
                                     std::nearbyint(position.z)});
}

Box UIWidget::LocalBounds() const {
    const Vec2 size = RelativeSize(), topLeft = PivotOffset() * size;
    return {topLeft.x, topLeft.y - size.y, size.x, size.y};
}

std::array<Vec3, 4> UIWidget::WorldCorners() const {
    std::array<Vec3, 4> corners;
    const Matrix& toWorld = GetTransform().LocalToWorld();
    for (int i = 0; const Vec2 corner : Corners(LocalBounds())) corners[i++] = toWorld.Point({corner.x, corner.y});
    return corners;
}

void UIWidget::SetMaterial(const Ptr<UIMaterial>& material) {
    if (material == material_) return;
    const Ref<UIPanel> panel = panel_;
    LeavePanel();
    material_ = material;
    if (panel) JoinPanel(*panel);
}

Ref<UIPanel> UIWidget::Panel() {
    if (!panel_ && IsRunning()) CheckParent();
    return panel_;
}

void UIWidget::CheckParent() {
    const Ref<UIPanel> nearest = Object().GetAbove<UIPanel>();
    if (nearest == panel_) return;
    LeavePanel();
    if (nearest) JoinPanel(*nearest);
}

void UIWidget::ResetPanelEnd(const Ref<UIPanel>& panel) {
    if (!IsEnabled()) return;
    LeavePanel();
    if (panel) JoinPanel(*panel);
    else Panel();
}

void UIWidget::Prepare() {
    OnPrepare();
    if (panel_) CheckLayer();
    else if (material_) Panel();
    if (GetTransform().LocalScale().z != 1) SetSize(Size());
}

void UIWidget::JoinPanel(UIPanel& panel) {
    if (!material_) return;
    panel_ = panel;
    changed_ = true;
    CheckLayer();
    panel.AddWidget(*this);
}

void UIWidget::LeavePanel() {
    if (const Ref<UIPanel> panel = std::exchange(panel_, nullptr)) panel->RemoveWidget(*this);
}

void UIWidget::CheckLayer() {
    const GameObject& panel = panel_->Object();
    if (Object().layer == panel.layer) return;
    Log::Warning("You can't place widgets on a layer different than the UIPanel that manages them.\n"
                 "If you want to move widgets to a different layer, parent them to a new panel instead.");
    Log::Warning(Object().name + ", panel:" + panel.name + ", " + Object().name +
                 ".layer:" + std::to_string(Object().layer) + ", panel.layer:" + std::to_string(panel.layer));
    Object().layer = panel.layer;
}

bool UIWidget::UpdateChanged() {
    const bool visible = IsVisible();
    if (std::exchange(lastVisible_, visible) != visible) changed_ = true;
    if (visible) Change(lastMatrix_, GetTransform().LocalToWorld());
    return changed_;
}

void UIWidget::UpdateGeometry(const Matrix& worldToPanel) {
    geometry_.clear();
    OnFill(geometry_);
    const Vec2 offset = FillOffset();
    const Matrix toPanel = worldToPanel * lastMatrix_;
    if (offset != Vec2{} || toPanel != Matrix{}) {
        for (UIVertex& vertex : geometry_) {
            const Vec3 point = toPanel.Point({vertex.position.x + offset.x, vertex.position.y + offset.y, vertex.z});
            vertex.position = point.XY();
            vertex.z = point.z;
        }
    }
    const float z = lastMatrix_.origin.z;
    if (std::exchange(z_, z) != z) panel_->MarkDepthChanged(*this);
}

size_t UIWidget::ReserveVertices() {
    geometry_.reserve(CalcVertexCapacity());
    return geometry_.capacity();
}

}
