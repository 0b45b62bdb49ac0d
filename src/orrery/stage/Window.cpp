#include "orrery/stage/Window.h"

#include "orrery/base/Log.h"
#include "orrery/draw/Picture.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"
#include "orrery/stage/WindowWish.h"
#include "orrery/stage/x11/EventClock.h"
#include "orrery/stage/x11/WindowManager.h"

#include <SDL.h>
#include <thread>

namespace orrery {

namespace {

SDL_Window* window = nullptr;  // none while the screen is headless
bool hasContext = false;
bool minimised = false;
bool synchronised = false;
WindowWish wish;
std::map<SDL_FingerID, int> fingers;
std::optional<Vec2> foundMouse;  // where it is since the window has moved below it, until it moves itself
EventClock eventClock;

[[noreturn]] void Fail(const std::string& wanted) {
    throw std::runtime_error("wanted " + wanted + ", found: " + SDL_GetError());
}

SDL_Window* CreateWithContext(const std::string& title, Vec2 size, Uint32 flags) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr part : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(part, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_Window* made = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                        SDL_WINDOW_OPENGL | flags);
    if (!made || !SDL_GL_CreateContext(made))
        Fail("a window with OpenGL ES 3.0 (without a graphics card's driver, that of Debian's libgl1-mesa-dri does)");
    hasContext = true;
    return made;
}

Vec2 FromShares(float x, float y) { return Vec2{x, 1 - y} * Screen::Size(); }
Vec2 FromPoints(Vec2 place) {
    return FromShares((place.x + 0.5f) / Points(window).x, (place.y + 0.5f) / Points(window).y);
}

/// Time::Real() of an event by the library's clock: when it was fetched, or with SDL 3 on Wayland, when it happened.
double FromTicks(Uint32 stampMs) {
    constexpr int longestHang = 2000;  // a keyboard on the screen may tell no time, which would be that of the start
    const int ageMs = int32_t(SDL_GetTicks() - stampMs);
    return Time::Real() - (ageMs > 0 && ageMs <= longestHang ? ageMs / 1000.0 : 0);
}

void OnFinger(const SDL_TouchFingerEvent& event) {
    if (SDL_GetTouchDeviceType(event.touchId) != SDL_TOUCH_DEVICE_DIRECT) return;  // a touchpad moves the mouse
    if (event.type == SDL_FINGERDOWN) {
        int id = 0;
        while (std::ranges::any_of(fingers, [id](const auto& finger) { return finger.second == id; })) ++id;
        fingers[event.fingerId] = id;
    }
    const auto finger = fingers.find(event.fingerId);
    if (finger == fingers.end()) return;
    const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                             : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                          : TouchPhase::Moved;
    Input::SendMouse({});
    Input::SendTouch(finger->second, phase, FromShares(event.x, event.y), FromTicks(event.timestamp));
    if (phase == TouchPhase::Ended) fingers.erase(finger);
}

void OnMouse(int x, int y, std::optional<TouchPhase> phase, Uint32 stampMs) {
    if (!fingers.empty()) return;
    const Vec2 place = FromPoints(foundMouse.value_or(Vec2(x, y)));
    Input::SendMouse(place);
    if (phase) Input::SendTouch(0, *phase, place, eventClock.Take(FromTicks(stampMs)));
}

void OnKey(const SDL_KeyboardEvent& event) {
    const SDL_Keysym& key = event.keysym;
    const bool down = event.state == SDL_PRESSED;
    if (key.scancode == SDL_SCANCODE_F11) {
        if (down && !event.repeat) Screen::SetFullScreen(!Screen::IsFullScreen());
        return;
    }
    Input::SendKey({.key = key.scancode == SDL_SCANCODE_KP_ENTER  ? Key::Return
                           : key.scancode == SDL_SCANCODE_AC_BACK ? Key::Escape
                                                                  : Key(key.scancode),
                    .down = down,
                    .repeat = event.repeat != 0,
                    .shift = (key.mod & KMOD_SHIFT) != 0,
                    .control = (key.mod & KMOD_CTRL) != 0,
                    .symbol = key.sym & SDLK_SCANCODE_MASK ? 0 : char32_t(key.sym),
                    .time = eventClock.Take(FromTicks(event.timestamp))});
}

void OnWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
    case SDL_WINDOWEVENT_MOVED:
    case SDL_WINDOWEVENT_SIZE_CHANGED: Window::FindMouse(); break;
    case SDL_WINDOWEVENT_MINIMIZED:
        if (!minimised) wish.NoteFullScreen(window);
        minimised = true;
        break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
        if (!minimised) wish.NoteFullScreen(window);
        if (!minimised && !wish.full) wish.maximised = SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED;
        [[fallthrough]];
    case SDL_WINDOWEVENT_SHOWN:
        // A maximised one is told to be so while it is still hidden.
        if (!(SDL_GetWindowFlags(window) & SDL_WINDOW_HIDDEN) && std::exchange(minimised, false) && !wish.IsPlain())
            wish.Apply(window);
        break;
    case SDL_WINDOWEVENT_LEAVE:
        foundMouse.reset();
        Input::SendMouse({});
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: Screen::SetFocused(true); break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        fingers.clear();
        Input::ReleaseAll();
        Screen::SetFocused(false);
        break;
    }
}

void OnEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT: Platform::Quit(); return Screen::CloseAsked();
    case SDL_USEREVENT: return eventClock.Note(uint32_t(event.user.code), Time::Real());
    case SDL_WINDOWEVENT: return OnWindow(event.window);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return OnKey(event.key);
    case SDL_TEXTINPUT: return Input::SendText(event.text.text);
    case SDL_TEXTEDITING: return Input::SendComposition({event.edit.text, event.edit.start});
    case SDL_TEXTEDITING_EXT:
        Input::SendComposition({event.editExt.text, event.editExt.start});
        return SDL_free(event.editExt.text);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: return OnFinger(event.tfinger);
    case SDL_MOUSEWHEEL: return Input::SendWheel({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_MOUSEMOTION:
        foundMouse.reset();
        return OnMouse(event.motion.x, event.motion.y,
                       event.motion.state & SDL_BUTTON_LMASK ? std::optional(TouchPhase::Moved) : std::nullopt,
                       event.motion.timestamp);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) return;
        return OnMouse(event.button.x, event.button.y, event.button.state ? TouchPhase::Began : TouchPhase::Ended,
                       event.button.timestamp);
    }
}

}

void Window::Open(const std::string& title, const WindowSetup& setup) {
    if (hasContext) throw std::logic_error("the window must be opened before anything is drawn, and only once");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // until the game asks
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("a display");
    // Left to itself, the library falls back on a screen that nobody can see.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        throw std::runtime_error("wanted a display, found neither X11 nor Wayland");

    wish.Begin(setup);
    const bool growsLater = IsOnWayland() && wish.maximised;  // maximised unseen, it would keep its size
    // All others have it before they are seen, as also one that X11's window manager is asked to make full.
    Uint32 extent = 0;
    if (IsOnWayland() && wish.full) extent = SDL_WINDOW_FULLSCREEN_DESKTOP;
    if (!IsOnWayland() && wish.maximised && HasWindowManager()) extent = SDL_WINDOW_MAXIMIZED;
    window = CreateWithContext(title, wish.size,
                               SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN | extent);
    if (growsLater) {
        SDL_ShowWindow(window);
        Present();
    }
    wish.Apply(window);
    if (!IsOnWayland())  // a tile may still be smaller
        SDL_SetWindowMinimumSize(window, WindowWish::smallest.x, WindowWish::smallest.y);
    SDL_ShowWindow(window);
    SDL_PumpEvents();  // the size that it has got
    EventClock::QueueStamps();
    synchronised = SDL_GL_SetSwapInterval(1) == 0 && SDL_GetCurrentVideoDriver() != std::string_view("offscreen");
    SetTyping(Input::IsTyping());  // or an input method would swallow the keys of the lanes
    Platform::AllowScreenSaver(Platform::IsScreenSaverAllowed());
}

WindowSetup Window::GetSetup() {
    using enum WindowSetup::Extent;
    if (!minimised) wish.NoteFullScreen(window);
    return {int(wish.size.x), int(wish.size.y),
            wish.full        ? FullScreen
            : wish.maximised ? Maximised
                             : WindowSetup::Extent::Window};
}

bool Window::IsOpen() { return window; }

void Window::RequireContext() {
    if (hasContext) return;
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // nobody listens: a signal must end the program
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("a headless screen");
    CreateWithContext("", {16, 16}, SDL_WINDOW_HIDDEN);
}

void Window::SetIcon(const Picture& icon) {
    Picture pixels = icon;
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.Bytes(), icon.Width(), icon.Height(), 32,
                                                              icon.Width() * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

void Window::SetCursor(Screen::Cursor cursor) {
    static SDL_Cursor* const shapes[]{SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW),
                                      SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND),
                                      SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_IBEAM)};
    if (cursor != Screen::Cursor::None) SDL_SetCursor(shapes[int(cursor)]);
    SDL_ShowCursor(cursor != Screen::Cursor::None);
}

void Window::SetSize(int width, int height) {
    const float points = Points(window).x / Pixels().x;
    AskForSize(window, std::lround(width * points), std::lround(height * points));
}

void Window::SetFullScreen(bool full) { wish.SetFullScreen(window, full); }

void Window::ComeForward() { BringForward(window); }

bool Window::IsMinimised() { return minimised; }

Vec2 Window::Pixels() {
    int width = 1, height = 1;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {float(std::max(width, 1)), float(std::max(height, 1))};
}

void Window::FindMouse() {
    if (!SDL_GetMouseFocus()) return;
    int x = 0, y = 0;
    SDL_GetMouseState(&x, &y);
    AskForMouse(window, x, y);
    foundMouse = Vec2(x, y);
    if (Input::MousePosition()) Input::SendMouse(FromPoints(*foundMouse));
}

bool Window::KeepShape(Vec2 before) { return wish.KeepShape(window, before, Pixels()); }

void Window::Present() { SDL_GL_SwapWindow(window); }

int Window::RefreshRate() {
    SDL_DisplayMode mode{};
    if (!synchronised || SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode) != 0) return 0;
    return mode.refresh_rate;
}

// The desktop's events carry no usable time. They get theirs here, by being fetched the moment they come.
void Window::Listen(double until) {
    if (window) {
        wish.AllowForFrame(window);
        SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);  // on top of SDL 3, each opening of the sound ends the stamps
    }
    eventClock.Take(0);  // a stamp that is left over belongs to no event that is still to come
    while (true) {
        const double left = Time::IsStepped() ? 0 : until - Time::Real();
        SDL_Event event;
        if (window && SDL_WaitEventTimeout(&event, std::max(int(left * 1000), 0))) {
            try {
                OnEvent(event);
            } catch (...) {
                Log::Caught("an event of the window");
            }
        } else if (left <= 0) {
            return;
        } else if (!window || left < 0.001) {
            std::this_thread::sleep_for(std::chrono::duration<double>(left));
        }
    }
}

void Window::SetTyping(bool typing, const Box& caret) {
    if (!typing) return SDL_StopTextInput();
    const float points = Points(window).x / Screen::Width();
    const SDL_Rect rect{int(caret.x * points), int((Screen::Height() - caret.Max().y) * points),
                        int(caret.width * points), int(caret.height * points)};
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
    SDL_SetTextInputRect(&rect);
}

}
