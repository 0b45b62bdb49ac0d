#include "widgets/glint/TweenColor.h"

#include "orrery/draw/Mesh.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/UIWidget.h"

namespace glint {

static const Register<TweenColor> tweenColor{"TweenColor"};

TweenColor& TweenColor::Begin(GameObject& object, float seconds, Color color) {
    TweenColor& tween = object.GetOrAdd<TweenColor>();
    tween.from = tween.GetColor();
    tween.to = color;
    tween.Restart(seconds);
    return tween;
}

const Ref<UIWidget>& TweenColor::Widget() {
    if (!widget_) widget_ = Object().GetBelow<UIWidget>();
    return widget_;
}

Color TweenColor::GetColor() {
    if (Widget()) return Widget()->GetColor();
    const Ref<MeshRenderer> mesh = Object().Get<MeshRenderer>();
    return mesh ? mesh->color.value : Color{0, 0, 0};
}

void TweenColor::SetColor(Color color) {
    if (Widget()) Widget()->SetColor(color);
    std::erase(others_, nullptr);
    for (const Ref<UIWidget>& widget : others_) widget->SetColor(color);
    if (const Ref<MeshRenderer> mesh = Object().Get<MeshRenderer>()) mesh->color = color;
}

void TweenColor::AddWidget(const Ref<UIWidget>& widget) {
    if (widget) others_.push_back(widget);
}

}
