#include "orrery/video/VideoDecoder.h"

#include "orrery/video/VideoFile.h"

#include <cmath>
#include <utility>

namespace orrery {

namespace {

constexpr double longestCatchUp = 1;  // seconds; for more, seeking is quicker than decoding on

}

VideoDecoder::VideoDecoder(std::filesystem::path file, Vec2 window)
    : window_(window), thread_(&VideoDecoder::Run, this, std::move(file)) {}

VideoDecoder::~VideoDecoder() {
    {
        const std::lock_guard lock(mutex_);
        closing_ = true;
    }
    changed_.notify_all();
    thread_.join();
}

VideoDecoder::Status VideoDecoder::GetStatus() {
    const std::lock_guard lock(mutex_);
    return status_;
}

void VideoDecoder::Take(double time, Vec2 window, const std::function<void(const FilmPicture&)>& show) {
    std::unique_lock lock(mutex_);
    // While a film runs, the next pictures fit the window. One that stands still is made anew.
    const bool isOutgrown = firstIsShown_ && time == wanted_ && slots_[first_].window != window;
    if (time < wanted_ || time > wanted_ + longestCatchUp || isOutgrown) {
        jump_ = true;
        count_ = 0;
        firstIsShown_ = false;
    }
    wanted_ = time;
    window_ = window;
    DropBefore(time);
    changed_.notify_all();
    if (Time::IsStepped()) changed_.wait(lock, [&] { return count_ > 0 || !status_.error.empty(); });
    if (count_ == 0 || std::exchange(firstIsShown_, true)) return;
    lock.unlock();  // the thread does not touch a slot that is counted
    show(slots_[first_].picture);
}

void VideoDecoder::DropBefore(double time) {
    for (; count_ > 0 && slots_[first_].end <= time; --count_) {
        first_ = (first_ + 1) % slots_.size();
        firstIsShown_ = false;
    }
}

void VideoDecoder::Run(const std::filesystem::path& file) {
    try {
        VideoFile video(file);
        Decode(video);
    } catch (const std::exception& error) {
        const std::lock_guard lock(mutex_);
        status_.error = file.string() + ": " + error.what();
        opening_.reset();
        changed_.notify_all();
    }
}

void VideoDecoder::Decode(VideoFile& video) {
    double roundStart = 0;
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [&] { return closing_ || count_ < slots_.size(); });
        if (closing_) return;
        const bool jump = std::exchange(jump_, false);
        const double wanted = wanted_;
        Slot& slot = slots_[(first_ + count_) % slots_.size()];
        slot.window = window_;
        lock.unlock();

        if (jump) {
            roundStart = std::floor(wanted / video.Length()) * video.Length();
            video.Seek(wanted - roundStart);
        }
        if (!video.Next()) {
            roundStart += video.Length();
            video.Seek(0);
            if (!video.Next()) throw std::runtime_error("wanted a picture, found none that can be decoded");
        }
        slot.end = roundStart + video.PictureEnd();
        const bool isOfUse = slot.end > wanted;
        if (isOfUse) video.Copy(slot.picture, slot.window);

        lock.lock();
        if (!isOfUse || jump_) continue;
        ++count_;
        DropBefore(wanted_);
        status_.length = video.Length();
        opening_.reset();
        changed_.notify_all();
    }
}

}
