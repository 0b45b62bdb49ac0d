/*
 * Checks how a panel orders, batches, clips and rebuilds its widgets, mostly by comparing the
 * colour seen at a place with the expected one. Places are in design units from the centre, so the
 * expected edges follow from the sizes and positions in the XML. Draw calls, quads and fills are
 * counted where the picture alone could not tell whether work was saved. The last tests drive
 * batch sprites and sprite sets, which have to be asked for again in each round between
 * BeginUpdate and EndUpdate.
 */
#include "orrery/draw/Renderer.h"
#include "tests/widgets/glint/Toolkit.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/UIRectCulling.h"
#include "widgets/glint/UIRoot.h"
#include "widgets/glint/sprites/UIBatchSpriteSorter.h"
#include "widgets/glint/sprites/UISpriteSet.h"
#include "widgets/glint/sprites/UITexture.h"

namespace {

struct Counted : UISprite {
    void OnFill(UIGeometry& geometry) override {
        UISprite::OnFill(geometry);
        // Cuts or extends the finished geometry to the wanted count, so a test can hand the panel
        // a bad one.
        geometry.resize(vertices);
        ++fills;
    }
    size_t vertices = 4;
    int fills = 0;
};

}

TEST_CASE("widgets are drawn from far to near and then by depth, light and paint in one call") {
    Toolkit kit(R"(<UISprite name="Red" sprite="red" width="20" height="20" depth="1"/>
                   <UISprite name="Blue" sprite="blue" width="20" height="20"/>)");
    CHECK(kit.Seen({}) == red);
    kit.At("Blue").SetDepth(2);
    CHECK(kit.Seen({}) == blue);
    // Distance goes before depth: a little further away, Blue lies behind Red although its depth
    // is 2 against 1.
    kit.At("Blue").GetTransform().SetZ(0.001f);
    CHECK(kit.Seen({}) == red);
    kit.At("Red").SetLight(true);
    CHECK(kit.Seen({}) == Color32{255, 0, 255});
    CHECK(Renderer::DrawCalls() == 1);
    kit.Object("Red").Hide();
    CHECK(kit.Seen({}) == blue);
    Destroy(kit.Object("Blue"));
    CHECK(kit.Seen({}) == black);
    CHECK(kit.panel.RenderSets().at(0).wds.size() == 1);
}

TEST_CASE("only what has changed is built anew") {
    Toolkit kit("");
    Counted& sprite = kit.panel.Object().AddChild("Counted").Add<Counted>();
    // The first frame settles earlier changes so that they are not counted. Two frames after the
    // change show that it is not built twice.
    const auto fillsAfter = [&](const auto& change) {
        Frames(1);
        sprite.fills = 0;
        change();
        Frames(2);
        return sprite.fills;
    };
    CHECK(fillsAfter([&] { sprite.SetColor({}), sprite.SetSpriteName("white"), sprite.SetDepth(3); }) == 0);
    CHECK(fillsAfter([&] { sprite.SetAlpha(0.5f); }) == 1);
    CHECK(fillsAfter([&] { sprite.GetTransform().SetX(1); }) == 1);
    CHECK(fillsAfter([&] { kit.Fill(2); }) == 1);
    CHECK(fillsAfter([&] { sprite.Object().SetActive(false), sprite.SetAlpha(1); }) == 0);
    CHECK(fillsAfter([&] { sprite.Object().SetActive(true); }) == 1);

    // 6 is no multiple of four; 65000 is one, but too many for a panel. In both cases nothing is
    // drawn and the reason is logged.
    for (const auto& [vertices, error] :
         {std::pair{6, "4 vertices per quad. Found 6"}, {65000, "on one panel: 65000"}}) {
        LogLines log;
        sprite.vertices = vertices;
        sprite.MarkAsChanged();
        CHECK(kit.Seen({}) == black);
        CHECK(log.text.find(error) != log.text.npos);
    }
}

TEST_CASE("a fixed panel has room for its inactive widgets beforehand") {
    Toolkit kit(R"(<UISprite/><UISlicedSprite name="Late" sprite="frame" width="40" height="40" active="no"/>)",
                R"(fixedRendering="yes")");
    kit.panel.Refresh();
    const UIGeometry& vertices = kit.panel.RenderSets().at(0).drawCall.Vertices();
    const UIVertex* room = vertices.data();
    CHECK(vertices.size() == 4);
    kit.Object("Late").SetActive(true);
    Frames(1);
    // The plain sprite's 4 vertices and nine quads of the sliced one, 36. The unchanged address
    // below shows that the buffer had room for them from the start.
    CHECK(vertices.size() == 40);
    CHECK(vertices.data() == room);
}

TEST_CASE("a clip cuts widgets, leaves out those beyond it, switches groups off and pulls contents back") {
    Toolkit kit(R"(<UISprite name="Wide" width="400" height="20"/>
                   <node name="Far" y="300"><UISprite width="20" height="20"/></node>
                   <UISprite name="EmptyBar" width="0" height="20"/>)",
                R"(clipping="hard" clipRange="0 0 100 100" x="10")");
    // The range is 100 wide around the panel's x of 10, so it ends at 60.
    CHECK(kit.Seen({59, 0}) == white);
    CHECK(kit.Seen({60, 0}) == black);
    CHECK(Renderer::Quads() == 2);
    kit.panel.clipping = UIDrawCall::Clipping::SoftClip;
    CHECK(kit.Seen({40, 0}) == About{{124, 124, 124}});

    GameObject& far = kit.Object("Far");
    // The pull begun here is still to be finished when culling has switched Far off, and goes on
    // once it is active again. It ends at 40: half the range, 50, less half the widget, 10.
    CHECK(kit.panel.ConstrainTargetToBounds(far.GetTransform(), false));
    kit.panel.AddCullingObjects(std::array{Ref(far), Ref(kit.Object("EmptyBar"))}, true);
    Frames(10);
    CHECK(!far.IsActive());
    CHECK(kit.Object("EmptyBar").IsActive());
    kit.panel.CloseRectCulling();
    far.SetActive(true);
    Frames(10);
    CHECK(far.GetTransform().LocalPosition().y == doctest::Approx(40));
}

TEST_CASE("a widget can be lent to another panel, and leaves its parent as soon as it is destroyed") {
    Toolkit kit(R"(<node name="Row"><UISprite name="Wide" width="400" height="20"/></node>
                   <UIPanel name="Window" clipping="hard" clipRange="0 0 100 100"/>)");
    const Ref<UISprite> wide = kit.At("Row/Wide");
    for (const Ref<UIPanel>& panel : {Ref(kit.At<UIPanel>("Window")), Ref<UIPanel>()}) {
        wide->ResetPanelBegin();
        // An empty panel gives the widget back to the one it belongs to, so the edge of Window at
        // 50 no longer cuts it.
        wide->ResetPanelEnd(panel);
        CHECK(kit.Seen({40, 0}) == white);
        CHECK(kit.Seen({60, 0}) == (panel ? black : white));
    }
    GlintTools::Destroy(wide->Object());
    // Must come before the next Seen, after which the widget is gone; here it has left its parent
    // but still exists. The inner parentheses are needed because doctest cannot take apart an
    // expression with &&.
    CHECK((wide && kit.Object("Row").ChildCount() == 0));
    CHECK(kit.Seen({}) == black);
    CHECK(!wide);
}

TEST_CASE("the design is seen whole and centred on a screen of any shape") {
    // The design is 1136 by 640, twice the corner at 568 and 320. One screen is wider in shape and
    // the other narrower, so the scale is limited by the height once and by the width once.
    for (const auto& [width, height] : {std::pair{1200, 540}, {400, 300}}) {
        const ScreenOfSize size(width, height);
        Toolkit kit(R"(<UISprite pivot="top right" x="568" y="320" width="12" height="12"/>)");
        CHECK(kit.Seen({562, 314}) == white);
        CHECK(kit.Seen({550, 314}) == black);
        CHECK(GlintPosition::TouchPosToGlintLocalPos(Screen::Size() / 2) == Vec2{});
    }
    const ScreenOfSize size(2560, 1440);
    CHECK(Toolkit("").screen.At<UIRoot>("Root").ActiveHeight() == 1080);
}

TEST_CASE("batched textures share a call, and materials are drawn by their rearmost widgets") {
    Toolkit kit(R"(<UISprite sprite="red" width="20" height="20" depth="1"/>
                   <UITexture name="A" width="60" height="60"/><UITexture name="B" depth="2"/>)");
    Ptr<Texture> texture = New<Texture>(Picture(30, 10, green));
    const auto both = {&kit.At<UITexture>("A"), &kit.At<UITexture>("B")};
    for (UITexture* widget : both) widget->SetMainTexture(texture);
    CHECK(kit.Seen({5, 5}) == red);
    // One call for the atlas and one for each texture widget; batched, A and B share theirs, which
    // leaves two.
    CHECK(Renderer::DrawCalls() == 3);
    for (UITexture* widget : both) widget->SetBatchRendering(true);
    CHECK(kit.Seen({20, 20}) == green);
    CHECK(Renderer::DrawCalls() == 2);

    for (UITexture* widget : both) widget->SetMainTexture(nullptr);
    CHECK(kit.Seen({20, 20}) == black);
    // The local variable is the sole owner left, so nothing kept for the batch may still hold the
    // texture.
    CHECK(texture.Share().use_count() == 1);
}

TEST_CASE("batch sprites are drawn by their order, for one frame each") {
    Toolkit kit(R"(<UIBatchSpriteSorter name="Sorter" IsSorting="yes" RectangleMaxNum="4" scale="9"/>
                   <UIBatchSprite name="Notes" SpriteMaxCount="2" SpriteNames="red blue none"/>
                   <UIBatchPolySprite name="Bodies" SpriteMaxCount="1" QuadCapacity="3" SpriteNamePrefix="bar"
                                      SpriteNames="0" UVSets="0,0,-150,0,0"/>)");
    auto& sorter = kit.At<UIBatchSpriteSorter>("Sorter");
    auto& notes = kit.At<UIBatchSprite>("Notes");
    auto& bodies = kit.At<UIBatchPolySprite>("Bodies");
    // One round of drawing. The sorter begins first and ends last, and in between each batch needs
    // a value from it for its own EndUpdate. Red takes the order passed in and blue takes 5; the
    // higher one ends up on top.
    const auto render = [&](int redOrder) {
        sorter.BeginUpdate(), notes.BeginUpdate(), bodies.BeginUpdate();
        for (const int index : {0, 1}) {
            auto& note = notes.RenderSprite(index ? 5 : redOrder);
            // Turned by 90 degrees about its left end, the note runs from y 0 up to 40 at x 10, so
            // {10, 35} lies in it.
            note.UpdatePositionAndRotation({10, 0}, {40, 10}, Pivot::Left, Quaternion::FromEuler({0, 0, 90}));
            if (note.sprIdx != index) note.UpdateUV(notes, index);
        }
        auto& body = bodies.RenderSprite(0);
        body.Clear();
        for (int quad = 0; quad < 3; ++quad)
            for (UIVertex* corner = body.AddQuad(); const Vec2 place : Corners({quad * 20.f, -50, 20, 20}))
                corner++->position = place;
        body.UpdateUV(bodies.UVSets.value[0].UV);
        // Leaves out the first quad, x 0 to 20, so {10, -40} is black; the third, 40 to 60, is
        // still seen at 57.
        body.start = 1;
        notes.EndUpdate(sorter.UpdateRenderingOrder()), bodies.EndUpdate(sorter.UpdateRenderingOrder());
        sorter.EndUpdate();
    };
    render(9);
    CHECK(kit.Seen({10, 35}) == red);
    CHECK(kit.Seen({10, -40}) == black);
    CHECK(kit.Seen({57, -40}) == green);
    // Sprites stay taken after EndUpdate until the next round begins, so a third one exceeds the
    // capacity of 2.
    CHECK_THROWS_WITH(notes.RenderSprite(0), "ERROR: FixedPool.Add() failed. capacity = 2, count = 2");
    CHECK(notes.GetSpriteUV(2) == Box{});

    kit.Fill(3);
    render(1);
    CHECK(kit.Seen({10, 35}) == blue);
    sorter.BeginUpdate();
    CHECK(kit.Seen({10, 35}) == black);
}

TEST_CASE("a panel in a canvas is drawn in its turn, in design pixels, and fades with its groups") {
    const ScreenOfSize size(1704, 960);
    Screenful screen(R"(<layout with="group">
        <image name="Below" color="#0000FF"/>
        <group name="Group" anchor="center" x="20" width="100" height="100"><group name="Panel" with="UIPanel UIAtlas"
            clipping="hard" clipRange="-5 0 30 60"><UISprite sprite="red" width="40" height="40"/>
            <UISprite name="Whole" with="SpriteResizer" active="no"/></group></group>
        <image name="Above" anchor="center" x="30" width="10" height="10" color="#00FF00"/></layout>)");
    screen.At<UIAtlas>("Group/Panel").Fill(std::vector<UIAtlas::Art>{{"red", Picture(8, 8, red)}});
    Frames(2);
    const auto seen = [](Vec2 place) {
        const Vec2 pixel = Screen::Size() / 2 + place * 1.5f;
        return Screen::Screenshot().At(pixel.x, pixel.y);
    };
    // The clip's centre is 5 left of the group at 20, so red shows from 0 to 30. The sprite itself
    // reaches 40, which is why blue at 38 proves the cut. Places are scaled by 1.5 because 1704 by
    // 960 is that much larger than the design.
    CHECK(seen({2, 0}) == red);
    CHECK(seen({-2, 0}) == blue);
    CHECK(seen({33, 0}) == green);  // the panel's clip is its own
    CHECK(seen({38, 0}) == blue);
    Rect::Of(*screen.At<UIPanel>("Group/Panel").Object().Parent()).alpha = 0.5f;
    CHECK(seen({2, 0}) == About{{128, 0, 128}});
    screen.root->Find("Group/Panel/Whole")->SetActive(true);
    CHECK(screen.At<UISprite>("Group/Panel/Whole").Size() == Vec2{100, 100});
}

TEST_CASE("a sprite set keeps a sprite for each key while it is asked for") {
    Toolkit kit("");
    auto& set = kit.panel.Object().AddChild("Set").Add<UISpriteSet>();
    set.SpriteMaxCount = 2;
    set.SpriteNames = {"red", "blue"};
    Frames(1);
    std::string shown;
    for (int frame = 0; frame < 4; ++frame) {
        set.BeginUpdate();
        // Key 7 is asked for in two rounds and has vanished in the third. Key 3 keeps its sprite
        // throughout, so its animation runs on and wraps from the second name back to the first.
        if (frame < 2) set.RenderSprite(7, {50, 0}, {10, 10}, 1, 0);
        shown += set.RenderSpriteAutoAnim(3, {}, {10, 10}, 6, 0).SpriteName()[0];
        set.EndUpdate();
        CHECK(kit.Seen({50, 0}) == (frame < 2 ? blue : black));
    }
    CHECK(shown == "rbbr");
    CHECK(set.SpriteRenderCount() == 1);
    // The set and its two sprites: the one no longer asked for is kept, not destroyed.
    CHECK(kit.panel.Object().ChildCount() == 3);
    CHECK(kit.panel.Object().Child(2).name == "Set_s000");
}
