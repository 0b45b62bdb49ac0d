#pragma once

#include <initializer_list>
#include <list>
#include <stdexcept>
#include <unordered_map>
#include <utility>

namespace orrery {

/// A hash map that is walked in the order of insertion, with the words of the standard maps.
/// Entries never move: references and iterators last until their own entry is erased.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename std::list<value_type>::iterator;
    using const_iterator = typename std::list<value_type>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) try_emplace(key, value);
    }
    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other) try_emplace(key, value);
    }
    OrderedMap(OrderedMap&&) = default;
    OrderedMap& operator=(OrderedMap other) {
        entries_.swap(other.entries_);
        places_.swap(other.places_);
        return *this;
    }

    iterator begin() { return entries_.begin(); }
    iterator end() { return entries_.end(); }
    const_iterator begin() const { return entries_.begin(); }
    const_iterator end() const { return entries_.end(); }
    size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }

    bool contains(const Key& key) const { return places_.contains(key); }
    iterator find(const Key& key) {
        const auto place = places_.find(key);
        return place == places_.end() ? end() : place->second;
    }
    const_iterator find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
    Value& at(const Key& key) { return places_.at(key)->second; }
    const Value& at(const Key& key) const { return places_.at(key)->second; }
    Value& operator[](const Key& key) { return try_emplace(key).first->second; }

    /// A copy of the value, or `fallback` when there is none.
    Value value_or(const Key& key, Value fallback = Value()) const {
        const auto entry = find(key);
        return entry == end() ? fallback : entry->second;
    }

    /// Leaves an entry that is already there as it is, and then answers false.
    template <class... Arguments>
    std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
        if (const auto entry = find(key); entry != end()) return {entry, false};
        const auto entry = entries_.emplace(end(), std::piecewise_construct, std::forward_as_tuple(key),
                                            std::forward_as_tuple(std::forward<Arguments>(arguments)...));
        places_.emplace(key, entry);
        return {entry, true};
    }

    iterator erase(const_iterator entry) {
        places_.erase(entry->first);
        return entries_.erase(entry);
    }
    size_t erase(const Key& key) {
        const auto entry = find(key);
        if (entry == end()) return 0;
        erase(entry);
        return 1;
    }
    void clear() {
        places_.clear();
        entries_.clear();
    }

private:
    std::list<value_type> entries_;
    std::unordered_map<Key, iterator, Hash> places_;
};

}
