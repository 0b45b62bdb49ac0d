#pragma once

#include "orrery/scene/Transform.h"
#include "widgets/glint/UIGeometry.h"

namespace glint {

class UIPanel;

/// Something that the nearest panel above it draws. Its size is its object's scale.
/// In a layout: `width`, `height`, `color`, `alpha`, `depth`, `pivot`, and `light="yes"` for one that only adds light.
class UIWidget : public Component {
public:
    using Needs = Transform;
    static constexpr int updateOrder = 100;  // after what drives its colour or its frame

    Color GetColor() const { return look_.value.color; }
    void SetColor(Color color) { Change(look_.value.color, color); }
    float Alpha() const { return GetColor().a; }
    void SetAlpha(float alpha) { SetColor(GetColor().WithAlpha(alpha)); }
    void SetLight(bool light) { Change(look_.value.light, light); }
    Pivot GetPivot() const { return look_.value.pivot; }
    void SetPivot(Pivot pivot) { Change(look_.value.pivot, pivot); }
    int Depth() const { return look_.value.depth; }  // within one z, higher ones lie on top
    void SetDepth(int depth);

    Transform& GetTransform() const { return Object().GetTransform(); }
    Vec2 Size() const { return GetTransform().LocalScale().XY(); }
    void SetSize(Vec2 size) {
        const Vec3 scale{size.x, size.y, 1};
        if (GetTransform().LocalScale() != scale) GetTransform().SetLocalScale(scale);
    }
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    /// Puts it on whole units; a widget with a picture first takes that picture's size.
    virtual void MakePixelPerfect();

    // Its rectangle in its own space.
    virtual Vec2 PivotOffset() const { return CalcPivotOffset(GetPivot()); }
    virtual Vec2 RelativeSize() const { return {1, 1}; }
    Box LocalBounds() const;
    std::array<Vec3, 4> WorldCorners() const;

    const Ptr<UIMaterial>& GetMaterial() const { return material_; }
    void SetMaterial(const Ptr<UIMaterial>& material);  // without one it is not drawn
    Ref<UIPanel> Panel();
    /// After its object has been given another parent.
    void CheckParent();
    /// The same in two steps, to a panel of one's choice; without one, to the nearest.
    void ResetPanelBegin() { LeavePanel(); }
    void ResetPanelEnd(const Ref<UIPanel>& panel);

    bool IsVisible() const { return IsRunning() && Object().IsSeen(); }
    bool IsChanged() const { return changed_; }
    void MarkAsChanged() { changed_ = true; }                 // the panel will call OnFill
    const UIGeometry& Geometry() const { return geometry_; }  // as last filled, in the panel's space
    /// Whether `a` is drawn before `b`: the farther one first, then the lower depth.
    static bool IsBehind(const UIWidget& a, const UIWidget& b) {
        return a.z_ != b.z_ ? a.z_ > b.z_ : a.Depth() < b.Depth();
    }

    void OnStart() override { Prepare(); }
    void OnLateUpdate() override { Prepare(); }
    void OnDestroy() override { LeavePanel(); }

protected:
    /// Once a frame, before the panel looks at it: the time to find a material.
    virtual void OnPrepare() {}
    virtual void OnFill(UIGeometry& geometry) = 0;
    /// What moves the filled quads to their place in the widget's space.
    virtual Vec2 FillOffset() const { return PivotOffset() * RelativeSize(); }
    virtual size_t CalcVertexCapacity() const { return 4; }

    Color32 VertexColor() const { return look_.value.light ? Light(GetColor()) : Paint(GetColor()); }
    /// Moves it so that the edges of a rectangle of this size lie on whole units.
    void SnapPosition(Vec2 size);

    template <class T>
    void Change(T& kept, const T& wanted) {
        if (kept == wanted) return;
        kept = wanted;
        changed_ = true;
    }

private:
    friend class UIPanel;

    struct Look {
        Color color;
        Pivot pivot = Pivot::Center;
        int depth = 0;
        bool light = false;
    };

    void Prepare();
    void JoinPanel(UIPanel& panel);
    void LeavePanel();
    void CheckLayer();
    bool UpdateChanged();
    void UpdateGeometry(const Matrix& worldToPanel);
    size_t ReserveVertices();

    Kept<Look> look_{this};
    Property<&UIWidget::SetColor> color_{this, "color"};
    Property<&UIWidget::SetAlpha> alpha_{this, "alpha"};
    Property<&UIWidget::SetLight> light_{this, "light"};
    Property<&UIWidget::SetPivot> pivot_{this, "pivot"};
    Property<&UIWidget::SetDepth> depth_{this, "depth"};
    Property<&UIWidget::SetWidth> width_{this, "width"};
    Property<&UIWidget::SetHeight> height_{this, "height"};

    Ptr<UIMaterial> material_;
    Ref<UIPanel> panel_;
    UIGeometry geometry_;
    Matrix lastMatrix_;
    float z_ = 0;
    bool changed_ = true;
    bool lastVisible_ = false;
    bool drawn_ = false;  // visible, and not outside the panel's clip
};

}
