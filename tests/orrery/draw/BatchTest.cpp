/*
 * Draws into a target of 64 by 64 and reads the pixels back, to check sprites, materials,
 * clipping, atlases and blur, and how many calls a Batch needs. Boxes given to the batch count
 * from the lower left, but a Picture counts from the top, so what is drawn at the bottom is read
 * near row 63. Colours are premultiplied by their alpha, and untouched pixels stay transparent. A
 * Batch is at hand only within the function passed to Drawn, so call counts are taken there.
 */
#include "orrery/draw/Atlas.h"
#include "orrery/draw/RenderTarget.h"
#include "orrery/draw/SharedAtlas.h"
#include "tests/support/Pixels.h"

#include <GLES3/gl3.h>

using namespace orrery;

namespace {

constexpr Box whole{0, 0, 64, 64};

Picture Drawn(const Delegate<void(Batch&)>& draw) {
    RenderTarget target(64, 64);
    target.Draw(draw);
    return target.GetTexture()->Read();
}

// Each call makes a texture of its own, so two Plain sprites can't share a draw call, even in the
// same colour.
Sprite Plain(Color32 color) { return Sprite::Of(New<Texture>(Picture(2, 2, color))); }

}

TEST_CASE("a sprite is drawn upright, counted from the lower left") {
    Picture picture(16, 16, blue);
    picture.Copy(Picture(8, 8, red), 0, 0);
    const Picture drawn = Drawn([&](Batch& batch) { batch.Draw(Sprite::Of(New<Texture>(picture)), {4, 0, 16, 16}); });
    // The lowest 16 rows of 64 begin at row 48.
    CHECK(drawn.Part(4, 48, 16, 16) == picture);
    CHECK(drawn.At(3, 56).a == 0);
}

TEST_CASE("a blank texture is transparent, and its first use disturbs neither the target nor the clipping") {
    const Picture drawn = Drawn([](Batch& batch) {
        batch.SetClipping(Clipping{.box = {0, 0, 32, 64}});
        batch.Draw({}, whole, blue);
        // The texture is first used here, in the middle of drawing. Had that left another target
        // or clipping behind, the green below would be missing, or would reach beyond x = 32.
        batch.Draw(Sprite::Of(New<Texture>(64, 64)), whole);
        batch.Draw({}, {0, 0, 64, 8}, green);
    });
    CHECK(drawn.At(16, 32) == blue);
    CHECK(drawn.At(16, 60) == green);
    CHECK(drawn.At(48, 60).a == 0);
}

TEST_CASE("materials") {
    // Red at half alpha, (128, 0, 0, 128), goes onto blue. Normal keeps half of the blue, Additive
    // all of it, and Opaque replaces it, alpha included. Grey turns the red into 0.299 * 128 = 38
    // in each channel, on top of 127 blue. Dissolve at 0.25 mixes the two textures, three parts
    // red to one part green: 96 and 32.
    const struct {
        Material material;
        Color32 expected;
    } cases[] = {
        {{Shader::Normal}, {128, 0, 127}},
        {{Shader::Additive}, {128, 0, 255}},
        {{Shader::Grey}, {38, 38, 165}},
        {{Shader::Opaque}, {128, 0, 0, 128}},
        {{Shader::Dissolve, Plain(green).texture, 0.25f}, {96, 32, 127}},
    };
    for (const auto& one : cases) {
        const Picture drawn = Drawn([&](Batch& batch) {
            batch.Draw({}, whole, blue);
            batch.SetMaterial(one.material);
            batch.Draw(Plain(red), whole, Color{1, 1, 1, 0.5f}.Premultiplied());
            batch.SetMaterial({});
            batch.Draw({}, {0, 0, 8, 8}, green);
        });
        CHECK(drawn.At(32, 32) == About{one.expected});
        CHECK(drawn.At(2, 62) == green);
    }
}

TEST_CASE("a call ends only where texture, material or clipping changes, or the buffer is full") {
    Drawn([](Batch& batch) {
        // Draws the same sprite before and after the step in question. The state is then reset for
        // the next check, and Flush sends what is still waiting, so that it is counted.
        const auto callsAfter = [&, sprite = Plain(red)](const auto& between) {
            const int before = batch.DrawCalls();
            batch.Draw(sprite, whole);
            between(sprite);
            batch.Draw(sprite, whole);
            batch.SetMaterial({});
            batch.SetClipping({});
            batch.Flush();
            return batch.DrawCalls() - before;
        };
        CHECK(callsAfter([&](auto&) { batch.SetMaterial({Shader::Additive}); }) == 1);
        // A material that is set and taken back with nothing drawn in between must not split the
        // call.
        CHECK(callsAfter([&](auto&) { batch.SetMaterial({Shader::Grey}), batch.SetMaterial({}); }) == 1);
        CHECK(callsAfter([&](auto&) { batch.SetMaterial({Shader::Grey}); }) == 2);
        CHECK(callsAfter([&](auto&) { batch.SetClipping({{whole}}); }) == 2);
        // The plain quad has another texture and covers everything, so the second sprite can't
        // move ahead of it to join the first.
        CHECK(callsAfter([&](auto&) { batch.Draw({}, whole); }) == 3);
        CHECK(callsAfter([&](auto& sprite) { batch.DrawQuads(sprite.texture, std::vector<Vertex>(4 * 16000)); }) == 1);
        // With the two sprites around them these are 16385 quads, against 16002 above; the
        // buffer's limit lies between.
        CHECK(callsAfter([&](auto& sprite) { batch.DrawQuads(sprite.texture, std::vector<Vertex>(4 * 16383)); }) == 2);
    });
}

TEST_CASE("clipping: hard, soft and rounded") {
    const auto clipped = [](Clipping clipping) {
        return Drawn([&](Batch& batch) {
            batch.SetClipping(clipping);
            batch.Draw({}, whole);
        });
    };
    const Picture hard = clipped({{8, 0, 48, 32}});
    CHECK(hard.At(8, 32) == white);
    CHECK(hard.At(7, 32).a + hard.At(8, 31).a == 0);
    // The middle of pixel 15 is 7.5 inside an edge that is 15 soft, hence half.
    CHECK(clipped({{8, 0, 48, 32}, {15, 0}}).At(15, 32) == About{{128, 128, 128, 128}});
    const Picture round = clipped({{8, 0, 48, 32}, {}, 12});
    CHECK(round.At(9, 33).a == 0);
    CHECK(round.At(32, 32) == white);
    // A box of negative width lets nothing through.
    CHECK(clipped({{8, 8, -4, 20}}) == Picture(64, 64));
}

TEST_CASE("with w, the far half of a texture is the smaller one") {
    Picture halves(2, 64, red);
    halves.Copy(Picture(2, 32, blue), 0, 0);
    // Both ends of the lane are weighted by w, 4 at the top and 1 at the bottom. At a fraction s
    // from the top, v is s / (s + (1 - s) / 4), which is one half at s = 0.2, or 12.8 rows down;
    // without w it would be 32.
    const Vertex lane[] = {
        {{0, 0}, {0, 1}, {}, 1}, {{24, 64}, {0, 0}, {}, 4}, {{40, 64}, {1, 0}, {}, 4}, {{64, 0}, {1, 1}, {}, 1}};
    const Picture drawn = Drawn([&](Batch& batch) { batch.DrawQuads(New<Texture>(halves), lane); });
    CHECK(drawn.At(32, 11) == blue);  // the halves meet a fifth of the way down
    CHECK(drawn.At(32, 14) == red);
}

TEST_CASE("an atlas fills its pages tightly, and every sprite keeps its own pixels") {
    Atlas atlas(128);
    std::vector<std::pair<Sprite, Color32>> added;
    for (int i = 0; i < 100; ++i) {
        const Color32 color{uint8_t(i * 2), uint8_t(255 - i), 9};
        added.emplace_back(atlas.Add(Picture(4 + i * 7 % 19, 4 + i * 5 % 17, color)), color);
        if (i == 50) added[0].first.texture->Bind();  // later ones go straight to the device
    }
    CHECK(atlas.PageCount() == 2);
    // References into added, so they must not be used after the next emplace_back, which may move
    // the elements.
    auto& [left, color] = added[7];
    atlas.Remove(left);
    color = red;
    // The freed place fits exactly and is given out again, so the sprite is the same and only its
    // colour changes.
    CHECK(atlas.Add(Picture(int(left.size.x), int(left.size.y), color)) == left);
    added.emplace_back(atlas.White(), white);
    // Wider than a page of 128, yet it must draw like the others.
    added.emplace_back(atlas.Add(Picture(200, 3, green)), green);
    atlas.Clear();
    // Each sprite is blown up to the whole target after the Clear, so a neighbour's pixel at its
    // edge or a lost page would break the equality.
    for (const auto& one : added)
        CHECK(Drawn([&](Batch& batch) { batch.Draw(one.first, whole); }) == Picture(64, 64, one.second));
    const Sprite late = atlas.Add(Picture(4, 4, red));
    const unsigned page = late.texture->Bind();
    atlas.Discard();
    CHECK_FALSE(glIsTexture(page));  // though the sprite still holds it
    CHECK(Drawn([&](Batch& batch) { batch.Draw(late, whole); }) == Picture(64, 64));
}

TEST_CASE("pictures that were ordered are there when their places are drawn") {
    // Leaves white pixels in a free place. The first order gets an empty picture for it, and must
    // not show them.
    SharedAtlas::Get().Remove(SharedAtlas::Get().Add(Picture(8, 8, white)));
    std::vector<Sprite> places{SharedAtlas::Order(8, 8, [] { return Picture(); })};  // where the white one was
    for (const Color32 color : {red, green, blue})
        places.push_back(SharedAtlas::Order(8, 8, [=] { return Picture(8, 8, color); }));
    const Picture drawn = Drawn([&](Batch& batch) {
        for (int i = 0; i < 4; ++i) batch.Draw(places[size_t(i)], {float(i * 8), 0, 8, 8});
    });
    CHECK(drawn.At(4, 60).a == 0);
    CHECK(drawn.At(12, 60) == red);
    CHECK(drawn.At(20, 60) == green);
    CHECK(drawn.At(28, 60) == blue);
}

TEST_CASE("the blurred copy is upright, soft and inked") {
    Picture blurred;
    Drawn([&](Batch& batch) {
        batch.Clear({0, 0, 0});
        batch.Draw({}, {0, 32, 64, 32}, red);
        blurred = BlurredCopy(batch, 4, {0, 0, 1, 0.5f})->Read().Resized(64, 64);
    });
    CHECK(blurred.At(32, 2) == About{{128, 0, 128}});
    CHECK(blurred.At(32, 61) == About{{0, 0, 128}});
    // Three rows below the border a sharp copy would have no red at all. Far from it, the ink
    // leaves half of the red, 128.
    CHECK(blurred.At(32, 35) == About{{55, 0, 128}, 12});
}

TEST_CASE("what shares a texture is drawn together, where it does not cover anything else or is covered by it") {
    const Sprite reds = Plain(red), blues = Plain(blue), greens = Plain(green);
    int calls = 0;
    const Picture drawn = Drawn([&](Batch& batch) {
        // Each red one is clear of the blue ones before it, so all the reds can go first and all
        // the blues after them.
        for (const float x : {0.f, 16.f, 32.f}) {  // calls 1 and 2
            batch.Draw(reds, {x, 0, 16, 32});
            batch.Draw(blues, {x + 4, 8, 8, 8});
        }
        batch.Draw(reds, {4, 8, 4, 8});       // 3: it lies on a blue one
        batch.Draw(greens, {48, 0, 16, 64});  // 4
        // Touches neither the reds, which end at 32, nor the green one, which begins at x = 48, so
        // it can move ahead of calls 3 and 4.
        batch.Draw(blues, {0, 48, 48, 16});   // with 2
        batch.Draw(blues, {48, 48, 8, 8});    // 5: it lies on the green one
        batch.Flush();
        calls = batch.DrawCalls();
    });
    CHECK(calls == 5);
    // Turns y over, so that the points below count from the bottom like the boxes above.
    const auto at = [&](int x, int y) { return drawn.At(x, 63 - y); };
    CHECK(at(2, 2) == red);
    CHECK(at(6, 12) == red);
    CHECK(at(10, 12) == blue);
    CHECK(at(22, 12) == blue);
    CHECK(at(4, 60) == blue);
    CHECK(at(50, 50) == blue);
    CHECK(at(60, 50) == green);
}
