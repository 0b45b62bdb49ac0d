#pragma once

#include "widgets/glint/UIDrawCall.h"

namespace glint {

class UIRectCulling;
class UIRoot;
class UIWidget;

/// Draws the widgets below it, in one call for each material, and builds anew only what has changed.
/// The materials are drawn in the order of their rearmost widgets. A camera shows it; but a `<group with="UIPanel">`
/// is drawn where its canvas comes to it, and its units are design pixels from the group's pivot.
class UIPanel : public Visual {
public:
    static constexpr int updateOrder = 200;  // after its widgets

    /// The widgets of one material, from back to front.
    struct RenderSet {
        Ptr<UIMaterial> mat;
        std::vector<Ref<UIWidget>> wds;
        UIDrawCall drawCall;
        bool changed = true;
        bool depthChanged = true;
    };

    /// Makes room at each Refresh for all widgets, inactive ones too, and keeps them: later frames allocate nothing.
    Field<bool> fixedRendering{this, "fixedRendering"};
    Field<UIDrawCall::Clipping> clipping{this, "clipping"};
    Field<Vec4> clipRange{this, "clipRange"};  // centre x and y, width and height; a 0 is the screen's
    Field<Vec2> clipSoftness{this, "clipSoftness", {40, 40}};
    bool isHit = false;  // the last touch lay within its clip

    /// The nearest one, from `object` upwards. If asked to, it gives the topmost object one when there is none.
    static Ref<UIPanel> Find(GameObject& object, bool createIfMissing = true);

    /// Takes up all widgets below it and builds them now.
    void Refresh();
    Ref<UIRoot> Root() { return root_ ? root_ : ResetRoot(); }
    Ref<UIRoot> ResetRoot();
    const std::vector<RenderSet>& RenderSets() const { return sets_; }

    bool IsClipping() const { return clipping != UIDrawCall::Clipping::None; }
    Box ClipBox() const;  // in its own space
    bool IsVisible(const UIWidget& widget) const;
    /// What moves `bounds`, in the panel's space, into its clip.
    Vec2 CalculateConstrainOffset(const Box& bounds) const;
    /// Brings the widgets of `target` into its clip, at once or by a spring. False when they are inside already.
    bool ConstrainTargetToBounds(Transform& target, bool immediate);

    UIRectCulling& OpenRectCulling();
    void CloseRectCulling();
    void ResetRectCulling();
    void AddCullingObject(GameObject& object, bool includeInactive);
    void AddCullingObjects(std::span<const Ref<GameObject>> objects, bool includeInactive);

    void Draw(Batch& batch, const Projection& projection) override { Draw(batch, projection, 1); }
    void Draw(Batch& batch, const Projection& projection, float alpha) const;
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    friend class UIWidget;

    void AddWidget(UIWidget& widget);
    void RemoveWidget(UIWidget& widget);
    void MarkDepthChanged(const UIWidget& widget) { SetOf(widget).depthChanged = true; }
    RenderSet& SetOf(const UIWidget& widget);

    void Rebuild();
    void DropWidgets();
    void UpdateWidgets(RenderSet& set, bool all);
    static void Fill(RenderSet& set);
    void SetChildLayer(GameObject& object) const;
    orrery::Clipping ScreenClipping(const Projection& projection) const;

    std::vector<RenderSet> sets_;
    Ref<UIRoot> root_;
    Matrix worldToLocal_;
    std::optional<Box> clip_;  // as the widgets were last tested against
    int layer_ = -1;
    bool checkVisibility_ = true;
    bool reserved_ = false;
};

}
