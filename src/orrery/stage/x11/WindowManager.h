#pragma once

struct SDL_Window;

namespace orrery {

/// Whether anybody frames the desktop's windows, and makes them as large as they ask to be. X11 alone may have nobody.
bool HasWindowManager();

/// The window manager keeps the place and size that the window had, where the library would forget the frame. One that
/// is not shown yet comes without a frame, and as large as the display. False where there is no X11.
bool AskForFullScreen(SDL_Window* window, bool full);

/// Whether the desktop has it so, for which it has keys of its own.
bool IsFullScreen(SDL_Window* window);

/// The library would believe that it is granted, also where the desktop refuses it without a word.
void AskForSize(SDL_Window* window, int width, int height);

/// Asks for it as a panel would: asked by the library, many desktops only say that the window is ready. It waits for
/// nobody: some show the window only once the player has gone to its workspace.
void BringForward(SDL_Window* window);

/// Where the mouse is in the window. Changes nothing where there is no X11.
void AskForMouse(SDL_Window* window, int& x, int& y);

/// Also while it is the window's edge that the player drags. X11 tells; elsewhere nobody does.
bool IsMouseHeld(SDL_Window* window);

}
