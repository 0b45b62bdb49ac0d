#include "orrery/canvas/graphics/Image.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Image> image{"image"};

namespace {

constexpr float glowReach = 100;  // how far a skin may draw beyond its rectangle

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

bool Image::HidesScreen() const {
    return covers && sprite.value.Name().ends_with(".jpg") && color.value.a >= 1 && Tint().a >= 1 && FillsScreen();
}

void Image::Draw(Painter& painter) {
    const Color shade = ColorIn(painter.mood);
    const float amount = fill == Fill::None ? 1 : Clamp01(fillAmount);
    Box box = GetRect().Bounds();
    Box shown = box.Grown(glowReach);
    if (shade.a <= 0 || amount <= 0 || box.IsEmpty() || !painter.IsInView(shown)) return;

    if (preserveAspect && sprite.value.Size() != Vec2()) box = box.Holding(sprite.value.Size());
    if (covers && sprite.value.Size() != Vec2()) {
        shown = box;
        box = box.HeldBy(sprite.value.Size());
    }
    if (fill == Fill::Grow) box.width = std::max(box.width * amount, std::min(box.width, box.height));
    box = painter.Snap(box);
    if (fill == Fill::Horizontal && amount < 1) shown.width = glowReach + box.width * amount;
    if (fill == Fill::Vertical && amount < 1) shown.height = glowReach + box.height * amount;

    if (HidesScreen()) painter.cover = this;
    print_.Update(InMood(sprite, painter.mood), box.Size(), painter.Scale());
    painter.SetBlend(blend);
    if (fill == Fill::Radial && amount < 1) DrawSlice(painter, box, clockwise ? amount : -amount, shade);
    else painter.Draw(print_, box, shown, shade);
}

void Image::DrawSlice(Painter& painter, const Box& box, float share, Color shade) const {
    const Box whole = box.Grown(print_.pad.left);
    painter.DrawRadial(print_.sprite, whole, share, shade);
    if (band <= 0) return;

    // A round end is a disc that is cut out of the ring itself, so that it has the colours of its place.
    const Vec2 half{band / 2, band / 2};
    const float pixels = print_.sprite.size.x / whole.width;
    for (const float angle : {0.f, share * 2 * pi}) {
        const Vec2 middle = box.Center() + Vec2{std::sin(angle), std::cos(angle)} * (box.Size() / 2 - half);
        const Vec2 inSprite{middle.x - whole.x, whole.Max().y - middle.y};
        painter.DrawRounded(print_.sprite.Part(Box::Between((inSprite - half) * pixels, (inSprite + half) * pixels)),
                            Box::Between(middle - half, middle + half), {half.x, half.x}, shade);
    }
}

}
