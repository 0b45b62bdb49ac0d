#pragma once

namespace orrery {

/// Lets the screen saver come, or keeps it away while the window is seen; false where Wayland has no means for it.
/// Where no desktop service answers, the library would keep it away for good.
bool AllowScreenSaverOnWayland(bool allowed);

}
