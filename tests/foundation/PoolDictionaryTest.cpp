#include "foundation/containers/PoolDictionary.h"

#include <doctest/doctest.h>

using namespace Ext;

namespace {

using Cache = PoolDictionary<char, int>;
using Handle = PoolDictionaryAutoObj<char, int>;

std::string Keys(const Cache& cache) {
    std::string keys;
    for (const auto& entry : cache.Entries()) keys += entry->Key;
    return keys;
}

}

TEST_CASE("a full cache drops what was released first, and never what is in use") {
    Cache cache(3, 0);
    for (const char key : {'a', 'b', 'c'}) cache.Add(key, 0, 0);
    CHECK_THROWS_WITH(cache.Add('d', 0, 0), "PoolDictionary Error: overflow");

    cache.Commit('a');
    for (const char key : {'c', 'a', 'b'}) cache.Decommit(key);
    cache.Add('d', 0, 0);
    CHECK(Keys(cache) == "adb");
    CHECK(cache.GetReferenceCount('b') == 0);
    CHECK(cache.GetReferenceCount('c') == -1);
}

TEST_CASE("weights stay strictly below the budget, as long as there is something to drop") {
    const struct {
        int released, committed, added, total;
    } cases[] = {
        {60, 30, 9, 99},
        {60, 30, 10, 40},
        {5, 90, 20, 110},
        {5, 90, -5, 95},
    };
    for (const auto& [released, committed, added, total] : cases) {
        Cache cache(10, 100);
        cache.Add('r', 0, released, false);
        cache.Add('c', 0, committed);
        cache.Add('n', 0, added);
        CHECK(cache.WeightCurrent() == total);
    }

    Cache cache(10, 100);
    cache.Add('a', 0, 10, false);
    cache.Add('b', 0, 10, false);
    cache.ModifyWeight('a', 95);
    CHECK(Keys(cache) == "a");
}

TEST_CASE("a handle gives its reference back once, and only to its own entry") {
    Cache cache(10, 0);
    std::optional<Handle> first(std::in_place), second(std::in_place);
    first->Open('a', 1, 0, cache);
    REQUIRE(second->Commit('a', cache));

    SUBCASE("dropped, within the frame") {
        first->Close();
        first.reset();
        second.reset();
        CHECK(cache.GetReferenceCount('a') == 1);
        cache.UpdateGarbages();
        CHECK(cache.IsUncommitted('a'));
    }
    SUBCASE("not after the entry was released by force and taken again") {
        first.reset();
        cache.Decommit('a', true);
        cache.Commit('a');
        cache.UpdateGarbages();
        CHECK(cache.GetReferenceCount('a') == 1);
    }
    SUBCASE("not to another entry of the same key") {
        cache.Purge();
        cache.Add('a', 2, 0);
        first->Close();
        CHECK(cache.GetReferenceCount('a') == 1);
        CHECK(second->Value() == 1);
    }
}
