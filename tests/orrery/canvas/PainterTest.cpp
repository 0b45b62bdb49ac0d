/*
 * Builds small layouts with Screenful, takes screenshots and compares single pixels, or the number
 * of draw calls, with fixed expectations. Coordinates count from the upper left corner of a window
 * of 1136 by 640, and what no graphic covers is black. Textures are set from code once the layout
 * stands, since it only names the pictures. Skins on disk, background jobs and Text::lookUp
 * outlive a single Screenful, so the cases that touch them wait for them or put them back.
 */
#include "tests/support/Screenful.h"

#include "orrery/base/Background.h"
#include "orrery/base/files/Files.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/canvas/graphics/Backdrop.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/draw/Renderer.h"
#include "tests/support/Pixels.h"

#include <future>

using namespace orrery;

TEST_CASE("the canvas draws in order, faded, clipped and filled as the layout says") {
    Screenful screen(R"(<layout>
      <canvas depth="1"><image color="#0000FF" width="10" height="10"/></canvas>
      <image color="#FF0000" width="20" height="20"/>
      <group x="100" width="20" height="20" alpha=".5"><image color="white"/></group>
      <group x="200" width="20" height="20" clip="yes"><image color="#00FF00" width="40"/></group>
      <image x="300" width="100" height="20" fill="horizontal" amount=".3"/>
      <image x="400" width="100" height="100" fill="radial" amount=".25"/>
      <image x="500" width="200" height="40" skin="fill12"/>
      <picture name="Photo" x="700" width="100" height="100" round="30" fit="cover"/>
      <image x="900" width="100" height="100" fill="radial" amount=".25" band="20"/>
      <picture name="Soft" x="1010" width="100" height="100" soft="20"/>
      <group y="200" width="100" height="60" clip="yes" corner="20"><image color="white"/></group>
      <picture name="Tile" x="300" y="200" width="100" height="100" round="30" stands="yes"/>
      <group x="200.4" y="200" width="20.2" height="20" clip="yes"><image color="white" x="0.4"/></group>
      </layout>)");
    Picture stripes(300, 100, red);
    // To cover its square, Photo shows the middle 100 of the 300 columns, 100 to 199. Green fills
    // 95 to 204, so red at 702 or 797 would mean that the part is shifted or the whole picture
    // squeezed in.
    stripes.Copy(Picture(110, 100, green), 95, 0);
    screen.At<RawImage>("Photo").texture = New<Texture>(stripes);
    for (const char* plain : {"Soft", "Tile"})
        screen.At<RawImage>(plain).texture = New<Texture>(Picture(100, 100, white));

    const Picture shot = Screen::Screenshot();
    // Many points lie close on either side of an edge: a fill of .3 across 100 ends between 329
    // and 330. The band of 20 ends in round caps of radius 10: 942, 10 is 8 from the middle of the
    // cap at 950, 10, while 941, 1 is almost 13 away. In the soft picture the pixel at 1020 is
    // 10.5 of 20 inside, t = 0.525, and t * t * (3 - 2 * t) * 255 is 137.
    const std::tuple<int, int, Color32> expected[] = {
        {5, 5, blue},      {15, 15, red},
        {20, 15, black},   {110, 10, {128, 128, 128}},
        {219, 10, green},  {220, 10, black},
        {329, 10, white},  {330, 10, black},
        {480, 20, white},  {480, 80, black},
        {420, 20, black},  {500, 0, black},
        {500, 20, white},  {600, 0, white},
        {699, 20, white},  {699, 39, black},
        {702, 50, green},  {797, 50, green},
        {703, 3, black},   {942, 10, white},
        {941, 1, black},   {990, 57, white},
        {990, 62, black},  {1060, 50, white},
        {1031, 50, white}, {1020, 50, {137, 137, 137}},
        {1010, 0, black},  {50, 200, white},
        {3, 203, black},   {3, 220, white},
        {303, 203, black}, {300, 299, white},
        {96, 256, black},  {220, 210, white},  // snapped outwards, yet whole
    };
    for (const auto& [x, y, color] : expected) CHECK_MESSAGE(shot.At(x, y) == About{color}, x << ", " << y);
}

TEST_CASE("what a Magnifier enlarges has sharp edges") {
    // Counts the pixels whose green is from 41 to 214, the blends of black and white along an
    // edge. The argument goes straight into the group's tag, so it must begin with a space.
    const auto grey = [](const std::string& more) {
        Screenful screen("<layout><group width='200' height='100' scale='4' pivot='top left'" + more +
                         "><text text='Kestrel' size='20'/><text text='12' size='20' y='40'/>"
                         "<image y='70' width='40' height='20' skin='fill12'/></group></layout>");
        const Picture shot = Screen::Screenshot();
        int count = 0;
        for (int y = 0; y < shot.Height(); ++y)
            for (int x = 0; x < shot.Width(); ++x) count += shot.At(x, y).g > 40 && shot.At(x, y).g < 215;
        return count;
    };
    CHECK(grey(" with='Magnifier'") * 2 < grey(""));
}

TEST_CASE("a scroll area fades out where it goes on, and shows its ends whole") {
    Screenful screen(R"(<layout>
      <scroll name="Area" width="20" height="100"><image color="white" height="200"/></scroll></layout>)");
    // The content is 200 high in a view of 100, so the offset runs from 0 to 100. The other two
    // numbers are the red of the first and the last row: 16 where the content goes on, 255 where
    // it ends.
    for (const auto& [offset, top, bottom] : {std::tuple{0, 255, 16}, {50, 16, 16}, {100, 16, 255}}) {
        screen.At<ScrollRect>("Area").SetOffset({0, float(offset)});
        const Picture shot = Screen::Screenshot();
        CHECK(int(shot.At(10, 0).r) == doctest::Approx(top).epsilon(0.1));
        CHECK(int(shot.At(10, 99).r) == doctest::Approx(bottom).epsilon(0.1));
        CHECK(shot.At(10, 50) == About{white});
    }
}

TEST_CASE("what clips within a scroll area fades as that does, and keeps its other edge and its corners") {
    Screenful screen(R"(<layout><scroll name="Area" width="100" height="100"><group name="List" height="200">
      <group name="Frame" y="40" height="100" clip="yes" corner="20"><image color="white"/></group>
      </group></scroll></layout>)");
    const Picture shot = Screen::Screenshot();
    CHECK(shot.At(50, 40) == About{white});
    CHECK(shot.At(1, 41) == About{black});
    CHECK(shot.At(50, 90) == About{white});
    // The Frame runs on to 140, so its lower corners are out of view and the area's fade alone
    // acts on the last row: 0.5 / 8 * 255 = 16.
    CHECK(int(shot.At(1, 99).r) == doctest::Approx(16).epsilon(0.1));
    screen.At("Area/List/Frame").SetHeight(58);  // it ends before the area does
    // Row 95 is 4.5 from the area's end, and 4.5 / 8 * 255 is 143. Measured from the Frame's own
    // end at 98 it would be about 80.
    CHECK(int(Screen::Screenshot().At(50, 95).r) == doctest::Approx(143).epsilon(0.1));
}

TEST_CASE("what clips within round corners does not stick out of them") {
    Screenful screen(R"(<layout><group width="100" height="100" clip="yes" corner="20">
      <group clip="yes"><image color="white"/></group></group></layout>)");
    const Picture shot = Screen::Screenshot();
    CHECK(shot.At(2, 2) == About{black});
    CHECK(shot.At(50, 0) == About{white});
}

TEST_CASE("what clips and turns in perspective cuts nothing off itself") {
    Screenful screen(R"(<layout><canvas name="Near" perspective="300">
      <group name="Card" anchor="center" width="200" height="200" rotationY="50"><image color="white"/></group></canvas></layout>)");
    const Picture whole = Screen::Screenshot();
    screen.At("Near/Card").clips = true;
    const Picture clipped = Screen::Screenshot();
    int missing = 0;
    for (int y = 0; y < whole.Height(); ++y)
        for (int x = 0; x < whole.Width(); ++x) missing += clipped.At(x, y).r < whole.At(x, y).r;
    // This pixel is 72 right of the middle, while the turned card without perspective reaches 100
    // * cos 50°, or 64. It is on the side that comes nearer, which a clip box of the flat shape
    // would cut.
    CHECK(whole.At(640, 320) == About{white});
    CHECK(missing == 0);
}

TEST_CASE("a skin that was drawn once is found on disk again") {
    Screenful screen(R"(<layout><image width="200" height="100" skin="fill12"/></layout>)");
    const auto corner = [](int height) {
        const ScreenOfSize size(height * 1136 / 640, height);
        return Screen::Screenshot().At(0, 0);
    };
    CHECK(corner(900) == About{black});
    // The skin is stored by a background job, so the files are complete only after this.
    Background::Finish();
    const Path skins = Folders::Cache() / "skins";
    // Files of the same length, but all 0xFF, read as opaque white. A white corner can then come
    // only from the disk, for a skin drawn anew leaves its round corner black.
    for (const Path& file : Files::List(skins)) Files::Write(file, std::string(Files::Size(file), '\xFF'));
    corner(640);  // a window of another size lets go of what was drawn for this one
    CHECK(corner(900) == About{white});
    Files::DeleteFolder(skins);
}

TEST_CASE("a photo for the frame does not wait until the disk has taken what is stored") {
    std::promise<void> shown;
    std::atomic<int> late = 0;
    // Each job blocks until the promise is kept or five seconds are over, and counts the latter.
    // It refers to late, so Finish has to come before the check.
    const auto store = [&late, end = shown.get_future().share()] {
        late += end.wait_for(std::chrono::seconds(5)) == std::future_status::timeout;
    };
    // If the photo had to queue behind these jobs, it would be missing from the screenshot, or
    // arrive only after they had timed out.
    for (int i = 0; i < 50; ++i) Background::Do(store);
    Screenful screen(R"(<layout><image skin="stage.jpg"/></layout>)");
    CHECK_FALSE(Screen::Screenshot().At(568, 320) == About{black});
    shown.set_value();
    Background::Finish();
    CHECK(late == 0);
}

TEST_CASE("a screen of kit parts and texts takes one draw call, at any size of the window") {
    Screenful screen(R"(<layout><use kit="PopupFrame" title="Cards" icon="cards"/>
      <use kit="Button" width="200" text="Take 12"/><use kit="Gauge" value=".5"/><text text="3,204"/></layout>)");
    for (const int height : {640, 1080}) {
        const ScreenOfSize size(height * 1136 / 640, height);
        screen.Frames();
        Screen::Screenshot();
        CHECK(Renderer::DrawCalls() == 1);
    }
}

TEST_CASE(
    "a picture shares the call of what lies around it, stays smooth when it is small, and shows what is written") {
    Screenful screen(R"(<layout><use kit="Button" width="200" text="Take 12"/>
      <picture name="Photo" width="100" height="100"/><text text="3,204"/>
      <group name="Enlarged" x="300" width="33.25" height="33" scale="4" pivot="top left" with="Magnifier">
        <picture name="Photo"/></group>
      </layout>)");
    Picture stripes(400, 400, white);
    // Columns alternate between black and white. At a quarter of the size each pixel averages two
    // of each, hence 128, where picking single columns would give one or the other.
    for (int x = 0; x < 400; x += 2) stripes.Copy(Picture(1, 400, black), x, 0);
    const Ptr<Texture>& photo = screen.At<RawImage>("Photo").texture = New<Texture>(stripes);
    screen.At<RawImage>("Enlarged/Photo").texture = photo;

    const Picture shot = Screen::Screenshot();
    CHECK(Renderer::DrawCalls() == 1);
    for (const int x : {0, 51, 99, 301}) CHECK(shot.At(x, 50) == About{{128, 128, 128}});
    // At 400 pixels each column has a pixel of its own again, so neighbours differ by almost the
    // full range. A small copy kept from before would still be grey.
    screen.At<RawImage>("Photo").GetRect().SetScale(4);
    CHECK(std::abs(Screen::Screenshot().At(50, 50).r - Screen::Screenshot().At(51, 50).r) > 200);
    photo->Write(Picture(400, 400, red));
    CHECK(Screen::Screenshot().At(51, 50) == About{red});
}

TEST_CASE("a backdrop keeps the picture of a scene that has been hidden, and its shape in another window") {
    Screenful screen(R"(<layout><image name="Scene" anchor="center" size="100" color="#FF0000"/>
      <canvas depth="1"><backdrop name="Backdrop" color="#0000FF/50"/></canvas></layout>)");
    Screen::Screenshot();
    screen.root->Find("Scene")->Hide();
    CHECK(Screen::Screenshot().At(568, 320) == About{{128, 0, 128}});
    const ScreenOfSize tall(1136, 1280);
    // The kept picture doubles to fill twice the height, so the red square reaches 100 from the
    // middle instead of 50. A picture stretched only upwards would show no red at 75.
    CHECK(Screen::Screenshot().At(568 + 75, 640) == About{{128, 0, 128}});
}

TEST_CASE("a label follows the language until code writes it") {
    std::string language = "en";
    // Set before the layout is built, so that @1 and @2 go through it. It holds language by
    // reference and is shared by all texts, hence the reset at the end.
    Text::lookUp = [&](int code) { return language + std::to_string(code); };
    Screenful screen("<layout><text name='A' text='@1'/><text name='B' text='@2'/></layout>");
    screen.At<Text>("B").text = "mine";
    language = "ja";
    Text::Retranslate();
    screen.Frames();
    CHECK(screen.TextOf("Stage") == "ja1\nmine");
    Text::lookUp = nullptr;
}
