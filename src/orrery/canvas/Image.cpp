#include "orrery/canvas/Image.h"

#include "orrery/canvas/Painter.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Image> image{"image"};

namespace {

constexpr float glowReach = 100;                         // how far a skin may draw beyond its rectangle

Skin InMood(Skin skin, const Mood& mood) {
    constexpr std::pair<State, std::string_view> variants[] = {
        {State::Disabled, "disabled"}, {State::Pressed, "pressed"}, {State::Focus, "focus"}, {State::On, "on"}};
    for (const auto& [state, name] : variants)
        if (mood[state] >= 0.5f)
            if (const Skin variant = skin.Variant(name)) return variant;
    return skin;
}

}

void FromText(std::string_view text, Image::Fill& fill) {
    fill = Image::Fill(OneOf(text, {"none", "grow", "horizontal", "vertical", "radial"}));
}

void Image::SetSquare(float size) {
    GetRect().SetWidthAs({size});
    GetRect().SetHeightAs({size});
}

std::optional<float> Image::Measure(Axis axis) const {
    const float size = sprite.value.Size()[axis];
    return size > 0 ? std::optional(size) : std::nullopt;
}

void Image::Draw(Painter& painter) {
    const Color shade = ColorIn(painter.mood);
    const float amount = fill == Fill::None ? 1 : Clamp01(fillAmount);
    Box box = GetRect().Bounds();
    Box shown = box.Grown(glowReach);
    if (shade.a <= 0 || amount <= 0 || box.IsEmpty() || !painter.IsInView(shown)) return;

    if (preserveAspect && sprite.value.Size() != Vec2()) box = box.Holding(sprite.value.Size());
    if (fill == Fill::Grow) box.width = std::max(box.width * amount, std::min(box.width, box.height));
    box = painter.Snap(box);
    if (fill == Fill::Horizontal && amount < 1) shown.width = glowReach + box.width * amount;
    if (fill == Fill::Vertical && amount < 1) shown.height = glowReach + box.height * amount;

    print_.Update(InMood(sprite, painter.mood), box.Size(), painter.Scale());
    painter.SetBlend(blend);
    if (fill == Fill::Radial && amount < 1)
        painter.DrawRadial(print_.sprite, box.Grown(print_.pad.left), clockwise ? amount : -amount, shade);
    else
        painter.Draw(print_, box, shown, shade);
}

}
