#pragma once

#include <string>

struct _XDisplay;

/// Stands in for the window manager of a display: it hears what windows ask for before they are seen. A window that
/// asks for another size later gets no answer, as in a tile.
class Manager {
public:
    explicit Manager(const std::string& display);
    ~Manager();
    Manager(const Manager&) = delete;

    /// Shows the next one that wants to be seen, and tells whether it has asked to fill the display.
    bool IsNextFull();
    /// Waits until that window asks to begin or to end its full screen, and tells which.
    bool IsAskedToFill();
    /// Once that window asks for the end of its full screen, it gets this size less a frame, as some desktops do.
    void EndFullScreen(int width, int height);
    /// Whether it has asked since then for this size, and for no other place.
    bool IsAskedForSize(int width, int height);
    /// Returns the height that it has asked for.
    int ShowNext(int width, int height);
    /// Gives that window this size, and tells whether it asks for another one instead.
    bool IsAskedAfter(int width, int height);
    /// Gives that window this size, then the one that it asks for instead, and a second later this one again. Tells
    /// whether it asks again.
    bool IsAskedAgain(int width, int height);
    void MoveTo(int x, int y) const;
    /// Tells that window that it is maximised, which desktops do also while they hide it.
    void CallMaximised(bool isHidden) const;
    void CallFull() const;  // as after a key of the desktop's own
    void CallPlain() const;
    /// Takes that window off the display, as many desktops do while the player is on another workspace.
    void Hide();
    bool IsAskedForFocus();  // since it was hidden

private:
    void AwaitNext();
    void SetState(const unsigned long* names, int count) const;
    unsigned long Name(const char* name) const;

    _XDisplay* display_;
    unsigned long window_ = 0;
};
