#pragma once

#include "orrery/scene/GameObject.h"
#include "orrery/stage/Key.h"
#include "tools/pilot/Recording.h"

namespace orrery {

/// What the pilot was to do, and what it saw instead.
struct PilotError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Plays the game without a screen, through the same input as a player: for tests, the gallery and `pilot`.
///
/// An element is named by its own name ("Ok"), with names above it where that is not enough ("Popup_Exit/Ok"),
/// or by the text that it shows ("=Claim all"). Only what is seen counts; of several, the last in the tree.
class Pilot {
public:
    static constexpr float frameSeconds = 1 / 60.f;

    Pilot();  // the clock goes in steps from now on

    // Frames in which the clock stands still for a request or a decoder do not count.
    void Frames(int count = 1);
    void Advance(float seconds);
    void WaitUntil(const Delegate<bool()>& condition, std::string_view what = "a condition", float seconds = 20);
    GameObject& WaitFor(std::string_view name, float seconds = 20);
    void WaitUntilGone(std::string_view name, float seconds = 20);

    Ref<GameObject> Find(std::string_view name) const;  // absent when nothing such is seen
    bool Sees(std::string_view name) const { return bool(Find(name)); }
    std::string TextOf(std::string_view name) const;  // of all texts seen in it, a line each
    /// Its left edge, its top, width and height, in design pixels.
    std::string PlaceOf(std::string_view name) const;
    std::string Dump() const;  // the tree of all that is seen

    /// Waits until the pointer can get at it, then presses and lets go in its middle.
    void Tap(std::string_view name);
    // Places and ways are design pixels as in layouts: from the upper left corner, y down.
    void TapAt(Vec2 place);
    void Hover(std::string_view name);
    void Drag(std::string_view name, Vec2 way, float seconds = 0.3f);
    void Wheel(std::string_view name, float notches);

    void Type(const std::string& text);
    void Press(Key key, bool shift = false);
    void Hold(Key key);
    void Release(Key key);
    void Shortcut(char letter);  // with the control key

    void Screenshot(const std::filesystem::path& file) const;
    void RecordSound(const std::filesystem::path& file);  // what is heard from now on, until the next one

    /// One of the verbs above as a line of text: `tap Ok`, `drag List 0 -200`. Answers what there is to print.
    std::string Do(std::string_view line);
    static const char* const verbs;

private:
    Vec2 Reach(std::string_view name);  // its middle on the screen
    void Click(Vec2 screen);

    std::optional<Recording> recording_;
};

}
