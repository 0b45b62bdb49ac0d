#pragma once

struct SDL_Window;

namespace orrery {

/// Whether anybody frames the desktop's windows, and makes them as large as they ask to be. X11 alone may have nobody.
bool HasWindowManager();

/// For a window that is not shown yet: it then comes without a frame, and as large as the display.
void AskForFullScreen(SDL_Window* window);

}
