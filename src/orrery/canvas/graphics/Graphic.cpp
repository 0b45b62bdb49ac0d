#include "orrery/canvas/graphics/Graphic.h"

#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"

namespace orrery {

void FromText(std::string_view text, Blend& blend) { blend = Blend(OneOf(text, {"normal", "add", "grey"})); }

void Graphic::CrossFadeColor(Color tint, float seconds) {
    tintFrom_ = Tint();
    tintTo_ = tint;
    tintStart_ = Time::Unscaled();
    tintSeconds_ = seconds;
}

Color Graphic::Tint() const {
    return tintSeconds_ > 0 ? Lerp(tintFrom_, tintTo_, float(Time::Unscaled() - tintStart_) / tintSeconds_) : tintTo_;
}

void Graphic::SetNativeSize() {
    for (const Axis axis : {Across, Upright})
        if (const auto size = Measure(axis)) GetRect().SetSize(axis, *size);
}

bool Graphic::FillsScreen() const {
    if (!IsRunning() || !Object().IsSeen()) return false;
    for (const GameObject* object = &Object(); object; object = object->Parent())
        if (const Rect* rect = Rect::Find(*object); rect && rect->alpha < 1) return false;
    const Box screen = Box::Between(Canvas::ScreenSize() / -2, Canvas::ScreenSize() / 2);
    const Box own = GetRect().WorldBounds().Grown(0.5f);
    return own.Contains(screen.Min()) && own.Contains(screen.Max());
}

void Graphic::SetColorWhen(const std::string& colors) {
    colorsWhen_.value.clear();
    for (const std::string_view word : Words(colors)) {
        const size_t colon = word.find(':');
        colorsWhen_.value.emplace_back(StateNamed(word.substr(0, colon)), Palette::Named(word.substr(colon + 1)));
    }
}

Color Graphic::ColorIn(const Mood& mood) const {
    Color mixed = color;
    for (const auto& [state, other] : colorsWhen_.value) mixed = Mix(mixed, other, mood[state]);
    return mixed * Tint();
}

}
