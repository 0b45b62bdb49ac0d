/*
 * Checks the geometry behind lanes and particles with numbers that can be worked out by hand. A
 * fan runs from one point at the top to lines spread along the bottom, and is sampled in either
 * direction. The particle case follows a whole life: filling at once, flying, being replaced for
 * 20 seconds, and dying out.
 */
#include "features/play/drawing/Perspective2dParticle.h"
#include "features/play/rules/LaneLayout.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Approx;

TEST_CASE("the lines of a fan are spread over its width") {
    // With five lines isDivide makes the difference: equal gaps of 250 with it, gaps of 300, 200,
    // 200 and 300 without. Four lines come out the same either way.
    const struct {
        int count;
        bool isDivide;
        std::vector<float> ends;
    } cases[] = {
        {4, false, {-450, -150, 150, 450}},
        {4, true, {-450, -150, 150, 450}},
        {5, true, {-500, -250, 0, 250, 500}},
        {5, false, {-500, -200, 0, 200, 500}},
    };
    for (const auto& [count, isDivide, ends] : cases) {
        const Perspective2dSettings fan({300, -300, 45, count, isDivide});
        for (int line = 0; line < count; ++line) CHECK(fan.SampleTopToBottom(line, 1).x == Approx(ends.at(line)));
    }
    CHECK_FALSE(Perspective2dSettings({300, -300, 90, 4}).IsEnabled());
    CHECK(LaneLayout::Of(113).Lanes.ToAcceleration(-0.02f) == 0);
}

TEST_CASE("a lane can be walked upwards, and has a middle") {
    const Perspective2dSettings fan({300, -300, 45, 4});
    // From (-450, -300) towards (0, 300), a fifth of the way leaves -450 * 0.8 = -360 and rises by
    // 120 to -180.
    CHECK((fan.SampleBottomToTop(0, 0.2f) - Vec2{-360, -180}).Length() < 0.01f);
    CHECK((fan.SampleBottomCenToTop(2, 0.2f) - Vec2{240, -180}).Length() < 0.01f);
    CHECK(LaneLayout::Of(113).CheckJudgementByPosition(7, {33, 0}));
    CHECK_FALSE(LaneLayout::Of(113).CheckJudgementByPosition(6, {-33, 0}));
}

TEST_CASE("an angle goes the way round through 360 where it must") {
    // The angle grows from the first to the second: 350 to 370 has its middle at 360, given as 0,
    // and 10 to 350 has it at 180.
    CHECK(Perspective2dSphereSettings::LerpDegree(350, 10, 0.5f) == 0);
    CHECK(Perspective2dSphereSettings::LerpDegree(10, -10, 0.5f) == 180);
    const Perspective2dSphereSettings circle{.Center = {5, 5}, .Radius = 10};
    CHECK((circle.LerpDegreePos(350, 190, 0.5f) - Vec2{5, 15}).Length() < 0.01f);
}

namespace {

/// Where the quads of the particles are drawn.
struct Drawn {
    explicit Drawn(const Perspective2dParticle& particles) {
        sprites.SpriteMaxCount = 30;
        sprites.SpriteNames = {"spark"};
        sprites.BeginUpdate();
        particles.RenderParticles(sprites, 0);
        sprites.EndUpdate(quads);
    }

    GameObject object{"Sparks"};
    glint::UIBatchSprite& sprites = object.Add<glint::UIBatchSprite>();
    glint::UIBatchSprite::RenderList quads;
};

}

TEST_CASE("particles fill the field at once, fly inwards and are replaced") {
    Perspective2dParticle sparks(
        {.Particles = {{{.SizeMin = {10, 10}, .SizeMax = {10, 10}}}}, .DecelMin = 0.5f, .DecelMax = 0.5f}, Random(7));
    sparks.StartRandom(0, 100, 100);
    CHECK(sparks.Count() == 25);

    sparks.Clear();
    sparks.StartRandom(0, 4, 4);
    sparks.UpdateParticles(0, false);
    const float distance = Drawn(sparks).quads.at(0)->corners[0].position.Length();
    sparks.UpdateParticles(0.1, false);
    CHECK(Drawn(sparks).quads.at(0)->corners[0].position.Length() < distance);

    size_t most = 0;
    for (int frame = 0; frame < 1200; ++frame) {
        sparks.UpdateParticles(frame / 60.0, true);
        most = std::max(most, sparks.Count());
        // The loop binds to a member of the temporary, which keeps the whole Drawn alive, with the
        // sprites behind the pointers.
        for (const auto* quad : Drawn(sparks).quads) REQUIRE(std::isfinite(quad->corners[2].position.x));
    }
    CHECK(most == 30);
    sparks.UpdateParticles(60, false);
    CHECK(sparks.Count() == 0);
}
