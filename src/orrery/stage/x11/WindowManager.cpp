#include "orrery/stage/x11/WindowManager.h"

#include <SDL_syswm.h>
#include <X11/Xatom.h>
#include <algorithm>
#include <span>
#include <string_view>

namespace orrery {

namespace {

/// The library's window as X11 knows it, if it does.
struct Known {
    Display* display = nullptr;
    ::Window window = None;

    explicit Known(SDL_Window* own) {
        SDL_SysWMinfo info;
        SDL_VERSION(&info.version);
        if (!SDL_GetWindowWMInfo(own, &info) || info.subsystem != SDL_SYSWM_X11) return;
        display = info.info.x11.display;
        window = info.info.x11.window;
    }

    Atom Name(const char* name) const { return XInternAtom(display, name, False); }

    /// The window manager, which answers by doing it, or not at all.
    void Ask(Atom message, long first, long second) const {
        XEvent request{};
        request.xclient = {.type = ClientMessage,
                           .window = window,
                           .message_type = message,
                           .format = 32,
                           .data = {.l = {first, second}}};
        XSendEvent(display, DefaultRootWindow(display), False, SubstructureNotifyMask | SubstructureRedirectMask,
                   &request);
        XFlush(display);
    }
};

}

bool HasWindowManager() {
    Display* const display = SDL_GetCurrentVideoDriver() == std::string_view("x11") ? XOpenDisplay(nullptr) : nullptr;
    if (!display) return true;
    XWindowAttributes root{};
    XGetWindowAttributes(display, DefaultRootWindow(display), &root);
    XCloseDisplay(display);
    return root.all_event_masks & SubstructureRedirectMask;  // which is given to one program only
}

bool AskForFullScreen(SDL_Window* window, bool full) {
    const Known known(window);
    if (!known.display) return false;
    const Atom state = known.Name("_NET_WM_STATE"), filling = known.Name("_NET_WM_STATE_FULLSCREEN");
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_SHOWN) known.Ask(state, full, filling);
    else if (full)
        XChangeProperty(known.display, known.window, state, XA_ATOM, 32, PropModeReplace,
                        reinterpret_cast<const unsigned char*>(&filling), 1);
    return true;
}

bool IsFullScreen(SDL_Window* window) {
    const Known known(window);
    if (!known.display) return SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
    constexpr long most = 64;
    Atom type = None;
    int format = 0;
    unsigned long count = 0, left = 0;
    unsigned char* states = nullptr;
    XGetWindowProperty(known.display, known.window, known.Name("_NET_WM_STATE"), 0, most, False, XA_ATOM, &type,
                       &format, &count, &left, &states);
    const std::span all(reinterpret_cast<const Atom*>(states), count);
    const bool full = std::ranges::find(all, known.Name("_NET_WM_STATE_FULLSCREEN")) != all.end();
    if (states) XFree(states);
    return full;
}

void AskForSize(SDL_Window* window, int width, int height) {
    const Known known(window);
    if (!known.display) return SDL_SetWindowSize(window, width, height);
    XResizeWindow(known.display, known.window, width, height);
    XFlush(known.display);
}

void BringForward(SDL_Window* window) {
    const Known known(window);
    if (!known.display) SDL_ShowWindow(window);  // a minimised one counts as hidden
    SDL_RaiseWindow(window);
    if (!known.display) return;
    XMapRaised(known.display, known.window);
    constexpr long panel = 2;
    known.Ask(known.Name("_NET_ACTIVE_WINDOW"), panel, CurrentTime);
}

void AskForMouse(SDL_Window* window, int& x, int& y) {
    const Known known(window);
    ::Window root = None, child = None;
    int rootX = 0, rootY = 0;
    unsigned int held = 0;
    if (known.display) XQueryPointer(known.display, known.window, &root, &child, &rootX, &rootY, &x, &y, &held);
}

// The library only knows the buttons that are pressed in its own window.
bool IsMouseHeld(SDL_Window* window) {
    const Known known(window);
    ::Window root = None, child = None;
    int x = 0, y = 0;
    unsigned int held = 0;
    return known.display && XQueryPointer(known.display, known.window, &root, &child, &x, &y, &x, &y, &held) &&
           held & (Button1Mask | Button2Mask | Button3Mask);
}

}
