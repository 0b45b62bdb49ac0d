#include "foundation/OrreryExtension.h"
#include "foundation/Axes.h"
#include "foundation/ChangeColorComponent.h"
#include "foundation/ImageMerger.h"
#include "foundation/Point2.h"
#include "foundation/ScreenHelper.h"
#include "foundation/SingletonComponent.h"
#include "foundation/SystemExtension.h"
#include "foundation/_2DSystem.h"
#include "foundation/containers/Pool.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Camera.h"
#include "orrery/draw/Mesh.h"
#include "orrery/draw/Sprite.h"
#include "orrery/stage/Platform.h"
#include "tests/support/Pixels.h"
#include "tests/support/Screenful.h"
#include "widgets/glint/sprites/UITexture.h"

#include <doctest/doctest.h>

using namespace Ext;
using namespace Ext::OrreryExtension;

TEST_CASE("searches take the nearer level first, or the first of each branch") {
    const Screenful screen(R"(<layout name="Top" with="group">
        <group name="A" class="ManagedComponent"><group name="Star" class="ManagedComponent"/></group>
        <group name="Star"><group name="Starlet" class="ManagedComponent" active="no"/></group>
    </layout>)");
    const auto paths = [](const auto& found) {
        std::string text;
        for (const auto& one : found) text += GetHirarchyPath(one, 2) + " ";
        return text;
    };
    CHECK(Search(screen.root, "Star") == screen.root->Find("Star"));
    CHECK_FALSE(Search(screen.root, "Top"));
    CHECK(paths(SearchPartialAll(screen.root, "Star")) == "Star A/Star Star/Starlet ");
    CHECK(paths(GetComponentsInFirstChildren<ManagedComponent>(screen.root, true, false)) == "A ");
    CHECK(paths(GetComponentsInFirstChildren<ManagedComponent>(screen.root, false, true)) == "A Star/Starlet ");
    CHECK(GetComponentInParentRoot<ManagedComponent>(screen.root->Find("A/Star"))->Object().name == "A");

    const Ref<GameObject> gone = screen.root->Find("A");
    DestroyChild(screen.root, "A");
    CHECK(IsHideTransform(gone));
    CHECK_FALSE(FindComponent<ManagedComponent>(gone, "Star"));
}

TEST_CASE("single axes change in their own space, and the others stay") {
    const Stage stage;
    stage->GetTransform().SetLocalPosition({10, 10, 10});
    Transform& place = stage->AddChild("Child").GetTransform();
    const struct {
        void (*change)(Transform&, float, float);
        Vec3 position, scale{1, 1, 1};
    } cases[] = {
        {SetLocalPositionYZ, {1, 4, 5}},        {SetLocalPositionXZ, {4, 2, 5}},
        {SetWorldPositionXY, {-6, -5, 3}},      {MultiplyLocalPositionXZ, {4, 2, 15}},
        {MultiplyWorldPositionYZ, {1, 38, 55}}, {MultiplyLocalScaleXY, {1, 2, 3}, {4, 5, 1}},
    };
    for (const auto& [change, position, scale] : cases) {
        place.SetLocalPosition({1, 2, 3});
        change(place, 4, 5);
        CHECK(place.LocalPosition() == position);
        CHECK(place.LocalScale() == scale);
    }
    CHECK(ScaleXZ(Vec3{1, 2, 3}, 4, 5) == Vec3{4, 2, 15});
}

TEST_CASE("a texture that is forced out goes, whatever showed it") {
    const Stage stage;
    RawImage& other = stage->AddChild("Other").Add<RawImage>();
    other.texture = New<Texture>(Picture(1, 1), "face");
    Ptr<Texture> texture = New<Texture>(Picture(1, 1), "cover");
    stage->AddChild("Image").Add<RawImage>().texture = texture;
    stage->AddChild("Mesh").Add<MeshRenderer>().texture.value = texture;
    stage->AddChild("Widget").Add<glint::UITexture>().SetMainTexture(texture);
    const std::weak_ptr<Texture> watched = std::exchange(texture, nullptr).Share();
    TexturesForcedUnloading({"cover"});
    CHECK(watched.expired());
    CHECK(other.texture);
}

TEST_CASE("a clip is forced to its start, to a time, and to stop") {
    Screenful screen(R"(<layout with="group"><clip name="fade"><track field="alpha" keys="0:0 1:1"/></clip></layout>)");
    const Ref<Animation> clip = screen.root->Get<Animation>();
    const float& alpha = screen.At("").alpha;
    ForcePlay(clip, 0.5f);
    CHECK(alpha == 0.5f);
    ForceStop(clip, true);
    screen.Frames(5);
    CHECK(alpha == 0);
    ForcePlay(clip, true);
    screen.Advance(1.1f);
    CHECK(alpha == 1);
}

TEST_CASE("a pool hands out its free objects, and recolours by key") {
    const Screenful screen(R"(<layout with="group">
        <group name="Pool" class="Pool">
          <group class="PoolCache" bind="pool[0]"/><group class="PoolCache" bind="pool[1]"/>
        </group>
        <group name="Parts" class="ChangeColorComponent" keys="rim face rim">
          <image name="A" bind="items[0]"/><image name="B" bind="items[1]"/><image name="C" bind="items[2]"/>
        </group>
    </layout>)");
    Pool& pool = screen.At<Pool>("Pool");
    CHECK_FALSE(pool[0]->IsActivate());
    const int64_t key = pool.ShowCache(pool.NextIndex())->UniqueKey();
    CHECK(pool.ShowCache(0)->UniqueKey() == key);
    CHECK(pool.ShowCache(pool.NextIndex())->Index() == 1);
    CHECK(pool.NextIndex() == -1);
    CHECK(pool.HideCache(0));
    CHECK_FALSE(pool.HideCache(2));
    CHECK(pool.RemainCount() == 1);
    CHECK(pool.ShowCache(pool.NextIndex())->UniqueKey() > key);

    screen.At<ChangeColorComponent>("Parts").SetColor("rim", ToColor32("0xB8FFF12C"));
    CHECK(screen.At<Image>("Parts/C").color.value.ToBytes() == Color32{184, 255, 241, 44});
    CHECK(screen.At<Image>("Parts/B").color.value == Color());
    CHECK_THROWS(ToColor32("pink"));
}

TEST_CASE("a second one of a singleton destroys its object") {
    struct Only : SingletonComponent<Only> {};
    const Stage stage;
    const Ref<Only> first = stage->AddChild("First").Add<Only>(), second = stage->AddChild("Second").Add<Only>();
    Frames(1);
    CHECK(Only::Instance() == first);
    CHECK(first);
    CHECK_FALSE(second);
}

TEST_CASE("the camera keeps the design's width, and the design fits into the screen") {
    const ScreenOfSize wide(2340, 1080);
    const Stage stage;
    stage->Add<_2DSystem>();
    CHECK(float(_2DSystem::Camera()->orthographicSize) == doctest::Approx(262.15).epsilon(0.0001));
    ScreenEx::Init();
    CHECK(ScreenEx::Ratio() == 1080 / 640.f);
    CHECK(Point2::Of(ScreenEx::Unreal()) == Point2{1386, 640});
}

TEST_CASE("screens are told by their shape") {
    using enum ScreenType;
    const struct {
        int width, height;
        ScreenType type;
        Vec2 size;
        bool isEnabled;
    } screens[] = {
        {2340, 1080, ratio_19_5v9, {1387, 640}, true}, {1920, 1080, ratio_16v9, {1136, 640}, false},
        {2048, 1536, ratio_4v3, {1136, 852}, true},    {2560, 1080, Unkwoun, {1517, 640}, false},
        {1000, 600, ratio_16v10, {1136, 682}, true},   {1000, 540, ratio_16v9, {1136, 640}, false},
    };
    for (const auto& [width, height, type, size, isEnabled] : screens) {
        const ScreenOfSize screen(width, height);
        CHECK(ScreenHelper::GetScreenRatio() == type);
        CHECK(ScreenHelper::GetCurrentScreenSize() == size);
        CHECK(ScreenHelper::IsEnableResolution() == isEnabled);
    }

    const ScreenOfSize tall(2048, 1536);
    CHECK(ScreenHelper::ConvertExtendSize({1136, 640}).x == doctest::Approx(1514.667));
    CHECK(ScreenHelper::GetScreenPosition() == Vec2{1136, 853});
    CHECK(CalcExpandAspectScale({16, 9}).y == doctest::Approx(4 / 3.0));
}

TEST_CASE("what waits for the clock") {
    SleepTimeoutWrapper::SetNeverSleep();
    const auto start = float(Time::Now());
    for (const bool allowed : {false, true}) {
        SleepTimeoutWrapper::SetSystemSetting();
        Frames(80);
        SleepTimeoutWrapper::UpdateSystemSetting();
        CHECK(Platform::IsScreenSaverAllowed() == allowed);
    }
    CHECK(MathHelper::CalculateATS(start, 64, 0.5f, 0.1f) == doctest::Approx(0.3).epsilon(0.001));

    const DateTime now(9000, 1, 1);
    CHECK(UnloadUnusedAndGC(now));
    CHECK_FALSE(UnloadUnusedAndGC(now.AddSeconds(1)));
    CHECK(UnloadUnusedAndGC(now.AddSeconds(1.001)));
}

TEST_CASE("blocks of pixels are cut out and blended") {
    Picture picture(4, 4);
    picture.Set(1, 2, {255, 0, 0, 255});
    const Sprite sprite = Sprite::Of(New<Texture>(picture)).Part({2, 2, 1, 1});
    CHECK(ToTexture2D(sprite, {.left = 1})->Read().At(0, 0) == Color32{255, 0, 0, 255});
    CHECK_THROWS(ToTexture2D(sprite, {.bottom = 2}));

    std::vector<Color32> below(4, Color32{0, 0, 0, 0});
    const std::vector<Color32> above{{9, 9, 9, 0}, {255, 0, 0, 128}};
    ImageMerger::SetPixels32_AlphaBlending_src32_NoDestAlpha({below, 2, 0, 1}, {above, 2, 0, 0}, 2, 1);
    CHECK(below == std::vector<Color32>{{0, 0, 0, 0}, {0, 0, 0, 0}, {0, 0, 0, 255}, {128, 0, 0, 255}});
    CHECK_THROWS(ImageMerger::SetPixels32_src32({below, 2, 1, 1}, {above, 2, 0, 0}, 2, 1));
}
