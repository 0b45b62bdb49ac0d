#pragma once

#include "data/ExtraResourceControl.h"
#include "data/tables/TableControl.h"
#include "world/schema/CardRows.h"

namespace kestrava {

class CardPackYearEntry : public TableEntry<CardPackYearData> {
public:
    explicit CardPackYearEntry(Ptr<CardPackYearData> row);

    std::string DisplayName() const;
    PaymentCategory Category() const { return model->category; }
    /// A year's pack of 10 or 30 cards may have one of its own; else it is the first.
    Ptr<DownloadPath> GetIconPath(int count) const;
    Ptr<DownloadPath> IconPath() const { return GetIconPath(0); }

    const std::vector<int16_t> ThemeList;  // it draws from these
};

/// The packs of a year's themes, and the memberships.
class CardPackYearControl : public TableControl<CardPackYearEntry> {
public:
    static Ptr<DownloadPath> FindCategoryIconPath(PaymentCategory category, int count);
};

}
