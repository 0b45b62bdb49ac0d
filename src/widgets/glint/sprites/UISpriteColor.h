#pragma once

#include "widgets/glint/Link.h"
#include "widgets/glint/UIWidget.h"

namespace glint {

/// Keeps a widget on a colour that clips or code set here, and adopts one that the widget got from elsewhere.
class UISpriteColor : public Component {
public:
    Field<orrery::Color> Color{this, "Color"};
    Field<float> ForceAlpha{this, "ForceAlpha", 1};  // a factor on its alpha
    Field<bool> IsAlphaOnly{this, "IsAlphaOnly"};
    Link<UIWidget> Widget{this, "Widget"};  // else the one on its own object
    Links<UIWidget> AdditionalWidgets{this, "AdditionalWidgets"};

    void Init();
    bool IsInited() const { return initial_.has_value(); }
    orrery::Color Initial() const { return initial_.value_or(Color); }
    float Alpha() const { return Color.value.a; }
    void SetAlpha(float alpha) { Color.value.a = alpha; }
    orrery::Color FinalColor() const { return Color.value.WithAlpha(Alpha() * ForceAlpha); }

    // At once, and without ForceAlpha: that comes with the frame's late update.
    void ForceUpdate(orrery::Color color);
    void ForceUpdateAlpha(float alpha);
    void ApplyAdditionalWidgets();

    void OnStart() override;
    void OnLateUpdate() override;

private:
    bool FindWidget();
    orrery::Color Driven(orrery::Color kept, orrery::Color wanted) const;

    orrery::Color last_;
    std::optional<orrery::Color> initial_;
};

/// Tints all widgets below some objects, or sets their alpha, or only ever lowers it.
class UISpriteColorGroup : public Component {
public:
    Links<GameObject> Bases{this, "Bases"};  // else its own object
    Links<UIWidget> Ignores{this, "Ignores"};
    Field<orrery::Color> Color{this, "Color"};
    Field<bool> AlphaOnly{this, "AlphaOnly"};
    Field<bool> AlphaHideAnim{this, "AlphaHideAnim"};

    void Init();
    bool IsInited() const { return initial_.has_value(); }
    orrery::Color Initial() const { return initial_.value_or(Color); }
    void Refresh();  // gathers the widgets again
    void ForceUpdate(orrery::Color color);

    void OnStart() override;
    void OnLateUpdate() override;

private:
    std::vector<Ref<UIWidget>> widgets_;
    orrery::Color last_;
    std::optional<orrery::Color> initial_;
};

}
