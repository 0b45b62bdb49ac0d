/*
 * Fills a rich player's inventory up to 2,000 cards, then measures opening its scene and scrolling
 * its list, with another sort order set through the callback given to ReportList.
 */
#include "app/frame/SceneControl.h"
#include "benchmarks/support/Lists.h"
#include "features/cards/inventory/InventoryScene.h"
#include "features/services/HelpAssist.h"

using namespace kestrava;

static void FillInventory(int count) {
    const auto kinds = CardControl::FindAll([](const CardEntry&) { return true; });
    CardItems cards;
    // Starts at the number of cards already owned, so that count is the total.
    for (int i = InventoryControl::CardMapCount(); i < count; ++i) {
        // Card 37 gets grade 37 % 5 = 2 and the last value 37 / 5 % 5 + 1 = 3.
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
        // On reopening, the old seats would satisfy WaitFor at once, so they must go first.
        game.WaitUntilGone("Seats");
        game.WaitFor("Seats");
    };
    Report("opening it, the first time", Measure(1, open).milliseconds, "ms");
    Report("opening it again, all its frames", Measure(10, open).milliseconds, "ms", "below 100 ms");

    int order = 0;
    ReportList(game, "Strip/List", [&] {
        CardListing::SetSortType(CardListing::SORT_TYPE(++order % 3));
        based::Scene::RefreshScene();
    });
}
