#pragma once

#include <algorithm>

namespace orrery {

/// A stable sort for what is sorted in each frame: it allocates nothing, and is fastest when little has changed.
template <class Items, class Before>
void SortInPlace(Items& items, const Before& before) {
    if (items.empty()) return;
    for (auto next = items.begin() + 1; next != items.end(); ++next)
        if (before(*next, *(next - 1)))
            std::rotate(std::upper_bound(items.begin(), next, *next, before), next, next + 1);
}

}
