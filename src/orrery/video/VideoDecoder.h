#pragma once

#include "orrery/base/time/Time.h"
#include "orrery/draw/FilmPicture.h"

#include <array>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>

namespace orrery {

class VideoFile;

/// Keeps a few pictures of a video ready, on a thread of its own. Its time goes on where the file begins again.
class VideoDecoder {
public:
    struct Status {
        double length = 0;  // above 0 once the first picture is ready
        std::string error;
    };

    /// Its pictures are made for a window of this size.
    VideoDecoder(std::filesystem::path file, Vec2 window);
    ~VideoDecoder();

    Status GetStatus();

    /// Hands over the picture of this time, when it is ready and another one than the last.
    /// Under a stepped clock it waits for it.
    void Take(double time, Vec2 window, const std::function<void(const FilmPicture&)>& show);

private:
    struct Slot {
        FilmPicture picture;
        Vec2 window;  // that it was made for
        double end = 0;
    };

    void Run(const std::filesystem::path& file);
    void Decode(VideoFile& video);
    void DropBefore(double time);

    std::mutex mutex_;
    std::condition_variable changed_;
    std::optional<Time::Halt> opening_{std::in_place};
    Status status_;
    std::array<Slot, 3> slots_;  // a ring
    size_t first_ = 0;
    size_t count_ = 0;
    Vec2 window_;
    double wanted_ = 0;  // pictures that end before it are of no use
    bool jump_ = false;  // decoding goes on at `wanted_`
    bool firstIsShown_ = false;
    bool closing_ = false;
    std::thread thread_;
};

}
