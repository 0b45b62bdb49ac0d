/*
 * OrderedMap is checked for its order and for copies that share nothing, and Random, with fixed
 * seeds so that each run is the same, for its bounds.
 */
#include "orrery/base/OrderedMap.h"
#include "orrery/base/Random.h"

#include <doctest/doctest.h>

#include <set>

using namespace orrery;

TEST_CASE("an ordered map keeps the order of insertion, and a copy is its own") {
    OrderedMap<int, char> map{{9, 'a'}, {1, 'b'}, {5, 'c'}};
    CHECK_FALSE(map.try_emplace(1, 'x').second);
    OrderedMap<int, char> copy;
    copy = map;
    map.clear();
    copy.erase(9);
    // A key that was erased and set again goes to the end, hence b, C, d.
    copy[9] = 'd';
    copy.at(5) = 'C';

    std::string values;
    for (const auto& [key, value] : copy) values += value;
    CHECK(values == "bCd");
    CHECK_THROWS_AS(map.at(1), std::out_of_range);
}

TEST_CASE("chance reaches all of its range and no more, and repeats with its seed") {
    Random random(1);
    std::set<int> numbers;
    std::set<std::string> orders;
    for (int round = 0; round < 200; ++round) {
        numbers.insert(random.Range(-2, 2));
        std::string order = "abc";
        random.Shuffle(order);
        orders.insert(order);
    }
    // The upper bound is left out, except that an empty range gives its only number. The widest
    // range below has a width that no int can hold.
    CHECK(numbers == std::set{-2, -1, 0, 1});
    CHECK(orders.size() == 6);
    CHECK(random.Range(4, 4) == 4);
    CHECK(Random(7).Range(INT32_MIN, INT32_MAX) == Random(7).Range(INT32_MIN, INT32_MAX));
}
