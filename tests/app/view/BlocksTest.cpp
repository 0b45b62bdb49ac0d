#include "tests/app/view/Support.h"

#include "app/view/parts/Carousel.h"
#include "app/view/parts/MenuItems.h"
#include "app/view/popups/PopupRoot.h"
#include "data/AssetSounds.h"
#include "data/TimeControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/canvas/Layout.h"

namespace kestrava {

namespace {

struct Blocks {
    template <class T>
    T& Part(const char* name) {
        return *game.WaitFor(name).GetBelow<T>();
    }

    Session game{{.start = Session::Start::Tables}};
    GameObject& sheet = Layout::Open("Widgets/Blocks", PopupRoot::Instance->Object());
};

}

TEST_CASE_FIXTURE(Blocks, "pages turn by themselves, by arrows, dots and swipes, and round the end") {
    Carousel& carousel = Part<Carousel>("Carousel");
    std::string heard;
    bool isHeld = false;
    carousel.isHeld = [&] { return isHeld; };
    carousel.PageJumpComplete.Add([&](int page) { heard += std::to_string(page); });
    carousel.SetPages(3, *sheet.Find("Page")->Get<CellView>(), [](CellView&, int) {});
    game.Advance(16);
    CHECK(heard == "120");

    isHeld = true;
    for (const char* control : {"Previous", "Dots/1"}) {
        game.Tap(control);
        game.Advance(6);
    }
    game.Drag("Pages", {-320, 0}, 1);
    game.Advance(2);
    CHECK(heard == "120212");
    CHECK(game.Sees("Pages/2"));
    CHECK(carousel.dots.at(2).IsOn());

    carousel.SetPages(1, *sheet.Find("Page")->Get<CellView>(), [](CellView&, int) {});
    CHECK_FALSE(game.Sees("Next"));
    CHECK(carousel.dots.size() == 1);
}

TEST_CASE_FIXTURE(Blocks, "a countdown shows its two largest units, and ends once however often it was started") {
    TimeLeft& time = Part<TimeLeft>("TimePill");
    int ends = 0;
    time.CountDownTo(TimeControl::CurrentTime() + TimeSpan(25, 0, 30), [&] { ++ends; });
    CHECK(time.text.value == "1d 1h");
    time.CountDownTo(TimeControl::CurrentTime() + TimeSpan(0, 10, 5), [&] { ++ends; });
    game.Advance(3);
    CHECK(time.text.value == "10m 2s");
    time.CountDownTo(TimeControl::CurrentTime() + TimeSpan(0, 0, 2), [&] { ++ends; });
    game.Advance(5);
    CHECK(time.text.value == TimeLeft::InWords({}));
    CHECK(ends == 1);
    CHECK(TimeLeft::InBrief({23, 30, 5}) == "23h 30m");
    CHECK(TimeLeft::InBrief({164, 45, 57}) == "6d");
    CHECK(TimeLeft::InBrief({0, 0, 59}) == "59s");
    CHECK(TimeLeft::AsClock({164, 45, 57}) == "164:45:57");
    CHECK(TimeLeft::AsLongClock({164, 45, 57}) == "06:20:45:57");
    CHECK(TimeLeft::InDays({164, 45, 57}, 40405001) == "6d 20:45:57 left");
}

TEST_CASE_FIXTURE(Blocks, "a menu keeps one group open, and tells only what the player chooses") {
    auto &first = Part<GuideParentMenuItemView>("First"), &second = Part<GuideParentMenuItemView>("Second");
    std::vector<int> chosen;
    const auto choose = [&](int code) { chosen.push_back(code); };
    first.SetItem({.codes = {1, 2}, .childTitle = {"a", "b"}, .selectCode = 2}, choose);
    second.SetItem({.codes = {7, 8, 9}, .childTitle = {"x", "y", "z"}, .remain = true}, choose);
    CHECK(first.FindChild(2)->itemToggle->IsOn());
    CHECK(second.FindChild(7)->itemToggle->IsOn());
    CHECK(second.remainedTime->text.value == "Sale ended");
    for (const char* control : {"First/Head", "Second/Head", "=z"}) {
        game.Tap(control);
        game.Advance(0.3f);
    }
    CHECK(chosen == std::vector{9});
    CHECK(second.childItemGroup->Height() == 156);
    CHECK_FALSE(game.Sees("=a"));
    CHECK_FALSE(game.Sees("Second/Head/Chosen"));  // its entry is
    second.SetItemText({.title = "an entry itself"});
    CHECK(game.Sees("Second/Head/Chosen"));
}

TEST_CASE_FIXTURE(Blocks, "a thrown list runs freely at first, and is braked later") {
    const ScrollRect& list = Part<ScrollRect>("Thrown");
    game.Drag("Thrown", {0, -70}, 0.1f);
    CHECK(list.decelerationRate > 0.5f);
    game.Advance(3);
    CHECK(list.Offset().y > 200);
    CHECK(list.velocity == Vec2());
}

TEST_CASE("a popup that waits for its clip takes neither key nor click until then") {
    Session game;
    const Ref<Popup> popup = ViewControl::OpenPopup("System/Popup_Notice_2Btn", Question());
    game.Frames(1);
    bool hasEnded = false;
    popup->LockWhilePlaying(popup->contentsBase.animation, [&] { hasEnded = true; });
    popup->OnBack();
    popup->btnOk.button->Press();
    CHECK(popup->IsOpened());
    game.Advance(0.5f);
    CHECK(hasEnded);
    game.Tap("Ok");
    CHECK_FALSE(game.Sees("Ok"));
}

TEST_CASE("every sound that a layout names is packed") {
    const std::string lead = " sound=\"";
    for (const Path& file : Files::List(Folders::Assets() / "layouts", "*.xml", Files::Depth::Tree)) {
        const std::string text = Files::Read(file);
        for (size_t at = text.find(lead); at != text.npos; at = text.find(lead, at)) {
            at += lead.size();
            const std::string name = text.substr(at, text.find('"', at) - at);
            if (name.starts_with('$')) continue;
            INFO(file.string(), ": ", name);
            CHECK_FALSE(Files::List(Folders::Assets(), AssetSounds::Named(name), Files::Depth::Tree).empty());
        }
    }
}

}
