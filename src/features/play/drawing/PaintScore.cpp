/*
 * Draws the badge with the gauge's colour, the name of the fever level and the word of the last
 * judgement, all at fixed places on the screen. PaintTop asks the rules' switches what may be
 * shown, whereas PaintJudgement asks none. ComboAlpha and WordAlpha derive their fading from the
 * judgement's age alone, and the note painter uses them too, so a change to their times also
 * changes the dark rims around notes.
 */
#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"

namespace kestrava {

using namespace IngameColors;

namespace {

constexpr Vec2 badge{568, 91};

void PaintBadge(const IngameSitting& s) {
    const bool showsLife = s.shown.feverLevel == FEVER::LifeGauge;
    const Color color = s.GaugeColor();
    // The glow swings twice a second, between 0.3 and 0.9.
    if (s.stage.Renderer.IsGaugeSirenPlaying())
        s.brush.Put(s.art.glow, badge, Light(red, 0.6f + 0.3f * std::sin(s.time * 4 * pi)), Vec2{9, 1.9f});
    // The side serves as a sign for both place and width, so one picture makes both wings.
    for (const float side : {-1.f, 1.f})
        s.brush.Put(s.art.wingUnfilled, badge + Vec2{side * 28, -20}, {}, Vec2{side, 1});
    s.brush.Put(s.art.badge, badge);
    s.brush.Put(s.art.badgeRim, badge, Paint(s.Lit(color, s.beat)), 1 + 0.05f * s.pulse);
    if (showsLife) s.brush.Put(s.art.heart, badge, Paint(color), 1 + 0.1f * s.pulse);
}

void PaintFeverName(const IngameSitting& s) {
    // Levels count from FEVER::Fever; anything below gives a negative number and has no name to
    // show.
    const int level = int(s.shown.lastRave) - int(FEVER::Fever);
    const float seen = s.shown.raveBanner.Value();
    if (level < 0 || seen <= 0) return;
    // While the level lasts, the name slides in over 0.2 s; after a change it leaves along with
    // the banner. At 0.5 it stands 90 * 0.25 = 22.5 to the right of its place.
    const float in = s.shown.feverLevel == s.shown.lastRave ? s.shown.feverChanged.Share(0.2f) : seen;
    const Vec2 at{1112 + 90 * (1 - in) * (1 - in), 178};
    s.brush.Put(s.art.feverWords.at(level), at, Paint(white, in), 1 + 0.03f * s.pulse);
    for (int mark = 0; mark < int(s.art.feverWords.size()); ++mark)
        s.brush.Put(s.art.mark, {1005 + float(mark) * 27, 249},
                    mark <= level ? Paint(s.Lit(s.style.main, mark * 3), seen) : Paint(white, 0.2f * seen));
}

}

float ComboAlpha(const IngameRenderer::Judgement& judgement) {
    // Stays for 1.7 s after the last renewal and is gone at 2 s. The word below is quicker, from
    // 0.42 to 0.6 s.
    return judgement.combo > 0 ? Ramp(judgement.renewed.Age(), 2, 1.7f) : 0;
}

float WordAlpha(const IngameRenderer::Judgement& judgement) {
    return 0.95f * Ramp(judgement.renewed.Age(), 0.6f, 0.42f);
}

Color ComboColor(int combo) {
    // The highest limit has to be tested first, since 500 also passes the tests for 300 and 100.
    return Rgb(combo >= 500 ? 0xFF9CC8 : combo >= 300 ? 0xFFDD85 : combo >= 100 ? 0x9BE9FF : 0xFFFFFF);
}

void PaintJudgement(const IngameSitting& s) {
    const IngameRenderer::Judgement& judgement = s.shown.judgement;
    if (const float t = judgement.hit.Share(0.4f); judgement.IsRound() && t < 1)
        s.brush.Put(s.art.ring, {568, 158}, Light(ComboColor(judgement.combo), 1 - t), 0.4f + 0.6f * std::sqrt(t));

    const float age = judgement.hit.Age(), alpha = WordAlpha(judgement);
    // The word springs from 0.7 to 1.08 in 0.09 s and settles at 1 by 0.16 s. Its size follows the
    // age of the hit, its alpha the age of the renewal.
    const float scale = 0.7f + 0.38f * Ramp(age, 0, 0.09f) - 0.08f * Ramp(age, 0.09f, 0.16f);
    if (alpha > 0)
        s.brush.Put(s.art.judgementWords.at(size_t(judgement.judge)), {568, 202}, Paint(white, alpha), scale);
}

void PaintTop(const IngameSitting& s) {
    const IngameSwitches& switches = s.stage.GetRules().switches;
    // Without the HUD the other switches have no effect.
    if (!switches.EnableHud) return;
    if (switches.EnableTopScore) s.brush.Put(s.art.glow, {568, 56}, Paint(ink, 0.9f), Vec2{330, 66} / 32);
    if (switches.EnableRaveAndGauge) PaintBadge(s);
    if (switches.EnableRightHud) PaintFeverName(s);
}

}
