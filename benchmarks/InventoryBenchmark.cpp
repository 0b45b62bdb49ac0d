#include "app/frame/SceneControl.h"
#include "benchmarks/support/Measure.h"
#include "features/cards/inventory/InventoryScene.h"
#include "features/services/HelpAssist.h"
#include "orrery/canvas/Scroller.h"
#include "tools/session/Session.h"

using namespace kestrava;

static void FillInventory(int count) {
    const auto kinds = CardControl::FindAll([](const CardEntry&) { return true; });
    CardItems cards;
    for (int i = InventoryControl::CardMapCount(); i < count; ++i) {
        cards.push_back(New<CardItem>(kinds[size_t(i * 37) % kinds.size()], CardGrade(i % 5), i / 5 % 5 + 1));
        cards.back()->Raw->objectID = 1'000'000 + i;
    }
    InventoryControl::AddCardList(cards);
}

// The inventory of a player with 2,000 cards.
int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    HelpAssist::SetCompleted(HelpControl::STATE::Card, true);
    FillInventory(2'000);

    const auto open = [&] {
        SceneControl::OpenScene(SCENE_TYPE::Inventory);
        game.WaitUntilGone("Seats");
        game.WaitFor("Seats");
    };
    Report("opening it, the first time", Measure(1, open).milliseconds, "ms");
    Report("opening it again, all its frames", Measure(10, open).milliseconds, "ms", "below 100 ms");

    int order = 0;
    const auto sort = [&] {
        CardListing::SetSortType(CardListing::SORT_TYPE(++order % 3));
        based::Scene::RefreshScene();
        game.Frames(1);
    };
    Report("sorting, with the frame that shows it", Measure(30, sort).milliseconds, "ms", "below 16 ms");

    Scroller& list = *game.WaitFor("Strip/List").Get<Scroller>();
    const Cost scrolling = Measure(600, [&] {
        list.SetScrollPosition(list.ScrollPosition() + 30);
        game.Frames(1);
    });
    Report("a frame of scrolling", scrolling.milliseconds, "ms", "below 2 ms");
    Report("lines of cards that exist", double(list.ActiveCells().size()), "of 1000");
}
