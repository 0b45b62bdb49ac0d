#include "orrery/canvas/graphics/Text.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Text> textClass{"text"};

void FromText(std::string_view text, Text::Level& level) {
    level = Text::Level(OneOf(text, {"middle", "top", "bottom"}));
}

void Text::Words::Read(std::string_view text, GameObject&, Component*) {
    *this = std::string(text);
    if (!text.starts_with('@')) return;
    FromText(text.substr(1), code_);
    language_ = 0;
    Translate();
}

void Text::Words::CopyFrom(const Member& source, const Copies& copies) {
    Field::CopyFrom(source, copies);
    code_ = static_cast<const Words&>(source).code_;
    language_ = static_cast<const Words&>(source).language_;
}

void Text::Words::Translate() {
    if (code_ && lookUp && std::exchange(language_, Text::language_) != Text::language_) value = lookUp(code_);
}

Text::Text() { color = Palette::Find("text").value_or(Color()); }

TextStyle Text::Style() const {
    constexpr float largest = 400;  // letters of any size can be asked for, and take minutes to draw
    return {face,   std::min(size.value, largest), line, spacing, outline, align, rich, evens,
            counts, color.value.WithAlpha(1)};
}

float Text::PreferredWidth() const {
    whole_.Set(text, Style());
    return std::ceil(whole_.Size().x);
}

float Text::PreferredHeight(float width) const {
    wrapped_.Set(text, Style(), wraps ? TextRoom{.width = width, .wraps = true} : TextRoom());
    return wrapped_.Size().y;
}

float Text::WidthOf(std::string_view words) const {
    TextBlock block;
    block.Set(std::string(words), Style());
    return block.Size().x;
}

std::optional<float> Text::Measure(Axis axis) const { return axis == Across ? PreferredWidth() : PreferredHeight(); }

void Text::Arrange(Axis) { text.Translate(); }

void Text::Draw(Painter& painter) {
    const Box box = GetRect().Bounds();
    const std::string& words = Shown();
    drawnBounds_ = {};
    if (words.empty() || (!overflows && base == 0 && !painter.IsInView(box.Grown(size)))) return;

    TextRoom room{.wraps = wraps};
    if (wraps || !overflows) room.width = box.width;
    if (wraps && !overflows) room.height = box.height - std::max(0.f, base - size);
    TextStyle style = Style();
    style.detail = painter.detail;
    drawn_.Set(words, style, room);

    const Vec2 spare = box.Size() - drawn_.Size();
    const Align side = drawn_.GetAlign();
    const float left = side == Align::Left ? 0 : side == Align::Right ? spare.x : spare.x / 2;
    const float above = level == Level::Top ? 0 : level == Level::Bottom ? spare.y : spare.y / 2;
    const Vec2 pen{box.x + left, box.Max().y - (base != 0 ? base : above + drawn_.FirstBaseline())};
    const Vec2 origin = painter.Snap({pen.x, pen.y, 0, 0}).Min();
    drawnBounds_ = {pen.x, pen.y + drawn_.FirstBaseline() - drawn_.Size().y, drawn_.Size().x, drawn_.Size().y};

    const Color shade = ColorIn(painter.mood);
    const float pixel = 1 / painter.Scale();
    painter.SetBlend(blend);
    for (const auto& [sprite, corner] : drawn_.Pieces(painter.Scale())) {
        const Vec2 extent = sprite.size * pixel;
        const Box place{origin.x + corner.x * pixel, origin.y - corner.y * pixel - extent.y, extent.x, extent.y};
        painter.Draw(sprite, place, drawn_.HasColors() ? Tint().WithAlpha(shade.a) : shade);
    }
}

}
