// In a folder of its own: the names and macros of X11 would spoil any batch that it is compiled in.

#include "tests/window/x11/Manager.h"

#include <X11/Xatom.h>
#include <X11/Xlib.h>
#include <stdexcept>

Manager::Manager(const std::string& display) : display_(XOpenDisplay(display.c_str())) {
    if (!display_) throw std::runtime_error("there is no display " + display);
    XSelectInput(display_, DefaultRootWindow(display_), SubstructureRedirectMask);
    XSync(display_, False);
}

Manager::~Manager() { XCloseDisplay(display_); }

bool Manager::IsNextFull() const {
    XEvent event{};
    while (event.type != MapRequest) XNextEvent(display_, &event);
    Atom type = None;
    int format = 0;
    unsigned long count = 0, left = 0;
    unsigned char* states = nullptr;
    XGetWindowProperty(display_, event.xmaprequest.window, XInternAtom(display_, "_NET_WM_STATE", False), 0, 1, False,
                       XA_ATOM, &type, &format, &count, &left, &states);
    const bool isFull =
        count && *reinterpret_cast<Atom*>(states) == XInternAtom(display_, "_NET_WM_STATE_FULLSCREEN", False);
    if (states) XFree(states);
    XMapWindow(display_, event.xmaprequest.window);
    XSync(display_, False);
    return isFull;
}
