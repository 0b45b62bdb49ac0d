#pragma once

#include "data/TableControl.h"
#include "world/schema/CardRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class LobbyBgEntry : public TableEntry<LobbyBgData> {
public:
    using TableEntry::TableEntry;

    std::string BgName() const;
    Ptr<DownloadPath> BgImageSmall() const;
};

/// The backgrounds that a player's own lobby can have.
class LobbyBgDataControl : public TableControl<LobbyBgEntry> {
public:
    /// Those of which a new player chooses one.
    static std::vector<Ptr<Data>> DefaultBGData();
};

}
