#pragma once

#include "foundation/Prelude.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Ext {

/// How a model tells the screens that something has changed. Each pair of key and value types is a bus of its own.
///
///     MainBus::Add(BusKey::UserDiamond, Method<&TopViewControl::OnDiamond>(this));
///     MainBus::Notify(BusKey::UserDiamond);
template <class Key, class... Value>
class BroadcastTunnel {
public:
    using Receiver = Delegate<void(Value...)>;
    using KeyView = std::conditional_t<std::same_as<Key, std::string>, std::string_view, Key>;

    /// Calls those that were there when it began, in the order they came. What one throws reaches the sender.
    static void Notify(KeyView key, Value... value) {
        const auto found = Map().find(key);
        if (found == Map().end()) return;
        const auto receivers = found->second;
        for (const Receiver& receiver : *receivers) receiver(value...);
    }

    static void Add(KeyView key, Receiver receiver) {
        Receivers& receivers = Change(Map()[Key(key)]);
        std::erase_if(receivers, [](const Receiver& old) { return !old; });
        receivers.push_back(std::move(receiver));
    }
    static void Adds(KeyView key, std::initializer_list<Receiver> receivers) {
        for (const Receiver& receiver : receivers) Add(key, receiver);
    }

    /// Takes out the first one that is equal.
    static bool Remove(KeyView key, const Receiver& receiver) {
        const auto entry = Map().find(key);
        if (entry == Map().end()) return false;
        Receivers& receivers = Change(entry->second);
        const auto found = std::ranges::find(receivers, receiver);
        if (found == receivers.end()) return false;
        receivers.erase(found);
        if (receivers.empty()) Map().erase(entry);
        return true;
    }
    static bool RemoveAllByKey(KeyView key) { return Map().erase(Key(key)) > 0; }
    static void RemoveAll() { Map().clear(); }

private:
    using Receivers = std::vector<Receiver>;

    static auto& Map() {
        static PerRun<std::map<Key, std::shared_ptr<Receivers>, std::less<>>> map;
        return map;
    }

    // A running notification holds the list as well; it keeps the old one and we go on with a copy.
    static Receivers& Change(std::shared_ptr<Receivers>& list) {
        if (!list) list = std::make_shared<Receivers>();
        if (list.use_count() > 1) list = std::make_shared<Receivers>(*list);
        return *list;
    }
};

/// The same with at most one receiver for each key.
template <class Key, class... Value>
class EventTunnel {
public:
    static void Regist(const Key& key, Delegate<void(Value...)> receiver) {
        if (!map_.emplace(key, std::move(receiver)).second) throw std::logic_error("this key already has a receiver");
    }
    static void Send(const Key& key, Value... value) {
        if (const auto found = map_.find(key); found != map_.end()) found->second(value...);
    }
    static bool Unregist(const Key& key) { return map_.erase(key) > 0; }
    static void UnregistAll() { map_.clear(); }

private:
    static inline PerRun<std::map<Key, Delegate<void(Value...)>>> map_;
};

}
