#pragma once

#include "orrery/base/Listeners.h"
#include "orrery/base/Ptr.h"
#include "orrery/scene/GameObject.h"

#include <filesystem>

namespace orrery {

class FilmScreen;
class Texture;
class VideoDecoder;

/// Plays the pictures of a WebM or MP4 file into a texture. A thread decodes them, but only while somebody watches.
/// One that loops waits for that: it goes on from where it was when a popup before it closes.
class VideoPlayer : public Component {
public:
    enum class Event { FirstFrameReady, Finished, Error };

    Field<bool> loop{this, "loop", true};
    Listeners<void(VideoPlayer&, Event)> Events;

    VideoPlayer();
    ~VideoPlayer() override;

    /// Returns at once. The texture keeps the old picture until the first new one is there.
    void Open(const std::filesystem::path& file, bool play = true);
    void Close();
    bool IsOpen() const { return decoder_ != nullptr; }
    const std::filesystem::path& File() const { return file_; }  // the last one that was opened

    void Play();
    void Pause() { playing_ = false; }
    void Stop() { Pause(); }  // the picture stays
    void Rewind() { Seek(0); }
    void Seek(double seconds);
    bool IsPlaying() const { return playing_; }
    double Position() const;
    double Length() const { return length_; }  // 0 before the first frame

    /// Absent before the first frame. Only `Watch` moves its picture on: call it in each frame that shows it.
    const Ptr<Texture>& GetTexture() const;
    void Watch();

    void OnUpdate() override;

private:
    bool HasFinished() const { return !loop && length_ > 0 && time_ >= length_; }
    bool IsWatched() const;
    void Advance();
    void Show(double time);

    std::unique_ptr<VideoDecoder> decoder_;
    std::filesystem::path file_;
    std::unique_ptr<FilmScreen> screen_;
    double length_ = 0;
    double time_ = 0;  // goes on counting when the video begins again
    bool playing_ = false;
    unsigned watchedIn_ = 0;  // the last frame
};

}
