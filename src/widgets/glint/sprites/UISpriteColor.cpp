#include "widgets/glint/sprites/UISpriteColor.h"

#include "orrery/scene/Register.h"

namespace glint {

static const Register<UISpriteColor> uiSpriteColor{"UISpriteColor"};
static const Register<UISpriteColorGroup> uiSpriteColorGroup{"UISpriteColorGroup"};

void UISpriteColor::Init() {
    FindWidget();
    initial_ = Color;
}

void UISpriteColor::OnStart() {
    if (!IsInited()) Init();
}

bool UISpriteColor::FindWidget() {
    if (!Widget) Widget = Object().Get<UIWidget>();
    return bool(Widget);
}

/// `kept`, with the parts of `wanted` that it drives.
Color UISpriteColor::Driven(orrery::Color kept, orrery::Color wanted) const {
    return IsAlphaOnly ? kept.WithAlpha(wanted.a) : wanted;
}

void UISpriteColor::ForceUpdate(orrery::Color color) {
    if (IsAlphaOnly) return ForceUpdateAlpha(color.a);
    if (!FindWidget()) return;
    Color = last_ = color;
    Widget->SetColor(color);
    ApplyAdditionalWidgets();
}

void UISpriteColor::ForceUpdateAlpha(float alpha) {
    if (!FindWidget()) return;
    Color.value.a = last_.a = alpha;
    Widget->SetAlpha(alpha);
    ApplyAdditionalWidgets();
}

void UISpriteColor::ApplyAdditionalWidgets() {
    for (const Link<UIWidget>& widget : AdditionalWidgets)
        if (widget) widget->SetColor(Driven(widget->GetColor(), last_));
}

void UISpriteColor::OnLateUpdate() {
    if (!Widget) return;
    const orrery::Color wanted = Driven(last_, FinalColor()), shown = Driven(last_, Widget->GetColor());
    if (wanted != last_) {
        last_ = wanted;
        Widget->SetColor(Driven(Widget->GetColor(), wanted));
    } else if (shown != last_) {
        last_ = shown;
        Color = Driven(Color, shown);
    } else {
        return;
    }
    ApplyAdditionalWidgets();
}

void UISpriteColorGroup::Init() {
    Refresh();
    if (AlphaHideAnim) last_ = Color;
    initial_ = Color;
}

void UISpriteColorGroup::OnStart() {
    if (!IsInited()) Init();
}

void UISpriteColorGroup::Refresh() {
    widgets_.clear();
    if (Bases.empty()) Bases.Add(Object());
    if (!Bases.at(0)) Bases.at(0) = Object();
    for (const Link<GameObject>& base : Bases)
        if (base) std::ranges::copy(base->GetAllBelow<UIWidget>(), std::back_inserter(widgets_));
}

void UISpriteColorGroup::ForceUpdate(orrery::Color color) {
    if (!IsInited()) Init();
    Color = last_ = color;
    for (const Ref<UIWidget>& widget : widgets_) {
        if (!widget || Ignores.Contains(widget)) continue;
        if (AlphaOnly) widget->SetAlpha(color.a);
        else if (AlphaHideAnim) widget->SetAlpha(std::min(widget->Alpha(), color.a));
        else widget->SetColor(color);
    }
}

void UISpriteColorGroup::OnLateUpdate() {
    if (AlphaOnly || AlphaHideAnim ? last_.a != Color.value.a : last_ != Color.value) ForceUpdate(Color);
}

}
