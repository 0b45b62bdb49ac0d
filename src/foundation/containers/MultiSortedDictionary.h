#pragma once

#include "foundation/Prelude.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

namespace Ext {

/// Not used by this game. Keys in their order, each with its values in the order in which they came. Reading an absent
/// key adds it.
template <class Key, class Value, class Less = std::less<Key>>
class MultiSortedDictionary : public std::map<Key, std::vector<Value>, Less> {
public:
    void Add(const Key& key, Value value) { (*this)[key].push_back(std::move(value)); }
    bool ContainsValue(const Value& value) const {
        return std::ranges::any_of(*this,
                                   [&](const auto& entry) { return std::ranges::count(entry.second, value) > 0; });
    }
    std::vector<Value> Values() const {
        std::vector<Value> all;
        for (const auto& [key, values] : *this) all.insert(all.end(), values.begin(), values.end());
        return all;
    }
};

class ExtentionDictionary {
public:
    /// In exactly this spelling.
    static bool HasGZIPHeader(const std::map<std::string, std::string>& headers) {
        const auto type = headers.find("CONTENT-TYPE");
        return type != headers.end() && type->second == "application/x-gzip";
    }
};

}
