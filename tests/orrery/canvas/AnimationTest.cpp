#include "tests/support/Screenful.h"

#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/scene/Bound.h"
#include "orrery/scene/Register.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

struct Chest : Component {
    Bound<Animation> clips{this, "clips"};
    Optional<Animation> sparkle{this, "sparkle"};
    std::string heard;

    void OnSound(std::string name) { heard += name; }
};

const Register<Chest> chest{"Chest", {{"OnSound", &Chest::OnSound}}};

constexpr const char* chestLayout = R"xml(<layout><group name="Chest" class="Chest">
  <image name="Lid" width="10" height="10"/>
  <group name="Gift" active="no"/>
  <clip name="open" bind="clips">
    <track path="Lid" field="y" keys="0:0 1:100"/>
    <track path="Lid" field="color" keys="0:black 1:white"/>
    <track path="Gift" field="active" keys="0:no 0.8:yes"/>
    <event at="0" call="OnSound(a)"/> <event at="1" call="OnSound(z)"/>
  </clip>
  <clip name="idle" loop="yes" length="1"><event at="0" call="OnSound(i)"/></clip>
</group></layout>)xml";

}

TEST_CASE("a clip moves its own parts, raises each event once and ends on its last picture") {
    Screenful screen(chestLayout);
    GameObject& copy = screen.root->Find("Chest")->Copy(*screen.root);
    copy.name = "Copy";
    Chest& second = *copy.Get<Chest>();
    second.clips->Play();
    screen.Advance(0.5f);
    CHECK(screen.PlaceOf("Copy/Lid").y == 50);
    CHECK(screen.At<Image>("Copy/Lid").color.value.r == doctest::Approx(0.5));
    CHECK_FALSE(screen.Sees("Gift"));

    screen.Advance(1);
    CHECK(screen.Sees("Copy/Gift"));
    CHECK(screen.PlaceOf("Copy/Lid").y == 100);
    CHECK(screen.PlaceOf("Chest/Lid").y == 0);
    CHECK(second.heard == "az");
    CHECK_FALSE(second.clips->IsPlaying());
    CHECK(second.clips->NormalizedTime() == 1);
}

TEST_CASE("a loop goes on until it sleeps, and nobody waits for a clip that is not there") {
    Screenful screen(chestLayout);
    Chest& chest = screen.At<Chest>("Chest");
    CHECK_FALSE(chest.clips->Play("dance"));
    chest.sparkle->Play();
    CHECK_FALSE(chest.sparkle->IsPlaying());

    chest.clips->Play("idle");
    screen.Advance(2.5f);
    CHECK(chest.heard == "iii");
    CHECK(chest.clips->IsPlaying());
    chest.Object().SetActive(false);
    CHECK_FALSE(chest.clips->IsPlaying());
}

TEST_CASE("a loop that is told to play once comes to an end") {
    Screenful screen(chestLayout);
    Chest& chest = screen.At<Chest>("Chest");
    chest.clips->playsOnce = true;
    chest.clips->Play("idle");
    screen.Advance(2.5f);
    CHECK_FALSE(chest.clips->IsPlaying());
    CHECK(chest.heard == "i");
}

TEST_CASE("backwards, a clip begins at its end, and a loop goes round") {
    Screenful screen(chestLayout);
    Chest& chest = screen.At<Chest>("Chest");
    chest.clips->speed = -1;
    chest.clips->Play();
    screen.Advance(0.25f);
    CHECK(screen.PlaceOf("Chest/Lid").y == 75);
    chest.clips->Play("idle");
    screen.Advance(1.25f);
    CHECK(chest.clips->GetTime() == doctest::Approx(0.75).epsilon(0.001));
    CHECK(chest.heard == "");
}
