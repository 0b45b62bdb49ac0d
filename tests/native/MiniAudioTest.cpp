#include "tests/native/Speakers.h"

#include <doctest/doctest.h>

#include <future>

using namespace kestrava;
using doctest::Approx;

TEST_CASE_FIXTURE(Speakers, "a stream has one play, which can begin again") {
    const Ptr<MiniAudioCS> stream = MiniAudioCS::OpenOneshot(cheer, true);
    const int play = stream->Handle();
    CHECK(MiniAudioCS::GetState(play) == MINA_ERR_STREAMING_NOT_PLAYING);
    CHECK(stream->Play(0.7f) == play);
    Run(5);
    CHECK(stream->Play(0.3f, 0.5f, 1) == play);
    CHECK(MiniAudioCS::GetSecTime(play) == 1);
    CHECK(MiniAudioCS::GetVolume(play) == 0.3f);
    Run(6);
    CHECK(MiniAudioCS::GetState(play) == MINA_STATE_STOPPED);
    CHECK_FALSE(MiniAudioCS::Resume(play));
    CHECK(stream->Play() == play);
    CHECK(MiniAudioCS::GetState(play) == MINA_STATE_PLAYING);

    Run(16);
    CHECK_FALSE(stream->Close());
    CHECK(Mixer::VoiceCount() == 0);
}

TEST_CASE_FIXTURE(Speakers, "a rewound stream keeps its play id, unless it has ended") {
    using enum MiniAudioCS::REWIND_STREAMING_RESULT;
    const Ptr<MiniAudioCS> stream = MiniAudioCS::OpenOneshot(cheer, true);
    CHECK(stream->RewindStreaming(true) == Succeed_Initial);
    const int play = stream->Play();
    MiniAudioCS::SetNormalizedTime(play, 0.5f);
    CHECK(MiniAudioCS::GetNormalizedTime(play) == Approx(0.5).epsilon(0.001));
    CHECK(stream->RewindStreaming(true) == Succeed_Seek);
    Run(2);
    CHECK(MiniAudioCS::GetSecTime(play) == 0);
    MiniAudioCS::Stop(play);
    CHECK(stream->RewindStreaming(true) == Succeed_Open);
    CHECK(stream->Play() > play);
}

TEST_CASE_FIXTURE(Speakers, "a sound that a worker has decoded overlaps itself, until its last holder lets go") {
    Ptr<MiniAudioCS> sound = std::async(std::launch::async, MiniAudioCS::OpenOneshot, cheer, false).get();
    CHECK(sound->Info()->secTimeLength == Approx(1.58).epsilon(0.01));
    const int first = sound->Play(), second = sound->Play();
    CHECK(MiniAudioCS::Pause(first));
    Run(2);
    CHECK(MiniAudioCS::GetState(first) == MINA_STATE_PAUSED);
    CHECK(MiniAudioCS::GetSecTime(second) == Approx(0.2).epsilon(0.001));
    sound = nullptr;
    CHECK(Mixer::VoiceCount() == 0);
}

TEST_CASE_FIXTURE(Speakers, "after the engine was shut down, old ids answer quietly and old sounds are inert") {
    const Ptr<MiniAudioCS> sound = MiniAudioCS::OpenOneshot(cheer, false);
    const int play = sound->Play(), key = MiniAudioCS::GetUniqueKey(play);
    CHECK(MiniAudioCS::mina_is_valid(play, key) == MINA_OK);
    const LogLines log;
    MiniAudioCS::TerminateMina();
    CHECK_FALSE(MiniAudioCS::IsActivate());
    SoundFx::Play("easy.a.bytes");
    MiniAudioCS::InitMina();
    SoundFx::Play("easy.a.bytes");

    CHECK(MiniAudioCS::mina_is_valid(play, key) != MINA_OK);
    CHECK(MiniAudioCS::GetVolume(play) == MINA_ERR_PLAY_NOT_PLAYING);
    CHECK_FALSE(MiniAudioCS::SetSecTime(play, 1));
    CHECK(MiniAudioCS::Stop(play));
    CHECK(Mixer::VoiceCount() == 1);
    CHECK(log.text == "");
    CHECK(sound->Play() == -1);
    CHECK(sound->Play() == -1);
    CHECK(log.text == "MINA_WARNING_PLAY_PCM_INVALID_OBJECT_URI:" + cheer + "\n");
}

TEST_CASE_FIXTURE(Speakers, "clicks give their voices back without a word, however many there are") {
    const LogLines log;
    const Ear ear;
    for (int click = 0; click < 40; ++click) SoundFx::Play("easy.a.bytes");
    Run(2);
    CHECK(ear.Peak() > 0.1f);
    CHECK(Mixer::VoiceCount() == 0);
    CHECK(MiniAudioCS::StopOneshotPlayings() == 0);
    CHECK(log.text == "");

    CHECK(SoundFx::PlayVoice("nowhere.a.bytes") == -1);
    CHECK(log.text.find("nowhere.a.bytes") != log.text.npos);
}

TEST_CASE_FIXTURE(Speakers, "each kind of effect obeys its own switch") {
    SoundFx::playBluetoothSync("bluetooth_sync.a.bytes", 1);
    BgmPlayer::IsEffectSound = false;
    SoundFx::Play("easy.a.bytes");
    CHECK(Mixer::VoiceCount() == 0);

    BgmPlayer::IsBluetoothSync = true;
    SoundFx::playBluetoothSync("bluetooth_sync.a.bytes", 1);
    BgmPlayer::IsBluetoothSync = false;
    SoundFx::Play("easy.a.bytes", 1, 0);
    SoundFx::PlayVoice(cheer);
    CHECK(Mixer::VoiceCount() == 3);
    SoundFx::StopAll();
    CHECK(Mixer::VoiceCount() == 0);
}
