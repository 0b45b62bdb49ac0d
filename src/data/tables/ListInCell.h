#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

/// A list that a table or a setting holds as JSON text: "[3,7]". An empty cell holds none. What is no such list is
/// logged, and absent.
template <class Item>
std::optional<std::vector<Item>> TryListInCell(const std::string& text) {
    try {
        return text.empty() ? std::vector<Item>() : FromJson<std::vector<Item>>(Json::Parse(text));
    } catch (const JsonError& error) {
        Log::Warning("wanted a list, but a table has '" + text + "': " + error.what());
        return {};
    }
}

/// The same, where an empty list can stand in.
template <class Item>
std::vector<Item> ListInCell(const std::string& text) {
    return TryListInCell<Item>(text).value_or(std::vector<Item>());
}

}
