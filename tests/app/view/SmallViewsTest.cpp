/*
 * Builds small views from inline layouts, drives them with taps, keys, direct calls and simulated
 * time, and checks what is then seen. Advance and Frames move time on, so a check placed before
 * them still sees the earlier state. Screen size and picture quality are set before the views that
 * depend on them are built, except for the bezel, which is resized while it stands. The last case
 * needs no screen: it works on the static table of video addresses and empties it again.
 */
#include "tests/app/view/Support.h"

#include "app/view/overlays/BackgroundVideo.h"
#include "app/view/overlays/Bezel.h"
#include "app/view/parts/ButtonEvent.h"
#include "app/view/parts/FlowTitle.h"
#include "app/view/parts/HelpPageView.h"
#include "app/view/parts/PickerView.h"
#include "app/view/parts/RowList.h"
#include "app/view/parts/SmallViews.h"
#include "app/view/parts/TipView.h"
#include "app/view/popups/TogglePopup.h"
#include "foundation/ScreenHelper.h"
#include "foundation/Setting.h"
#include "orrery/draw/Camera.h"
#include "tests/support/Pixels.h"
#include "tests/support/Screenful.h"

namespace kestrava {

TEST_CASE("a title that fits stands still, a longer one runs in an endless band") {
    Screenful screen(R"(<layout extends="Widgets/FlowTitle" width="100" isCenterText="yes"
                               waitTime="1" movespeed="60"/>)");
    FlowTitle& title = screen.At<FlowTitle>("");
    title.SetText("Hi");
    screen.Advance(2);
    CHECK(screen.PlaceOf("First").Center().x == doctest::Approx(50).epsilon(0.02));
    CHECK_FALSE(screen.Sees("Second"));

    title.SetText("Midnight Parade of Lanterns");
    screen.Advance(0.9f);
    CHECK(screen.PlaceOf("First").x == 0);
    // Read while the band still rests, at 0.9 of its 1 second of waiting, so this is the full
    // distance from one copy to the next.
    const float distance = screen.PlaceOf("Second").x;
    // 0.1 second ends the wait, then the band runs at 60 a second. With a distance of 200 it runs
    // for 230 / 60 seconds, which takes the second copy from 200 to -30.
    screen.Advance(0.1f + (distance + 30) / 60);
    CHECK(screen.PlaceOf("Second").x == doctest::Approx(-30).epsilon(0.1));
    // Moved along only, the first copy would be at -230 by now. It has been put behind the second
    // instead, at 170, and this keeps the band endless.
    CHECK(screen.PlaceOf("First").x - screen.PlaceOf("Second").x == distance);
}

TEST_CASE("a picker is filled once, opens on its first value and answers the chosen one") {
    Screenful screen(R"(<layout extends="Widgets/PickerView"/>)");
    PickerView& picker = screen.At<PickerView>("");
    std::string chosen;
    const auto take = [&](const std::string& value) { chosen = value; };
    picker.Refresh({{"1999", "2000", "2001"}}, take, "2000", "");
    // The list is filled already, so this one is ignored: the value stays 2000, and 2001 can still
    // be tapped below.
    picker.Refresh({{"other"}}, take, "", "");
    CHECK_FALSE(screen.Sees("Panel"));
    CHECK(picker.HolderText() == "2000");

    picker.Refresh(std::nullopt, take, "", "Take");
    screen.Tap("=2001");
    screen.Advance(0.5f);
    screen.Tap("=Take");
    CHECK(chosen == "2001");
    CHECK_FALSE(screen.Sees("Panel"));

    picker.Refresh(std::nullopt, take, "", "Take");
    // The steps start from the 2001 chosen before: up past 2000 to 1999. Return then answers as
    // the tap on Take did.
    for (const Key key : {Key::Up, Key::Up, Key::Return}) screen.Press(key);
    CHECK(chosen == "1999");
    CHECK_FALSE(screen.Sees("Panel"));

    // Unlike Refresh this replaces the values. One that is not among them falls back to the first,
    // and with the added one there are three.
    picker.SetHolderText({"a", "b"}, "missing");
    picker.AddItem("c");
    screen.Frames(1);
    CHECK(picker.HolderText() == "a");
    CHECK(picker.picker->Items().size() == 3);
}

TEST_CASE("the bezel covers all beyond the design, on every shape of screen") {
    Screenful screen(R"(<layout with="group"><image color="white"/>
        <use layout="Overlays/Bezel" name="Bezel"/></layout>)");
    for (const auto& [width, height] : {std::pair{1136, 852}, {1420, 640}})
        for (const bool plain : {true, false}) {
            CAPTURE(width);
            const ScreenOfSize size(width, height);
            screen.At<Bezel>("Bezel").CheckBezelImage(plain);
            screen.Frames(1);
            const orrery::Picture picture = Screen::Screenshot();
            // The design of 1136 by 640 lies in the middle: a height of 852 leaves 106 rows above
            // and below it, a width of 1420 leaves 142 columns at each side.
            const int left = (width - 1136) / 2, top = (height - 640) / 2;
            CHECK(picture.At(left, top) == About{white});
            CHECK(picture.At(left + 1135, top + 639) == About{white});
            CHECK(picture.At(0, 0).r < 30);
            CHECK(picture.At(width - 1, height - 1).r < 30);
            CHECK(screen.At<Graphic>("Bezel/Left").IsEnabled() == (plain || !ScreenHelper::IsEnableResolution()));
        }
}

TEST_CASE("a shine follows the turn of a card, and rests while its back is seen") {
    Screenful screen(R"(<layout class="MoveFromRotate">
        <group name="Card" bind="targetA"/><group name="Shine" bind="targetB" anchor="center" width="10"/>
    </layout>)");
    // Up to 90 degrees the shine moves 50 to the left in step with the turn, then it rests. From
    // 270 on it comes back from the right: 315 is halfway to 360, so it is at 25.
    for (const auto& [turn, x] : {std::pair{0.f, 0.f}, {90, -50}, {180, -50}, {270, 50}, {315, 25}}) {
        screen.At("Card").SetRotationY(turn);
        screen.Frames(1);
        CHECK(screen.At("Shine").AnchoredPosition().x == doctest::Approx(x));
    }
}

TEST_CASE("a camera sees as wide on other screens as it was designed to") {
    // The angle shrinks on the higher and on the lower screen alike, so it can't be taken as
    // growing with the height.
    for (const auto& [height, degrees] : {std::pair{640, 26.f}, {852, 24.30f}, {568, 24.28f}}) {
        const ScreenOfSize size(1136, height);
        Screenful screen(R"(<layout class="CameraFOV" with="camera" fieldOfView="26"/>)");
        CHECK(screen.At<Camera>("").fieldOfView.value == doctest::Approx(degrees).epsilon(0.002));
    }
}

TEST_CASE("a copy of a template replaces the earlier one of its name") {
    Screenful screen(R"(<layout class="SetupPrefab">
        <group name="Place" bind="infos[0].parent"/><node name="Star" bind="infos[0].prefab" template="yes"/>
    </layout>)");
    screen.At<SetupPrefab>("").Item()->Setup({1, 2});
    screen.At<SetupPrefab>("").Item()->Setup({3, 4});
    // Without the replacement there would be two children here, and the name would fit both.
    CHECK(screen.At("Place").Object().ChildCount() == 1);
    CHECK(screen.At<Transform>("Place/Star").LocalPosition() == Vec3{3, 4, 0});
}

TEST_CASE("inactive views below a waker are built, and stay inactive") {
    Screenful screen(R"(<layout class="ForceAwakeView">
        <use layout="Overlays/Bezel" name="Bezel" active="no"/></layout>)");
    CHECK(Bezel::Instance == screen.At<Bezel>("Bezel"));
    CHECK_FALSE(Bezel::Instance->IsActivate());
}

TEST_CASE("a popup of choices opens on the first") {
    // B is on in the layout, so A can be on below only because Open chose it.
    Screenful screen(R"(<layout class="TogglePopup" with="group"><row with="ToggleGroup" bind="group">
        <toggle name="A" with="DisableToggle" bind="toggles[0]"/>
        <toggle name="B" with="DisableToggle" bind="toggles[1]" on="yes"/>
    </row></layout>)");
    TogglePopup& popup = screen.At<TogglePopup>("");
    popup.Open(New<Popup::Params>());
    CHECK((popup.toggles.at(0)->IsOn() && !popup.toggles.at(1)->IsOn()));
}

TEST_CASE("tips that are stopped and set up again change once in each term") {
    Screenful screen(R"(<layout extends="Widgets/TipView"/>)");
    TipView& view = screen.At<TipView>("");
    int tips = 0;
    const auto next = [&] { return std::to_string(++tips); };
    view.Setup(0, 1, next);
    screen.Advance(0.5f);
    view.Stop();
    CHECK_FALSE(screen.Sees("Message"));
    view.Setup(0, 1, next);
    // Counted after the second Setup, whatever that drew itself. The 2.2 seconds hold two full
    // terms of 1 second, hence two more tips; a first run that outlived Stop would add its own.
    const int before = tips;
    screen.Advance(2.2f);
    CHECK(screen.TextOf("Message") == std::to_string(before + 2));
}

TEST_CASE("a page of the help answers only to its own type, and bears fewer pictures than it has places") {
    Screenful screen(R"(<layout class="HelpPageView" with="group" page_Image_type="side">
      <group name="Page" bind="obj"><picture bind="image[0]"/><text name="Text" bind="description"/></group>
    </layout>)");
    using Type = HelpPageView::PAGE_IMAGE_TYPE;
    HelpPageView& page = screen.At<HelpPageView>("");
    page.Refresh(Type::SIDE, "mine", {});
    // The page is of the type side, so this text must not take the place of the first one.
    page.Refresh(Type::ONE, "another's", {});
    CHECK(screen.TextOf("Text") == "mine");
    CHECK((!page.SetActive(Type::ONE) && !screen.Sees("Page")));
}

TEST_CASE("the button that enhances sparkles only while an event raises the chances") {
    Screenful screen(R"(<layout extends="Widgets/ButtonEvent"/>)");
    ButtonEvent& button = screen.At<ButtonEvent>("");
    button.RefreshPrice("2,400");
    // Raised comes first, so the second turn shows that the sparkle goes out again on the same
    // button. The price is set once and must outlast both.
    for (const auto& [isRaised, beam] : {std::pair{true, "beam-glow"}, {false, "beam"}}) {
        button.Refresh("Enhance", Skin::Named("button-gold"), isRaised);
        CHECK(screen.Sees("Sparkle") == isRaised);
        CHECK(button.effectTop->sprite.value.Name() == beam);
        CHECK(screen.TextOf("Button") == "Enhance\n2,400");
    }
}

TEST_CASE("rays are left out at the lower picture quality") {
    for (const int quality : {0, 1}) {
        Setting::SetQuality(quality);
        Screenful screen(R"(<layout with="group"><use kit="Rays"/></layout>)");
        CHECK(screen.At<Image>("Rays").IsRunning() == (quality == 1));
    }
}

TEST_CASE("rows slide in, and are whole when their list was put away on the way") {
    Screenful screen(R"(<layout with="group"><use kit="RowList" name="List">
                        <group name="Row" bind="cell" with="CellView" template="yes" height="50"/></use></layout>)");
    RowList& list = screen.At<RowList>("List");
    list.Show<GameObject>(3, [](GameObject&, int) {});
    const auto presence = [&] {
        float sum = 0;
        for (const auto& row : list.scroller->ActiveCells()) sum += Rect::Of(row->Object()).alpha;
        return sum;
    };
    screen.Advance(0.1f);
    CHECK((presence() > 0 && presence() < 3));
    // Switched off in the middle of the slide. Had the slide begun anew afterwards, the sum would
    // be below 3 after 0.1 second, as it was the first time.
    list.Object().SetActive(false);
    screen.Advance(0.1f);
    list.Object().SetActive(true);
    screen.Advance(0.1f);
    CHECK(presence() == 3);
}

TEST_CASE("the address of a background video is added once, and replaced only when it is there") {
    BackgroundVideo::AddUri(1, "first");
    // Adding can't overwrite an address. ReplaceUri does that, and in turn adds nothing for a key
    // that is missing.
    CHECK_THROWS(BackgroundVideo::AddUri(1, "again"));
    CHECK((BackgroundVideo::ReplaceUri(1, "second") && !BackgroundVideo::ReplaceUri(2, "other")));
    CHECK((BackgroundVideo::FindUri(1) == "second" && !BackgroundVideo::FindUri(2)));
    BackgroundVideo::ClearUris();
    CHECK_FALSE(BackgroundVideo::RemoveUri(1));
}

}
