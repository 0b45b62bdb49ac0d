#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/AppRows.h"
#include "world/schema/Term.h"

namespace kestrava {

/// News that return on the same days of every year.
class ExtraNewsEntry : public TableEntry<ExtraNewsData> {
public:
    explicit ExtraNewsEntry(Ptr<ExtraNewsData> row);

    /// Moves both ends of its period into that year. It throws for a day that the year lacks.
    void SetYear(DateTime now);
    bool IsDisplayed(DateTime now) const { return DisplayTerm.Contains(now); }

    Term DisplayTerm;
};

/// What a banner with the link "kv://extranews" shows. No table of the game holds any yet.
class ExtraNewsControl : public TableControl<ExtraNewsEntry> {
public:
    /// The first for the player's language whose days have come, if any.
    static Ptr<Data> GetExtraNews();
};

}
