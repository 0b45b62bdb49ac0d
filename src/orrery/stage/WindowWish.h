#pragma once

#include "orrery/stage/Screen.h"

struct SDL_Window;

namespace orrery {

/// What the player wants the window to be, as far as the desktop has room for it: the library forgets it while the
/// window is minimised or full.
class WindowWish {
public:
    static constexpr Vec2 smallest = Screen::designSize / 2;

    Vec2 size;  // while it is neither of these
    bool maximised = false, full = false;

    /// As with the last start, if there is still room for it; or the design's size, grown in quarters while there is
    /// room to spare.
    void Begin(const WindowSetup& setup);
    bool IsPlain() const { return !maximised && !full; }
    void Apply(SDL_Window* window) const;

    void SetFullScreen(SDL_Window* window, bool isFull);
    /// The desktop has keys for it, too.
    void NoteFullScreen(SDL_Window* window);

    /// The frame comes some time after the window, and some desktops take it off the size of one that came full.
    void AllowForFrame(SDL_Window* window) const;
    /// See Window.
    bool KeepShape(SDL_Window* window, Vec2 before, Vec2 now);

private:
    void Place(SDL_Window* window) const;
    void RememberSize(SDL_Window* window);

    double askedAt_ = -9;     // by F11, for full screen or its end
    double switchedAt_ = -9;  // from or to full screen, also by the desktop itself
};

/// There the desktop cuts off what is larger than a tile, and tells nobody that it refuses a size.
bool IsOnWayland();

/// The window's size in the desktop's units, which on a dense display are several pixels each.
Vec2 Points(SDL_Window* window);

}
