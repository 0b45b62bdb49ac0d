#include "orrery/sound/Sound.h"

#include "orrery/base/Log.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <cstring>

namespace orrery {

namespace {

constexpr int64_t streamWindow = 2048;    // frames
constexpr int64_t mostDecoded = 1 << 25;  // samples, 64 MB or six minutes: an hour of silence is a small file
constexpr int highestRate = 192'000;      // nor must a damaged rate take all of the device's time

[[noreturn]] void Refuse(const std::filesystem::path& file, const std::string& why) {
    throw SoundError(file.string() + ": " + why);
}

// To the decoder, a file that was cut off is just a shorter one.
bool HasLastPage(std::string_view bytes) {
    constexpr size_t flagsAt = 5;
    constexpr char lastPage = 4;
    const size_t page = bytes.rfind(std::string_view("OggS\0", flagsAt));
    return page != bytes.npos && page + flagsAt < bytes.size() && (bytes[page + flagsAt] & lastPage);
}

}

/// Decodes from memory, so that the device's thread never waits for a disk.
class Sound::Decoder {
public:
    explicit Decoder(const std::filesystem::path& file) : file_(file) {
        std::optional<std::string> bytes = Files::TryRead(file);
        if (!bytes) Refuse(file, "wanted a sound, found no file that can be read");
        bytes_ = std::move(*bytes);
        if (ov_open_callbacks(this, &vorbis_, nullptr, 0, {ReadBytes, SeekBytes, nullptr, TellBytes}) != 0)
            Refuse(file, "wanted Ogg Vorbis, found " + std::to_string(bytes_.size()) + " bytes of something else");
    }
    ~Decoder() { ov_clear(&vorbis_); }

    Format GetFormat() {
        const vorbis_info& info = *ov_info(&vorbis_, 0);
        return {int(info.rate), info.channels, int(ov_bitrate(&vorbis_, -1)), ov_pcm_total(&vorbis_, -1)};
    }
    bool IsWhole() { return ov_streams(&vorbis_) == 1 && HasLastPage(bytes_); }

    /// False when the file does not give all of them; the rest is silence then.
    bool Read(int64_t frame, std::span<int16_t> samples) {
        std::span<char> rest(reinterpret_cast<char*>(samples.data()), samples.size_bytes());
        bool sound = ov_pcm_tell(&vorbis_) == frame || ov_pcm_seek(&vorbis_, frame) == 0;
        while (sound && !rest.empty()) {
            const int most = int(std::min<size_t>(rest.size(), 1 << 16));
            const long got = ov_read(&vorbis_, rest.data(), most, std::endian::native == std::endian::big,
                                     sizeof(int16_t), true, nullptr);
            sound = got > 0;
            if (sound) rest = rest.subspan(got);
        }
        std::ranges::fill(rest, 0);
        return sound;
    }

    void ReportDamage(double second) {
        if (!std::exchange(isReported_, true))
            Log::Warning(orrery::Format("{0}: wanted sound, found a damaged stretch at {1:F1} s", file_, second));
    }

private:
    static size_t ReadBytes(void* target, size_t size, size_t count, void* source) {
        Decoder& self = *static_cast<Decoder*>(source);
        const size_t copied = self.bytes_.copy(static_cast<char*>(target), size * count, self.at_);
        self.at_ += copied;
        return copied / size;
    }
    static int SeekBytes(void* source, ogg_int64_t offset, int from) {
        Decoder& self = *static_cast<Decoder*>(source);
        const int64_t at = offset + int64_t(from == SEEK_SET ? 0 : from == SEEK_CUR ? self.at_ : self.bytes_.size());
        if (at < 0 || at > std::ssize(self.bytes_)) return -1;
        self.at_ = size_t(at);
        return 0;
    }
    static long TellBytes(void* source) { return long(static_cast<Decoder*>(source)->at_); }

    std::filesystem::path file_;
    bool isReported_ = false;
    std::string bytes_;
    size_t at_ = 0;
    OggVorbis_File vorbis_;
};

Sound::Sound(const std::filesystem::path& file)
    : decoder_(std::make_unique<Decoder>(file)), format_(decoder_->GetFormat()) {
    if (format_.channels > 2) Refuse(file, "wanted mono or stereo, found " + std::to_string(format_.channels));
    if (format_.rate <= 0 || format_.rate > highestRate)
        Refuse(file, "wanted a usual rate, found " + std::to_string(format_.rate) + " Hz");
    if (format_.frames <= 0 || !decoder_->IsWhole()) Refuse(file, "wanted one whole sound, found it cut off");
}

Sound::~Sound() = default;

std::shared_ptr<Sound> Sound::Decode(const std::filesystem::path& file) {
    auto sound = std::make_shared<Sound>(file);
    if (sound->format_.frames > mostDecoded / sound->format_.channels)
        Refuse(file, "it is too long to be decoded as a whole");
    sound->end_ = sound->format_.frames;
    sound->window_.resize(sound->end_ * sound->format_.channels);
    if (!sound->decoder_->Read(0, sound->window_)) Refuse(file, "wanted one whole sound, found a damaged stretch");
    sound->decoder_.reset();
    return sound;
}

std::shared_ptr<Sound> Sound::Stream(const std::filesystem::path& file) {
    auto sound = std::make_shared<Sound>(file);
    sound->window_.resize(streamWindow * sound->format_.channels);
    return sound;
}

void Sound::Load(int64_t frame) {
    // The frame before stays in the window: a voice that is resampled reads both.
    const int channels = format_.channels;
    const int kept = frame == end_ && end_ > first_;
    if (kept) std::memmove(window_.data(), &window_[(end_ - 1 - first_) * channels], channels * sizeof(int16_t));
    first_ = frame - kept;
    end_ = std::min(first_ + streamWindow, format_.frames);
    if (!decoder_->Read(frame, std::span(window_).subspan(kept * channels, (end_ - frame) * channels)))
        decoder_->ReportDamage(double(frame) / format_.rate);
}

}
