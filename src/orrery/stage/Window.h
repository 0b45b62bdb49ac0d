#pragma once

#include "orrery/stage/Screen.h"

#include <string>

namespace orrery {

class Picture;

/// The desktop's side of the screen: its window, the graphics context and the events. The game asks Screen and Input.
class Window {
public:
    static void Open(const std::string& title, const WindowSetup& setup);
    static WindowSetup GetSetup();
    static bool IsOpen();
    /// That of the window; without one, a context that needs no display.
    static void RequireContext();

    static void SetIcon(const Picture& icon);
    static void SetCursor(Screen::Cursor cursor);
    static void SetSize(int width, int height);
    static void SetFullScreen(bool full);
    static bool IsMinimised();
    static void ComeForward();
    static Vec2 Pixels();
    /// Tells Input where the mouse is: the library hears of its moves, but not that the window has moved below it.
    static void FindMouse();
    /// Asks for the height that fits the width, or the other way round, whichever the player has changed less.
    /// Returns whether that is settled: the desktop may grant it later, or never.
    static bool KeepShape(Vec2 before);

    static void Present();
    /// How often Present can be called in a second before it waits for the display; 0 when it never waits.
    static int RefreshRate();

    /// Hands events to Input and Screen as they come, until Time::Real() has reached `until`.
    static void Listen(double until);

    static void SetTyping(bool typing, const Box& caret = {});
};

}
