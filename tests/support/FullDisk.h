#pragma once

#include <string>

namespace kestrava {

/// While it lives, no file below the game's home takes another byte, as if its disk were full: for the game, for its
/// server and for SQLite. The program's own calls of the system say so, which holds on every machine.
class FullDisk {
public:
    FullDisk();
    ~FullDisk();
    FullDisk(const FullDisk&) = delete;

private:
    const std::string folder_;
};

}
