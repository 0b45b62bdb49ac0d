#pragma once

#include "foundation/Prelude.h"
#include "foundation/containers/CollectionErrors.h"

#include <algorithm>
#include <list>
#include <span>

namespace Ext {

/// A linked list whose nodes are never thrown away: a removed one waits, value and all, to be handed out next.
/// A node is an iterator; `end()` is "none".
template <class T>
class CachedPool {
public:
    using Node = typename std::list<T>::iterator;
    using TAllocator = Delegate<T(CachedPool&)>;
    static constexpr int DEFAULT_CAPACITY = 16;

    explicit CachedPool(TAllocator allocator = {}) : Allocator(std::move(allocator)) {}
    CachedPool(int capacity, TAllocator allocator) : CachedPool(std::move(allocator)) { Reserve(capacity); }

    TAllocator Allocator;  // without one, new nodes hold an empty value

    int Count() const { return int(used_.size()); }
    int FreeCount() const { return int(free_.size()); }
    int Capacity() const { return Count() + FreeCount(); }
    std::list<T>& AccessCache() { return free_; }

    Node begin() { return used_.begin(); }
    Node end() { return used_.end(); }
    auto begin() const { return used_.begin(); }
    auto end() const { return used_.end(); }
    Node First() { return begin(); }
    Node Last() { return used_.empty() ? end() : std::prev(end()); }

    Node AllocFirst() { return AllocBefore(begin()); }
    Node AllocLast() { return AllocBefore(end()); }
    Node AllocAfter(Node node) { return AllocBefore(std::next(node)); }
    Node AllocBefore(Node node) {
        if (free_.empty()) Reserve(std::max(2 * Capacity(), DEFAULT_CAPACITY));
        used_.splice(node, free_, std::prev(free_.end()));
        return std::prev(node);
    }
    void Reserve(int capacity) {
        while (Capacity() < capacity) free_.push_back(Allocator(*this));
    }

    Node Find(const T& value) { return std::ranges::find(used_, value); }
    Node FindLast(const T& value) {
        return FindLast([&](const T& other) { return other == value; });
    }
    Node Find(std::predicate<const T&> auto match) { return std::ranges::find_if(used_, match); }
    Node FindLast(std::predicate<const T&> auto match) {
        const auto found = std::find_if(used_.rbegin(), used_.rend(), match);
        return found == used_.rend() ? end() : std::prev(found.base());
    }
    bool Contains(const T& value) { return Find(value) != end(); }

    /// Gives the node that followed it, so that a loop can go on.
    Node Remove(Node node) {
        if (node == end()) throw std::out_of_range(CollectionError("CachedPool", ".Remove()", "there is no node"));
        const Node next = std::next(node);
        free_.splice(free_.end(), used_, node);
        return next;
    }
    bool Remove(const T& value) {
        const Node node = Find(value);
        if (node == end()) return false;
        Remove(node);
        return true;
    }
    void RemoveFirst() { Remove(First()); }
    void RemoveLast() { Remove(Last()); }
    void Clear() { free_.splice(free_.end(), used_); }
    void Purge() {
        used_.clear();
        free_.clear();
    }

private:
    std::list<T> used_;
    std::list<T> free_;
};

/// The plain form: the caller sets the value of each node that is added.
template <class T>
class CachedList : public CachedPool<T> {
public:
    using Node = typename CachedPool<T>::Node;

    explicit CachedList(int capacity = 0) : CachedPool<T>(capacity, nullptr) {}

    Node AddFirst(T value) { return AddBefore(this->begin(), std::move(value)); }
    Node AddLast(T value) { return AddBefore(this->end(), std::move(value)); }
    Node AddAfter(Node node, T value) { return AddBefore(std::next(node), std::move(value)); }
    Node AddBefore(Node node, T value) {
        const Node added = this->AllocBefore(node);
        *added = std::move(value);
        return added;
    }

    void CopyTo(std::span<T> target, int index) const {
        const int length = int(target.size()), last = index + this->Count();
        if (index < 0 || last > length)
            throw std::out_of_range(CollectionError("CachedPool", ".CopyTo()",
                                                    "out of range(dst len = {0}, end idx = {1})", {length, last}));
        std::copy(this->begin(), this->end(), target.begin() + index);
    }
    /// Moves the values of `buffer` to the end of this list. Each list keeps its own nodes.
    void Poll(CachedList& buffer) {
        for (const T& value : buffer) AddLast(value);
        buffer.Clear();
    }
};

}
