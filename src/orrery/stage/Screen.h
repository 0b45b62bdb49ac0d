#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/base/Math.h"

#include <string>

namespace orrery {

class Picture;

/// What the player has made of the window, in the desktop's units. Without a size the desktop's room decides.
struct WindowSetup {
    enum class Extent { Window, Maximised, FullScreen };

    int width = 0, height = 0;  // of the window that is neither maximised nor full
    Extent extent = Extent::Window;
};

/// Where the game is seen: a window, or until one is opened a headless screen that draws only for a screenshot.
/// Places on it are pixels from its lower left corner, y up. A program's main loop is
///
///     Screen::OpenWindow("Kestrava");
///     while (Screen::WaitForFrame()) Frame::Run();
class Screen {
public:
    static constexpr Vec2 designSize{1136, 640};

    /// Before anything is drawn. It keeps the shape of the design where the desktop lets it, and F11 fills the display.
    /// Throws without display.
    static void OpenWindow(const std::string& title, const WindowSetup& setup = {});
    static WindowSetup GetWindowSetup();  // to open it in the same way with the next start
    static void SetIcon(const Picture& icon);

    static int Width();
    static int Height();
    static Vec2 Size() { return {float(Width()), float(Height())}; }
    /// Pixels for one unit of the design, when all of the design is to be seen.
    static float Scale() { return std::min(Width() / designSize.x, Height() / designSize.y); }
    /// A headless screen takes any size at once; a window asks the desktop, and `Resized` tells what came of it.
    static void SetSize(int width, int height);

    enum class Cursor { Arrow, Hand, Text, None };
    static Cursor GetCursor();
    static void SetCursor(Cursor cursor);

    static bool IsFullScreen();
    static void SetFullScreen(bool full);

    /// What no notch or rounded corner covers: all of it, unless a test has set margins.
    static Box SafeArea();
    static void SetSafeMargins(Vec2 lowerLeft, Vec2 upperRight);

    /// A desktop's screen never turns: these are only kept.
    enum class Orientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown };
    struct AutoRotation {
        bool landscapeLeft, landscapeRight, portrait, portraitUpsideDown;
    };
    static inline Orientation orientation = Orientation::LandscapeRight;
    static inline AutoRotation autoRotation{.landscapeLeft = true, .landscapeRight = true};

    /// Whether each frame is drawn. A window's are; a headless screen's only on request, as benchmarks need it.
    static bool IsDrawing();
    static void SetDrawing(bool drawing);
    /// Draws the scene as it stands.
    static Picture Screenshot();

    /// Waits until the next frame is due, and for as long as the window is minimised. False once the game is to end.
    static bool WaitForFrame();
    static inline int frameRate = 60;

    /// Whether the keys come here; also where no desktop tells.
    static bool IsFocused();
    static void SetFocused(bool focused);  // by the window

    // All come between two frames.
    static inline Listeners<void()> Resized;
    static inline Listeners<void()> Minimised;  // no frame runs until Restored
    static inline Listeners<void()> Restored;
    static inline Listeners<void(bool focused)> FocusChanged;
    static inline Listeners<void()> CloseAsked;  // the last chance to save: the game ends after it
};

}
