#include "foundation/Lifetimes.h"

#include "orrery/base/Ptr.h"

#include <doctest/doctest.h>

#include <vector>

using namespace Ext;
using orrery::New;
using orrery::Ptr;

namespace {

PerRun<int> coins{5};
PerRun<std::vector<int>> cards;
PerRun<Ptr<int>> shared{&New<int>};
PerProcess<int> starts = 0;

}

TEST_CASE("a new run finds what the source says, also where something shared was changed in its place") {
    coins += 2;
    cards.push_back(coins);
    *shared = ++starts;
    const std::vector<int> kept = std::exchange(cards, {});  // which makes another one for a moment
    cards = kept;

    Run::BeginAnew();
    CHECK(coins == 5);
    CHECK(cards.empty());
    CHECK(*shared == 0);
    CHECK(starts == 1);
    CHECK(kept == std::vector{7});
}
