#pragma once

namespace orrery {

/// Lets the X server's screen saver come again. Where no desktop service answers, the library keeps it away for good.
void ReleaseScreenSaver();

}
