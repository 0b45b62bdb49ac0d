#pragma once

#include "orrery/base/Math.h"
#include "orrery/base/time/Time.h"
#include "orrery/stage/Key.h"
#include "orrery/stage/TouchQueue.h"

#include <optional>
#include <span>
#include <string>

namespace orrery {

struct KeyEvent {
    Key key = Key::None;
    bool down = true;
    bool repeat = false;  // held for long: for editing text, never for playing
    bool shift = false;
    bool control = false;
    char32_t symbol = 0;  // on the player's keyboard, in lower case: for Ctrl+V
    double time = Time::Real();
};

/// What an input method has put together so far; the player has not yet accepted it.
struct Composition {
    std::string text;
    int cursor = 0;  // in characters

    bool operator==(const Composition&) const = default;
};

/// What the player did since the last frame. It stays the same for the whole frame.
class Input {
public:
    static std::span<const Touch> Touches();       // in the order in which they began
    static inline bool multiTouchEnabled = false;  // without it, a second finger is not reported
    /// All that fingers did since the last frame, one by one, for a song that can't wait for more frames.
    static std::span<const Touch> TouchEvents();

    static std::optional<Vec2> MousePosition();  // none while the mouse is outside, or a finger was used last
    static Vec2 Wheel();                         // notches; y is positive away from the player

    static std::span<const KeyEvent> Keys();  // in the order in which they happened
    static bool IsHeld(Key key);
    static bool WasPressed(Key key);  // in this frame; repeats don't count
    static bool IsBackPressed() { return WasPressed(Key::Escape); }

    /// Text arrives only between these two. `caret` tells an input method where to put its list; call again to move it.
    static void StartTyping(const Box& caret);
    static void StopTyping();
    static bool IsTyping();
    static const std::string& Typed();  // in this frame, after all of its Keys()
    static const Composition& Composing();

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);

    // How it all comes in, from the window or from a pilot. The next frame sees it.
    static void SendTouch(int fingerId, TouchPhase phase, Vec2 position, double time = Time::Real());
    static void SendMouse(std::optional<Vec2> position);
    static void SendWheel(Vec2 notches);
    static void SendKey(const KeyEvent& event);
    static void SendText(const std::string& text);
    static void SendComposition(const Composition& composition);
    /// Cancels all touches and lets go of all keys, as when the window loses the focus.
    static void ReleaseAll();

    static void Advance();  // Frame::Run does this
};

}
