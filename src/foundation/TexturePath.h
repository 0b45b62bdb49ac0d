#pragma once

#include "foundation/Prelude.h"

namespace orrery {
class Texture;
}

namespace Ext {

class DownloadPath;

/// Not used by this game. Names a picture for a view: a file of the download cache, or else a texture that is in
/// memory. `DownloadPath::OrNone(path.downloadPath)` tells address, file and version.
struct TexturePath {
    TexturePath() = default;
    TexturePath(Ptr<DownloadPath> path, Ptr<Texture> texture = {})
        : downloadPath(std::move(path)), rawTexture(std::move(texture)) {}
    explicit TexturePath(Ptr<Texture> builtIn) : rawTexture(std::move(builtIn)) {}

    operator const Ptr<DownloadPath>&() const { return downloadPath; }
    bool IsUsingDownloadPath() const { return bool(downloadPath); }
    const Ptr<Texture>& DefaultTexture() const { return rawTexture; }

    Ptr<DownloadPath> downloadPath;
    Ptr<Texture> rawTexture;
};

}
