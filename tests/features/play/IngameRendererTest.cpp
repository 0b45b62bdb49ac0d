/*
 * Plays short charts and reads the renderer's state instead of pixels. The references to that
 * state are taken once and looked at again after later frames, so they show the values of the
 * moment.
 */
#include "features/play/drawing/IngameRenderer.h"

#include "features/play/drawing/IngameColors.h"
#include "tests/features/play/Bench.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Approx;

TEST_CASE("a note wakes its lane's outline on the way, and a hit puts it out") {
    Bench bench(ChartOf({{3000, 3}}));
    const IngameRenderer::State& shown = bench.stage.Renderer.Shown();
    CHECK(bench.At(1).stage.Renderer.Shown().notes.empty());
    const float nearness = bench.At(2.2f).stage.Notes()[0].PosAccel01;
    CHECK(shown.notes.size() == 1);
    // The outline begins at a nearness of 0.3 and grows twice as fast as the note comes: 0.5 gives
    // 0.4, and 0.8 gives the full 1.
    CHECK(shown.lanes[3].guide == Approx((nearness - 0.3) * 2));

    bench.At(3).Press(3);
    bench.At(3.01f).Lift(3);
    CHECK(shown.lanes[3].guide == 0);
    CHECK(shown.lanes[3].highlight.Value() == 1);
    bench.At(3.135f);
    // The shown score climbs to the new one, and is half way about an eighth of a second after the
    // hit.
    CHECK(shown.topScore.Value() == Approx(bench.stage.Score().CurrentScore() / 2).epsilon(0.01));
    CHECK(shown.lanes[3].highlight.Value() == 0);
}

TEST_CASE("a miss shakes the lanes from side to side, and a second one does not begin it anew") {
    Bench bench(ChartOf({{2000, 3}, {2200, 4}}));
    const float& shake = bench.At(2.35f).stage.Renderer.Shown().shake;
    const float first = shake;
    bench.Step(0.02f);
    // A product below zero means that the two frames lie on opposite sides; -50 also rules out a
    // mere tremble.
    CHECK(first * shake < -50);
    // The first miss falls near 2.3 and the second near 2.5, so the shaking ends by the first
    // one's time.
    bench.At(2.83f);
    CHECK(shake == 0);
}

TEST_CASE("fever levels fade into each other, and only those that are seen have sparks") {
    Bench bench(ChartOf({}));
    const IngameRenderer& renderer = bench.stage.Renderer;
    const FeverFx& blaze = renderer.FeverFxs()[size_t(FEVER::FeverEx)];
    bench.At(1).stage.SetFeverState(FEVER::FeverEx);
    bench.At(1.75f);
    // 0.75 s after the change the colour is just half way from cyan to pink.
    CHECK(renderer.Style().main.r == Approx((IngameColors::cyan.r + IngameColors::pink.r) / 2).epsilon(0.01));
    CHECK(blaze.Particle().Count() > 0);

    bench.stage.SetFeverState(FEVER::Begin);
    bench.At(2.55f);
    CHECK(renderer.Style().main.r == Approx(IngameColors::cyan.r));
    CHECK(blaze.Particle().Count() == 0);
}
