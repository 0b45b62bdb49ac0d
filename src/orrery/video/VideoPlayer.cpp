#include "orrery/video/VideoPlayer.h"

#include "orrery/base/Log.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "orrery/video/VideoDecoder.h"

#include <cmath>

namespace orrery {

static const Register<VideoPlayer> videoPlayer{"VideoPlayer"};

VideoPlayer::VideoPlayer() : screen_(std::make_unique<FilmScreen>()) {}
VideoPlayer::~VideoPlayer() = default;

const Ptr<Texture>& VideoPlayer::GetTexture() const { return screen_->GetTexture(); }

void VideoPlayer::Open(const std::filesystem::path& file, bool play) {
    Close();
    decoder_ = std::make_unique<VideoDecoder>(file, Screen::Size());
    file_ = file;
    playing_ = play;
}

void VideoPlayer::Close() {
    decoder_.reset();
    length_ = time_ = 0;
    playing_ = false;
}

void VideoPlayer::Play() {
    playing_ = IsOpen();
    if (HasFinished()) Rewind();
}

void VideoPlayer::Seek(double seconds) { time_ = std::clamp(seconds, 0.0, length_); }

double VideoPlayer::Position() const { return loop && length_ > 0 ? std::fmod(time_, length_) : time_; }

void VideoPlayer::Watch() {
    constexpr double moment = 0.002;  // at the very end, the first picture would be due again
    watchedIn_ = Time::Frame();
    if (length_ > 0) Show(loop ? time_ : std::clamp(length_ - moment, 0.0, time_));
}

void VideoPlayer::OnUpdate() {
    if (!decoder_) return;
    const VideoDecoder::Status status = decoder_->GetStatus();
    if (!status.error.empty()) {
        Log::Warning(status.error);
        Close();
        Events(*this, Event::Error);
    } else if (length_ == 0 && status.length > 0) {
        length_ = status.length;
        Show(0);
        Events(*this, Event::FirstFrameReady);
    } else if (length_ > 0 && playing_ && (!loop || IsWatched())) {
        Advance();
    }
}

/// Nobody can while no frame is drawn: then it runs on.
bool VideoPlayer::IsWatched() const { return !Screen::IsDrawing() || Time::Frame() - watchedIn_ <= 1; }

void VideoPlayer::Advance() {
    time_ += Time::Delta();
    if (!HasFinished()) return;
    time_ = length_;
    playing_ = false;
    Events(*this, Event::Finished);
}

void VideoPlayer::Show(double time) {
    decoder_->Take(time, Screen::Size(), [this](const FilmPicture& picture) { screen_->Show(picture); });
}

}
