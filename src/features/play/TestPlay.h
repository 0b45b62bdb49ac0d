#pragma once

#include <string>

namespace kestrava {

/// `--test-play SONG easy|normal|hard`: plays one song of the world with a sample deck, and ends the game after it.
class TestPlay {
public:
    /// When the system is open and the tables are loaded. `song` is a name ("crimson-noise"), a code, "calibration"
    /// or "tutorial"; an empty `difficulty` is easy. What it doesn't know, it answers with a notice.
    static void Open(const std::string& song, const std::string& difficulty);
};

}
