#pragma once

#include "data/tables/TableControl.h"
#include "orrery/base/Color.h"
#include "world/schema/CardRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A picture behind the player's own lobby. The small one comes with the game's media, the large one when it is used.
class LobbyBgEntry : public TableEntry<LobbyBgData> {
public:
    explicit LobbyBgEntry(Ptr<LobbyBgData> row);

    int GroupID() const { return model->groupID; }
    std::string BgName() const;
    const std::string& AnalyticsData() const { return model->analyticsData; }
    // Of its cell in a store.
    Color ProductBgColor() const;
    Color ProductFontColor() const;

    const Ptr<DownloadPath>& BgImageSmall() const { return bgImageSmall_; }
    const Ptr<DownloadPath>& BgImageLarge() const { return bgImageLarge_; }

private:
    Ptr<DownloadPath> bgImageSmall_, bgImageLarge_;
};

/// The backgrounds that a player's own lobby can have.
class LobbyBgDataControl : public TableControl<LobbyBgEntry> {
public:
    // Those of which a new player chooses one.
    static std::vector<int16_t> DefaultBGList();
    static std::vector<Ptr<Data>> DefaultBGData();
    /// The first of a group, which stands behind its emblem in lists. Absent when it has none.
    static Ptr<Data> SceneryOf(int groupCode);
};

}
