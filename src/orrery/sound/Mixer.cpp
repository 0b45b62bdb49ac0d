#include "orrery/sound/Mixer.h"

#include "orrery/base/files/Settings.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/sound/DeviceSearch.h"
#include "orrery/sound/SoundClock.h"
#include "orrery/sound/Voice.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>

namespace orrery {

namespace {

using State = Mixer::State;

// What the main thread shares with the device's.
struct Desk {
    std::mutex mutex;
    std::array<Voice, Mixer::mostVoices> voices;
    SoundClock clock{Mixer::rate};
    Sound::Sample tail;  // where cut-off voices stood: it dies away, they don't click
    Mixer::Listener listener;
};
Desk& desk = *new Desk;  // never destroyed: sounds still close while the program ends

// Freed with the next frame: that can take a while, and the device's thread must not wait for it.
auto& spent = *new std::vector<std::shared_ptr<Sound>>;

bool isHeld = false;
int voiceLimit = 0;
int nextId = 0;
unsigned frame = 0;  // in which `now` and `offset` were read
double now = 0;
double offset = 0;

// Leaves all below the knee as it is, and bends what lies above towards full scale.
float Limit(float sample) {
    constexpr float knee = 0.9f;
    const float over = std::abs(sample) - knee;
    return over <= 0 ? sample : std::copysign(knee + (1 - knee) * std::tanh(over / (1 - knee)), sample);
}

void Mix(std::span<Sound::Sample> block) {
    constexpr float decay = 0.99f, silence = 1e-6f;
    if (std::abs(desk.tail.left) + std::abs(desk.tail.right) < silence) desk.tail = {};
    for (Sound::Sample& sample : block) sample = desk.tail = {desk.tail.left * decay, desk.tail.right * decay};
    for (Voice& voice : desk.voices)
        if (voice.state == State::Playing) voice.AddTo(block);
    for (Sound::Sample& sample : block) sample = {Limit(sample.left), Limit(sample.right)};
    if (desk.listener) desk.listener(block, desk.clock.Mixed());
    desk.clock.Count(std::ssize(block));
}

bool IsTiedToClock(const Voice& voice) { return voice.state == State::Playing && voice.playback.heardAfter; }

enum class Skipped { All, TiedToClock };

void Skip(int64_t frames, Skipped which) {
    if (frames == 0) return;
    for (Voice& voice : desk.voices)
        if (IsTiedToClock(voice) || (which == Skipped::All && voice.state == State::Playing)) voice.Skip(frames);
    desk.tail = {};
    desk.clock.Count(frames);
}

// After a gap, as before a device's first call, all else is better heard late than not at all.
void FillDevice(std::span<Sound::Sample> block) {
    const double realTime = Time::Real();
    const std::lock_guard lock(desk.mutex);
    Skip(desk.clock.OnCall(realTime, std::ssize(block)), Skipped::TiedToClock);
    Mix(block);
}

DeviceSearch& search = *new DeviceSearch(Mixer::rate, FillDevice);

void MixWithoutDevice() {
    if (!desk.listener) return Skip(desk.clock.Missing(now), Skipped::All);
    static std::array<Sound::Sample, 512> block;
    while (const int64_t missing = desk.clock.Missing(now))
        Mix(std::span(block).first(std::min<size_t>(missing, block.size())));
}

bool IsAnyPlaying() {
    const std::lock_guard lock(desk.mutex);
    return std::ranges::count(desk.voices, State::Playing, &Voice::state) > 0;
}

// What is tied to the clock is heard when it was to be heard, also if it began on another device.
void TakeDevice(SoundDevice& device) {
    const double delay = device.Delay(), before = std::exchange(Mixer::deviceDelay, delay);
    {
        const std::lock_guard lock(desk.mutex);
        for (Voice& voice : desk.voices)
            if (IsTiedToClock(voice)) voice.Skip(std::llround((delay - before) * Mixer::rate));
    }
    device.Hold(isHeld);
}

void Cut(Voice& voice) {
    desk.tail = {desk.tail.left + voice.last.left, desk.tail.right + voice.last.right};
    voice.last = {};
}

void Free(Voice& voice) {
    Cut(voice);
    spent.push_back(std::move(voice.sound));
    voice = {};
}

void BeginFrame() {
    frame = Time::Frame();
    spent.clear();
    if (search.FindsDevice()) TakeDevice(*search.Device());
    if (search.HadGaps() && !IsAnyPlaying()) search.EnlargeBlocks();
    const std::lock_guard lock(desk.mutex);
    offset = desk.clock.Offset();
    now = std::max(now, Time::Unscaled() + offset);
    if (!search.TakesBlocks()) MixWithoutDevice();
    for (Voice& voice : desk.voices)
        if (voice.state == State::Ended && !voice.reserved) Free(voice);
}

void CatchUp() {
    if (frame != Time::Frame()) BeginFrame();
}

std::unique_lock<std::mutex> Lock() {
    CatchUp();
    return std::unique_lock(desk.mutex);
}

template <class Change>
bool With(int id, Change change) {
    const auto lock = Lock();
    const auto voice = std::ranges::find(desk.voices, id, &Voice::id);
    if (id == Mixer::noVoice || voice == desk.voices.end()) return false;
    change(*voice);
    return true;
}

// While it plays, a voice that is tied to the clock is mixed this many seconds ahead of the position that it tells.
double Lead(const Voice& voice) {
    if (!IsTiedToClock(voice)) return 0;
    return desk.clock.Mixed() - now - (*voice.playback.heardAfter - Mixer::deviceDelay);
}

double PositionOf(const Voice& voice) { return voice.Position() - Lead(voice); }

// In the middle of a sound a voice fades in; at its beginning the attack must be heard as it is.
void Place(Voice& voice, State state, double position) {
    Cut(voice);
    voice.state = state;
    voice.SetPosition((voice.playback.heardAfter ? position : std::max(0.0, position)) + Lead(voice));
    voice.gain = voice.frame > 0 ? Sound::Sample() : voice.WantedGain();
}

float ToShare(float value) { return value > 0 ? std::min(value, 1.f) : 0; }  // also for not-a-number

int Add(std::shared_ptr<Sound> sound, bool reserved) {
    const auto lock = Lock();
    const auto end = desk.voices.begin() + voiceLimit;
    const auto voice = std::ranges::find(desk.voices.begin(), end, State::Gone, &Voice::state);
    if (voice == end) return Mixer::noVoice;
    *voice = {.id = nextId++, .sound = std::move(sound), .reserved = reserved, .state = State::Ready};
    return voice->id;
}

bool Switch(int id, State from, State to) {
    bool done = false;
    With(id, [&](Voice& voice) {
        if (voice.state == from) Place(voice, to, PositionOf(voice));
        done = voice.state == to;
    });
    return done;
}

}

void Mixer::Open(const std::string& device, int voices) {
    if (IsOpen()) return;
    voiceLimit = std::clamp(voices, 0, mostVoices);
    Frame::Input.Add(Method<&CatchUp>());
    CatchUp();
    search.Open(device, int(Settings::Integer("sound.block")));
}

void Mixer::Restore() {
    CatchUp();
    search.Look();
}

void Mixer::Close() {
    if (!IsOpen()) return;
    Frame::Input.Remove(Method<&CatchUp>());
    search.Close();
    deviceDelay = 0;
    voiceLimit = 0;
    isHeld = false;
    ReleaseAll();
}

bool Mixer::IsOpen() { return search.IsOpen(); }
bool Mixer::HasDevice() { return search.Device() != nullptr; }

void Mixer::Hold(bool held) {
    isHeld = held;
    if (search.Device()) search.Device()->Hold(held);
}

double Mixer::Now() {
    CatchUp();
    return now;
}

double Mixer::At(double realTime) {
    CatchUp();
    return realTime + offset;
}

int Mixer::Play(std::shared_ptr<Sound> sound, const Playback& playback) {
    const int voice = Add(std::move(sound), false);
    Start(voice, playback);
    return voice;
}

int Mixer::Reserve(std::shared_ptr<Sound> sound) { return Add(std::move(sound), true); }

bool Mixer::Start(int id, const Playback& playback) {
    return With(id, [&](Voice& voice) {
        voice.playback = playback;
        voice.playback.volume = ToShare(playback.volume);
        voice.playback.pan = ToShare(playback.pan);
        Place(voice, State::Playing, playback.start);
    });
}

bool Mixer::Stop(int id) {
    return With(id, [](Voice& voice) { voice.reserved ? Place(voice, State::Ended, PositionOf(voice)) : Free(voice); });
}

bool Mixer::Pause(int id) { return Switch(id, State::Playing, State::Paused); }
bool Mixer::Resume(int id) { return Switch(id, State::Paused, State::Playing); }

bool Mixer::Seek(int id, double seconds) {
    return With(id, [&](Voice& voice) { Place(voice, voice.state, seconds); });
}

bool Mixer::SetVolume(int id, float volume) {
    return With(id, [&](Voice& voice) { voice.playback.volume = ToShare(volume); });
}

bool Mixer::SetPan(int id, float pan) {
    return With(id, [&](Voice& voice) { voice.playback.pan = ToShare(pan); });
}
bool Mixer::SetLoop(int id, bool loop) {
    return With(id, [&](Voice& voice) { voice.playback.loop = loop; });
}
bool Mixer::Release(int id) { return With(id, Free); }

bool Mixer::FadeOut(int id) {
    return With(id, [](Voice& voice) {
        if (voice.state != State::Playing) return Free(voice);
        voice.id = noVoice;
        voice.reserved = false;
        voice.leaves = true;
        voice.playback.volume = 0;
    });
}

void Mixer::PauseAll(bool paused) {
    const auto lock = Lock();
    const State from = paused ? State::Playing : State::Paused, to = paused ? State::Paused : State::Playing;
    for (Voice& voice : desk.voices)
        if (voice.state == from) Place(voice, to, PositionOf(voice));
}

void Mixer::ReleaseAll() {
    const auto lock = Lock();
    std::ranges::for_each(desk.voices, Free);
}

void Mixer::ReleaseAll(const Sound& sound) {
    const auto lock = Lock();
    for (Voice& voice : desk.voices)
        if (voice.sound.get() == &sound && !voice.leaves) Free(voice);
}

void Mixer::ReleaseUnreserved() {
    const auto lock = Lock();
    for (Voice& voice : desk.voices)
        if (!voice.reserved) Free(voice);
}

Mixer::Status Mixer::GetStatus(int id) {
    Status status;
    With(id, [&](const Voice& voice) {
        const Playback& playback = voice.playback;
        status = {voice.state,       playback.volume,        playback.pan,   playback.loop,
                  PositionOf(voice), voice.sound->Seconds(), voice.reserved, playback.mark};
    });
    return status;
}

int Mixer::VoiceCount() {
    const auto lock = Lock();
    return mostVoices - int(std::ranges::count(desk.voices, State::Gone, &Voice::state));
}

int Mixer::VoiceLimit() { return voiceLimit; }

void Mixer::Listen(Listener listener) {
    const auto lock = Lock();
    desk.listener = std::move(listener);
}

}
