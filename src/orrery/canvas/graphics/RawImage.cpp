#include "orrery/canvas/graphics/RawImage.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/SharedAtlas.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<RawImage> picture{"picture"};

void FromText(std::string_view text, RawImage::Fit& fit) {
    fit = RawImage::Fit(OneOf(text, {"stretch", "cover", "contain"}));
}

std::optional<float> RawImage::Measure(Axis axis) const {
    if (!texture) return {};
    return std::abs((texture->Size() * uv.value.Size())[axis]);
}

void RawImage::Draw(Painter& painter) {
    Box box = GetRect().Bounds();
    if (!texture || box.IsEmpty() || !painter.IsInView(box)) return;

    const Box& part = uv;
    Sprite sprite{texture, {part.x, 1 - part.Max().y, part.width, part.height}, {*Measure(Across), *Measure(Upright)}};
    if (sprite.size.x == 0 || sprite.size.y == 0) return;
    if (fit == Fit::Contain) box = box.Holding(sprite.size);
    if (fit == Fit::Cover) sprite = sprite.Part(Box::Between({}, sprite.size).Holding(box.Size()));
    const float enlargement = std::max(1.f, GetRect().LocalToWorld().right.Length() / painter.detail);
    sprite = SharedAtlas::Gather(sprite, box.width * enlargement * painter.Scale() / sprite.size.x);

    painter.SetBlend(blend);
    const float radius = std::max<float>(round, soft);
    if (radius > 0)
        painter.DrawRounded(sprite, painter.Snap(box), {radius, stands ? 0 : radius}, ColorIn(painter.mood), soft);
    else painter.Draw(sprite, painter.Snap(box), ColorIn(painter.mood));
}

}
