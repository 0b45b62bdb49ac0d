#pragma once

#include "orrery/draw/Picture.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

/// A virtual display with one program on it, for somebody who sees only its picture and has a mouse and keys.
class Desktop {
public:
    explicit Desktop(orrery::Vec2 size);
    ~Desktop();
    Desktop(const Desktop&) = delete;

    void Start(const std::string& program, const std::map<std::string, std::string>& variables);
    /// As a click in another program would. What is registered for the link may take the place of a program that has
    /// ended.
    void Open(const std::string& link);
    void EndSession();  // asks it to close, as the desktop does when somebody logs out
    /// Its exit code, or a signal as a negative number; nothing while it runs.
    std::optional<int> Ending();

    orrery::Picture Look() const;
    std::string Display() const { return ":" + display_; }

    // Real events of the window system; places are pixels from the upper left corner.
    void Click(orrery::Vec2 place);
    void Point(orrery::Vec2 place);  // the mouse rests there until the next click
    void Click();
    /// "d f Return", one after the other. It returns when the keys before them are done, so they can go on without a
    /// pause.
    void Press(const std::string& keys);

private:
    using Words = std::vector<std::string>;

    int Run(Words command, Words variables = {}, int* socket = nullptr);
    void Do(const std::string& command, int left);

    std::filesystem::path folder_;
    std::string display_;
    int server_ = 0;
    int hand_ = 0;  // it makes the events
    int handSocket_ = -1;
    int underWay_ = 0;
    int program_ = 0;
    Words variables_;  // of the program
    std::optional<int> ending_;
};
