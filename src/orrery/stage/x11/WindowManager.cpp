#include "orrery/stage/x11/WindowManager.h"

#include <SDL_video.h>
#include <X11/Xlib.h>
#include <string_view>

namespace orrery {

bool HasWindowManager() {
    Display* const display = SDL_GetCurrentVideoDriver() == std::string_view("x11") ? XOpenDisplay(nullptr) : nullptr;
    if (!display) return true;
    XWindowAttributes root{};
    XGetWindowAttributes(display, DefaultRootWindow(display), &root);
    XCloseDisplay(display);
    return root.all_event_masks & SubstructureRedirectMask;  // which is given to one program only
}

}
