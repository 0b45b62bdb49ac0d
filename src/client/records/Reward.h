#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Record.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

/// A list in a reply. One that the server leaves out is empty.
template <class T>
using Records = std::vector<Ptr<T>>;

/// Something that the server has just granted.
struct RecentProvide {
    std::string tag;  // the occasion
    std::optional<PaymentCategory> item;
    int quantity = 0;
    Json context;  // the granted objects: an array of cards, profiles, codes
    RECORD(tag, item, quantity, context)
};

using Rewards = Records<RecentProvide>;

}
