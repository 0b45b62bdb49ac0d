#pragma once

#include "data/tables/TableControl.h"
#include "features/leagues/Ranking.h"
#include "world/schema/AppRows.h"

namespace kestrava {

class NpcEntry : public TableEntry<NpcData> {
public:
    using TableEntry::TableEntry;

    std::string Nickname() const;
};

/// The rivals who fill a group that has too few players. Their names stay for a week; scores, songs and cards are
/// drawn anew each time, a little below the row above.
class NpcControl : public TableControl<NpcEntry> {
public:
    enum class TYPE { Weekly };

    /// Whether the next filling draws new names.
    static bool GetBuilding(TYPE type);
    static void SetBuilding(TYPE type, bool isBuilding);
    static int GetNpc(TYPE type, int slot);
    static void SetNpc(TYPE type, int slot, int code);

    /// Gives a rival to each row that has no person.
    static void SetupNpc(const RankingRows& rows, TYPE type);

private:
    static void InitNpc(int groupSize, TYPE type);
};

}
