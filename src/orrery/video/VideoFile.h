#pragma once

#include "orrery/draw/FilmPicture.h"

#include <memory>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct SwsContext;

namespace orrery {

/// The pictures of a WebM or MP4 file, one after the other. What is neither, or is broken, throws.
class VideoFile {
public:
    explicit VideoFile(const std::filesystem::path& file);

    /// Copies the sound of such a file into an Ogg file for the mixer. It must be Vorbis.
    static void CopySound(const std::filesystem::path& video, const std::filesystem::path& sound);

    double Length() const { return length_; }

    bool Next();                // false after the last picture
    void Seek(double seconds);  // to a picture that is not later
    double PictureEnd() const;  // the second until which the current one is shown
    /// Never larger than needed to cover that room: more pixels than the window has nobody sees.
    void Copy(FilmPicture& picture, Vec2 room);

private:
    struct Free {
        void operator()(AVFormatContext* format) const;
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVPacket* packet) const;
        void operator()(SwsContext* converter) const;
    };

    void OpenCodec();
    void ReadTimes();
    void Feed();
    const AVFrame* Convert(int width, int height);

    std::unique_ptr<AVFormatContext, Free> format_;
    std::unique_ptr<AVCodecContext, Free> codec_;
    std::unique_ptr<AVFrame, Free> frame_;
    std::unique_ptr<AVPacket, Free> packet_;
    std::unique_ptr<SwsContext, Free> converter_;
    std::unique_ptr<AVFrame, Free> converted_;
    int stream_ = 0;
    double length_ = 0;
    double timeUnit_ = 0;  // seconds
    double pictureTime_ = 0;
};

}
