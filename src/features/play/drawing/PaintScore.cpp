#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"

namespace kestrava {

using namespace IngameColors;

namespace {

constexpr Vec2 badge{568, 91};
constexpr int feathers = 12;

// Every digit has a cell of the same width, so that a figure does not tremble as it counts.
void PaintNumber(const IngameSitting& s, const IngameArt::Digits& digits, int value, Vec2 middle, Color32 color,
                 float scale, const Cutout* comma = nullptr) {
    int count = 1;
    for (int rest = value / 10; rest > 0; rest /= 10) ++count;
    const float cell = digits.advance * scale, commaCell = comma ? cell / 2 : 0;
    float right = middle.x + (float(count) * cell + float((count - 1) / 3) * commaCell) / 2;
    for (int place = 0; place < count; ++place, value /= 10, right -= cell) {
        if (comma && place > 0 && place % 3 == 0) {
            s.brush.Put(*comma, {right - commaCell / 2, middle.y}, color, scale);
            right -= commaCell;
        }
        s.brush.Put(digits.digits.at(std::abs(value % 10)), {right - cell / 2, middle.y}, color, scale);
    }
}

void PaintCombo(const IngameSitting& s, const IngameRenderer::Judgement& judgement) {
    const int combo = judgement.combo;
    const Color color = Rgb(combo >= 500 ? 0xFF9CC8 : combo >= 300 ? 0xFFDD85 : combo >= 100 ? 0x9BE9FF : 0xFFFFFF);
    const bool isRound = combo % 100 == 0;
    const float pop = (isRound ? 0.35f : 0.18f) * (1 - judgement.hit.Share(0.11f));
    if (const float t = judgement.hit.Share(0.4f); isRound && t < 1)
        s.brush.Put(s.art.ring, {568, 158}, Light(color, 1 - t), 0.4f + 0.6f * std::sqrt(t));
    PaintNumber(s, s.art.combo, combo, {568, 175}, Paint(color, ComboAlpha(judgement)), 1 + pop);
}

void PaintFeather(const IngameSitting& s, int feather, float side, Color color) {
    const Vec2 at = badge + Vec2{side * (30 + float(feather) * 13.4f), float(feather) * -1.05f};
    const Vec2 scale{side, 1 - float(std::abs(feather - 3)) * 0.05f};
    s.brush.Put(s.art.featherOff, at, {}, scale);

    const float value = s.shown.gauge.Value(), filled = value * feathers - float(feather);
    if (filled <= 0) return;
    const Color inner = s.shown.feverLevel == FEVER::LifeGauge ? color : s.style.second;
    const Color own = s.Lit(Mix(inner, color, float(feather) / (feathers - 1)), feather + s.beat);
    const bool isNewest = filled <= 1 && value < 1;
    s.brush.Put(s.art.feather, at, Paint(Mix(own, white, isNewest ? 0.65f : 0.25f * s.pulse), filled), scale);
}

void PaintWings(const IngameSitting& s) {
    const bool showsLife = s.shown.feverLevel == FEVER::LifeGauge, isLow = s.stage.Renderer.IsGaugeSirenPlaying();
    const Color color = !showsLife ? s.style.main : isLow ? red : s.shown.gauge.Target() < 0.6f ? gold : green;
    if (isLow) s.brush.Put(s.art.glow, badge, Light(red, 0.6f + 0.3f * std::sin(s.time * 4 * pi)), Vec2{9, 1.9f});
    for (int feather = 0; feather < feathers; ++feather)
        for (const float side : {-1.f, 1.f}) PaintFeather(s, feather, side, color);
    s.brush.Put(s.art.badge, badge);
    s.brush.Put(s.art.badgeRim, badge, Paint(s.Lit(color, s.beat)), 1 + 0.05f * s.pulse);
    if (showsLife) s.brush.Put(s.art.heart, badge, Paint(color), 1 + 0.1f * s.pulse);
}

void PaintFeverName(const IngameSitting& s) {
    const int level = int(s.shown.lastRave) - int(FEVER::Fever);
    const float seen = s.shown.raveBanner.Value();
    if (level < 0 || seen <= 0) return;
    const float in = s.shown.feverLevel == s.shown.lastRave ? s.shown.feverChanged.Share(0.2f) : seen;
    const Vec2 at{1112 + 90 * (1 - in) * (1 - in), 178};
    s.brush.Put(s.art.feverWords.at(level), at, Paint(white, in), 1 + 0.03f * s.pulse);
    for (int mark = 0; mark < int(s.art.feverWords.size()); ++mark)
        s.brush.Put(s.art.mark, {1005 + float(mark) * 27, 249},
                    mark <= level ? Paint(s.Lit(s.style.main, mark * 3), seen) : Paint(white, 0.2f * seen));
}

}

float ComboAlpha(const IngameRenderer::Judgement& judgement) {
    return judgement.combo > 0 ? Ramp(judgement.renewed.Age(), 2, 1.7f) : 0;
}

void PaintJudgement(const IngameSitting& s) {
    const IngameRenderer::Judgement& judgement = s.shown.judgement;
    if (ComboAlpha(judgement) > 0) PaintCombo(s, judgement);

    const float age = judgement.hit.Age(), alpha = 0.95f * Ramp(judgement.renewed.Age(), 0.6f, 0.42f);
    const float scale = 0.7f + 0.38f * Ramp(age, 0, 0.09f) - 0.08f * Ramp(age, 0.09f, 0.16f);
    if (alpha > 0)
        s.brush.Put(s.art.judgementWords.at(size_t(judgement.judge)), {568, 202}, Paint(white, alpha), scale);
}

void PaintScore(const IngameSitting& s) {
    const IngameSwitches& switches = s.stage.GetRules().switches;
    if (!switches.EnableHud) return;
    if (switches.EnableTopScore) {
        s.brush.Put(s.art.glow, {568, 56}, Paint(ink, 0.9f), Vec2{330, 66} / 32);
        PaintNumber(s, s.art.score, int(s.shown.topScore.Value()), {568, 56}, {}, 1, &s.art.comma);
    }
    if (switches.EnableRaveAndGauge) PaintWings(s);
    if (switches.EnableRightHud) PaintFeverName(s);
}

}
