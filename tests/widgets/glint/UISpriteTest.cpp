/*
 * Checks what single sprites show: the parts of their art that each kind draws, how they follow an
 * atlas that is refilled or replaced, and how a texture widget copes with downloads that overtake
 * each other or fail. Most checks compare the colour just inside and just outside an expected
 * edge. State carries over within a test, so the order of its steps matters. The vector helpers at
 * the end are checked when this is compiled.
 */
#include "data/DownloadPath.h"
#include "tests/data/Downloads.h"
#include "tests/widgets/glint/Toolkit.h"
#include "widgets/glint/GlintExtension2D.h"
#include "widgets/glint/UIWidgetExtension.h"
#include "widgets/glint/sprites/UIDynamicSprite.h"

TEST_CASE("each kind of sprite shows what it should, and no more") {
    // Each widget is 80 by 80 and spans -40 to 40 unless its pivot says otherwise. A fill of 0.25
    // covers 20 of that: inverted, it runs from 20 to 40, hence blue at 21 and black at 19. The
    // art of bar0 is green in its left half and blue in its right, so the colour tells which part
    // of it is shown.
    const struct {
        const char* widget;
        std::vector<std::pair<Vec2, Color32>> seen;
    } cases[] = {
        {R"(UISprite sprite="bar0" pivot="bottom left")", {{{10, 10}, green}, {{70, 70}, blue}, {{10, -2}, black}}},
        {R"(UISprite sprite="bar0" OuterOffset="120 0 -120 0")", {{{-38, 0}, blue}}},
        {R"(UISlicedSprite sprite="frame")", {{{36, 0}, red}, {{0, -37}, red}, {{28, 28}, blue}}},
        {R"(UISlicedSprite sprite="frame" fillCenter="no")", {{{36, 0}, red}, {{35, 0}, black}}},
        {R"(UITiledSprite sprite="bar0")", {{{39, 39}, green}, {{-39, -39}, green}, {{41, 0}, black}}},
        {R"(UIFilledSprite fillDirection="horizontal" fillAmount="0.25" invert="yes" sprite="bar0")",
         {{{21, 0}, blue}, {{19, 0}, black}}},
        {R"(UIFilledSprite fillDirection="vertical" fillAmount="0.25")", {{{0, -21}, white}, {{0, -19}, black}}},
        {R"(UIFilledSprite fillDirection="radial90" fillAmount="0.33")", {{{0, 38}, white}, {{10, 38}, black}}},
        {R"(UIFilledSprite fillDirection="radial180" fillAmount="0.5")", {{{-2, 38}, white}, {{2, 0}, black}}},
        {R"(UIFilledSprite fillAmount="0.42" sprite="bar0")",
         {{{25, -36}, blue}, {{15, -36}, black}, {{-9, 9}, black}}},
        {R"(UIFilledSprite fillAmount="0.3" invert="yes")", {{{-38, -9}, white}, {{-38, -16}, black}, {{9, 9}, black}}},
        {R"(UIPolySprite sprite="red" LT="-5 60" RT="5 60" LB="-40 -40" RB="40 -40")",
         {{{0, 55}, red}, {{30, 30}, black}}},
        {R"(UIDynamicSprite sprite="bar0" Padding="0 0 -120 0")", {{{38, 0}, green}}},
    };
    for (const auto& one : cases) {
        const std::string widget = one.widget;
        CAPTURE(widget);
        Toolkit kit("<" + widget + R"( width="80" height="80"/>)");
        for (const auto& [place, color] : one.seen) CHECK(kit.Seen(place) == color);
    }
}

TEST_CASE("a sprite without a known name takes the first, and follows its atlas") {
    Toolkit kit(R"(<UISprite name="Sprite" pixelPerfect="yes"/><UIAtlas name="Other"/>)");
    UISprite& sprite = kit.At("Sprite");
    CHECK(sprite.SpriteName() == "white");
    LogLines log;
    sprite.SetSpriteName("rde");
    CHECK(sprite.GetSprite()->name == "white");
    CHECK(log.text.find("no sprite 'rde'") != log.text.npos);

    // Held across the refill below and still usable afterwards. The atlas converts this same
    // record in place when its coordinates change, so its width drops below 1.
    const Ptr<UIAtlas::Sprite> record = kit.atlas.GetSprite("red");
    kit.Fill(5);
    sprite.SetSprite(record);
    CHECK(kit.Seen({3, 3}) == red);
    CHECK(sprite.Size() == Vec2{8, 8});
    kit.atlas.SetCoordinates(UIAtlas::Coordinates::TexCoords);
    CHECK(record->outer.width < 1);
    CHECK(kit.Seen({3, 3}) == red);
    // Case is ignored and each word must occur, so bar0 is left out.
    CHECK(kit.atlas.GetListOfSprites("AR 1") == std::vector<std::string>{"bar1"});

    UIAtlas& other = kit.At<UIAtlas>("Other");
    other.Fill(std::vector<UIAtlas::Art>{{"red", Picture(30, 30, green), {}, {1, 0, 0, 0}}});
    sprite.SetAtlasAndSpriteFast(other, other.GetSprite("red"));
    CHECK(kit.Seen({28, 0}) == green);
    sprite.SetAtlas(kit.atlas);
    CHECK(kit.Seen({28, 0}) == black);
    kit.atlas.SetReplacement(other);
    CHECK(kit.Seen({28, 0}) == green);  // its padding on the left moves it to the right
    CHECK(UIAtlas::CheckIfRelated(other, kit.atlas));
    // kit.atlas already stands for this one, so the reverse would close a circle.
    CHECK_THROWS(other.SetReplacement(kit.atlas));
}

TEST_CASE("a dynamic sprite's rectangle lasts beyond its sprite only when it is advanced") {
    Toolkit kit(
        R"(<UIDynamicSprite name="Bar" sprite="bar0" class="UIDynamicSpriteUVAnimation" OffsetRect="1 2 30 5"/>)");
    auto& bar = kit.At<UIDynamicSprite>("Bar");
    const Box rect{4, 2, 31, 5};
    kit.At<UIDynamicSpriteUVAnimation>("Bar").OffsetRect = rect;
    Frames(1);
    const Box uv = bar.UV();
    bar.SetSpriteName("bar1");
    CHECK(bar.OffsetRect() == kit.atlas.GetSprite("bar1")->outer);
    // Puts the rectangle back before IsAdvanced is set; from then on a new name no longer resets
    // it.
    bar.SetUV(uv);
    bar.IsAdvanced = true;
    bar.SetSpriteName("bar0");
    CHECK(bar.OffsetRect() == rect);

    bar.GetTransform().SetLocalPosition({2.2f, 2.2f, 2.5f});
    bar.MakePixelPerfect();
    CHECK(bar.Size() == Vec2{31, 5});
    // An odd size needs its centre on a half: 2.5 - 15.5 = -13 and 2.5 - 2.5 = 0 put the edges on
    // whole units. z is rounded to a whole number.
    CHECK(bar.GetTransform().LocalPosition() == Vec3{2.5f, 2.5f, 2});
}

TEST_CASE_FIXTURE(Downloads, "a texture widget shows the picture that it asked for last, or its stand-in") {
    Toolkit kit(R"(<UITexture name="Jacket"/>)");
    const Ref<UITexture> jacket = kit.At<UITexture>("Jacket");
    std::string answers;
    const auto ask = [&](const std::string& name, const std::string& bytes) {
        const TexturePath path(New<DownloadPath>(WWWFile::TYPE::Texture, Serve(name, {.body = bytes}), File(name), "1"),
                               New<Texture>(Picture(40, 40, blue)));
        // The callback can run after ask has returned, so it holds its own copy of the name.
        UIWidgetExtension::SetTexture(jacket, path, true, true,
                                      [&answers, name](bool loaded) { answers += name + (loaded ? "+" : "-"); });
    };
    ask("first", Picture(20, 20, red).EncodePng());
    // Asked before the first picture has settled: that request is dropped and its callback never
    // runs, as the answers show at the end.
    ask("second", Picture(20, 20, green).EncodePng());
    CHECK(!jacket->IsEnabled());
    Settle();
    CHECK(kit.Seen({9, 9}) == green);
    ask("broken", "rubbish");
    Settle();
    CHECK(kit.Seen({19, 19}) == blue);
    CHECK(answers == "second+broken-");
}

TEST_CASE("two widgets are centred together whatever their pivots") {
    Toolkit kit(R"(<UISprite name="A" pivot="right" width="40"/><UISprite name="B" width="100"/>)");
    // Together 40 + 10 + 100 = 150, from -75 to 75. A ends at -35, where its right pivot is; B
    // starts at -25, which puts its centre at 25.
    const auto [left, right] = UIWidgetExtension::CalculateCenterLeftRight(kit.At("A"), kit.At("B"), 10);
    CHECK(left == -35);
    CHECK(right == 25);
}

// The letters give the order of the result, so zx puts z first.
static_assert(GlintExtension2D::zx(Vec3{1, 2, 3}) == Vec2{3, 1});
static_assert(GlintExtension2D::yw(Vec4{1, 2, 3, 4}) == Vec2{2, 4});
