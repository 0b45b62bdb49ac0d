#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/AppRows.h"

namespace kestrava {

/// The terms of the star league: fees, free plays and each day's bonus.
class CommonControl : public TableControl<TableEntry<CommonData>> {
public:
    // Empty or 0 for what is not there, also for an index beyond the five.
    static std::string GetString(CommonCodes code, int index);
    static int GetValue(CommonCodes code, int index);
};

}
