#include "widgets/glint/input/UIScrollBar.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/input/UICamera.h"

namespace glint {

static const Register<UIScrollBar> uiScrollBar{"UIScrollBar"};

void UIScrollBar::Set(Field<float>& field, float value) {
    if (std::exchange(field.value, Clamp01(value)) == Clamp01(value)) return;
    dirty_ = true;
    onChange(*this);
}

void UIScrollBar::SetAlpha(float alpha) {
    for (const Ref<UISprite>& part : {foreground.Get(), background.Get()}) {
        if (!part) continue;
        part->SetAlpha(alpha);
        GlintTools::SetActiveSelf(part->Object(), alpha > 0.001f);
    }
}

void UIScrollBar::ForceUpdate() {
    dirty_ = false;
    if (!background || !foreground) return;
    background->GetSprite();  // their borders come from their sprites
    foreground->GetSprite();
    const Edges track = background->Border(), thumb = foreground->Border();
    const float length =
        background->Size()[vertical] - (vertical ? track.top + track.bottom : track.left + track.right);
    const float offset = Clamp01(inverted ? 1 - scroll_ : scroll_) * std::max(length, 0.f) * (1 - Clamp01(size_));
    Transform& place = foreground->GetTransform();
    if (vertical) place.SetY(thumb.top - track.top - offset);
    else place.SetX(background->GetTransform().LocalPosition().x + track.left - thumb.left + offset);
}

Box UIScrollBar::BoundsOf(const UISprite& part) const {
    return GlintMath::CalculateRelativeWidgetBounds(Object().GetTransform(), part.Object());
}

void UIScrollBar::CenterOnPos(Vec2 local) {
    if (!background || !foreground) return;
    const Box track = BoundsOf(*background);
    const float range = track.Size()[vertical] - BoundsOf(*foreground).Size()[vertical];
    if (range <= 0) return;
    const float share = (local[vertical] - track.Center()[vertical]) / range + 0.5f;
    SetScrollValue(vertical.value != inverted.value ? 1 - share : share);
}

void UIScrollBar::Reposition(Vec2 pixel) {
    const Transform& place = Object().GetTransform();
    const Ray ray = UICamera::currentCamera->ScreenPointToRay(pixel);
    if (const std::optional<float> distance = ray.HitPlane(place.Position(), place.Rotation() * Vec3{0, 0, 1}))
        CenterOnPos(place.WorldToLocal().Point(ray.At(*distance)).XY());
}

void UIScrollBar::OnStart() {
    if (background) {
        UIEventListener& track = UIEventListener::Get(background->Object());
        track.onPress.Add(Method<&UIScrollBar::OnPressBackground>(this));
        track.onDrag.Add(Method<&UIScrollBar::OnDragBackground>(this));
    }
    if (foreground) {
        UIEventListener& thumb = UIEventListener::Get(foreground->Object());
        thumb.onPress.Add(Method<&UIScrollBar::OnPressForeground>(this));
        thumb.onDrag.Add(Method<&UIScrollBar::OnDragForeground>(this));
    }
}

void UIScrollBar::OnUpdate() {
    if (dirty_) ForceUpdate();
}

void UIScrollBar::OnPressBackground(GameObject&, bool pressed) {
    Reposition(UICamera::lastTouchPosition);
    if (!pressed) onEnd(*this);
}

void UIScrollBar::OnDragBackground(GameObject&, Vec2) { Reposition(UICamera::lastTouchPosition); }

void UIScrollBar::OnPressForeground(GameObject&, bool pressed) {
    if (!pressed) return onEnd(*this);
    const Vec2 center = BoundsOf(*foreground).Center();
    const Vec3 world = Object().GetTransform().LocalToWorld().Point({center.x, center.y});
    grabbed_ = UICamera::currentCamera->WorldToScreenPoint(world).XY();
}

void UIScrollBar::OnDragForeground(GameObject&, Vec2 pixels) { Reposition(grabbed_ += pixels); }

}
