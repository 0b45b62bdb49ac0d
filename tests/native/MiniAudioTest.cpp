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

TEST_CASE_FIXTURE(Speakers, "plays tell what they are, and are paused and stopped all at once") {
    const Ptr<MiniAudioCS> decoded = SoundFx::Optimize("rave1.a.bytes", false);
    const int play = decoded->Play(), stream = SoundFx::PlayVoice(cheer);
    CHECK(MiniAudioCS::SetTextTag(play, "cheer"));
    CHECK(MiniAudioCS::SetTextTag(stream, "crowd"));
    CHECK(MiniAudioCS::GetTextTag(play) == "cheer");
    CHECK(MiniAudioCS::GetPlayType(play) == MINA_TYPE_PLAY);
    CHECK(MiniAudioCS::GetPlayIdToBufferId(play) == decoded->Handle());
    CHECK(MiniAudioCS::GetPlayIdToBufferId(stream) == MINA_ERR_PLAY_TYPE_MISSMATCH);
    CHECK(MiniAudioCS::BufferInfo{1, 2, 3, 4, 5.5f, 6}.ToString() ==
          "{pcmSize:1, frequency:2, chCnt:3, br:4, sec:5.5, pps:6}");

    for (const auto& [pause, second] : {std::pair(true, 0.0), {false, 0.2}}) {
        MiniAudioCS::PauseAll(pause);
        Run(2);
        for (const int id : {play, stream}) CHECK(MiniAudioCS::GetSecTime(id) == Approx(second).epsilon(0.001));
    }

    MiniAudioCS::StopPCMAll();
    CHECK_FALSE(MiniAudioCS::GetTextTag(play));
    CHECK_FALSE(MiniAudioCS::SetTextTag(play, "late"));
    CHECK(MiniAudioCS::GetPlayType(play) == MINA_ERR_PLAY_NOT_PLAYING);
    CHECK(MiniAudioCS::GetPlayType(stream) == MINA_TYPE_STREAMING);

    const LogLines log;
    MiniAudioCS::CloseAll();
    CHECK(MiniAudioCS::GetPlayCount() == 0);
    CHECK(decoded->Play() == -1);
    CHECK_FALSE(decoded->Close());
    CHECK(log.text == "");
}

TEST_CASE_FIXTURE(Speakers, "the limits outlast a suspension, and what finds no room is recorded but not logged") {
    const LogLines log;
    MiniAudioCS::TerminateMina();
    MiniAudioCS::InitAdvanced(int(MiniAudioCS::GetDeviceList().size()), 1, 2);
    CHECK(MiniAudioCS::GetPlayLimit() == 0);
    MiniAudioCS::Init(1, 2);
    const Ptr<MiniAudioCS> inert = MiniAudioCS::OpenOneshot(cheer, false);
    MiniAudioCS::TerminateMina();
    MiniAudioCS::InitMina();

    const Ptr<MiniAudioCS> sound = MiniAudioCS::OpenOneshot(cheer, false);
    inert->Close();
    for (const int idle : {1, 0, 0}) {
        sound->Play();
        CHECK(MiniAudioCS::QueryIdleCount() == idle);
    }
    MiniAudioCS::SetUseErrLogDataList(true);
    CHECK(sound->Play() == -1);
    for (const bool streaming : {true, false}) CHECK_FALSE(MiniAudioCS::OpenOneshot(cheer, streaming));
    MiniAudioCS::SetUseErrLogDataList(false);
    CHECK(sound->Open(cheer, false));

    using enum MiniAudioCS::ErrLogData::State;
    std::vector<std::pair<MiniAudioCS::ErrLogData::State, int>> records;
    for (const auto& record : MiniAudioCS::ErrLogBuffer())
        if (record.uri == cheer) records.emplace_back(record.state, record.ret);
    CHECK(records == decltype(records){{Play, -10201}, {Open, -10201}, {Open, -10101}});
    CHECK(log.text == "MINA_ERROR(mina_init_advanced)_RET:-10002\n");
}
