// How well the chart's clock keeps step with the sound that a device takes, and what sound and films cost.
// The song runs in real time: two minutes, or the seconds that the first argument names.

#include "benchmarks/support/Measure.h"
#include "native/BgmPlayer.h"
#include "native/SeqSequencer.h"
#include "orrery/base/files/Folders.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/sound/Mixer.h"
#include "orrery/video/VideoFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <mutex>
#include <thread>

using namespace kestrava;

namespace {

const Path song = Folders::World() / "songs/hush-frequency.ogg";

constexpr int readFrames = 512, readBytes = readFrames * sizeof(Sound::Sample);
constexpr std::chrono::duration<double> frameTime(1 / (Mixer::rate * 1.0001));

void MeasureCosts() {
    Time::UseSteps(1 / 60.f);
    MiniAudioCS::StartUp();
    BgmPlayer::Create(Folders::Assets() / "bgm");
    BgmPlayer::PlaySingle("bgm_main.a.bytes");
    const auto tick = [] {
        Mixer::Now();
        MiniAudioCS::Update();
        BgmPlayer::Update();
    };
    const Cost idle = Measure(600, tick, Time::Advance);
    Report("the sweeps of a frame with music", idle.milliseconds, "ms");
    Report("their allocations", idle.allocations, "", "0");

    const Ptr<MiniAudioCS> cheer = MiniAudioCS::OpenOneshot(Folders::Assets() / "soundfx/rave4.a.bytes", false);
    while (cheer->Play(0.1f, 0.5f, 0, true) != MINA_INVALID_ID) {}
    Mixer::Listen([](auto, double) {});
    Report("mixing 32 voices", Measure(600, tick, Time::Advance).milliseconds * 6, "% of a core");
    Mixer::Listen(nullptr);
    Report("decoding a song", Measure(3, [] { Sound::Decode(song); }).milliseconds, "ms");
    BgmPlayer::Destroy();
    MiniAudioCS::CleanUp();

    VideoFile film(Folders::Assets() / "video/title_24.webm");
    FilmPicture picture;
    const Cost decoding = Measure(200, [&] {
        if (film.Next()) film.Copy(picture, {1920, 1080});
    });
    Report("a picture of the title's film", decoding.milliseconds, "ms");
}

// The driver that stands in for a missing card keeps no time. This one writes into a pipe that is emptied as evenly
// as a card would do it, and a little too fast.
std::jthread PlugInCard() {
    const Path pipe = Folders::Home() / "card";
    mkfifo(pipe.c_str(), 0600);
    setenv("SDL_AUDIODRIVER", "disk", true);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), true);
    setenv("SDL_DISKAUDIODELAY", "0", true);
    return std::jthread([pipe] {
        const int file = open(pipe.c_str(), O_RDONLY);
        fcntl(file, F_SETPIPE_SZ, readBytes);
        const auto start = std::chrono::steady_clock::now();
        char block[readBytes];
        size_t bytes = 0;
        for (ssize_t count; (count = read(file, block, sizeof block)) > 0;) {
            bytes += size_t(count);
            std::this_thread::sleep_until(start + double(bytes / sizeof(Sound::Sample)) * frameTime);
        }
        close(file);
    });
}

// The card plays a frame in each frame's time. Against that, the chart's clock should keep one and the same distance.
void MeasureClock(double seconds) {
    Time::UseSteps(0);
    const std::jthread card = PlugInCard();
    MiniAudioCS::StartUp();
    for (int frame = 0; frame < 180; ++frame) {  // as in the game, it has been running
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        Frame::Run();
    }
    const Ptr<SEQ::SeqContext> chart = New<SEQ::SeqContext>();
    chart->OpenFromMemory(Chart{.tickLength = 1'000'000, .tempos = {{}}, .objects = {""}}.Pack());
    SEQ::SeqSequencer sequencer;
    sequencer.Open(chart, 0, Chart::viewCapacity);
    const Ptr<MiniAudioCS> audio = MiniAudioCS::OpenOneshot(song, false);

    std::mutex mutex;
    struct Block {
        double second;        // the mixer's, of its first frame
        double framesBefore;  // since the first block
    };
    std::vector<Block> blocks;
    double frames = 0;
    Mixer::Listen([&](std::span<const Sound::Sample> block, double second) {
        const std::lock_guard lock(mutex);
        blocks.push_back({second, frames});
        frames += double(block.size());
    });
    Frame::Run();
    sequencer.Play();
    const double start = Time::Real();
    const int play = audio->PlaySong(1, 0);

    double drift = 0;
    std::vector<double> distances;
    while (sequencer.Update() > 0 && sequencer.Sec() < seconds) {
        if (MiniAudioCS::GetState(play) == MINA_STATE_PLAYING)
            drift = std::max<double>(drift, std::abs(MiniAudioCS::GetSecTime(play) - sequencer.Sec()));
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        Frame::Run();
        const std::lock_guard lock(mutex);
        for (const auto& [second, framesBefore] : std::exchange(blocks, {}))
            distances.push_back(sequencer.SecAt(start + framesBefore * frameTime.count()) - second);
    }
    Mixer::Listen(nullptr);
    MiniAudioCS::CleanUp();

    std::ranges::sort(distances);
    std::vector<double> errors;
    for (const double distance : distances) errors.push_back(std::abs(distance - distances.at(distances.size() / 2)));
    std::ranges::sort(errors);
    Report("chart against the song's position, at worst", drift * 1000, "ms", "below 2");
    Report("chart against what the card plays, median", errors.at(errors.size() / 2) * 1000, "ms", "below 2");
    Report("the same, for 99 of 100 blocks", errors.at(errors.size() * 99 / 100) * 1000, "ms", "below 2");
}

}

int main(int count, char** arguments) {
    const Laboratory laboratory;
    MeasureCosts();
    MeasureClock(count > 1 ? ParseNumber<double>(arguments[1]) : 120);
}
