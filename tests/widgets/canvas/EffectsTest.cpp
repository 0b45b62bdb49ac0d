/*
 * Tries the animated and pooled widgets on layouts written in the tests themselves. Each test
 * binds the parts of a widget through the layout, changes its fields or touches it, lets frames or
 * time pass, and then reads the result from the images, from the rotation or from a screenshot.
 * The frames matter, as many changes show only after the next update.
 */
#include "tests/support/Pixels.h"
#include "tests/support/Screenful.h"
#include "widgets/canvas/ExpandButton.h"
#include "widgets/canvas/GraphicAnimations.h"
#include "widgets/canvas/GraphicPools.h"
#include "widgets/canvas/Spinners.h"

using namespace kestrava;

// The order gives the numbers that the tests below use, from ic-up at 0 to ic-plus at 4.
static const std::string icons = R"(sprites="ic-up ic-down ic-back ic-next ic-plus")";

TEST_CASE("a picture is chosen by number, clamped or in a circle") {
    Screenful screen(R"(<layout class="SpriteAnimation" with="image" bind="target">
        <SpritesComponent name="List" bind="sprites" )" +
                     icons + R"(/>
        <image name="Follower" bind="followers[0]"/></layout>)");
    SpriteAnimation& animation = screen.At<SpriteAnimation>("");
    // With five pictures, 2.9 loses its fraction and gives 2, and 9 is clamped to 4. In a circle 7
    // becomes 7 - 5 = 2, and -1 goes round to 4.
    for (const auto& [index, isCircular, name] :
         {std::tuple{2.9f, false, "ic-back"}, {9, false, "ic-plus"}, {7, true, "ic-back"}, {-1, true, "ic-plus"}}) {
        animation.currentIndex = index;
        animation.isCircular = isCircular;
        screen.Frames(1);
        CHECK(screen.At<Image>("Follower").sprite.value.Name() == name);
    }
    const SpritesComponent& list = screen.At<SpritesComponent>("List");
    // 5 is one past the end, and ic-gift is not in this list; both give no sprite rather than an
    // error.
    CHECK((list.GetSprite("ic-next") == list.GetSprite(3) && !list.GetSprite(5) && !list.GetSprite("ic-gift")));
}

TEST_CASE("followers take the alpha that a clip gives, and its events reach their listeners") {
    Screenful screen(R"x(<layout class="ColorAnimation" alphaOnly="yes">
      <image name="Lead" class="AnimationClips" bind="graphic">
        <clip name="rest"/>
        <clip name="fade"><track field="color" keys="0:red 1:red/0"/><event at="0.2" call="OnEvent(3)"/></clip>
      </image>
      <image name="Follower" bind="colorFollowers[0]" color="#00FF00"/>
    </layout>)x");
    AnimationClips& clips = screen.At<AnimationClips>("Lead");
    int heard = 0;
    // A sum, so 3 means that the event at 0.2 was heard once and with its own argument.
    clips.EventListener.Add([&](int index) { heard += index; });
    clips.SetClip(1);
    clips.Play(7);  // no such clip: the one before
    screen.Advance(0.5f);
    // Halfway from alpha 1 to alpha 0 the follower has about 0.5. Its red stays 0, because
    // alphaOnly leaves it the green of its own.
    const Color color = screen.At<Image>("Follower").color;
    CHECK((color.r == 0 && color.a == doctest::Approx(0.5).epsilon(0.05) && heard == 3));
}

TEST_CASE("a pooled image is shown at a place, with a picture of its pool") {
    Screenful screen(R"(<layout class="AnimatedImagePool" with="group">
      <SpritesComponent bind="sprites" )" +
                     icons + R"(/>
      <image name="One" class="AnimatedImageCache" with="AnimationClips" bind="pool[0]">
        <clip name="a" length="1"/>
      </image>
    </layout>)");
    GraphicPool& pool = screen.At<GraphicPool>("");
    // The pool has one entry, number 0, so asking for 1 gives null.
    CHECK_FALSE(pool.ShowCache(1, {}));
    // Cast by reference, so an entry of another type throws instead of giving a null pointer.
    auto& one = dynamic_cast<AnimatedImageCache&>(*pool.ShowCache(0, {5, 6}));
    one.SetSpriteIndex(1);
    one.SetPlaying(true);
    CHECK((screen.Sees("One") && one.IsPlaying() && one.GetRectTransform().AnchoredPosition() == Vec2{5, 6}));
    CHECK(one.GetImage()->sprite.value.Name() == "ic-down");
    one.SetPlaying(false);
    CHECK_FALSE(one.IsPlaying());
}

TEST_CASE("a click flashes for as long as it is told to") {
    Screenful screen(R"(<layout class="ButtonClickEffect" with="button" fadeOutTime="0.3">
        <image name="Flash" bind="effectImage"/></layout>)");
    screen.Tap("Flash");
    CHECK(screen.At<Image>("Flash").Tint().a == 1);
    // Just longer than the fadeOutTime of 0.3, so the flash must be gone entirely.
    screen.Advance(0.35f);
    CHECK(screen.At<Image>("Flash").Tint().a == 0);
}

TEST_CASE("one picture melts into the next") {
    Screenful screen(R"(<layout class="DissolveComponent"/>)");
    const auto plain = [](Color32 color) { return New<Texture>(Picture(2, 2, color)); };
    screen.At<DissolveComponent>("").SetTextures(plain(red), plain(blue));
    // A quarter of the way: red is 255 * 0.75 = 191 and blue 255 * 0.25 = 64, with the few levels
    // of play that About allows.
    screen.At<DissolveComponent>("").power = 0.25f;
    CHECK(Screen::Screenshot().At(500, 300) == About{{191, 0, 64}});
}

TEST_CASE("a drag spins a card, unless that is switched off") {
    Screenful screen(R"(<layout with="group"><image name="Card" class="AddTorque" value="1" blocks="yes"/></layout>)");
    // Switched off first, while the card has not been turned yet; after a real spin its angle
    // would no longer be 0. The switch is static, and this order leaves it on.
    for (const bool isAvailable : {false, true}) {
        AddTorque::isAvailableRotate = isAvailable;
        screen.Drag("Card", {-100, 0});
        const float turn = screen.At("Card").LocalEulerAngles().y;
        CHECK((isAvailable ? turn > 5 && turn < 30 : turn == 0));
    }
    // Takes the rest of the swing away: without it the card could turn on during the three frames
    // below.
    screen.At<AddTorque>("Card").InitTouchValue();
    const Vec3 stopped = screen.At("Card").LocalEulerAngles();
    screen.Frames(3);
    CHECK(screen.At("Card").LocalEulerAngles() == stopped);
}

TEST_CASE("an expand button pales or is covered while it is disabled, and None only takes parts away") {
    Screenful screen(R"(<layout class="ExpandButton" tints="yes" layoutType="both" priceType="diamond">
      <image name="Face" bind="basics"/><image name="Cover" bind="disabled" active="no"/>
      <image name="Tag" bind="priceBase"/>
      <image name="Icon" bind="icon followers[0]"/>
      <text name="Label" bind="label"/><text name="Price" bind="priceLabel"/>
    </layout>)");
    ExpandButton& button = screen.At<ExpandButton>("");
    // The button takes on its new look in a frame, not at the assignment.
    const auto enable = [&](bool enabled) {
        button.interactable = enabled;
        screen.Frames(1);
    };
    enable(true);
    enable(false);
    CHECK(button.icon->Alpha() == 0.3f);
    enable(true);
    // The look is changed while the button is enabled, so that the next disabling applies the
    // cover from a fresh start.
    button.disabledType = ExpandButton::Look::Cover;
    enable(false);
    CHECK((screen.Sees("Cover") && !screen.Sees("Face") && !button.priceLabel->IsRunning()));

    button.SetLayoutType(ExpandButton::LayoutType::None);
    button.SetPriceType(ExpandButton::PriceType::None);
    // The parts are gone from sight, yet IsIcon and UsePriceTag still answer yes: None does not
    // reset what the button was set up with.
    CHECK((!screen.Sees("Icon") && !screen.Sees("Tag") && button.IsIcon() && button.UsePriceTag()));
}

TEST_CASE("icon and caption of an expand button stand side by side in its middle") {
    for (const std::string order : {"icon first", "label first"}) {
        CAPTURE(order);
        Screenful screen(R"(<layout class="ExpandButton" width="300" height="48" layoutType="both" isAlignment="yes"
                                    padding="8" alignmentType=")" +
                         order + R"(">
          <image name="Icon" bind="icon" anchor="center" width="24" height="24"/>
          <text name="Label" bind="label" anchor="center" width="fit" height="24"/>
        </layout>)");
        screen.At<ExpandButton>("").SetText("Take all");
        screen.Frames(1);
        Box left = screen.PlaceOf("Icon"), right = screen.PlaceOf("Label");
        // From here on left is whichever part comes first, so the same checks serve both orders.
        if (order == "label first") std::swap(left, right);
        CHECK(right.x - left.Max().x == doctest::Approx(8));
        // The middle of a width of 300 is 150. PlaceOf rounds to whole pixels, hence the play of
        // one.
        CHECK(std::abs((left.x + right.Max().x) / 2 - 150) < 1);
    }
}
