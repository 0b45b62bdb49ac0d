#include "orrery/video/VideoFile.h"

#include <dlfcn.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/imgutils.h>
#include <libswscale/swscale.h>
}

namespace orrery {

namespace {

// FFmpeg brings a hundred libraries with it. Linked, they would be loaded before the first picture of every start;
// this way the first decoder's thread loads them.
void* FunctionNamed(const char* name) {
    static void* const libraries[] = {dlopen("libavformat.so." AV_STRINGIFY(LIBAVFORMAT_VERSION_MAJOR), RTLD_LAZY),
                                      dlopen("libswscale.so." AV_STRINGIFY(LIBSWSCALE_VERSION_MAJOR), RTLD_LAZY)};
    for (void* library : libraries)
        if (void* function = library ? dlsym(library, name) : nullptr) return function;
    throw std::runtime_error(std::string("wanted FFmpeg's libraries, found no ") + name);
}
#define FFMPEG(function) reinterpret_cast<decltype(&function)>(FunctionNamed(#function))

int Check(int result, const char* wanted) {
    if (result >= 0) return result;
    char reason[AV_ERROR_MAX_STRING_SIZE];
    FFMPEG(av_strerror)(result, reason, sizeof reason);
    throw std::runtime_error(std::string("wanted ") + wanted + ": " + reason);
}

// Videos are downloaded. Other formats than these could name further files or addresses to open.
AVFormatContext* OpenFormat(const std::filesystem::path& file) {
    FFMPEG(av_log_set_level)(AV_LOG_QUIET);
    AVDictionary* options = nullptr;
    FFMPEG(av_dict_set)(&options, "format_whitelist", "matroska,mov", 0);
    FFMPEG(av_dict_set)(&options, "protocol_whitelist", "file", 0);
    AVFormatContext* format = nullptr;
    const int result = FFMPEG(avformat_open_input)(&format, ("file:" + file.string()).c_str(), nullptr, &options);
    FFMPEG(av_dict_free)(&options);
    Check(result, "a WebM or MP4 video");
    return format;
}

}

void VideoFile::Free::operator()(AVFormatContext* format) const { FFMPEG(avformat_close_input)(&format); }
void VideoFile::Free::operator()(AVCodecContext* codec) const { FFMPEG(avcodec_free_context)(&codec); }
void VideoFile::Free::operator()(AVFrame* frame) const { FFMPEG(av_frame_free)(&frame); }
void VideoFile::Free::operator()(AVPacket* packet) const { FFMPEG(av_packet_free)(&packet); }
void VideoFile::Free::operator()(SwsContext* converter) const { FFMPEG(sws_freeContext)(converter); }

VideoFile::VideoFile(const std::filesystem::path& file)
    : format_(OpenFormat(file)), frame_(FFMPEG(av_frame_alloc)()), packet_(FFMPEG(av_packet_alloc)()) {
    OpenCodec();
    ReadTimes();
    for (unsigned i = 0; i < format_->nb_streams; ++i)
        if (int(i) != stream_) format_->streams[i]->discard = AVDISCARD_ALL;
}

// They mostly stand at the beginning of the file. To find them out, pictures would be decoded twice.
void VideoFile::ReadTimes() {
    AVStream* const stream = format_->streams[stream_];
    if (stream->avg_frame_rate.num <= 0 || format_->duration <= 0)
        Check(FFMPEG(avformat_find_stream_info)(format_.get(), nullptr), "a video that describes its tracks");
    timeUnit_ = av_q2d(stream->time_base);
    pictureTime_ = av_q2d(av_inv_q(stream->avg_frame_rate));
    length_ = double(format_->duration) / AV_TIME_BASE;
    if (!(pictureTime_ > 0 && pictureTime_ <= length_)) throw std::runtime_error("wanted a video with a length");
}

void VideoFile::OpenCodec() {
    const AVCodec* codec = nullptr;
    stream_ =
        Check(FFMPEG(av_find_best_stream)(format_.get(), AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0), "a track of pictures");
    codec_.reset(FFMPEG(avcodec_alloc_context3)(codec));
    Check(FFMPEG(avcodec_parameters_to_context)(codec_.get(), format_->streams[stream_]->codecpar),
          "a known picture format");
    codec_->max_pixels = 1 << 22;  // 16 MB a picture, and several are kept
    Check(FFMPEG(avcodec_open2)(codec_.get(), codec, nullptr), "a decoder");
}

bool VideoFile::Next() {
    int result;
    while ((result = FFMPEG(avcodec_receive_frame)(codec_.get(), frame_.get())) == AVERROR(EAGAIN)) Feed();
    if (result == AVERROR_EOF) return false;
    Check(result, "a picture");
    return true;
}

// After the last packet, an empty one makes the decoder give the pictures that it has held back.
void VideoFile::Feed() {
    const bool atEnd = FFMPEG(av_read_frame)(format_.get(), packet_.get()) < 0;
    if (!atEnd && packet_->stream_index != stream_) return FFMPEG(av_packet_unref)(packet_.get());
    const int result = FFMPEG(avcodec_send_packet)(codec_.get(), atEnd ? nullptr : packet_.get());
    FFMPEG(av_packet_unref)(packet_.get());
    Check(result, "a whole picture");
}

void VideoFile::Seek(double seconds) {
    Check(FFMPEG(av_seek_frame)(format_.get(), stream_, int64_t(seconds / timeUnit_), AVSEEK_FLAG_BACKWARD), "to seek");
    FFMPEG(avcodec_flush_buffers)(codec_.get());
}

double VideoFile::PictureEnd() const {
    const int64_t stamp = frame_->best_effort_timestamp;
    if (stamp < 0) throw std::runtime_error("wanted a picture with a time, found one without");
    return double(stamp) * timeUnit_ + pictureTime_;
}

void VideoFile::Copy(FilmPicture& picture, Vec2 room) {
    const Vec2 whole{float(frame_->width), float(frame_->height)};
    const float share = std::max(room.x / whole.x, room.y / whole.y);
    const auto fit = [share](float side, float roomSide) {  // whole pixels stick out on both sides, or all would blur
        return int(share < 1 ? roomSide + 2 * std::round((side * share - roomSide) / 2) : side);
    };
    const int width = fit(whole.x, room.x), height = fit(whole.y, room.y);
    if (picture.Width() != width || picture.Height() != height) picture = FilmPicture(width, height);
    const bool isReady = frame_->format == AV_PIX_FMT_YUV420P && width == frame_->width && height == frame_->height;
    const AVFrame* const frame = isReady ? frame_.get() : Convert(width, height);
    for (int plane = 0; plane < FilmPicture::planes; ++plane)
        FFMPEG(av_image_copy_plane)(picture.Plane(plane), picture.PlaneWidth(plane), frame->data[plane],
                                    frame->linesize[plane], picture.PlaneWidth(plane), picture.PlaneHeight(plane));
}

const AVFrame* VideoFile::Convert(int width, int height) {
    if (!converted_) converted_.reset(FFMPEG(av_frame_alloc)());
    AVFrame* const made = converted_.get();
    if (made->width != width || made->height != height) {
        FFMPEG(av_frame_unref)(made);
        made->format = AV_PIX_FMT_YUV420P;
        made->width = width;
        made->height = height;
        Check(FFMPEG(av_frame_get_buffer)(made, 0), "room for a picture");
    }
    converter_.reset(FFMPEG(sws_getCachedContext)(converter_.release(), frame_->width, frame_->height,
                                                  AVPixelFormat(frame_->format), width, height, AV_PIX_FMT_YUV420P,
                                                  SWS_BICUBIC, nullptr, nullptr, nullptr));
    if (!converter_) throw std::runtime_error("wanted a picture in known colours");
    FFMPEG(sws_scale)(converter_.get(), frame_->data, frame_->linesize, 0, frame_->height, made->data, made->linesize);
    return made;
}

void VideoFile::CopySound(const std::filesystem::path& video, const std::filesystem::path& sound) {
    const std::unique_ptr<AVFormatContext, Free> source(OpenFormat(video));
    Check(FFMPEG(avformat_find_stream_info)(source.get(), nullptr), "a video that describes its tracks");
    const int track =
        Check(FFMPEG(av_find_best_stream)(source.get(), AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0), "a track of sound");
    const AVStream& from = *source->streams[track];
    if (from.codecpar->codec_id != AV_CODEC_ID_VORBIS) throw std::runtime_error("wanted sound in Vorbis");

    const std::string file = "file:" + sound.string();
    AVFormatContext* target = nullptr;
    Check(FFMPEG(avformat_alloc_output_context2)(&target, nullptr, "ogg", file.c_str()), "to write Ogg");
    const std::unique_ptr<AVFormatContext, decltype(FFMPEG(avformat_free_context))> freed(
        target, FFMPEG(avformat_free_context));
    AVStream* const to = FFMPEG(avformat_new_stream)(target, nullptr);
    Check(FFMPEG(avcodec_parameters_copy)(to->codecpar, from.codecpar), "to copy sound");
    to->codecpar->codec_tag = 0;
    Check(FFMPEG(avio_open)(&target->pb, file.c_str(), AVIO_FLAG_WRITE), "to write a sound");
    const std::unique_ptr<AVIOContext, decltype(FFMPEG(avio_close))> closed(target->pb, FFMPEG(avio_close));
    Check(FFMPEG(avformat_write_header)(target, nullptr), "to begin a sound");

    const std::unique_ptr<AVPacket, Free> packet(FFMPEG(av_packet_alloc)());
    while (FFMPEG(av_read_frame)(source.get(), packet.get()) >= 0) {
        const bool isSound = packet->stream_index == track;
        packet->stream_index = 0;
        packet->pos = -1;
        FFMPEG(av_packet_rescale_ts)(packet.get(), from.time_base, to->time_base);
        if (isSound) Check(FFMPEG(av_interleaved_write_frame)(target, packet.get()), "to write sound");
        FFMPEG(av_packet_unref)(packet.get());
    }
    Check(FFMPEG(av_write_trailer)(target), "to end a sound");
}

}
