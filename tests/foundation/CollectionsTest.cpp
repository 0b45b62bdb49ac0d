/*
 * Pins down the behaviour of the containers where it is easy to get wrong: growth, what spare
 * slots still hold, limits of ranges, sorting, changes made during a loop, and the reuse of pooled
 * objects and nodes. Most cases put a container into a known state and compare its elements, in
 * order, with a plain list of numbers. Several expected results follow from the order of the calls
 * before them, so steps cannot be moved freely.
 */
#include "foundation/containers/ArrayExtension.h"
#include "foundation/containers/CachedPool.h"
#include "foundation/containers/FastArray.h"
#include "foundation/containers/FixedPool.h"
#include "foundation/containers/MultiSortedDictionary.h"
#include "foundation/containers/Tuple.h"

#include <doctest/doctest.h>

using namespace Ext;

namespace {

using Numbers = std::vector<int>;

// Takes lists of numbers and lists of pointers alike: whatever can be dereferenced is, so a
// pointer must not be null here.
Numbers Elements(const auto& list) {
    Numbers numbers;
    for (const auto& item : list) {
        if constexpr (requires { *item; }) numbers.push_back(*item);
        else numbers.push_back(item);
    }
    return numbers;
}

}

TEST_CASE("an array grows to twice its count, and at least to 32") {
    // The new capacity is the largest of the size asked for, twice the count, and 32: {40, 40, 41}
    // gives 80, {40, 3, 41} gives 41 and {4, 0, 10} gives 32. The first row begins with no
    // capacity at all and gets exactly the 1 it asks for.
    const struct {
        int capacity, count, resizedTo, expected;
    } cases[] = {
        {-5, 0, 1, 1}, {1, 1, 2, 32}, {40, 40, 41, 80}, {40, 3, 41, 41}, {4, 0, 10, 32}, {4, 0, 100, 100},
    };
    for (const auto& [capacity, count, resizedTo, expected] : cases) {
        FastArray<int> array(capacity, count);
        array.Resize(resizedTo);
        CHECK(array.Capacity() == expected);
    }

    FixedValueArray<int> fixed(4, 4);
    CHECK_THROWS_WITH(fixed.Add(1), "ERROR: FastValueArray.AllocateMore() failed. capacity:4, count:4");
    CHECK(fixed.Count() == 4);
    // The limit belongs to the fixed array only; its clone may grow.
    CHECK_NOTHROW(fixed.Clone().Add(1));
}

TEST_CASE("spare slots keep what they held, unless references were removed from them") {
    auto values = FastValueArray<int>::Cast({1, 2, 3});
    // Clear sets the count to 0 but leaves the values. Access is limited by the capacity of 3, not
    // by the count, so index 2 can be read and index 3 throws.
    values.Clear();
    CHECK(values[2] == 3);
    CHECK_THROWS_AS(values[3], std::out_of_range);
    values.Resize(3);
    CHECK(Elements(values) == Numbers{1, 2, 3});

    FastArray<Ptr<int>> references(4);
    references.Fill(0, 3, [](int index) { return New<int>(index); });
    // Shrinking by Resize keeps the pointers, so growing again finds 0, 1 and 2. Clear, unlike for
    // plain values, lets go of them.
    references.Resize(0);
    references.Resize(3);
    references.RemoveAt(0);
    CHECK(Elements(references) == Numbers{1, 2});
    references.Clear();
    CHECK_FALSE(references[1]);
}

TEST_CASE("ranges of an array") {
    // A count of -1 removes everything from the start on, and a count that is too large is cut at
    // the end. A start just behind the last element removes nothing; one further, as below, throws
    // even for a count of 0.
    const struct {
        int start, count;
        Numbers left;
    } removals[] = {
        {1, 2, {0, 3, 4}}, {1, -1, {0}}, {3, 9, {0, 1, 2}}, {5, 2, {0, 1, 2, 3, 4}}, {2, 0, {0, 1, 2, 3, 4}},
    };
    for (const auto& [start, count, left] : removals) {
        auto array = FastArray<int>::Cast({0, 1, 2, 3, 4});
        array.RemoveRange(start, count);
        CHECK(Elements(array) == left);
    }

    auto array = FastArray<int>::Cast({7, 8, 7, 8});
    CHECK_THROWS_WITH(array.RemoveRange(5, 0), "ERROR: FastArray.RemoveRange() failed. start idx:5, count:4");
    // The second argument is the lowest index searched, so from 3 on only the 8 is left and 7 is
    // not found.
    CHECK(array.LastIndexOf(7, 2) == 2);
    CHECK(array.LastIndexOf(7, 3) == -1);
    CHECK_THROWS(array.Trim(2, 3));
    Numbers target(4);
    CHECK_THROWS_AS(array.CopyTo(target, 1), std::invalid_argument);

    array.AddAtRange(Numbers{9, 1}, 1);
    CHECK(array.Trim(0, 4) == Numbers{7, 9, 1, 8});
    array.Sort([](int a, int b) { return a - b; });
    CHECK(Elements(array) == Numbers{1, 7, 7, 8, 8, 9});
    // Positive means that the key lies to the right of the element, the other way round than in
    // the sort above.
    const auto side = [](int element, int key) { return key - element; };
    CHECK(array.BinarySearch(9, side) == 5);
    CHECK(array.BinarySearch(1, side) == 0);
    CHECK(array.BinarySearch(5, side) == -1);
}

TEST_CASE("a long array is sorted in few moves, and safely by a comparison that contradicts itself") {
    static int moves;
    // With its own copy operations the type has no separate moves, so each transfer of a row is
    // counted.
    struct Counted {
        Counted() = default;
        Counted(const Counted&) { ++moves; }
        void operator=(const Counted&) { ++moves; }
    };
    using Row = Tuple<int, Counted>;
    constexpr int count = 4096;
    FastValueArray<Row> rows(count, count);
    for (int index = 0; index < count; ++index) rows[index]._1 = count - index;
    // Always claiming "less" contradicts itself. The sort has to end within the array and lose no
    // row; the order that it leaves does not matter, as the next sort starts from it.
    rows.Sort([](const Row&, const Row&) { return -1; });
    moves = 0;
    rows.Sort([](const Row& a, const Row& b) { return a._1 - b._1; });
    // The bound is 163,840, whereas a sort of quadratic cost would need millions of moves for 4096
    // rows.
    CHECK(moves < 40 * count);
    for (int index = 0; index < count; ++index) REQUIRE(rows[index]._1 == index + 1);
}

TEST_CASE("a loop over an array follows its growth, but visits only what was there") {
    auto array = FastArray<int>::Cast({1, 2, 3});
    // Adding may move the storage during the loop, yet each item is read correctly and the added
    // ones are not visited.
    for (const int item : array) array.Add(item * 10);
    CHECK(Elements(array) == Numbers{1, 2, 3, 10, 20, 30});
}

TEST_CASE("a fixed pool makes each object once, and hands out the one that came back last") {
    int made = 0;
    // Two objects are made in advance. Alloc hands out 2, then 1, and then has to make 3; AllocAt
    // puts the new 4 at index 1, which gives 2, 4, 1, 3.
    FixedPool<int> pool(4, 2, [&](FixedPool<int>&) { return New<int>(++made); });
    for (int i = 0; i < 3; ++i) pool.Alloc();
    pool.AllocAt(1);
    CHECK(Elements(pool) == Numbers{2, 4, 1, 3});
    CHECK_THROWS_WITH(pool.Alloc(), "ERROR: FixedPool.Add() failed. capacity = 4, count = 4");
    // An equal number in another object does not count: the pool looks for the object itself.
    CHECK_FALSE(pool.Contains(New<int>(2)));

    // Takes out 4 and then 1, so 1 came back last and is handed out next. The pool is now 2, 3, 1.
    pool.RemoveRange(1, 2);
    CHECK(*pool.Alloc() == 1);
    Numbers visited;
    for (const Ptr<int>& item : pool) {
        visited.push_back(*item);
        // Removing the first item moves 3 to index 0, which the loop has already passed, so it
        // goes on with 1.
        if (visited.size() == 1) pool.RemoveAt(0);
    }
    CHECK(visited == Numbers{2, 1});
    CHECK(made == 4);

    pool.Purge();
    // Asks for ten but stops at the capacity, so only four more are made.
    pool.ReserveAddSafe(10);
    CHECK(made == 8);
    CHECK_THROWS_WITH(FixedPool<int>(4, 0, nullptr), "ERROR: FixedPool.ReserveAdd() failed. the allocator is null");
}

TEST_CASE("a cached list uses its nodes again") {
    CachedList<int> list(4), buffer;
    for (int value : {1, 2, 3, 4, 5}) list.AddLast(value);
    CHECK(list.Capacity() == 16);

    // The address shows that the node freed by Remove is the one used for the 9.
    const int* third = &*list.Find(3);
    CHECK(*list.Remove(list.Find(3)) == 4);
    CHECK(&*list.AddAfter(list.First(), 9) == third);
    buffer.AddFirst(7);
    // Appends the buffer's items to the list and leaves the buffer with all its nodes free.
    list.Poll(buffer);
    CHECK(Elements(list) == Numbers{1, 9, 2, 4, 5, 7});
    CHECK(*list.FindLast([](int value) { return value % 2 == 0; }) == 4);
    CHECK(buffer.FreeCount() == buffer.Capacity());

    list.Clear();
    // The node still holds the 7 from before Clear, so whoever calls AllocLast has to set the
    // value.
    CHECK(*list.AllocLast() == 7);
    CHECK_THROWS(buffer.RemoveFirst());
}

TEST_CASE("searches and draws among indexes") {
    const Numbers list{5, 7, 5};
    CHECK(ArrayExtension::LastIndexOf(list, 0, 3, 5) == 2);
    // Here the numbers are a start and an excluded end, so only the 7 at index 1 is searched.
    // Trim, below, takes a start and a count.
    CHECK_FALSE(ArrayExtension::Contains(list, 1, 2, 5));
    CHECK_THROWS(ArrayExtension::IndexOf(list, -1, 0, 5));
    CHECK(ArrayExtension::Trim(list, 1, 2) == Numbers{7, 5});
    CHECK_THROWS(ArrayExtension::Trim(list, 2, 2));

    Numbers drawn = ArrayExtension::ToIndexArrayAdvanced(5, 5, 10, 15);
    // The draw comes in no fixed order, so it is sorted before the comparison. Five indexes
    // exhaust the range from 10 up to but not including 15, and asking for up to six throws.
    std::ranges::sort(drawn);
    CHECK(drawn == Numbers{10, 11, 12, 13, 14});
    CHECK_THROWS(ArrayExtension::ToIndexArrayAdvanced(1, 6, 10, 15));

    MultiSortedDictionary<int, int> map;
    for (const auto& [key, value] : {std::pair(2, 8), {1, 9}, {2, 7}}) map.Add(key, value);
    // Keys are sorted, but values under the same key keep the order in which they were added: 8
    // before 7.
    CHECK(map.Values() == Numbers{9, 8, 7});
}
