#include "orrery/sound/SoundDevice.h"

#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"
#include "orrery/sound/SoundClock.h"

#include <SDL.h>
#include <algorithm>
#include <atomic>
#include <bit>
#include <condition_variable>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <functional>
#include <future>
#include <limits>
#include <mutex>
#include <thread>

namespace orrery {

namespace {

// All that may wait for the sound server, one after the other. Its thread is there as long as there is something to do.
struct Errands {
    std::mutex mutex;
    std::condition_variable done;
    std::deque<std::function<void()>> waiting;  // the first is under way
};
Errands& errands = *new Errands;  // never destroyed: a server that hangs may hold the thread for ever

void DoErrands() {
    std::unique_lock lock(errands.mutex);
    while (!errands.waiting.empty()) {
        const std::function<void()>& errand = errands.waiting.front();
        lock.unlock();
        errand();
        lock.lock();
        errands.waiting.pop_front();
    }
    errands.done.notify_all();
}

void AddErrand(std::function<void()> errand) {
    std::unique_lock lock(errands.mutex);
    errands.waiting.push_back(std::move(errand));
    if (errands.waiting.size() > 1) return;
    lock.unlock();
    try {
        std::thread(DoErrands).detach();
    } catch (const std::system_error&) {  // there are no more threads
        DoErrands();
    }
}

// A device that closes is given the time for it, or its threads would still run while the program is taken apart.
const struct AtEnd {
    ~AtEnd() {
        std::unique_lock lock(errands.mutex);
        errands.done.wait_for(lock, std::chrono::milliseconds(500), [] { return errands.waiting.empty(); });
    }
} atEnd;

std::vector<std::string> ListNames() {
    std::vector<std::string> names;
    for (int index = 0, count = SDL_GetNumAudioDevices(false); index < count; ++index)
        if (const char* name = SDL_GetAudioDeviceName(index, false)) names.emplace_back(name);
    return names;
}

}

/// What the system holds of a device, for as long as it holds it.
struct SoundDevice::Line {
    static constexpr double never = std::numeric_limits<double>::infinity();

    Source source;
    SDL_AudioSpec spec;  // as it was wanted, and then as it was got
    std::atomic<State> state = State::Opening;
    unsigned id = 0;
    bool isListed = false;  // not every system can tell its outputs
    bool canGrow = true;    // larger blocks would be taken
    double waiting = 0;     // seconds of sound, at most
    double delay = 0;
    std::string error;
    double refusedAfter = 0;

    std::atomic<double> wantedSince = Time::Real();  // a call, or the opening; never while it is held
    SoundClock pace{spec.freq};
    bool isPaced = false;  // not before the first call
    std::atomic<int> gaps = 0;

    void Open(const std::string& name, int block);
    void Close() const;
    void Fill(std::span<Sound::Sample> block);
};

void SoundDevice::Line::Open(const std::string& name, int block) {
    const bool hasSystem = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
    if (hasSystem) {
        // The system does not tell its delay. A bare card asks for a block when two are still waiting, a sound server
        // for one. As much is waiting with both, so they hold equally well. The system wants a power of two.
        const std::string_view driver = SDL_GetCurrentAudioDriver();
        const int waitingBlocks = driver == "alsa" ? 2 : 1;
        spec.samples = uint16_t(std::bit_ceil(unsigned(std::clamp(block, 128, 8192))) * 2 / waitingBlocks);
        // PipeWire takes no more at a time: longer blocks would hold no better there, and be heard too early.
        constexpr uint16_t most = 2048;
        canGrow = driver != "pipewire" || spec.samples < most;
        if (!canGrow) spec.samples = most;
        const char* const output = std::ranges::count(ListNames(), name) > 0 ? name.c_str() : nullptr;
        SDL_AudioSpec got;
        id = SDL_OpenAudioDevice(output, false, &spec, &got, SDL_AUDIO_ALLOW_SAMPLES_CHANGE);
        isListed = SDL_GetNumAudioDevices(false) > 0;
        delay = waiting = double(waitingBlocks) * got.samples / spec.freq;
        // PulseAudio leaves its clients 40 ms and takes half of the rest at a time: on average, half of that is gone.
        if (driver == "pulseaudio") delay -= std::max(0.0, waiting - 0.04) / 4;
    }
    if (id == 0) error = SDL_GetError();
    refusedAfter = Time::Real() - wantedSince;
    if (id == 0 && hasSystem) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    state = id == 0 ? State::Refused : State::Open;
}

void SoundDevice::Line::Close() const {
    if (id == 0) return;
    SDL_CloseAudioDevice(id);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// Servers grant less than they are asked for, and do not tell how much: when half of it would be over, this was a gap,
// or nearly one.
void SoundDevice::Line::Fill(std::span<Sound::Sample> block) {
    const double now = Time::Real();
    wantedSince = now;
    const bool wasAway = pace.OnCall(now, std::ssize(block)) > 0;
    source(block);
    const double filled = Time::Real() + pace.Offset();
    if (wasAway || filled - pace.Mixed() > waiting / 2) {
        gaps += isPaced;
        pace.Count(pace.Missing(filled));
    }
    pace.Count(std::ssize(block));
    isPaced = true;
}

std::vector<std::string> SoundDevice::Names() {
    const auto names = std::make_shared<std::promise<std::vector<std::string>>>();
    std::future<std::vector<std::string>> answer = names->get_future();
    AddErrand([names] {
        const bool hasSystem = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
        names->set_value(hasSystem ? ListNames() : std::vector<std::string>());
        if (hasSystem) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    });
    if (answer.wait_for(std::chrono::seconds(1)) != std::future_status::ready) return {};
    return answer.get();
}

std::string SoundDevice::Traces() {
    const char* const servers = std::getenv("XDG_RUNTIME_DIR");
    std::vector<std::string> found;
    std::error_code none;
    for (const std::filesystem::path& server : {"pulse/native", "pipewire-0"}) {
        if (!servers || !std::filesystem::exists(servers / server, none)) continue;
        // One that has crashed leaves its socket behind, and the next one makes another.
        const auto made = std::filesystem::last_write_time(servers / server, none);
        found.push_back(server.string() + " " + std::to_string(made.time_since_epoch().count()));
    }
    for (const auto& card : std::filesystem::directory_iterator("/dev/snd", none)) found.push_back(card.path());
    std::ranges::sort(found);
    return Strings::Join(found, " ");
}

SoundDevice::SoundDevice(const std::string& name, int rate, int block, Source source)
    : line_(new Line{.source = source, .spec = {.freq = rate, .format = AUDIO_F32SYS, .channels = 2}}) {
    line_->spec.userdata = line_.get();
    line_->spec.callback = [](void* line, Uint8* bytes, int size) {
        static_cast<Line*>(line)->Fill({reinterpret_cast<Sound::Sample*>(bytes), size / sizeof(Sound::Sample)});
    };
    AddErrand([line = line_, name, block] { line->Open(name, block); });
}

SoundDevice::~SoundDevice() {
    if (line_->state == State::Open) SDL_PauseAudioDevice(line_->id, true);
    AddErrand([line = line_] { line->Close(); });
}

SoundDevice::State SoundDevice::GetState() const {
    const bool isLost = line_->state == State::Open && SDL_GetAudioDeviceStatus(line_->id) == SDL_AUDIO_STOPPED;
    return isLost ? State::Lost : State(line_->state);
}

std::string SoundDevice::WhyRefused() const { return line_->error; }

bool SoundDevice::IsStalled() const {
    constexpr double longest = 2;
    const bool isRefused = line_->state == State::Refused;
    return (isRefused ? line_->refusedAfter : Time::Real() - line_->wantedSince) > longest;
}

bool SoundDevice::HasOutput() const { return !line_->isListed || SDL_GetNumAudioDevices(false) > 0; }
double SoundDevice::Delay() const { return line_->delay; }

void SoundDevice::Hold(bool held) {
    SDL_PauseAudioDevice(line_->id, true);
    line_->wantedSince = held ? Line::never : Time::Real();
    line_->isPaced = false;
    SDL_PauseAudioDevice(line_->id, held);
}

bool SoundDevice::CanGrow() const { return line_->canGrow; }
int SoundDevice::Gaps() const { return line_->gaps; }
int SoundDevice::TakeGaps() { return line_->gaps.exchange(0); }

}
