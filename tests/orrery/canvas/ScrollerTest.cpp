/*
 * Drives a Scroller and a Picker by drags, taps, wheel and keys, and checks the position, the
 * cells shown and the callbacks. SongList owns the list: it hands itself over as delegate in
 * OnBuild, is then asked for number, sizes and cells, and gets the tapped cell through OnSong.
 * Cells are 30 and 50 high in turn with gaps of 10, so two of them take 100 and cell 2n begins at
 * 100n; the expected positions follow from that. Advance lets time pass for glides and jumps, and
 * Frames runs what a reload left to do.
 */
#include "tests/support/Screenful.h"

#include "orrery/canvas/Picker.h"
#include "orrery/scene/Register.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

struct SongList : Component, ScrollerDelegate {
    Bound<Scroller> list{this, "list"};
    Bound<PickerCell> cell{this, "cell"};
    Field<int> count{this, "count", 2000};
    int chosen = -1;
    // Hooks that let a case throw, or reload the list, in the middle of the list's own calls.
    Delegate<void(int dataIndex)> whileMeasuring, whileFilling;

    void OnBuild() override { list->SetDelegate(*this); }
    void OnSong(PickerCell& song) { chosen = song.dataIndex; }
    int GetNumberOfCells(Scroller&) override { return count; }
    float GetCellViewSize(Scroller&, int dataIndex) override {
        whileMeasuring(dataIndex);
        return dataIndex % 2 ? 50 : 30;
    }
    CellView& GetCellView(Scroller& scroller, int dataIndex, int) override {
        PickerCell& made = scroller.GetCellView(*cell);
        // Comes after the cell is taken and before its text is written, so a hook that throws
        // leaves a half-made cell for the list to deal with.
        whileFilling(dataIndex);
        made.label->text = "Song " + std::to_string(dataIndex);
        return made;
    }
};

// Makes the class and its handler known by name, for class='SongList' and OnSong(self) in the
// layouts.
const Register<SongList> songList{"SongList", {{"OnSong", &SongList::OnSong}}};

std::string Songs(const std::string& attributes) {
    // The delimiter xml is needed because the layout contains a bracket followed by a quote, after
    // OnSong(self), which would end a plain raw string.
    return R"xml(<layout class="SongList">
      <list name="List" bind="list" width="300" height="200" gap="10" )xml" +
           attributes + R"xml(><use kit="ScrollBar"/></list>
      <group class="PickerCell" bind="cell" with="button" click="OnSong(self)" template="yes">
        <text bind="label"/></group>
      </layout>)xml";
}

}

TEST_CASE("a long list keeps only the cells in view") {
    // doctest runs the test from the top for each subcase, so each starts with a fresh list, and
    // the check at the very end applies to every one.
    Screenful screen(Songs(""));
    SongList& songs = screen.At<SongList>("");
    Scroller& list = *songs.list;
    // Song 3 spans 140 to 190, and Song 4 would begin at 200, just where the view ends.
    CHECK(screen.TextOf("List") == "Song 0\nSong 1\nSong 2\nSong 3");

    SUBCASE("a drag scrolls, glides on and is no click") {
        screen.Drag("=Song 3", {0, -150});
        const float released = list.ScrollPosition();
        screen.Advance(4);
        CHECK(released > 100);
        CHECK(list.ScrollPosition() > released + 100);
        CHECK(list.velocity == Vec2());
        CHECK(songs.chosen == -1);
    }
    SUBCASE("pulled beyond its start, it springs back") {
        screen.Drag("List", {0, 90});
        CHECK(list.ScrollPosition() < 0);
        screen.Advance(1);
        CHECK(list.ScrollPosition() == 0);
    }
    SUBCASE("a jump ends where it was asked to, and says so once") {
        int arrivals = 0;
        list.JumpToDataIndex(1001, 0.5f, 0.5f, Curve::Out, 0.5f, [&] { ++arrivals; });
        screen.Advance(1);
        // With both offsets at one half, the middle of cell 1001 rests in the middle of the view,
        // 100 down, where the tap finds it.
        screen.TapAt({100, 100});
        CHECK(songs.chosen == 1001);
        CHECK(arrivals == 1);
    }
    SUBCASE("a finger stops it where it is") {
        screen.Drag("=Song 3", {0, -150});
        screen.TapAt({100, 100});
        CHECK(list.velocity == Vec2());
    }
    SUBCASE("a jump that the player cuts short, or that sleeps on its way, still says that it is over") {
        int arrivals = 0;
        const auto jump = [&] { list.JumpToDataIndex(100, 0, 0, Curve::Out, 1, [&] { ++arrivals; }); };
        jump();
        screen.Drag("List", {0, -50});
        jump();
        screen.Wheel("ScrollBar", 1);
        jump();
        screen.Tap("ScrollBar");
        // One for each way of cutting in: the drag, the wheel and the tap on the bar. More would
        // mean that a jump reports twice.
        CHECK(arrivals == 3);
        jump();
        for (const bool active : {false, true}) list.Object().SetActive(active);
        screen.Advance(2);
        CHECK(arrivals == 4);
        CHECK(list.StartDataIndex() == 100);
    }
    SUBCASE("asleep, it remembers where it is to go") {
        for (const bool jumps : {false, true}) {
            list.Object().SetActive(false);
            list.ReloadData(1);
            if (jumps) list.JumpToDataIndex(7);
            list.Object().SetActive(true);
            screen.Frames();
            // ReloadData(1) goes to the end: 1000 pairs less the last gap make 99990, so the view
            // starts at 99790, just where cell 1995 ends. A jump asked for after the reload takes
            // precedence.
            CHECK(list.StartDataIndex() == (jumps ? 7 : 1995));
        }
    }
    SUBCASE("an owner that throws loses one cell, or its list, and no more") {
        const LogLines log;
        const auto stumble = [](int dataIndex) {
            if (dataIndex == 1) throw std::runtime_error("slipped");
        };
        songs.whileFilling = stumble;
        list.ReloadData();
        // Several frames, so that a cell tried again in each of them would show up as extra lines
        // in the log.
        screen.Frames(9);
        CHECK(screen.TextOf("List") == "Song 0\nSong 2\nSong 3");
        songs.whileMeasuring = stumble;
        list.ReloadData();
        screen.Frames(9);
        CHECK(list.NumberOfCells() == 0);
        CHECK(std::ranges::count(log.text, '\n') == 2);
    }
    SUBCASE("an owner may reload it while it fills a cell") {
        songs.whileFilling = [&](int) {
            // The exchange lets only the first call reload; otherwise each reload would fill a
            // cell and start the next one.
            if (std::exchange(songs.count.value, 1) != 1) list.ReloadData();
        };
        list.SetScrollPosition(5000);
        screen.Frames();
        CHECK(screen.TextOf("List") == "Song 0");
    }
    SUBCASE("the wheel and the bar stop at the end") {
        screen.Wheel("List", -2);
        screen.Advance(1);
        CHECK(list.ScrollPosition() == doctest::Approx(192));
        // Taps the bar near its lower end, so that the next turn of the wheel would carry the list
        // beyond its last cell.
        screen.TapAt({295, 194});
        screen.Wheel("List", -2);
        screen.Advance(1);
        CHECK(list.EndDataIndex() == 1999);
        // Upright, 0 is the end here, whereas ReloadData counts it as 1.
        CHECK(list.NormalizedPosition(Upright) == 0);
    }
    SUBCASE("it can become short, and empty") {
        list.SetScrollPosition(5000);
        for (const int count : {2, 0}) {
            songs.count = count;
            list.ReloadData(1);
            screen.Frames();
            CHECK(screen.TextOf("List") == (count ? "Song 0\nSong 1" : ""));
        }
    }
    // Cells that leave the view are used again, so even a jump across a thousand of them adds no
    // more children.
    CHECK(list.Content().Object().ChildCount() <= 6);
}

TEST_CASE("a list that loops has no end, and one that snaps tells where it rests") {
    Screenful screen(Songs("loop='yes' snap='yes'"));
    SongList& songs = screen.At<SongList>("");
    songs.count = 6;
    songs.list->ReloadData();
    int rested = -1;
    songs.list->Snapped.Add([&](int dataIndex) { rested = dataIndex; });
    for (int notch = 1; notch <= 20; ++notch) {
        for (const float part : {0.25f, 0.75f}) screen.Wheel("List", part);
        screen.Advance(0.3f);
        // Two parts make one notch, and each notch goes back by one cell. The 24 keeps the sum
        // positive: the third gives 23 % 6 = 5, already past the start.
        REQUIRE(rested == (2 + 24 - notch) % 6);
    }
    screen.Drag("List", {0, -77});
    screen.Advance(3);
    screen.TapAt({100, 100});
    CHECK(songs.chosen == rested);
}

TEST_CASE("a list in a column knows its size before it is first laid out") {
    Screenful screen(R"(<layout class="SongList"><column name="Page" height="300" active="no">
        <group height="100"/><list bind="list" grow="1" gap="10"/></column>
      <group class="PickerCell" bind="cell" template="yes"><text bind="label"/></group></layout>)");
    screen.root->Find("Page")->SetActive(true);
    Scroller& list = *screen.At<SongList>("").list;
    list.JumpToDataIndex(20, 0.5f, 0.5f);
    // Cell 20 begins at 1000 and its middle is 15 further; half of the view, (300 - 100) / 2, goes
    // off. No frame has run since the page woke up, so the jump itself needs the list's size.
    CHECK(list.ScrollPosition() == 1000 + 15 - 100);
}

TEST_CASE("a picker chooses what is in its middle, or what the player has turned it to") {
    Screenful screen("<layout><use kit='Picker' name='Month' width='200' items='April May June July' selected='3'/>"
                     "<use kit='Button' name='Next' y='300' width='200'/></layout>");
    Picker& month = screen.At<Picker>("Month");
    screen.Tap("=June");
    CHECK(month.Selected() == 2);
    screen.Press(Key::Up);
    CHECK(month.Selected() == 1);
    screen.Drag("Month", {0, 40});
    screen.Advance(1);
    CHECK(month.Selected() == 0);
    // PageDown goes to the last item, 3, and Up back to 2. Tab moves on to the button, so Down
    // must no longer reach the picker.
    for (const Key key : {Key::PageDown, Key::Up, Key::Tab, Key::Down}) screen.Press(key);
    CHECK(month.Selected() == 2);
    screen.Advance(1);
    CHECK(month.Selected() == 2);
}
