#pragma once

#include "data/ExtraResourceControl.h"

#include <optional>

namespace kestrava {

/// One reward as a row of a table names it.
struct PackageItem {
    std::optional<int16_t> IconType, Icon;
    std::optional<int> Quantity;
    int LocaleName = 0;

    bool IsValid() const { return IconType && Icon && Quantity; }
    /// Absent unless its code is that of an icon.
    Ptr<DownloadPath> IconPath() const {
        const auto resource = Icon ? ExtraResourceControl::Find(*Icon) : nullptr;
        return resource && resource->IsIcon() ? resource->GetDownloadPath() : nullptr;
    }
};

}
