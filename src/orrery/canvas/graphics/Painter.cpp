#include "orrery/canvas/graphics/Painter.h"

#include "orrery/base/Log.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/draw/Skin.h"

namespace orrery {

namespace {

/// One of up to three stretches along an axis: where it lies, and which texels it shows.
struct Stretch {
    float from, to, texelFrom, texelTo;

    Stretch Within(float min, float max) const {
        const auto texelAt = [&](float place) { return Mix(texelFrom, texelTo, (place - from) / (to - from)); };
        const float start = std::max(from, min), end = std::min(to, max);
        return start < end ? Stretch{start, end, texelAt(start), texelAt(end)} : Stretch{};
    }
};

std::array<Stretch, 3> Slice(float from, float to, float texels, float before, float after, float texel) {
    if (before + after == 0) return {Stretch{from, to, 0, texels}};
    const float near = from + before * texel, far = std::max(near, to - after * texel);
    const float inset = texels - before - after == 1 ? 0.5f : 0;  // a single column is read at its centre
    return {Stretch{from, near, 0, before},
            {near, far, before + inset, texels - after - inset},
            {far, to, texels - after, texels}};
}

/// Within the outer one's edges it fades as that does, and round corners of that stay round.
void ClipWithin(Clipping& clipping, const Clipping& outer) {
    Vec2 from = clipping.fading.Min(), to = clipping.fading.Max();
    for (const Axis axis : {Across, Upright}) {
        if (outer.softness[axis] == 0) continue;
        const float margin = clipping.softness[axis] == 0 ? outer.softness[axis] : 0;  // its own edges were hard
        clipping.softness[axis] = std::max(clipping.softness[axis], margin);
        from[axis] = std::max(from[axis] - margin, outer.fading.Min()[axis]);
        to[axis] = std::min(to[axis] + margin, outer.fading.Max()[axis]);
    }
    clipping.fading = Box::Between(from, to);
    clipping.box = clipping.box.Within(outer.box);
    if (clipping.radius == 0) std::tie(clipping.radius, clipping.rounded) = std::tie(outer.radius, outer.rounded);
}

/// To whole pixels. What ends at the edge of something that clips may have been snapped outwards.
Box Outwards(const Box& box) {
    constexpr float exact = 0.01f;
    if (box.IsEmpty()) return box;
    const Vec2 min = box.Min(), max = box.Max();
    return Box::Between({std::floor(min.x + exact), std::floor(min.y + exact)},
                        {std::ceil(max.x - exact), std::ceil(max.y - exact)});
}

}

Painter::Painter(Batch& batch, float perspective)
    : batch_(batch), scale_(Canvas::Scale()), perspective_(perspective * scale_), middle_(batch.Size() / 2) {}

void Painter::Paint(const GameObject& object) {
    if (const Rect* rect = Rect::Find(object)) return PaintRect(*rect);
    for (size_t i = 0; i < object.ChildCount(); ++i)
        if (Canvas::Includes(object.Child(i))) Paint(object.Child(i));
}

void Painter::PaintRect(const Rect& rect) {
    const float alpha = alpha_ * Clamp01(rect.alpha) * rect.Presence(mood);
    if (alpha <= 0) return;
    const auto outer = std::tuple(alpha_, shift_, mood, detail);
    const std::optional<Clipping> outerClipping = batch_.GetClipping();
    const Vec2 shift = rect.Shift(mood);
    alpha_ = alpha;
    shift_ += Vec3{shift.x, shift.y, 0};
    toPixels_ = Matrix::Of(shift_ * scale_, {}, {scale_, scale_, scale_}) * rect.LocalToWorld();

    for (Element* element : rect.Elements()) try {
            if (element->IsRunning()) element->Draw(*this);
        } catch (...) {
            Log::Caught("drawing of " + element->Describe());
        }

    if (rect.clips) {
        const float scale = toPixels_.right.Length();
        Clipping clipping{Outwards(InPixels(rect.Bounds())), {}, rect.corner * scale};
        for (const Element* element : rect.Elements()) element->Shape(clipping, scale);
        if (outerClipping) ClipWithin(clipping, *outerClipping);
        batch_.SetClipping(clipping);
    }
    const GameObject& object = rect.Object();
    if (!rect.clips || !batch_.GetClipping()->box.IsEmpty())
        for (size_t i = 0; i < object.ChildCount(); ++i)
            if (Canvas::Includes(object.Child(i))) Paint(object.Child(i));
    if (rect.clips) batch_.SetClipping(outerClipping);
    std::tie(alpha_, shift_, mood, detail) = outer;
}

Box Painter::InPixels(const Box& box) const {
    const Vec2 min = box.Min(), max = box.Max();
    const auto place = [this](Vec2 corner) { return At(corner, {}, {}).position; };
    const Vec2 a = place(min), b = place({min.x, max.y}), c = place(max), d = place({max.x, min.y});
    return Box::Between({std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})},
                        {std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})});
}

bool Painter::IsInView(const Box& box) const {
    const auto& clipping = batch_.GetClipping();
    return InPixels(box).Overlaps(clipping ? clipping->box : Box::Between({}, middle_ * 2));
}

Box Painter::Snap(const Box& box) const {
    const bool plain = toPixels_.right == Vec3{scale_, 0, 0} && toPixels_.up == Vec3{0, scale_, 0};
    const auto whole = [&](float length) {
        return length <= 0 ? 0 : std::max(1.f, std::round(length * scale_)) / scale_;
    };
    const Vec2 size{whole(box.width), whole(box.height)};
    Vec2 corner{box.x, box.Max().y};  // the upper left one
    if (plain) {
        const Vec2 pixel = corner * scale_ + toPixels_.origin.XY() + middle_;
        corner += Vec2{std::floor(pixel.x + 0.49f) - pixel.x, std::floor(pixel.y + 0.51f) - pixel.y} / scale_;
    }
    return {corner.x, corner.y - size.y, size.x, size.y};
}

void Painter::SetBlend(Blend blend) {
    if (std::exchange(blend_, blend) == blend) return;
    batch_.SetMaterial({blend == Blend::Add ? Shader::Additive : blend == Blend::Grey ? Shader::Grey : Shader::Normal});
}

Vertex Painter::At(Vec2 place, Vec2 uv, Color32 color) const {
    const Vec3 point = toPixels_.Point({place.x, place.y, 0});
    const float distance = perspective_ > 0 ? std::max(0.05f, 1 + point.z / perspective_) : 1;
    return {point.XY() / distance + middle_, uv, color, distance};
}

Vertex Painter::At(Vec2 place, const Sprite& sprite, const Box& box, Color32 color) const {
    const Vec2 share{(place.x - box.x) / box.width, (box.Max().y - place.y) / box.height};
    return At(place, sprite.uv.Min() + share * sprite.uv.Size(), color);
}

void Painter::Quad(const Ptr<Texture>& texture, const Box& box, const Box& uv, Color32 color) {
    const Vec2 min = box.Min(), max = box.Max();
    const std::span<Vertex> corners = batch_.AddQuads(texture, 1);
    corners[0] = At({min.x, max.y}, uv.Min(), color);
    corners[1] = At(max, {uv.Max().x, uv.y}, color);
    corners[2] = At({max.x, min.y}, uv.Max(), color);
    corners[3] = At(min, {uv.x, uv.Max().y}, color);
}

void Painter::Draw(const Sprite& sprite, const Box& box, Color color) {
    Quad(sprite.texture, box, sprite.uv, Faded(color));
}

void Painter::Draw(const SkinPrint& print, const Box& box, const Box& shown, Color color) {
    const Sprite& sprite = print.sprite;
    const Edges &pad = print.pad, &border = sprite.border;
    const Vec2 share{sprite.uv.width / sprite.size.x, sprite.uv.height / sprite.size.y};
    const Color32 faded = Faded(color);

    // Upright, they run downwards as the texels do.
    const auto rows =
        Slice(-box.Max().y - pad.top, pad.bottom - box.y, sprite.size.y, border.top, border.bottom, print.texel);
    const auto columns =
        Slice(box.x - pad.left, box.Max().x + pad.right, sprite.size.x, border.left, border.right, print.texel);
    for (const Stretch& wholeRow : rows)
        for (const Stretch& wholeColumn : columns) {
            const Stretch row = wholeRow.Within(-shown.Max().y, -shown.y);
            const Stretch column = wholeColumn.Within(shown.x, shown.Max().x);
            if (row.from == row.to || column.from == column.to) continue;
            Quad(sprite.texture, Box::Between({column.from, -row.to}, {column.to, -row.from}),
                 Box::Between(sprite.uv.Min() + Vec2{column.texelFrom, row.texelFrom} * share,
                              sprite.uv.Min() + Vec2{column.texelTo, row.texelTo} * share),
                 faded);
        }
}

void Painter::DrawRadial(const Sprite& sprite, const Box& box, float share, Color color) {
    const Color32 faded = Faded(color);
    const auto onEdge = [&](float turns) {
        const Vec2 ray{std::sin(turns * 2 * pi) * (share < 0 ? -1 : 1), std::cos(turns * 2 * pi)};
        return At(box.Center() + ray / std::max(std::abs(ray.x), std::abs(ray.y)) * box.Size() / 2, sprite, box, faded);
    };
    const Vertex centre = At(box.Center(), sprite, box, faded);
    const float end = std::min(std::abs(share), 1.f);
    for (float from = 0; from < end; from += 0.125f)  // in eighths, so that each corner is reached
        batch_.DrawTriangle(sprite.texture, centre, onEdge(from), onEdge(std::min(from + 0.125f, end)));
}

// A fan, and around it a strip, at least one pixel wide, in which the picture fades out.
void Painter::DrawRounded(const Sprite& sprite, const Box& box, Corners corners, Color color, float soft) {
    constexpr int steps = 8, points = 4 * (steps + 1);
    const float half = 0.5f / scale_, largest = std::min(box.width, box.height) / 2;
    const Color32 faded = Faded(color);
    const auto onRim = [&](int point, bool outer) {
        const int corner = point % points / (steps + 1);
        const float angle = (float(corner) + float(point % (steps + 1)) / steps) * pi / 2;
        const Vec2 side{corner == 0 || corner == 3 ? 1.f : -1.f, corner < 2 ? 1.f : -1.f};
        const float radius = std::min(largest, std::max(half, corner < 2 ? corners.upper : corners.lower));
        const Vec2 hub = box.Center() + side * (box.Size() / 2 - Vec2{radius, radius});
        const Vec2 ray{std::cos(angle), std::sin(angle)};
        const Vertex edge = At(hub + ray * (radius - half), sprite, box, faded);
        if (outer) return At(hub + ray * (radius + half), edge.uv, {0, 0, 0, 0});
        return soft > half ? At(hub + ray * (radius - soft), sprite, box, faded) : edge;
    };
    const Vertex centre = At(box.Center(), sprite, box, faded);
    for (int point = 0; point < points; ++point) {
        const Vertex strip[] = {onRim(point, false), onRim(point, true), onRim(point + 1, true),
                                onRim(point + 1, false)};
        batch_.DrawTriangle(sprite.texture, centre, strip[0], strip[3]);
        batch_.DrawQuads(sprite.texture, strip);
    }
}

}
