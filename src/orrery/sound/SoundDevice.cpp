#include "orrery/sound/SoundDevice.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"

#include <SDL.h>
#include <algorithm>
#include <bit>
#include <cstdlib>
#include <filesystem>
#include <utility>

namespace orrery {

namespace {

// The system does not tell its delay. A bare card asks for a block when two are still waiting, a sound server for one.
int WaitingBlocks() { return std::string_view(SDL_GetCurrentAudioDriver()) == "alsa" ? 2 : 1; }

/// The sound system after it has found no device. Shutting it down takes a tenth of a second, which the start has
/// not to spare: that waits for the next attempt, which then chooses among the drivers anew.
struct Leftover {
    ~Leftover() { Clear(); }
    void Clear() {
        if (std::exchange(isThere, false)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    bool isThere = false;
};

Leftover& GetLeftover() {
    static Leftover leftover;
    return leftover;
}

bool StartSystem() {
    GetLeftover().Clear();
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
}

}

std::vector<std::string> SoundDevice::Names() {
    std::vector<std::string> names;
    if (!StartSystem()) return names;
    for (int index = 0, count = SDL_GetNumAudioDevices(false); index < count; ++index)
        if (const char* name = SDL_GetAudioDeviceName(index, false)) names.emplace_back(name);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return names;
}

std::string SoundDevice::Traces() {
    const char* const servers = std::getenv("XDG_RUNTIME_DIR");
    std::vector<std::string> found;
    for (const std::filesystem::path& server : {"pulse/native", "pipewire-0"})
        if (std::error_code none; servers && std::filesystem::exists(servers / server, none)) found.push_back(server);
    std::error_code none;
    for (const auto& card : std::filesystem::directory_iterator("/dev/snd", none)) found.push_back(card.path());
    std::ranges::sort(found);
    return Strings::Join(found, " ");
}

SoundDevice::SoundDevice(const std::string& name, int rate, int block, Source source) : source_(source), rate_(rate) {
    if (!StartSystem()) throw SoundError(SDL_GetError());

    // As much is waiting with a server as with a card, so both hold equally well. The system wants a power of two.
    const unsigned samples = std::bit_ceil(unsigned(std::clamp(block, 128, 8192))) * 2 / WaitingBlocks();
    SDL_AudioSpec wanted{
        .freq = rate, .format = AUDIO_F32SYS, .channels = 2, .samples = uint16_t(samples), .userdata = this};
    wanted.callback = [](void* self, Uint8* bytes, int size) {
        static_cast<SoundDevice*>(self)->Fill({reinterpret_cast<Sound::Sample*>(bytes), size / sizeof(Sound::Sample)});
    };
    SDL_AudioSpec got;
    const char* const output = name.empty() ? nullptr : name.c_str();
    id_ = SDL_OpenAudioDevice(output, false, &wanted, &got, SDL_AUDIO_ALLOW_SAMPLES_CHANGE);
    if (id_ == 0) {
        GetLeftover().isThere = true;
        throw SoundError(SDL_GetError());
    }
    delay_ = double(WaitingBlocks()) * got.samples / rate;
    SDL_PauseAudioDevice(id_, false);
}

SoundDevice::~SoundDevice() {
    SDL_CloseAudioDevice(id_);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool SoundDevice::IsLost() const { return SDL_GetAudioDeviceStatus(id_) == SDL_AUDIO_STOPPED; }

void SoundDevice::Hold(bool held) {
    SDL_PauseAudioDevice(id_, held);
    lastCall_ = 0;
}

// One block is played while the next one is wanted: after two, there is silence.
void SoundDevice::Fill(std::span<Sound::Sample> block) {
    const double now = Time::Real(), before = lastCall_.exchange(now);
    if (before > 0 && now - before > 2.0 * double(block.size()) / rate_) ++gaps_;
    source_(block);
}

}
