/*
 * Checks where layouts put their rectangles, and that sizes set from code, texts and changes of
 * the window lead to the right places. PlaceOf gives a box counted from the upper left corner, in
 * units of which the window is 640 high, while a Rect's own offsets count upwards. A change made
 * after the layout was built shows once Frames has run, or at once after a Rebuild.
 */
#include "tests/support/Screenful.h"

#include "orrery/base/text/Format.h"
#include "orrery/canvas/graphics/Text.h"
#include "tests/support/Pixels.h"

using namespace orrery;

template <>
struct doctest::StringMaker<Box> {
    // The temporary string lives until the return value is made, and doctest's String copies the
    // characters.
    static String convert(const Box& box) {
        return Format("{0} {1} {2} {3}", box.x, box.y, box.width, box.height).c_str();
    }
};

TEST_CASE("a layout's measures put a rectangle in its place") {
    // Distances count inwards from the anchor: at the bottom right, x is 1136 - 100 - 10 = 1026
    // and y is 640 - 50 - 20 = 570. Two opposite sides give the size, 1136 - 24 - 12 = 1100. The
    // pivot moves nothing by itself, but a scale grows around it.
    const std::pair<const char*, Box> cases[] = {
        {"", {0, 0, 1136, 640}},
        {"x='10' y='20' width='100' height='50'", {10, 20, 100, 50}},
        {"x='10' y='20' width='100' height='50' pivot='center'", {10, 20, 100, 50}},
        {"x='10' y='20' width='100' height='50' anchor='bottom right'", {1026, 570, 100, 50}},
        {"x='10' y='20' width='100' height='50' anchor='center'", {528, 315, 100, 50}},
        {"width='100' height='50' anchor='right'", {1036, 295, 100, 50}},
        {"x='24' right='12' bottom='88' height='2'", {24, 550, 1100, 2}},
        {"width='100' height='50' scale='2' pivot='center'", {-50, -25, 200, 100}},
    };
    for (const auto& [attributes, place] : cases) {
        CAPTURE(attributes);
        CHECK(Screenful(Format("<layout><group name='A' {0}/></layout>", attributes)).PlaceOf("A") == place);
    }
}

TEST_CASE("position, offsets and size are views of one state, and follow the screen") {
    Screenful screen("<layout><group name='A' x='100' right='36' y='40' height='200'/></layout>");
    Rect& rect = screen.At("A");
    // Offsets are taken from the top edge with y upwards, so the lower edge is at -(40 + 200).
    CHECK(rect.OffsetMin() == Vec2{100, -240});
    rect.SetLocalPosition({0, 0, 0});
    // Local position 0 is the parent's middle, 320 below the top edge that A is anchored to.
    CHECK(rect.AnchoredPosition() == Vec2{0, -320});
    rect.SetOffsets({10, -110}, {-10, -10});
    CHECK(screen.PlaceOf("A") == Box{10, 10, 1116, 100});

    const ScreenOfSize wide(2560, 1280);
    screen.Frames();
    // At a height of 1280 pixels a unit is two pixels, so the window is 1280 units wide and 10 go
    // off on either side.
    CHECK(screen.PlaceOf("A") == Box{10, 10, 1260, 100});
}

TEST_CASE("rows, columns and grids place their active children") {
    Screenful screen(R"(<layout>
      <row name="Row" width="300" height="40" pad="10 0" gap="5">
        <image name="Back" free="yes"/>
        <group name="A" width="50" height="20"/> <group name="Asleep" width="99" active="no"/>
        <group name="B" grow="1"/> <group name="C" grow="3"/>
      </row>
      <column name="Column" y="100" width="200" height="fit" pad="8" gap="4">
        <group name="A" height="30"/>
        <grid name="Grid" cell="50 20" gap="10" centered="yes"><group/><group/><group/><group name="Last"/></grid>
      </column></layout>)");
    CHECK(screen.PlaceOf("Row/Back") == Box{0, 0, 300, 40});
    CHECK(screen.PlaceOf("Row/A") == Box{10, 10, 50, 20});
    // Of 300, the padding takes 20, A 50 and two gaps 10; the sleeping child takes neither width
    // nor gap. The 220 left are shared 1 to 3, as 55 and 165.
    CHECK(screen.PlaceOf("Row/B") == Box{65, 0, 55, 40});
    CHECK(screen.PlaceOf("Row/C") == Box{125, 0, 165, 40});
    CHECK(screen.PlaceOf("Column") == Box{0, 100, 200, 100});
    // Within 184 only three cells of 50 fit with their gaps, so Last is alone in the second line,
    // centred at 8 + (184 - 50) / 2 = 75. The column's height is 8 + 30 + 4 + 50 + 8 = 100.
    CHECK(screen.PlaceOf("Column/Grid/Last") == Box{75, 172, 50, 20});

    screen.root->Find("Column/A")->SetActive(false);
    screen.Frames();
    CHECK(screen.At("Column").Height() == 66);

    Destroy(screen.root->Find("Row/A"));  // it leaves no gap in the frame that is still drawn
    screen.At("Row").Rebuild();
    CHECK(screen.PlaceOf("Row/B").x == 10);
}

TEST_CASE("a column grows with its text up to its limit, and a text gives way in a row that is too short") {
    Screenful screen(R"(<layout>
      <column name="Note" width="200" height="fit" max="200 96">
        <text name="Text" wrap="yes" line="24" text="Short"/></column>
      <row name="Label" width="100" height="40">
        <group width="30"/><text name="Text" text="Much too long for this row"/></row>
      </layout>)");
    CHECK(screen.At("Note").Height() == 24);
    CHECK(screen.PlaceOf("Label/Text") == Box{30, 0, 70, 40});

    screen.At<Text>("Note/Text").text = "A sentence that needs two of these lines.";
    screen.Frames();
    CHECK(screen.At("Note").Height() == 48);
    screen.At<Text>("Note/Text").text = std::string(400, 'm');
    screen.Frames();
    // The unbroken word would need more lines, but the limit of 96 leaves it four of 24.
    CHECK(screen.At("Note/Text").Height() == doctest::Approx(96));
}

TEST_CASE("a size from code outlasts a move by a clip") {
    Screenful screen("<layout><group name='Frame' width='100' height='40'/></layout>");
    screen.At("Frame").SetWidth(300);
    screen.At("Frame").SetX(8);
    // SetX must not place the rectangle anew from the layout's measures, or the width would fall
    // back to 100.
    CHECK(screen.PlaceOf("Frame") == Box{8, 0, 300, 40});
}

TEST_CASE("a part that can't be laid out is named, and the others get their places") {
    Screenful screen(R"(<layout><group name="Empty" height="fit"/>
                        <row name="Row" height="9"><group height="30"/></row></layout>)");
    struct Broken : Element {
        std::optional<float> Measure(Axis) const override { throw std::runtime_error("slipped"); }
    };
    const LogLines log;
    screen.root->Find("Empty")->Add<Broken>();
    // Gives the row a reason to be laid out in the same pass as the part that throws; it grows
    // from 9 to its child's 30 only if the pass goes on.
    screen.At("Row").SetFits(Upright, true);
    screen.Frames();
    CHECK(screen.At("Row").Height() == 30);
    CHECK(log.text.ends_with("/Empty: slipped\n"));
}
