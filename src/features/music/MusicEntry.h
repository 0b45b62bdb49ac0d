#pragma once

#include "data/TableControl.h"
#include "world/schema/MusicRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A song with its files. Jacket and preview come with the game's media; the others when it is first played.
class MusicEntry : public TableEntry<MusicData> {
public:
    explicit MusicEntry(Ptr<MusicData> row);

    std::string MusicName() const;
    std::string DisplayGroupName() const;
    int16_t GroupCode() const { return model->group; }

    const Ptr<DownloadPath> AlbumImagePath, SoundPreviewDownloadPath;
    const Ptr<DownloadPath> ImagePath, SoundDownloadPath;
    const std::array<Ptr<DownloadPath>, 3> SeqDownloadPaths;  // by difficulty

    std::vector<Ptr<DownloadPath>> InstallPaths() const;
};

}
