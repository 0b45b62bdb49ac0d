#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Record.h"

namespace kestrava {

/// A list that a table or a setting holds as JSON text: "[3,7]". One that cannot be read is logged, and empty.
template <class Item>
std::vector<Item> ListInCell(const std::string& text) {
    try {
        if (!text.empty()) return FromJson<std::vector<Item>>(Json::Parse(text));
    } catch (const JsonError& error) {
        Log::Warning("wanted a list, but a table has '" + text + "': " + error.what());
    }
    return {};
}

}
