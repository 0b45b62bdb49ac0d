#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The songs.
class MusicControl {
public:
    /// The one of the tutorial, until the table has been downloaded.
    static void SetBuiltIn();
};

}
