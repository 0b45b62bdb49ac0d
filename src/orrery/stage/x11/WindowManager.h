#pragma once

namespace orrery {

/// Whether anybody frames the desktop's windows, and makes them as large as they ask to be. X11 alone may have nobody.
bool HasWindowManager();

}
