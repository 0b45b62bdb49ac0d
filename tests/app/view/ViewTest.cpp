/*
 * Checks how views are linked, searched and removed by tag apart from the objects they sit on, how
 * a view handles its events, and how a scene hides its canvases from touches. The tree in the
 * first case is built once and then taken apart, so its checks depend on their order.
 */
#include "app/view/SceneView.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

namespace kestrava {

namespace {

struct Picture : View, IWaitable {
    bool IsDone() const override { return done; }
    bool done = false;
};

template <class T>
std::string Names(const std::vector<Ref<T>>& views) {
    std::string names;
    for (const Ref<T>& view : views) names += view->Object().name;
    return names;
}

}

TEST_CASE("child views are found by tag and class, each before its own") {
    const Stage stage;
    const auto make = [&](const char* name) -> View& { return stage->AddChild(name).Add<View>(); };
    View &root = make("root"), &a = make("a"), &b = make("b"), &c = make("c"), &d = make("d");
    Picture& picture = stage->AddChild("p").Add<Picture>();
    CHECK(root.IsDoneHierarchy());
    // The root gets a under one tag and b and c under the other; p then goes below a, and d below
    // b. The null in the list is skipped.
    root.AddView("other", a);
    root.AddViews("cell", {b, nullptr, c});
    a.AddView("cell", picture);
    b.AddView("cell", d);

    CHECK(Names(root.Views()) == "abc");
    CHECK(Names(root.Views(Reach::Hierarchy)) == "apbdc");
    CHECK(Names(root.Views<Picture>(Reach::Hierarchy)) == "p");
    CHECK(Names(root.ViewsByTag("cell")) == "bc");
    // Here p comes last although a stands first: views with the tag are taken together with those
    // below them, and the other branches follow.
    CHECK(Names(root.ViewsByTag("cell", Reach::Hierarchy)) == "bdcp");
    CHECK_FALSE(root.IsDoneHierarchy());
    picture.done = true;
    CHECK(root.IsDoneHierarchy());

    DestroyImmediate(a.Object());
    DestroyImmediate(d.Object());
    CHECK(Names(root.Views(Reach::Hierarchy)) == "bc");
    // With a gone p is out of reach too, though its object still lives. The first call removes a
    // from the root, the second d from b.
    CHECK(root.UpdateRemovedViews() == 1);
    CHECK(root.UpdateRemovedViews(Reach::Hierarchy) == 1);
    CHECK_FALSE(root.FindViews("other"));
    CHECK((root.RemoveView("cell", b) && !root.RemoveView("cell", b) && root.RemoveView("cell", c)));
    CHECK_FALSE(root.FindViews("cell"));
}

TEST_CASE("an event has one handler, which may remove itself") {
    enum class EVENT { Help = 11 };
    const Stage stage;
    View& view = stage->Add<View>();
    int heard = 0;
    view.BindEvent(EVENT::Help, [&](int argument) {
        // The handler removes itself while it runs and uses its captures afterwards, so they must
        // outlast the removal.
        view.RemoveEvent(EVENT::Help);
        heard += argument;
    });
    // The enum value and the plain number 11 name the same event, which is taken already.
    CHECK_THROWS(view.BindEvent(11, [] {}));
    view.DoEvent(EVENT::Help, 100);
    view.DoEvent(EVENT::Help, 100);
    CHECK(heard == 100);
    CHECK_FALSE(view.RemoveEvent(EVENT::Help));
}

TEST_CASE("the hidden canvases of a scene can't be touched") {
    Screenful screen(R"(<layout class="SceneView"><canvas><button name="Play"/></canvas></layout>)");
    screen.At<SceneView>("").HideCanvases();
    CHECK_FALSE(Canvas::HitTest({}));
    screen.At<SceneView>("").ShowCanvases();
    CHECK(Canvas::HitTest({})->name == "Play");
}

}
