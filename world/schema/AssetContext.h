#pragma once

#include "orrery/base/OrderedMap.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

/// The server's list of its tables, in the order in which they are loaded.
struct AssetContext {
    struct Context {
        std::string file;  // an address
        int version = 0;
        RECORD(file, version)
    };

    /// The one entry that is no table: its `file` is where all media lie.
    static constexpr const char* cdnEntry = "CdnAddress";

    int version = 0;
    orrery::OrderedMap<std::string, Context> context;  // by the name of the row type
    RECORD(version, context)

    std::string ToString() const { return orrery::ToJson(*this).ToString(orrery::Json::Style::Indented); }
};

}
