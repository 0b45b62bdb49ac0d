#include "orrery/sound/Mixer.h"
#include "orrery/base/files/Files.h"
#include "orrery/sound/SoundClock.h"
#include "orrery/sound/SoundDevice.h"
#include "tests/support/Ear.h"

#include <doctest/doctest.h>

#include <SDL.h>
#include <csignal>
#include <fcntl.h>
#include <random>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

using namespace orrery;

namespace {

const Path tone = "tests/orrery/sound/tone-440-mono-22050.ogg";  // half a second, at half of full scale
const Path cheer = "assets/soundfx/rave1.a.bytes";
const Path song = "world/songs/calibration.ogg";

struct OpenMixer {
    OpenMixer() {
        Frames(1);
        Mixer::Open();
    }
    ~OpenMixer() { Mixer::Close(); }
};

// The mixer in real time, on one of the system's drivers.
struct RealMixer {
    explicit RealMixer(const char* driver, bool findsDevice = true) {
        Use(driver);
        Time::UseSteps(0);
        Mixer::Open();
        if (findsDevice) REQUIRE(RunsUntil(Mixer::HasDevice));
    }
    ~RealMixer() {
        Mixer::Close();
        Mixer::Listen(nullptr);
        SoundDevice::Names();  // by then the device is closed, and nobody reads the variables any more
        Use("dummy");
    }

    static void Use(const char* driver) { setenv("SDL_AUDIODRIVER", driver, true); }

    static bool RunsUntil(const std::function<bool()>& condition) {
        for (int wait = 0; wait < 5000 && !condition(); ++wait) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            Frame::Run();
        }
        return condition();
    }
};

/// On top of SDL 3 the driver that writes to a file holds the device's lock meanwhile, which no sound server's does.
bool IsWriterLocked() {
    SDL_version version;
    SDL_GetVersion(&version);
    constexpr int firstOnTop = 50;
    return version.patch >= firstOnTop;
}

}

TEST_CASE("a stream is heard as the decoded sound is, also across its loop") {
    const OpenMixer mixer;
    const auto decoded = Sound::Decode(cheer);
    const Ear ear;
    Mixer::Play(Sound::Stream(cheer), {.volume = 0.5f, .loop = true});
    Frames(20);

    const int64_t length = decoded->GetFormat().frames;
    REQUIRE(std::ssize(ear.heard) > length);
    int wrong = 0;
    for (int64_t frame = 0; frame < std::ssize(ear.heard); ++frame)
        wrong += ear.heard[frame].right != decoded->At(frame % length).right * 0.5f;
    CHECK(wrong == 0);
}

TEST_CASE("a sound of another rate keeps its pitch and length, and can stand at one side") {
    const OpenMixer mixer;
    const Ear ear;
    const int voice = Mixer::Play(Sound::Stream(tone), {.pan = 0});
    Frames(4);
    CHECK(Mixer::GetStatus(voice).position == doctest::Approx(0.4).epsilon(0.001));

    int waves = 0;
    for (size_t i = 1; i < ear.heard.size(); ++i) waves += ear.heard[i - 1].left < 0.25f && ear.heard[i].left >= 0.25f;
    CHECK(waves == 176);
    CHECK(std::ranges::all_of(ear.heard, [](Sound::Sample sample) { return sample.right == 0; }));
    Frames(2);
    CHECK(Mixer::GetStatus(voice).state == Mixer::State::Gone);
}

TEST_CASE("neither a crowd of voices nor a sudden stop cracks") {
    const OpenMixer mixer;
    const auto sound = Sound::Decode(tone);
    const Ear ear;
    for (int i = 0; i < 3; ++i) Mixer::Play(sound, {});
    Frames(1);
    CHECK(ear.Peak() == doctest::Approx(1).epsilon(0.01));

    Mixer::ReleaseAll();
    const int voice = Mixer::Play(sound, {.start = 0.25 / 440});  // so that it is stopped on a crest
    Frames(1);
    const size_t stop = ear.heard.size();
    Mixer::Stop(voice);
    Frames(1);
    REQUIRE(ear.heard[stop - 1].left > 0.4f);
    CHECK(ear.heard[stop].left == doctest::Approx(ear.heard[stop - 1].left).epsilon(0.02));
    CHECK(std::abs(ear.heard.back().left) < 0.001f);
}

TEST_CASE("a voice that fades out is gone for its caller, dies away evenly and leaves its place") {
    const OpenMixer mixer;
    const auto sound = Sound::Stream(tone);
    const int voice = Mixer::Reserve(sound);
    Mixer::Start(voice, {.loop = true});
    Frames(3);
    CHECK(Mixer::FadeOut(voice));
    Mixer::ReleaseAll(*sound);
    CHECK(Mixer::GetStatus(voice).state == Mixer::State::Gone);
    const Ear ear;
    for (float before = 0.6f, steps = 0; steps < 3; ++steps) {
        ear.heard.clear();
        Frames(2);
        CHECK(ear.Peak() < before - 0.05f);
        CHECK(ear.Peak() > before - 0.2f);
        before = ear.Peak();
    }
    Frames(2);
    CHECK(Mixer::VoiceCount() == 0);
}

TEST_CASE("voices are limited, and their numbers are never given out again") {
    const OpenMixer mixer;
    const auto sound = Sound::Decode(tone);
    const int first = Mixer::Play(sound, {});
    for (int i = 1; i < Mixer::mostVoices; ++i) REQUIRE(Mixer::Play(sound, {}) == first + i);
    CHECK(Mixer::Play(sound, {}) == Mixer::noVoice);

    Mixer::Stop(first);
    const int next = Mixer::Play(sound, {});
    CHECK_FALSE(Mixer::SetVolume(first, 0));
    CHECK(Mixer::GetStatus(next).volume == 1);
}

TEST_CASE("a voice that is tied to the clock is heard after the same time on any device") {
    const OpenMixer mixer;
    const auto sound = Sound::Decode(song);
    for (const double deviceDelay : {0.0, 0.02, 0.15}) {
        CAPTURE(deviceDelay);
        Mixer::deviceDelay = deviceDelay;
        const int voice = Mixer::Play(sound, {.volume = 0.5f, .start = 3.5, .heardAfter = 0.09});
        const auto check = [&](double position) {
            CHECK(Mixer::GetStatus(voice).position == doctest::Approx(position).epsilon(1e-5));
            const double heardAt = Mixer::Now() + 0.09 + 0.3;
            const Ear ear;
            Frames(6);
            CHECK(std::abs(ear.WhenHeard(*sound, position + 0.3, 0.5f) - heardAt) < 0.0001);
            CHECK(Mixer::GetStatus(voice).position == doctest::Approx(position + 0.6).epsilon(1e-5));
        };
        check(3.5);
        Mixer::Pause(voice);
        Frames(3);
        Mixer::Resume(voice);
        check(4.1);
        Mixer::Seek(voice, 11.8);
        check(11.8);
        Mixer::Stop(voice);
    }
}

TEST_CASE("the clock follows a device that is uneven and runs fast, soon also another one, and does not jump back") {
    struct Device {
        int block;
        double unevenness, settlesIn, allowed;  // seconds
    };
    // A server looks every 20 ms whether it needs another block.
    for (const Device& device :
         {Device{512, 0.004, 1.5, 0.002}, Device{2048, 0.004, 1.5, 0.002}, Device{8192, 0.01, 4, 0.005}}) {
        const int block = device.block;
        CAPTURE(block);
        const double period = double(block) / Mixer::rate / 1.0003;
        SoundClock clock(Mixer::rate);
        std::mt19937 random(1);
        std::uniform_real_distribution jitter(-device.unevenness, device.unevenness);
        double time = 0;
        const auto worstWithin = [&](double seconds) {
            double worst = 0;
            for (const double end = time + seconds; time < end; time += period) {
                REQUIRE(clock.OnCall(time + jitter(random), block) == 0);
                worst = std::max(worst, std::abs(time + clock.Offset() - clock.Mixed()));
                clock.Count(block);
            }
            return worst;
        };
        CHECK(worstWithin(120) < device.allowed);
        time += 0.05;  // more is waiting with the new one, so all its calls are later
        CHECK(worstWithin(device.settlesIn) > 0.03);
        CHECK(worstWithin(10) < device.allowed);

        const double offset = clock.Offset();
        CHECK(double(clock.OnCall(time + 0.5, block)) / Mixer::rate == doctest::Approx(0.5).epsilon(0.002));
        CHECK(clock.Offset() == offset);
    }
}

TEST_CASE("in real time a device mixes; without one the voices go on all the same") {
    for (const bool hasCard : {true, false}) {
        const RealMixer mixer(hasCard ? "dummy" : "none", hasCard);
        const int voice = Mixer::Play(Sound::Stream(tone), {.start = 0.45});
        REQUIRE(voice != Mixer::noVoice);
        CHECK(mixer.RunsUntil([] { return Mixer::VoiceCount() == 0; }));
    }
}

TEST_CASE("when the device has stalled, a song catches up with the clock and other sounds lose nothing") {
    std::atomic<int64_t> mixed = 0;
    std::atomic<bool> shallStall = false;
    const auto stream = Sound::Stream(song), other = Sound::Stream(song);
    const RealMixer mixer("dummy");
    Mixer::Listen([&](std::span<const Sound::Sample> block, double) {
        if (shallStall.exchange(false)) std::this_thread::sleep_for(std::chrono::milliseconds(500));
        mixed += std::ssize(block);
    });
    const double start = Mixer::Now();
    const int tied = Mixer::Play(stream, {.heardAfter = 0.09}), loose = Mixer::Play(other, {});
    shallStall = true;
    REQUIRE(mixer.RunsUntil([&, before = mixed.load()] { return mixed > before + Mixer::rate / 10; }));

    CHECK(std::abs(Mixer::GetStatus(tied).position - (Mixer::Now() - start)) < 0.0001);
    const double position = Mixer::GetStatus(loose).position;
    CHECK(position <= double(mixed) / Mixer::rate);
}

TEST_CASE("a device that has often run dry gets larger blocks, once nothing is heard") {
    std::atomic<int> lateBlocks = 5;
    const RealMixer mixer("dummy");
    const double delay = Mixer::deviceDelay;
    const int voice = Mixer::Play(Sound::Stream(tone), {.loop = true});
    Mixer::Listen([&](std::span<const Sound::Sample>, double) {
        if (lateBlocks > 0) std::this_thread::sleep_for(std::chrono::duration<double>(2 * delay));
        --lateBlocks;
    });
    REQUIRE(mixer.RunsUntil([&] { return lateBlocks < 0; }));
    CHECK(Mixer::deviceDelay == delay);
    Mixer::Release(voice);
    CHECK(mixer.RunsUntil([&] { return Mixer::deviceDelay == 2 * delay; }));
}

TEST_CASE("a device is chosen by its name, one that is not there gives the default, and a held one mixes nothing") {
    const RealMixer mixer("dummy");
    for (const std::string& name : {SoundDevice::Names().at(0), std::string("unplugged")}) {
        Mixer::Close();
        Mixer::Open(name);
        CHECK(mixer.RunsUntil(Mixer::HasDevice));
    }
    Mixer::Hold(true);
    const int voice = Mixer::Play(Sound::Stream(song), {});
    std::this_thread::sleep_for(std::chrono::milliseconds(60));
    Frame::Run();
    CHECK(Mixer::GetStatus(voice).position == 0);
    Mixer::Hold(false);
    CHECK(mixer.RunsUntil([&] { return Mixer::GetStatus(voice).position > 0; }));
}

TEST_CASE("a device that is lost is replaced, and the voices go on") {
    signal(SIGPIPE, SIG_IGN);
    const Path pipe = Folders::Home() / "device";  // as good as one, as long as somebody holds its other end
    REQUIRE(mkfifo(pipe.c_str(), S_IRWXU) == 0);
    const int end = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), true);
    const RealMixer mixer("disk");
    const int voice = Mixer::Play(Sound::Stream(tone), {.loop = true});
    setenv("SDL_DISKAUDIOFILE", (Folders::Home() / "no/such/folder").c_str(), true);
    close(end);
    CHECK(mixer.RunsUntil([] { return !Mixer::HasDevice(); }));
    const LogLines log;
    CHECK(mixer.RunsUntil([&] { return log.text.find("there is no sound device") != log.text.npos; }));
    mixer.Use("dummy");
    CHECK(mixer.RunsUntil(Mixer::HasDevice));
    CHECK(Mixer::GetStatus(voice).state == Mixer::State::Playing);
}

TEST_CASE("a sound server that hangs holds neither the game nor its sounds, and is heard when it goes on" *
          doctest::skip(IsWriterLocked())) {
    signal(SIGPIPE, SIG_IGN);
    const Path pipe = Folders::Home() / "full";  // it takes a moment of sound, and then no more
    REQUIRE(mkfifo(pipe.c_str(), S_IRWXU) == 0);
    const int end = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), true);
    const RealMixer mixer("disk");
    Mixer::Play(Sound::Stream(tone), {});
    CHECK(mixer.RunsUntil([] { return Mixer::VoiceCount() == 0; }));
    CHECK(mixer.RunsUntil([] { return !Mixer::HasDevice(); }));  // it may have ended: another one is looked for

    Mixer::Close();
    Mixer::Open();
    Mixer::Play(Sound::Stream(tone), {});
    CHECK(mixer.RunsUntil([] { return Mixer::VoiceCount() == 0; }));
    CHECK_FALSE(Mixer::HasDevice());

    // The attempt that it has held up may fail, and is not the last.
    const LogLines log;
    mixer.Use("none");
    close(end);
    CHECK(mixer.RunsUntil([&] { return log.text.starts_with("there is no sound device"); }));
    mixer.Use("dummy");
    CHECK(mixer.RunsUntil(Mixer::HasDevice));
}

TEST_CASE("a sound server that comes after the start is found, also in the place of one that has crashed") {
    const Path servers = Folders::Home() / "run";
    Files::Write(servers / "pulse/native", "");
    std::filesystem::last_write_time(servers / "pulse/native", {});  // long ago
    setenv("XDG_RUNTIME_DIR", servers.c_str(), true);
    const LogLines log;
    const RealMixer mixer("none", false);
    CHECK(mixer.RunsUntil([&] { return log.text.starts_with("there is no sound device"); }));
    mixer.Use("dummy");
    Files::Write(servers / "pulse/native", "");
    CHECK(mixer.RunsUntil(Mixer::HasDevice));
    unsetenv("XDG_RUNTIME_DIR");
}

TEST_CASE("without a device the game is silent, and a later attempt may find one of another driver") {
    setenv("SDL_DISKAUDIOFILE", (Folders::Home() / "no/such/folder").c_str(), true);
    const LogLines log;
    const RealMixer mixer("disk", false);
    CHECK(mixer.RunsUntil([&] { return log.text.starts_with("there is no sound device"); }));
    CHECK_FALSE(Mixer::HasDevice());
    mixer.Use("dummy");
    Mixer::Restore();
    CHECK(mixer.RunsUntil(Mixer::HasDevice));
}

TEST_CASE("a damaged sound is refused by name") {
    const std::string whole = Files::Read(song);
    std::string scratched = whole;
    scratched.replace(whole.size() / 2, 100, 100, 'x');
    const std::pair<std::string, const char*> cases[] = {
        {"", "bad.ogg: wanted Ogg Vorbis"},
        {"<html>Not found</html>", "bad.ogg: wanted Ogg Vorbis"},
        {whole.substr(0, whole.size() / 2), "bad.ogg: wanted one whole sound, found it cut off"},
        {scratched, "bad.ogg: wanted one whole sound, found a damaged stretch"},
    };
    const Path file = Folders::Home() / "bad.ogg";
    CHECK_THROWS_AS(Sound::Stream(file), SoundError);
    for (const auto& [bytes, message] : cases) {
        Files::Write(file, bytes);
        CHECK_THROWS_WITH_AS(Sound::Decode(file), doctest::Contains(message), SoundError);
    }

    // A stream learns of it only when it gets there, and plays on.
    const OpenMixer mixer;
    const LogLines log;
    const Ear ear;
    Mixer::Play(Sound::Stream(file), {});
    Frames(200);
    CHECK(log.text.starts_with(file.string() + ": wanted sound, found a damaged stretch"));
    CHECK(std::ranges::count(log.text, '\n') == 1);
}
