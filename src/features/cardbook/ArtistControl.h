#pragma once

#include "data/TableControl.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class ArtistEntry : public TableEntry<ArtistData> {
public:
    using TableEntry::TableEntry;

    int Index() const { return model->index; }  // the seat in the group
    int16_t GroupCode() const { return model->group; }
    std::string Name() const;
    const std::string& ArtistName() const { return model->artistName; }  // not translated
    std::string Birthday() const;                                        // "03-07", "3月7日"
    bool IsProfileImage() const { return model->isProfileImage; }
    const Ptr<DownloadPath>& ProfileImagePath();
    Ptr<DownloadPath> ArtistNameImagePath() const;
    // Of a seat without a card.
    Ptr<DownloadPath> SmallEmptyImagePath() const;
    Ptr<DownloadPath> LargeEmptyImagePath() const;

private:
    Ptr<DownloadPath> profileImagePath_;
};

/// The artists of all groups.
class ArtistControl : public TableControl<ArtistEntry> {
public:
    /// Those of the tutorial, until the table has been downloaded.
    static void SetBuiltIn();
};

}
