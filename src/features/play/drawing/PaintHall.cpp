#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/draw/Batch.h"

namespace kestrava {

using namespace IngameColors;

namespace {

// The ground is a mesh with its gradient and its light in the colours of the corners: no picture fills the screen.
constexpr int columns = 24, rows = 16;
template <class T>
using Mesh = std::array<std::array<T, columns + 1>, rows + 1>;

const Mesh<float>& LightField() {
    static const Mesh<float> field = [] {
        Mesh<float> made;
        for (int row = 0; row <= rows; ++row) {
            for (int column = 0; column <= columns; ++column) {
                const Vec2 off{(float(column) * 1136 / columns - 568) / 600, (float(row) * 640 / rows - 120) / 210};
                made[row][column] = std::pow(Clamp01(1 - off.Length()), 1.6f);
            }
        }
        return made;
    }();
    return field;
}

float GroundTint(float height01) {
    return 0.75f * Ramp(height01, 0, 0.22f) - 0.37f * Ramp(height01, 0.22f, 0.55f) - 0.38f * Ramp(height01, 0.55f, 1);
}

bool IsUnderLanes(const IngameSitting& s, Vec2 topLeft, Vec2 size) {
    const float nearness = (topLeft.y - s.vanishing.y) / (s.lineY - s.vanishing.y);
    const float reach = s.stage.Lanes().HalfWidth() * nearness - IngameRenderer::MissShakeAnimPower - 2;
    return topLeft.y >= 250 && topLeft.y + size.y <= 641 && std::abs(topLeft.x + size.x / 2 - 568) + size.x / 2 < reach;
}

// `uv` is the part of the texture that covers the screen. Cells that add nothing, or that nobody sees, are left out.
void PaintMesh(const IngameSitting& s, Batch& batch, const Ptr<Texture>& texture, const Box& uv,
               const Mesh<Color32>& colors) {
    constexpr std::array<std::array<int, 2>, 4> corners{{{0, 0}, {1, 0}, {1, 1}, {0, 1}}};
    constexpr Color32 nothing{0, 0, 0, 0};
    const Vec2 screen = Canvas::ScreenSize(), margin = (screen - Canvas::design) / 2, cell{1.f / columns, 1.f / rows};
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const Vec2 size = screen * cell;
            if (IsUnderLanes(s, size * Vec2{float(column), float(row)} - margin, size)) continue;
            const auto isEmpty = [&](auto corner) { return colors[row + corner[1]][column + corner[0]] == nothing; };
            if (std::ranges::all_of(corners, isEmpty)) continue;

            Vertex* vertex = batch.AddQuads(texture, 1).data();
            for (const auto& [right, down] : corners) {
                const Vec2 share = cell * Vec2{float(column + right), float(row + down)};
                *vertex++ = {batch.Size() * Vec2{share.x, 1 - share.y}, uv.Min() + uv.Size() * share,
                             colors[row + down][column + right]};
            }
        }
    }
}

// The song's picture glimmers on the walls at both sides. It fills the screen and keeps its shape.
void PaintPicture(const IngameSitting& s, Batch& batch, const Ptr<Texture>& picture) {
    const Vec2 size =
        picture->Size() * std::max(batch.Size().x / picture->Size().x, batch.Size().y / picture->Size().y);
    const Vec2 seen{batch.Size().x / size.x, batch.Size().y / size.y};
    const Color tint = Mix(white, s.style.main, 0.35f);
    Mesh<Color32> colors;
    for (int row = 0; row <= rows; ++row) {
        const float height = Ramp(float(row), 0, 3) * Ramp(float(row), 13, 6);
        for (int column = 0; column <= columns; ++column) {
            const float side = Ramp(std::abs(float(column - columns / 2)), 3, 9);
            colors[row][column] = Light(tint, 0.24f * (1 - s.style.BgAlpha) * height * side);
        }
    }
    PaintMesh(s, batch, picture, Box::Between((Vec2{1, 1} - seen) / 2, (Vec2{1, 1} + seen) / 2), colors);
}

void PaintWall(const IngameSitting& s) {
    constexpr float cells = 8, foot = 118;
    for (int column = -11; column <= 11; ++column) {
        const int band = std::abs(column);
        const Vec2 scale{1, (74 - float(band) * 2.2f) / 80};
        const Vec2 at{568 + float(column) * 27, foot};
        const Color color = s.Lit(Mix(s.style.main, s.style.second, float(band) / 11), band);
        s.brush.Put(s.art.wall, at, Light(color, 0.13f), scale);

        const float dark = 1 - std::round(s.bands[band] * cells) / cells;
        Cutout lit = s.art.wall;
        for (Box* box : {&lit.box, &lit.uv}) *box = Box::Between({box->x, box->y + box->height * dark}, box->Max());
        s.brush.Put(lit, at, Light(color, 0.62f), scale);
    }
}

void PaintBeams(const IngameSitting& s) {
    constexpr std::array<float, 6> lamps{60, 180, 300, 836, 956, 1076}, aims{230, 60, 400, 736, 1076, 906};
    constexpr std::array fade{1.f, 0.72f, 0.42f, 0.18f, 0.f};
    for (int piece = 0; piece < 8; ++piece) s.brush.Put(s.art.truss, {float(piece) * 142, 17});
    for (int lamp = 0; lamp < int(lamps.size()); ++lamp) {
        const Color color = s.Lit(lamp % 3 == 1 ? s.style.second : s.style.main, lamp * 2 + s.beat / 4);
        const float aim = aims[lamp] + std::sin(s.time * pi / 4 + float(lamp) * 1.1f) * 46;
        const float power = 0.46f + 0.22f * s.pulse * float((s.beat + lamp) % 2) + 0.26f * s.bands[lamp + 2];
        const auto edge = [&](int step) {
            const float way = float(step * step) / 16, half = 6 + 84 * way;
            const Vec2 middle{Mix(lamps[lamp], aim, way), 42 + 498 * way};
            return IngameBrush::Edge{middle - Vec2{half}, middle + Vec2{half}, Light(color, power * fade[step]), half};
        };
        for (int step = 0; step < 4; ++step) s.brush.Band(s.art.beam, edge(step), edge(step + 1));
        s.brush.Put(s.art.glow, {lamps[lamp], 46}, Light(color, 0.9f), 0.6f + 0.25f * s.pulse);
        s.brush.Put(s.art.lamp, {lamps[lamp], 46});
    }
}

void PaintLightBars(const IngameSitting& s) {
    for (int bar = 0; bar < 6; ++bar) {
        const float nearness = 0.3f + 0.11f * float(bar) + 0.012f * float(bar * bar), level = s.bands[bar];
        const Color32 color = Light(s.Lit(s.style.second, bar + s.beat), 0.22f + 0.5f * level);
        for (const float side : {-560.f, 560.f})
            s.brush.Put(s.art.pill, s.At(side, nearness), color, Vec2{0.8f, 0.41f + 0.88f * level} * nearness);
    }
}

}

void PaintGround(const IngameSitting& s, Batch& batch, const Ptr<Texture>& picture) {
    const float power = 0.42f + 0.16f * s.pulse + 0.26f * s.bands[1];
    Mesh<Color32> colors;
    for (int row = 0; row <= rows; ++row) {
        const Color base = Mix(night, s.style.ground, GroundTint(float(row) / rows));
        for (int column = 0; column <= columns; ++column)
            colors[row][column] = Paint(base + s.style.main * (LightField()[row][column] * power));
    }
    batch.SetMaterial({Shader::Opaque});
    PaintMesh(s, batch, nullptr, {}, colors);
    batch.SetMaterial({});
    if (picture) PaintPicture(s, batch, picture);
}

void PaintHall(const IngameSitting& s) {
    PaintWall(s);
    if (s.isLowQuality) return;
    PaintBeams(s);
    PaintLightBars(s);
}

void PaintCrowd(const IngameSitting& s) {
    if (s.isLowQuality) return;
    for (int stick = 0; stick < 34; ++stick) {
        // Steps that never come round to the same place scatter the sticks evenly.
        const auto scatter = [stick](float step) { return std::fmod(float(stick) * step, 1.f); };
        const float inward = scatter(0.618034f), side = stick % 2 ? -1 : 1;
        const float raised = scatter(0.4142f) * 56 * (1 - inward) + 7 * s.pulse;
        const Vec2 at{568 + side * (572 - inward * inward * 120), 630 + s.below - raised};
        const float turn = std::sin((float(s.beat % 2) + s.beat01) * pi + float(stick)) * 0.3f;
        const Vec2 across = Vec2{std::cos(turn), std::sin(turn)} * (0.75f + 0.35f * scatter(0.7321f));
        const Color color = std::array{s.style.main, s.style.second, Prism(stick)}[stick % 3];
        s.brush.Place(s.art.stick, at, across, {-across.y, across.x}, Light(color, 0.75f));
    }
    s.brush.Put(s.art.crowd, {-14, 656 + s.below}, {}, Vec2{0.8f, 1});
    s.brush.Put(s.art.crowd, {1150, 656 + s.below}, {}, Vec2{-0.8f, 1});
}

}
