#pragma once

#include "foundation/containers/Slots.h"

namespace Ext {

/// Not used by this game. At most `Capacity` objects, made once and used again and again: those in use form a list, the
/// others a stack. An object comes back as it was left.
template <class T>
class FixedPool : public Slots<Ptr<T>> {
    using Base = Slots<Ptr<T>>;
    using Base::store_, Base::count_;

public:
    using Base::Capacity, Base::IndexOf, Base::LastIndexOf;
    using TAllocator = Delegate<Ptr<T>(FixedPool&)>;

    explicit FixedPool(int capacity) : Base(Store(capacity, 0)) { free_.reserve(store_.size()); }
    FixedPool(int capacity, int reserveCount, TAllocator allocator)
        : Base(Store(capacity, reserveCount)), Allocator(std::move(allocator)) {
        free_.reserve(store_.size());
        ReserveAdd(reserveCount);
    }

    TAllocator Allocator;

    int FreeCount() const { return int(free_.size()); }
    int AllocCount() const { return FreeCount() + count_; }

    Ptr<T> Alloc() { return Take(count_, ".Add()"); }
    Ptr<T> AllocAt(int index) {
        if (index < 0 || index > count_)
            throw std::out_of_range(Error(".AddAt()", "idx = {0}, count = {1}", {index, count_}));
        return Take(index, ".AddAt()");
    }
    void ReserveAdd(int count) {
        if (AllocCount() + count > Capacity())
            throw std::overflow_error(Error(".ReserveAdd()",
                                            "capacity = {0}, alloc count = {1}, add count = {2}, "
                                            "alloc count + add count = {3}",
                                            {Capacity(), AllocCount(), count, AllocCount() + count}));
        if (!Allocator) throw std::logic_error(Error(".ReserveAdd()", "the allocator is null", {}));
        while (count-- > 0) free_.push_back(Allocator(*this));
    }
    void ReserveAddSafe(int count) { ReserveAdd(std::min(count, Capacity() - AllocCount())); }

    bool Remove(const Ptr<T>& item) {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {
        if (index < 0 || index >= count_)
            throw std::out_of_range(Error(".RemoveAt()", "idx = {0}, count = {1}", {index, count_}));
        RemoveRange(index, 1);
    }
    void RemoveRange(int start, int count) {
        if (count == 0) return;
        if (start >= count_ || start + count > count_)
            throw std::out_of_range(
                Error(".RemoveRange()", "start idx = {0}, end idx = {1}, count = {2}", {start, start + count, count_}));
        for (const Ptr<T>& object : this->Range(start, count)) free_.push_back(object);
        std::ranges::copy(this->Range(start + count, count_ - start - count), store_.begin() + start);
        count_ -= count;
    }
    void Clear() { RemoveRange(0, count_); }
    /// Forgets all objects: the next ones are made anew.
    void Purge() {
        std::ranges::fill(store_, nullptr);
        free_.clear();
        count_ = 0;
    }

    int IndexOf(const Ptr<T>& item, int start) const {
        return IndexOf(item, start, CountFrom(start, ".IndexOf(startIdx)"));
    }
    int LastIndexOf(const Ptr<T>& item, int start) const {
        return LastIndexOf(item, start, CountFrom(start, ".LastIndexOf(startIdx)"));
    }
    std::vector<Ptr<T>> Trim() const { return {store_.begin(), store_.begin() + count_}; }

    // A loop asks for the count at every step: it also visits what is allocated meanwhile.
    auto begin() const { return typename Base::template Walker<const FixedPool>{this, 0}; }
    std::default_sentinel_t end() const { return {}; }

private:
    static std::vector<Ptr<T>> Store(int capacity, int reserveCount) {
        const auto refuse = [&](const std::string& why) {
            throw std::logic_error(CollectionError(
                "new FixedPool", " create", why + ". capacity = {0}, reserveCount = {1}", {capacity, reserveCount}));
        };
        if (capacity < 1 || reserveCount < 0) refuse("invalid param");
        if (capacity < reserveCount) refuse("capacity < reserveCount");
        return std::vector<Ptr<T>>(size_t(capacity));
    }
    static std::string Error(const char* operation, const char* cause, std::initializer_list<int64_t> numbers) {
        return CollectionError("FixedPool", operation, cause, numbers);
    }

    Ptr<T> Take(int index, const char* operation) {
        if (count_ >= Capacity())
            throw std::overflow_error(Error(operation, "capacity = {0}, count = {1}", {Capacity(), count_}));
        if (free_.empty()) ReserveAdd(1);
        std::shift_right(store_.begin() + index, store_.begin() + ++count_, 1);
        store_[size_t(index)] = std::move(free_.back());
        free_.pop_back();
        return store_[size_t(index)];
    }
    int CountFrom(int start, const char* operation) const {
        if (start > count_) throw std::out_of_range(Error(operation, "start idx = {0}, count = {1}", {start, count_}));
        return count_ - start;
    }

    std::vector<Ptr<T>> free_;
};

}
