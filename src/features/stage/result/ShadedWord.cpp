#include "features/stage/result/ShadedWord.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/SharedAtlas.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ShadedWord> shadedWord{"ShadedWord"};

constexpr float capHeight = 0.72f;  // of the size

void ShadedWord::Draw(Painter& painter) {
    const Box box = GetRect().Bounds();
    const float width = PreferredWidth(), fontSize = size * std::min(1.f, box.width / std::max(width, 1.f));
    if (width <= 0 || !painter.IsInView(box)) return;
    if (printed_ != Shown() || scale_ != painter.Scale() || edition_ != SharedAtlas::Edition())
        Print(painter.Scale(), fontSize);

    const Vec2 extent = sprite_.size / scale_, origin = origin_ / scale_;
    const float left = align == Align::Left ? box.x : box.x + (box.width - width * fontSize / size) / 2;
    const float baseline = box.y + (box.height - capHeight * fontSize) / 2;
    const Box place{left - origin.x, baseline + origin.y - extent.y, extent.x, extent.y};
    painter.SetBlend(blend);
    painter.Draw(sprite_, painter.Snap(place), Tint().WithAlpha(ColorIn(painter.mood).a));
}

// The letters come white in a dark rim, so their light says which is which.
void ShadedWord::Print(float scale, float fontSize) {
    TextStyle style = Style();
    style.size = fontSize;
    Picture picture = Typesetter::Render(Shown(), style, scale, &origin_);
    for (int y = 0; y < picture.Height(); ++y) {
        const float down = Clamp01(1 + (float(y) - origin_.y) / (capHeight * fontSize * scale));
        const Color shade = Lerp(color.value, foot.value, down);
        for (int x = 0; x < picture.Width(); ++x) {
            const Color pixel = Color::Of(picture.At(x, y));
            if (pixel.a > 0) picture.Set(x, y, (Lerp(rim.value, shade, pixel.r / pixel.a) * pixel.a).ToBytes());
        }
    }
    sprite_ = SharedAtlas::Get().Add(picture);
    printed_ = Shown();
    scale_ = scale;
    edition_ = SharedAtlas::Edition();
}

}
