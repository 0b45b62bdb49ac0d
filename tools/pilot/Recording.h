#pragma once

#include <filesystem>
#include <fstream>

namespace orrery {

/// Writes all that the mixer plays into a WAV file while it exists: the game has an ear where there is no sound card.
class Recording {
public:
    explicit Recording(const std::filesystem::path& file);
    ~Recording();
    Recording(const Recording&) = delete;

private:
    void WriteHeader();

    std::ofstream file_;
    uint32_t frames_ = 0;
};

}
