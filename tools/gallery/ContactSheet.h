#pragma once

#include "orrery/draw/Picture.h"

namespace kestrava {

/// Small pictures of several layouts, a line for each and a column for each language.
class ContactSheet {
public:
    static constexpr int lines = 4;

    explicit ContactSheet(int columns);

    void Put(int line, int column, const std::string& caption, const orrery::Picture& screen);
    const orrery::Picture& GetPicture() const { return picture_; }

private:
    orrery::Picture picture_;
};

}
