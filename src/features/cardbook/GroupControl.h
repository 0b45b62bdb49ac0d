#pragma once

#include "data/TableControl.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class GroupEntry : public TableEntry<GroupData> {
public:
    explicit GroupEntry(Ptr<GroupData> row);

    std::string Name() const;
    int MemberCount() const { return model->memberCount; }
    const Ptr<DownloadPath>& EmblemImagePath() const { return emblemImagePath_; }

private:
    Ptr<DownloadPath> emblemImagePath_;
};

/// The groups to which artists, songs and cards belong.
class GroupControl : public TableControl<GroupEntry> {
public:
    /// The row of the tutorial's group, until the table has been downloaded.
    static void SetBuiltIn();
};

}
