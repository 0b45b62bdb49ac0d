#include "tests/support/Engine.h"

#include "orrery/scene/Action.h"
#include "orrery/scene/Bound.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

std::string told;  // by the hooks, one letter each

struct IStar {
    virtual ~IStar() = default;
    virtual int Shine() = 0;
};

struct Star : Component, IStar {
    Field<int> light{this, "light", 1};
    Bound<GameObject> sky{this, "sky"};

    int Shine() override { return light; }
};

struct Teller : Component {
    void OnBuild() override { told += 'b'; }
    void OnEnable() override { told += 'e'; }
    void OnStart() override { told += 's'; }
    void OnUpdate() override { told += 'u'; }
    void OnLateUpdate() override { told += 'l'; }
    void OnDisable() override { told += 'd'; }
    void OnDestroy() override { told += 'x'; }
};

struct First : Component {
    static constexpr int updateOrder = -1;
    void OnUpdate() override { told += '1'; }
};

struct Cell : Component {
    struct Row : Members {
        Bound<Star> star{this, "star"};
        Field<std::string> title{this, "title"};
    };
    List<Row> rows{this, "rows"};
    Bound<GameObject> outside{this, "outside"};
    Optional<Star> extra{this, "extra"};
};

struct Clumsy : Component {
    void OnBuild() override { build(); }
    void OnUpdate() override { update(); }

    Delegate<void()> build, update;
};

}

TEST_CASE("hooks come in the order of a life") {
    told.clear();
    {
        Stage stage;
        stage->Add<Teller>();
        stage->Add<First>();
        CHECK(told == "be");
        Frames(2);
        CHECK(told == "be"
                      "s1ul"
                      "1ul");
        stage->SetActive(false);
        Frames(1);
        stage->SetActive(true);
        CHECK(told == "be"
                      "s1ul"
                      "1ul"
                      "de");
    }
    CHECK(told == "be"
                  "s1ul"
                  "1ul"
                  "de"
                  "1ul"
                  "dx");
}

TEST_CASE("a copy has its own inner references, and the values") {
    Stage stage;
    GameObject& cell = stage->AddChild("Cell");
    cell.SetTemplate(true);
    cell.AddChild("Star").Add<Star>().light = 7;
    Cell& source = cell.Add<Cell>();
    source.MemberAt("rows[1].star").Bind(cell.Child(0));
    source.MemberAt("rows[1].title").Read("Lyra", cell, nullptr);
    source.MemberAt("outside").Bind(stage.object);

    GameObject& copy = cell.Copy(stage.object);
    const Ref<Cell> made = copy.Get<Cell>();
    CHECK(copy.IsAwake());
    CHECK(made->rows.size() == 2);
    CHECK(&*made->rows.at(1).star == copy.Child(0).Get<Star>().Get());
    CHECK(made->rows.at(1).star->light == 7);
    made->rows.at(0).title = made->rows.at(1).title;
    CHECK(made->rows.at(0).title.value == "Lyra");
    CHECK(&*made->outside == &stage.object);
    CHECK_FALSE(made->rows.at(0).star);
    CHECK_THROWS_WITH(made->rows.at(0).star->Shine(), doctest::Contains("'star'"));
}

TEST_CASE("an optional part that is not there does nothing") {
    Stage stage;
    Cell& cell = stage->Add<Cell>();
    cell.extra->light = 5;
    CHECK(cell.extra->Shine() == 5);
    CHECK_FALSE(cell.extra);
    CHECK_FALSE(stage->GetBelow<Star>());
}

TEST_CASE("things are found by path, class and interface") {
    Stage stage;
    GameObject& deep = stage->AddChild("A").AddChild("B");
    deep.Add<Star>();
    stage->Find("A")->SetActive(false);
    CHECK(stage->Find("A/B") == Ref(deep));
    CHECK(stage->Find("") == Ref(stage.object));
    CHECK_FALSE(stage->Find("A/C"));
    CHECK(stage->GetBelow<IStar>()->Shine() == 1);
    CHECK(stage->GetAllBelow<Component>().size() == 1);
    CHECK(deep.Path() == "Stage/A/B");
    CHECK_THROWS_AS(stage->SetParent(deep), std::logic_error);
}

TEST_CASE("hooks may turn the tree over") {
    Stage stage;
    stage->SetActive(false);
    GameObject& mover = stage->AddChild("Mover");
    GameObject& next = stage->AddChild("Next");
    Ref<GameObject> victim = stage->AddChild("Victim");
    Clumsy& clumsy = mover.Add<Clumsy>();
    Clumsy& after = next.Add<Clumsy>();
    bool built = false;
    after.build = [&] { built = true; };
    clumsy.build = [&] {
        mover.SetParent(next);  // its place is taken by the next, which must not be missed
        Destroy(victim);
        CHECK(victim);
        throw std::runtime_error("slipped");
    };
    clumsy.update = [&] {
        stage->AddChild("New").Add<Clumsy>();
        Destroy(mover);
    };

    LogLines log;
    stage->SetActive(true);
    CHECK(built);
    CHECK(log.text == "OnBuild of Clumsy on Stage/Next/Mover: slipped\n");
    Frames(1);
    CHECK_FALSE(victim);
    CHECK(next.ChildCount() == 0);
    CHECK(stage->ChildCount() == 2);
}

TEST_CASE("whatever the hooks of a destruction do, all are told and nothing wakes again") {
    struct Mourner : Component {
        void OnDestroy() override { lastWill(); }
        Delegate<void()> lastWill;
    };
    Stage stage;
    GameObject& house = stage->AddChild("House");
    GameObject &first = house.AddChild("First"), &second = house.AddChild("Second");
    second.Add<Mourner>().lastWill = [&] {
        DestroyImmediate(first);
        house.SetActive(true);
    };
    bool lastWasTold = false;
    Mourner& last = house.AddChild("Last").Add<Mourner>();
    last.lastWill = [&] { lastWasTold = true; };

    DestroyImmediate(house);
    CHECK(lastWasTold);
    CHECK_FALSE(last.IsRunning());
    CHECK_THROWS_AS(house.SetParent(stage.object), std::logic_error);
}
