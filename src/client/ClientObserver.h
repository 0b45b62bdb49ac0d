#pragma once

#include "foundation/Prelude.h"

#include <algorithm>
#include <map>
#include <vector>

namespace kestrava {

/// Listeners in the order of their coming. They may come and go during a notification, and what one throws is
/// logged and spoils nothing for the others.
template <class Value>
class ClientObserverSimple {
public:
    using Listener = Delegate<void(Value)>;

    void regist(Listener listener) { list_.push_back(std::move(listener)); }
    void unregistAll() { list_.clear(); }

    /// Takes out the first one that is equal.
    bool unregist(const Listener& listener) {
        const auto found = std::ranges::find(list_, listener);
        if (found == list_.end()) return false;
        list_.erase(found);
        return true;
    }

    void notifyAll(Value value, const std::string& where) const {
        for (const Listener& listener : std::vector(list_)) {
            try {
                listener(value);
            } catch (...) {
                Log::Caught(where);
            }
        }
    }

    bool empty() const { return list_.empty(); }

private:
    std::vector<Listener> list_;
};

/// The same under keys.
template <class Key, class Value>
class ClientObserver {
public:
    using Listener = Delegate<void(Value)>;

    void regist(const Key& key, Listener listener) { table_[key].regist(std::move(listener)); }
    bool unregistAllByKey(const Key& key) { return table_.erase(key) > 0; }
    void unregistAll() { table_.clear(); }

    bool unregist(const Key& key, const Listener& listener) {
        const bool wasThere = table_[key].unregist(listener);
        if (table_[key].empty()) table_.erase(key);
        return wasThere;
    }

    void notify(const Key& key, Value value, const std::string& where) const {
        if (const auto found = table_.find(key); found != table_.end()) found->second.notifyAll(value, where);
    }

    void notifyAll(Value value, const std::string& where) const {
        for (const auto& [key, listeners] : std::map(table_)) listeners.notifyAll(value, where);
    }

private:
    std::map<Key, ClientObserverSimple<Value>> table_;
};

}
