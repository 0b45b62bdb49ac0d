#include "tests/support/Screenful.h"

#include "orrery/canvas/Layout.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Register.h"
#include "tests/support/Pixels.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

struct Shelf : Component {
    struct Item : Members {
        Bound<Button> button{this, "button"};
        Bound<Text> price{this, "price"};
    };
    Bound<Text> title{this, "title"};
    List<Item> items{this, "items"};
    List<Bound<GameObject>> stars{this, "stars"};

    void OnBuy(int index) { bought = index; }
    int bought = 0;
};

struct BigShelf : Shelf {
    Field<float> height{this, "height"};
};

const Register<Shelf> shelf{"Shelf", {{"OnBuy", &Shelf::OnBuy}}};
const Register<BigShelf> bigShelf{"BigShelf"};

/// What opening such a layout is told.
std::string Try(const std::string& text) try {
    const Screenful screen(text);
    return "";
} catch (const LayoutError& error) {
    return error.what();
}

}

TEST_CASE("a layout builds on others and binds lists, records and calls") {
    Layout::folder = Folders::Project() / "tests/orrery/canvas/layouts";
    Stage stage;
    BigShelf& made = Layout::Open<BigShelf>("BigShelf", stage.object);
    Layout::folder.clear();
    CHECK(made.height == 2.5f);
    CHECK(made.title->text.value == "Cards");
    CHECK(made.title->size == 20);
    CHECK(made.stars.at(0)->Find("Label")->Get<Text>()->text.value == "New: Aurora");
    CHECK(made.stars.at(1)->ChildCount() == 0);
    CHECK(made.items.at(1).price->text.value == "120");
    made.items.at(1).button->Press();
    CHECK(made.bought == 1);

    // The copy of a template calls the shelf that it stands in.
    GameObject& offer = *made.Object().Find("Offer");
    CHECK_FALSE(offer.IsAwake());
    offer.Copy(made.Object()).GetBelow<Button>()->Press();
    CHECK(made.bought == 9);
}

TEST_CASE("a mistake in a layout names file and line") {
    const std::pair<const char*, const char*> cases[] = {
        {"<layout>\n<text bind='title'/></layout>", "2: no element above has a class"},
        {"<layout class='Shelf'>\n\n<text bind='titel'/></layout>", "3: there is no member 'titel'"},
        {"<layout class='Shelf'>\n<group bind='title'/></layout>", "2: title wants a Text"},
        {"<layout\nclass='Shelf'/>", "1: Shelf lacks its part 'title'"},
        {"<layout class='Shelf'>\n<text bind='title' size='big'/></layout>", "2: 'big' is no float"},
        {"<layout class='Shelf'>\n<text bind='title' siez='1'/></layout>", "2: 'text' has no member 'siez'"},
        {"<layout class='Shelf'><text bind='title'/>\n<button click='OnSell(1)'/></layout>",
         "2: Shelf registers no method 'OnSell'"},
        {"<layout class='Shelf'><text bind='title'/>\n<button click='OnBuy(me)'/></layout>", "2: 'me' is no int"},
        {"<layout class='Shelf'><text bind='title'/>\n<button bind='items[x].button'/></layout>", "2: 'x' is no int"},
        {"<layout class='Shelf'><text bind='title'/>\n<button bind='items[1].button'/></layout>",
         "1: Shelf lacks its part 'items'"},
        {"<layout>\n<in path='A/B'/></layout>", "2: there is nothing at 'A/B'"},
        {"<layout>\n<use kit='Nothing'/></layout>", "2: there is no layout 'Kit/Nothing'"},
        {"<layout>\n<texxt/></layout>", "2: there is no class 'texxt'"},
        {"<layout>\n<text></layout>", "2: Start-end tags mismatch"},
        {"<layout>\n<image skin='ic-nothing'/></layout>", "2: there is no skin or picture 'ic-nothing'"},
        {"<layout>\n<text color='mauve'/></layout>", "2: there is no colour 'mauve'"},
        {"<layout>\n<group anchor='up'/></layout>", "2: 'up' is none of left, right"},
        {"<layout><clip>\n<track path='Gone' field='x' keys='0:0'/></clip></layout>", "2: there is nothing at 'Gone'"},
        {"<layout with='group'><clip>\n<track field='x' keys='1:0 0:1'/></clip></layout>", "2: a track needs keys"},
        {"<layout extends='Missing'/>", "1: there is no layout 'Missing'"},
    };
    for (const auto& [text, expected] : cases) {
        CAPTURE(text);
        const std::string problem = Try(text);
        CHECK_MESSAGE(problem.find(std::string(".xml:") + expected) != std::string::npos, problem);
    }
}

TEST_CASE("a part that uses itself is refused") {
    Layout::folder = Folders::Project() / "tests/orrery/canvas/layouts";
    CHECK(Try("<layout><use kit='Mirror'/></layout>") == "Kit/Mirror.xml:1: it uses itself");
    Layout::folder.clear();
}

TEST_CASE("for a player, a layout goes on without what is faulty in it, but not without a part that code needs") {
    const LogLines log;
    Layout::forgives = true;
    Screenful screen(R"xml(<layout class="Shelf"><image skin="ic-nothing"/><image color="puce"/>
        <use layout="Missing"/>
        <text name="Title" bind="title" siez="1" text="Cards" height="20">
          <clip auto="yes"><track field="xx" keys="0:0"/></clip></text>
        <button name="Buy" click="OnSell(1)"/></layout>)xml");
    screen.Tap("Buy");
    CHECK(screen.TextOf("Title") == "Cards");
    CHECK(Screen::Screenshot().At(500, 300) == black);
    CHECK(std::ranges::count(log.text, '\n') == 6);
    CHECK(Try("<layout class='Shelf'><texxt bind='title'/></layout>").ends_with("Shelf lacks its part 'title'"));
    Layout::forgives = false;
}
