#pragma once

#include <string>

struct _XDisplay;

/// Stands in for the window manager of a display: it hears what windows ask for before they are seen.
class Manager {
public:
    explicit Manager(const std::string& display);
    ~Manager();
    Manager(const Manager&) = delete;

    /// Shows the next one that wants to be seen, and tells whether it has asked to fill the display.
    bool IsNextFull() const;

private:
    _XDisplay* display_;
};
