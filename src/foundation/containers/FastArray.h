#pragma once

#include "foundation/containers/Slots.h"

namespace Ext {

/// What becomes of an element that is removed: references let go of their object, values may stay where they are.
enum class Vacated { Emptied, Kept };

/// Not used by this game. A list that allocates only when its store must grow. `Resize` touches no slot: spare ones
/// come back as they were.
template <class T, Vacated vacated = Vacated::Emptied>
class FastArray : public Slots<T> {
    using Base = Slots<T>;
    using Base::store_, Base::count_;

public:
    using Base::Capacity, Base::IndexOf, Base::LastIndexOf, Base::operator[];

    explicit FastArray(int capacity = 1, int count = 0) : Base(std::vector<T>(size_t(std::max(capacity, 1)))) {
        Resize(count);
    }
    FastArray(int capacity, std::span<const T> items) : FastArray(capacity) { AddRange(items); }

    /// The items become the store, without a copy.
    static FastArray Cast(std::vector<T> items) {
        FastArray array;
        array.count_ = int(items.size());
        array.store_ = std::move(items);
        return array;
    }
    /// The elements alone, in an array that may grow.
    FastArray Clone() const { return FastArray(Capacity(), std::span(store_).first(size_t(count_))); }

    bool Fix() const { return fix_; }
    std::span<T> Pool() { return store_; }  // with the spare slots; lasts until the store grows
    T& operator[](int index) { return store_.at(size_t(index)); }

    void Reserve(int capacity) {
        if (capacity <= Capacity()) return;
        store_.resize(size_t(count_));
        store_.resize(size_t(capacity));
    }
    void Resize(int count) {
        if (count < 0) throw std::out_of_range(Error(".Resize()", "count:{0}", {count}));
        if (count > Capacity()) AllocateMore();
        Reserve(count);
        count_ = count;
    }

    void Add(T item) { AddAt(std::move(item), count_); }
    void Insert(int index, T item) { AddAt(std::move(item), index); }
    void AddAt(T item, int index) {
        if (count_ == Capacity()) AllocateMore();
        const std::span<T> moved = this->Range(index, count_ - index + 1);
        std::shift_right(moved.begin(), moved.end(), 1);
        (*this)[index] = std::move(item);
        ++count_;
    }
    void AddRange(std::span<const T> items) { AddAtRange(items, count_); }
    void AddAtRange(std::span<const T> items, int index) {
        for (const T& item : items) AddAt(item, index++);
    }
    /// Puts `creator(index)` into the slots and counts them in. It never grows.
    template <class Creator>
    void Fill(int start, int count, Creator creator) {
        for (int index = start; T & slot : this->Range(start, count)) slot = creator(index++);
        count_ = std::max(count_, start + count);
    }

    bool Remove(const T& item) {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) { RemoveRange(index, 1); }
    /// A count that is negative or too large removes all from `start` on.
    void RemoveRange(int start, int count) {
        if (start < 0 || start > count_)
            throw std::out_of_range(Error(".RemoveRange()", "start idx:{0}, count:{1}", {start, count_}));
        if (count < 0 || count > count_ - start) count = count_ - start;
        if (count == 0) return;
        if constexpr (vacated == Vacated::Emptied) std::ranges::fill(this->Range(start, count), T());
        std::ranges::copy(this->Range(start + count, count_ - start - count), store_.begin() + start);
        count_ -= count;
    }
    void Clear() { RemoveRange(0, count_); }
    /// A new, empty store, which may be smaller.
    void Purge(int capacity, int count = 0)
        requires(vacated == Vacated::Emptied)
    {
        if (capacity < 1) throw std::logic_error(Error(".Purge()", "capacity:{0}", {capacity}));
        store_ = std::vector<T>(size_t(capacity));
        count_ = 0;
        Resize(count);
    }

    int IndexOf(const T& item, int start) const { return IndexOf(item, start, count_ - start); }
    int LastIndexOf(const T& item, int start) const { return LastIndexOf(item, start, count_ - start); }

    void CopyTo(int from, std::span<T> target, int to, int count) const {
        const int length = int(target.size());
        if (to < 0 || to + count > length)
            throw std::out_of_range(Error(".CopyTo()", "out of range:dest.Length:{0}, end:{1})", {length, to + count}));
        for (int i = 0; i < count; ++i) target[size_t(to + i)] = (*this)[from + i];
    }
    void CopyTo(std::span<T> target, int to) const {
        const int length = int(target.size());
        if (to < 0) throw std::out_of_range(Error(".CopyTo()", "arrayIndex is negative:{0}", {to}));
        if (to >= length)
            throw std::invalid_argument(Error(".CopyTo()", "invalid arrayIndex:{0}, array.Length:{1}", {to, length}));
        if (length - to < count_)
            throw std::invalid_argument(Error(".CopyTo()",
                                              "remain array size:{0}, list.Count:{1}, arrayIndex:{2}, "
                                              "array.Length:{3}",
                                              {length - to, count_, to, length}));
        CopyTo(0, target, to, count_);
    }
    std::vector<T> Trim(int start, int count) const {
        if (start < 0 || count < 0 || start + count > count_)
            throw std::logic_error(Error(".Trim()", "list.count:{0}, start:{1}, count:{2}, max:{3}",
                                         {count_, start, count, start + count}));
        return {store_.begin() + start, store_.begin() + start + count};
    }

    // A loop visits as many slots as there were elements when it began.
    auto begin() { return typename Base::template Walker<FastArray>{this, 0}; }
    auto end() { return typename Base::template Walker<FastArray>{this, count_}; }
    auto begin() const { return typename Base::template Walker<const FastArray>{this, 0}; }
    auto end() const { return typename Base::template Walker<const FastArray>{this, count_}; }

protected:
    bool fix_ = false;

private:
    void AllocateMore() {
        if (fix_) throw std::overflow_error(Error(".AllocateMore()", "capacity:{0}, count:{1}", {Capacity(), count_}));
        Reserve(std::max(2 * count_, 32));
    }
    static std::string Error(const char* operation, const char* cause, std::initializer_list<int64_t> numbers) {
        return CollectionError(vacated == Vacated::Emptied ? "FastArray" : "FastValueArray", operation, cause, numbers);
    }
};

/// The same with a capacity that is decided once: what would make it grow throws.
template <class T, Vacated vacated = Vacated::Emptied>
class FixedArray : public FastArray<T, vacated> {
public:
    explicit FixedArray(int capacity, int count = 0) : FastArray<T, vacated>(capacity, count) { this->fix_ = true; }
};

template <class T>
using FastValueArray = FastArray<T, Vacated::Kept>;
template <class T>
using FixedValueArray = FixedArray<T, Vacated::Kept>;

}
