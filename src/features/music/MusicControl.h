#pragma once

#include "features/music/MusicEntry.h"

namespace kestrava {

/// The songs.
class MusicControl : public TableControl<MusicEntry> {
public:
    /// The one of the tutorial, until the table has been downloaded.
    static void SetBuiltIn();
};

}
