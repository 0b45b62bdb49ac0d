#include "orrery/stage/x11/WindowManager.h"

#include <SDL_syswm.h>
#include <X11/Xatom.h>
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

// Left to itself, the library asks only once the window is seen.
void AskForFullScreen(SDL_Window* window) {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
    Display* const display = info.info.x11.display;
    const Atom full = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", False);
    XChangeProperty(display, info.info.x11.window, XInternAtom(display, "_NET_WM_STATE", False), XA_ATOM, 32,
                    PropModeReplace, reinterpret_cast<const unsigned char*>(&full), 1);
}

}
