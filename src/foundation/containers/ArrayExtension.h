#pragma once

#include "foundation/SystemExtension.h"
#include "orrery/base/Random.h"

#include <algorithm>
#include <numeric>
#include <vector>

namespace Ext {

/// Not used by this game. Searching a part of a list, shuffling, and lists of indexes.
class ArrayExtension {
public:
    // From `start` to below `end`; -1 when it is not there.
    static int IndexOf(const auto& list, int start, int end, const auto& value) {
        CheckStart(start, end);
        for (int i = start; i < end; ++i)
            if (list.at(size_t(i)) == value) return i;
        return -1;
    }
    static int LastIndexOf(const auto& list, int start, int end, const auto& value) {
        CheckStart(start, end);
        for (int i = end - 1; i >= start; --i)
            if (list.at(size_t(i)) == value) return i;
        return -1;
    }
    static bool Contains(const auto& list, int start, int end, const auto& value) {
        return IndexOf(list, start, end, value) != -1;
    }

    /// A copy of `count` elements from `start` on.
    template <class T>
    static std::vector<T> Trim(const std::vector<T>& list, int start, int count) {
        CheckStart(start, start + count);
        if (count < 0 || start + count > std::ssize(list)) throw std::out_of_range("Trim leaves the list");
        return {list.begin() + start, list.begin() + start + count};
    }

    static void Shuffle(auto& list) { Random::Shared().Shuffle(list); }
    /// Equal ones keep their order. `comparison(a, b)` is negative when a comes first.
    static void InsertionSort(auto& list, auto comparison) {
        std::ranges::stable_sort(list, [&](const auto& a, const auto& b) { return comparison(a, b) < 0; });
    }

    /// 0, 1, 2 and so on.
    template <class Number = int>
    static std::vector<Number> ToIndexArray(int count) {
        std::vector<Number> indexes(size_t(std::max(count, 0)));
        std::iota(indexes.begin(), indexes.end(), Number());
        return indexes;
    }
    template <class Number = int>
    static std::vector<Number> ToIndexArrayWithRandom(int count) {
        std::vector<Number> indexes = ToIndexArray<Number>(count);
        Shuffle(indexes);
        return indexes;
    }
    /// Some different ones from `start` to below `end`, in any order.
    static std::vector<int> ToIndexArrayAdvanced(int countMin, int countMax, int start, int end);

private:
    static void CheckStart(int start, int end);
};

}
