#include "orrery/stage/WindowWish.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/draw/Picture.h"
#include "orrery/stage/x11/WindowManager.h"

#include <SDL.h>

namespace orrery {

namespace {

/// Where the desktop has room for it, without its frame.
Box Room(SDL_Window* window) {
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_Rect room{.w = Picture::largestSide, .h = Picture::largestSide};  // unless the desktop knows
    SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &room);
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    return Box::Between(Vec2(room.x + left, room.y + top), Vec2(room.x + room.w - right, room.y + room.h - bottom));
}

/// That of the last start, if there is still room for it; or the design's, grown in quarters while there is room to
/// spare.
Vec2 FirstSize(const WindowSetup& setup) {
    const Vec2 before{float(setup.width), float(setup.height)};
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return Screen::designSize;
    const bool isSeen = before.x >= WindowWish::smallest.x && before.y >= WindowWish::smallest.y;
    if (isSeen && before.x <= room.w && before.y <= room.h) return before;
    const float fits = std::min(room.w / Screen::designSize.x, room.h / Screen::designSize.y);
    return Screen::designSize * (fits < 1 ? fits : std::max(1.f, std::floor(fits * 0.8f * 4) / 4));
}

}

bool IsOnWayland() { return SDL_GetCurrentVideoDriver() == std::string_view("wayland"); }

Vec2 Points(SDL_Window* window) {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return {float(width), float(height)};
}

void WindowWish::Begin(const WindowSetup& setup) {
    using enum WindowSetup::Extent;
    size = FirstSize(setup);
    maximised = setup.extent == Maximised;
    full = setup.extent == FullScreen;
}

void WindowWish::Apply(SDL_Window* window) const {
    if (!HasWindowManager()) return Place(window);
    if (!AskForFullScreen(window, full) &&
        SDL_SetWindowFullscreen(window, full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0) != 0)
        Log::Warning(std::string("the desktop refuses to switch full screen: ") + SDL_GetError());
    if (maximised && !full) SDL_MaximizeWindow(window);
}

// What a window manager does otherwise.
void WindowWish::Place(SDL_Window* window) const {
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y)};
    if (!IsPlain()) SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &place);
    SDL_SetWindowSize(window, place.w, place.h);
    SDL_SetWindowPosition(window, place.x, place.y);
}

void WindowWish::SetFullScreen(SDL_Window* window, bool isFull) {
    full = isFull;
    maximised &= full || HasWindowManager();  // there nobody else could end it
    Apply(window);
    askedAt_ = switchedAt_ = Time::Real();
}

void WindowWish::NoteFullScreen(SDL_Window* window) {
    if (Time::Real() - askedAt_ < 1 || !HasWindowManager()) return;  // a desktop takes its time over what it is asked
    const bool wasFull = std::exchange(full, IsFullScreen(window));
    if (full == wasFull) return;
    if (!full) maximised = SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED;
    switchedAt_ = Time::Real();
}

// The next start has this size too, unless it is a tile: the desktop has chosen its shape, not the player.
void WindowWish::RememberSize(SDL_Window* window) {
    const Vec2 now = Points(window);
    const float stretched = now.x / now.y / (Screen::designSize.x / Screen::designSize.y);
    if (stretched > 0.7f && stretched < 1.4f) size = now;
}

void WindowWish::AllowForFrame(SDL_Window* window) const {
    static bool isFramed = false;
    int top = 0;
    if (isFramed || !IsPlain() || SDL_GetWindowBordersSize(window, &top, nullptr, nullptr, nullptr) != 0 || !top)
        return;
    isFramed = true;
    const Box room = Room(window), place = room.Holding(size);
    if (size.x <= room.width && size.y <= room.height) return AskForSize(window, size.x, size.y);
    AskForSize(window, place.width, place.height);
    SDL_SetWindowPosition(window, place.x, place.y);
}

bool WindowWish::KeepShape(SDL_Window* window, Vec2 before, Vec2 now) {
    static Vec2 askedAt;  // the size that it last asked to leave: who gives that again, also much later, means it
    NoteFullScreen(window);
    // After a full screen the desktop puts back what there was, in several steps where the frame comes late.
    if (!IsPlain() || Time::Real() - switchedAt_ < 1) return true;
    if (IsOnWayland() || std::getenv("WAYLAND_DISPLAY")) {  // which X11's windows may go through, too
        // Nobody tells whether the player still holds the edge: asked then, some desktops make it larger and larger.
        RememberSize(window);
        return true;
    }
    if (IsMouseHeld(window)) return false;  // the desktop listens to nobody else while the player drags the edge
    const int axis = std::abs(now.y / before.y - 1) > std::abs(now.x / before.x - 1);
    const float fitting = now[axis] / Screen::designSize[axis] * Points(window).x / now.x,
                most = Room(window).Holding(Screen::designSize).width / Screen::designSize.x;
    const Vec2 wanted = Screen::designSize * std::min(fitting, most);
    const bool fits = (wanted - Points(window)).Length() <= 2;
    if (!fits && std::exchange(askedAt, now) != now) {
        AskForSize(window, std::lround(wanted.x), std::lround(wanted.y));
        return false;
    }
    if (fits) RememberSize(window);
    return true;
}

}
