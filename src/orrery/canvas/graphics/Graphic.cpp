#include "orrery/canvas/graphics/Graphic.h"

#include "orrery/base/time/Time.h"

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
