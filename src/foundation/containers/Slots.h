#pragma once

#include "foundation/Prelude.h"
#include "foundation/containers/CollectionErrors.h"

#include <algorithm>
#include <span>
#include <vector>

namespace Ext {

/// Not used by this game. What arrays and pools have in common: a store whose first `Count` slots are in use, searched
/// and ordered in place. An index is bounded by the store, not by the count: owners keep ready-made objects in the
/// spare slots.
template <class T>
class Slots {
public:
    int Count() const { return count_; }
    int Capacity() const { return int(store_.size()); }
    const T& operator[](int index) const { return store_.at(size_t(index)); }

    int IndexOf(const T& item) const { return IndexOf(item, 0, count_); }
    int IndexOf(const T& item, int start, int count) const {
        for (int i = start; i < start + count; ++i)
            if ((*this)[i] == item) return i;
        return -1;
    }
    int LastIndexOf(const T& item) const { return LastIndexOf(item, 0, count_); }
    /// `start` is the lower end of the range, not where the search begins.
    int LastIndexOf(const T& item, int start, int count) const {
        for (int i = start + count - 1; i >= start; --i)
            if ((*this)[i] == item) return i;
        return -1;
    }
    bool Contains(const T& item) const { return IndexOf(item) != -1; }

    void Reverse() { Reverse(0, count_); }
    void Reverse(int start, int count) { std::ranges::reverse(Range(start, count)); }

    /// `comparison(a, b)` is negative when a comes first. Equal ones end in any order; nothing is allocated.
    template <class Comparison>
    void Sort(Comparison comparison) {
        Sort(0, count_, comparison);
    }
    template <class Comparison>
    void Sort(int start, int count, Comparison comparison) {
        const auto before = [&](const T& a, const T& b) { return comparison(a, b) < 0; };
        const std::span<T> range = Range(start, count);
        // By a heap: unlike std::sort, that stays inside the range when a comparison contradicts itself.
        std::make_heap(range.begin(), range.end(), before);
        std::sort_heap(range.begin(), range.end(), before);
    }

    /// `comparison(element, key)` is positive when the key lies after the element. -1 when nothing matches.
    template <class Key, class Comparison>
    int BinarySearch(const Key& key, Comparison comparison) const {
        return BinarySearch(0, count_, key, comparison);
    }
    template <class Key, class Comparison>
    int BinarySearch(int start, int count, const Key& key, Comparison comparison) const {
        if (count <= 0) return -1;
        const int middle = start + count / 2;
        const int side = comparison((*this)[middle], key);
        if (side == 0) return middle;
        if (side > 0) return BinarySearch(middle + 1, start + count - middle - 1, key, comparison);
        return BinarySearch(start, count / 2, key, comparison);
    }

protected:
    explicit Slots(std::vector<T> store, int count = 0) : store_(std::move(store)), count_(count) {}

    std::span<T> Range(int start, int count) {
        if (start < 0 || count < 0 || start > Capacity() - count)
            throw std::out_of_range(
                CollectionError("a range", "", "start:{0}, count:{1}, capacity:{2}", {start, count, Capacity()}));
        return std::span(store_).subspan(size_t(start), size_t(count));
    }

    /// Walks by index, so that a loop may add and remove.
    template <class Owner>
    struct Walker {
        Owner* owner;
        int index;

        decltype(auto) operator*() const { return (*owner)[index]; }
        void operator++() { ++index; }
        bool operator==(const Walker&) const = default;
        bool operator==(std::default_sentinel_t) const { return index >= owner->Count(); }
    };

    std::vector<T> store_;
    int count_;
};

}
