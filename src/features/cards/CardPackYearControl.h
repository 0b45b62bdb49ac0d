#pragma once

#include "data/ExtraResourceControl.h"
#include "data/TableControl.h"
#include "world/schema/CardRows.h"

namespace kestrava {

class CardPackYearEntry : public TableEntry<CardPackYearData> {
public:
    using TableEntry::TableEntry;

    std::string DisplayName() const;
    Ptr<DownloadPath> IconPath() const;  // the first of its icons
};

/// The packs of a year's themes, and the memberships.
class CardPackYearControl : public TableControl<CardPackYearEntry> {};

}
