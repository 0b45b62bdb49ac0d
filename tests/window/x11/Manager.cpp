// In a folder of its own: the names and macros of X11 would spoil any batch that it is compiled in.

#include "tests/window/x11/Manager.h"

#include <X11/Xatom.h>
#include <X11/Xlib.h>
#include <chrono>
#include <stdexcept>
#include <thread>

Manager::Manager(const std::string& display) : display_(XOpenDisplay(display.c_str())) {
    if (!display_) throw std::runtime_error("there is no display " + display);
    XSelectInput(display_, DefaultRootWindow(display_), SubstructureRedirectMask);
    XSync(display_, False);
}

Manager::~Manager() { XCloseDisplay(display_); }

unsigned long Manager::Name(const char* name) const { return XInternAtom(display_, name, False); }

void Manager::AwaitNext() {
    XEvent event{};
    while (event.type != MapRequest) XNextEvent(display_, &event);
    window_ = event.xmaprequest.window;
}

bool Manager::IsNextFull() {
    AwaitNext();
    Atom type = None;
    int format = 0;
    unsigned long count = 0, left = 0;
    unsigned char* states = nullptr;
    XGetWindowProperty(display_, window_, Name("_NET_WM_STATE"), 0, 1, False, XA_ATOM, &type, &format, &count, &left,
                       &states);
    const bool isFull = count && *reinterpret_cast<Atom*>(states) == Name("_NET_WM_STATE_FULLSCREEN");
    if (states) XFree(states);
    XMapWindow(display_, window_);
    XSync(display_, False);
    return isFull;
}

bool Manager::IsAskedToFill() {
    const auto asks = [&](const XEvent& event) {
        return event.type == ClientMessage && event.xclient.message_type == Name("_NET_WM_STATE") &&
               Atom(event.xclient.data.l[1]) == Name("_NET_WM_STATE_FULLSCREEN");
    };
    XEvent event{};
    while (!asks(event)) XNextEvent(display_, &event);
    return event.xclient.data.l[0];
}

void Manager::EndFullScreen(int width, int height) {
    constexpr long frame[]{0, 0, 37, 0};
    while (IsAskedToFill()) {}
    CallPlain();
    XResizeWindow(display_, window_, width, height - frame[2]);
    XChangeProperty(display_, window_, Name("_NET_FRAME_EXTENTS"), XA_CARDINAL, 32, PropModeReplace,
                    reinterpret_cast<const unsigned char*>(frame), 4);
    XSync(display_, False);
}

bool Manager::IsAskedForSize(int width, int height) {
    XEvent event;
    while (XCheckTypedEvent(display_, ConfigureRequest, &event)) {
        const XConfigureRequestEvent& asked = event.xconfigurerequest;
        if (asked.value_mask & (CWX | CWY)) throw std::runtime_error("the window wants to move by itself");
        if (asked.width == width && asked.height == height) return true;
    }
    return false;
}

int Manager::ShowNext(int width, int height) {
    AwaitNext();
    XWindowAttributes asked{};
    XGetWindowAttributes(display_, window_, &asked);
    XMoveResizeWindow(display_, window_, 0, 0, width, height);
    XMapWindow(display_, window_);
    XSync(display_, False);
    return asked.height;
}

bool Manager::IsAskedAfter(int width, int height) {
    XSync(display_, True);  // forgets what it has asked for until now
    XResizeWindow(display_, window_, width, height);
    XSync(display_, False);
    std::this_thread::sleep_for(std::chrono::seconds(1));
    XEvent event;
    return XCheckTypedEvent(display_, ConfigureRequest, &event);
}

bool Manager::IsAskedAgain(int width, int height) {
    const auto give = [&](int givenWidth, int givenHeight) {
        XResizeWindow(display_, window_, givenWidth, givenHeight);
        XSync(display_, False);
    };
    XSync(display_, True);  // forgets what it has asked for until now
    give(width, height);
    XEvent event{};
    while (event.type != ConfigureRequest) XNextEvent(display_, &event);
    give(event.xconfigurerequest.width, event.xconfigurerequest.height);
    std::this_thread::sleep_for(std::chrono::seconds(1));
    give(width, height);
    std::this_thread::sleep_for(std::chrono::seconds(1));
    return XCheckTypedEvent(display_, ConfigureRequest, &event);
}

void Manager::MoveTo(int x, int y) const {
    XMoveWindow(display_, window_, x, y);
    XSync(display_, False);
}

void Manager::CallMaximised(bool isHidden) const {
    const Atom states[]{Name("_NET_WM_STATE_MAXIMIZED_VERT"), Name("_NET_WM_STATE_MAXIMIZED_HORZ"),
                        Name("_NET_WM_STATE_HIDDEN")};
    for (int i = 0; i < 2; ++i) SetState(states, isHidden ? 3 : 2);  // some tell it again once the focus is lost
}

void Manager::CallFull() const {
    const Atom full = Name("_NET_WM_STATE_FULLSCREEN");
    SetState(&full, 1);
}

void Manager::CallPlain() const { SetState(nullptr, 0); }

void Manager::SetState(const Atom* names, int count) const {
    XChangeProperty(display_, window_, Name("_NET_WM_STATE"), XA_ATOM, 32, PropModeReplace,
                    reinterpret_cast<const unsigned char*>(names), count);
    XSync(display_, False);
}

void Manager::Hide() {
    XSync(display_, True);
    XUnmapWindow(display_, window_);
    XSync(display_, False);
}

bool Manager::IsAskedForFocus() {
    XEvent event;
    while (XCheckTypedEvent(display_, ClientMessage, &event))
        if (event.xclient.message_type == Name("_NET_ACTIVE_WINDOW")) return true;
    return false;
}
