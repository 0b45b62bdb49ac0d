#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Color.h"
#include "world/schema/Enumerations.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// What the tile of a song shows.
struct AlbumParams {
    Ptr<DownloadPath> albumPath;
    Color bgColor, fontColor;
    std::string musicName, groupName;
    Difficult difficult{};
    bool isCleared = false;
};

struct AlbumItemViewParams : AlbumParams {
    int starCount = 0;
};

/// In the star league.
struct AlbumStarItemViewParams : AlbumParams {
    int64_t score = 0;
    int index = 0, addScore = 0, changeCount = 0;
};

}
