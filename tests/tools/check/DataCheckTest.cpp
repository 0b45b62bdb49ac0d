/*
 * Runs DataCheck twice: over everything that the game names, which must give no problem, and over
 * small made-up sources and layouts with planted mistakes. One checker gathers the problems of all
 * its calls, and the test compares the whole list at the end.
 */
#include "tools/check/DataCheck.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

#include <doctest/doctest.h>

using namespace kestrava;
using namespace orrery;

TEST_CASE("all that the game names is there and can be loaded") {
    CHECK(Strings::Join(DataCheck().Everything(), "\n") == "");
}

TEST_CASE("what is missing is told with file and line") {
    DataCheck check;
    // What is right stands beside what is wrong: the name in the comment, the two plain numbers
    // and text 630000002 must not be reported.
    check.Source("Shop.cpp", R"(Open("Custom/Popup_Nothing", "System/Popup_Notice_1Btn");   // "ic-comment"
        Play("boom.a.bytes", "easy.a.bytes"); icon = "ic-nothing"; Skin::Named("pill");
        GetString(999999991), GetString(630000002), 20'000'000, 0.123456789)");
    const Path layout = Folders::Home() / "Shop";
    Files::Write(layout.string() + ".xml", "<layout>\n<text text='@999999992'/></layout>");
    check.Layout(layout);
    for (const char* name : {"src/data/URLsControl.h", "src/features/cards/CardItem.h", "src/wiring/Pushes.cpp"})
        check.Direction(name, "#include \"client/Client.h\"\n#include \"features/store/StorePopup.h\"");
    check.Direction("src/features/goods/ProvideControl.cpp", "#include \"features/goods/ProvideAssist.h\"");
    check.Lifetimes("Shop.h", R"(    static inline std::map<int, Ptr<Offer>> offers{{1, {}}};
    static inline PerRun<int> count{3};
    static Offer Find(int code) { return offers.at(code); }
static const Register<Shop> shop{"Shop"};
bool isOpen = false;)");
    // Compared as a whole, so one problem too many or another order fails as well.
    CHECK(
        check.Problems() ==
        std::vector<std::string>{
            "Shop.cpp:1: there is no layout 'Custom/Popup_Nothing'",
            "Shop.cpp:2: there is no sound 'boom.a.bytes'",
            "Shop.cpp:2: there is no skin 'ic-nothing'",
            "Shop.cpp:3: there is no text 999999991",
            layout.string() + ".xml:2: there is no text 999999992",
            "src/data/URLsControl.h:2: 'features/store/StorePopup.h' lies on a floor above",
            "src/features/cards/CardItem.h:2: 'features/store/StorePopup.h' is a view of another feature; see src/features/shared",
            "src/features/goods/ProvideControl.cpp:1: 'features/goods/ProvideAssist.h' shows something, and a controller only knows it",
            "Shop.h:1: is 'offers' PerRun or PerProcess?",
            "Shop.h:5: is 'isOpen' PerRun or PerProcess?",
        });
}
