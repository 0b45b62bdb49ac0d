#include "tests/native/Speakers.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Approx;

namespace {

const std::string lobby = "bgm_main.a.bytes", shop = "bgm_shop.a.bytes";

}

TEST_CASE_FIXTURE(Speakers, "a scene that asks for the music that plays keeps it running, and all else stops") {
    const Ptr<MiniAudioCS> music = BgmPlayer::PlaySingle(lobby);
    const Ptr<MiniAudioCS> other = BgmPlayer::Play(shop);
    Run(10);
    CHECK(BgmPlayer::PlaySingle(lobby, true, 0.2f) == music);
    CHECK(MiniAudioCS::GetSecTime(music->Handle()) == Approx(1).epsilon(0.001));
    CHECK(MiniAudioCS::GetVolume(music->Handle()) == 0.7f);
    CHECK_FALSE(other->IsValid());
    CHECK(BgmPlayer::LastTempPlayData->LastPlayBgmName == shop);
    CHECK_FALSE(BgmPlayer::Stop(shop));
    CHECK_FALSE(BgmPlayer::GetAt(1));
    CHECK_THROWS_WITH(BgmPlayer::Create(""), "ERROR: BgmPlayer.Create()");
}

TEST_CASE_FIXTURE(Speakers, "switching music off leaves a preview alone; switching it on plays the scene's track") {
    BgmPlayer::PlaySingle(lobby);
    BgmPlayer::Play(cheer, true, 1, true, false, true);
    BgmPlayer::IsBgmSound = false;
    BgmPlayer::StopAllBgm();
    CHECK_FALSE(BgmPlayer::PlaySingle(shop));
    CHECK(BgmPlayer::Count() == 1);
    CHECK(BgmPlayer::IsPlaying(cheer));

    BgmPlayer::IsBgmSound = true;
    CHECK(BgmPlayer::PlaySaveBgm()->Uri().ends_with("/bgm/" + shop));
}

TEST_CASE_FIXTURE(Speakers, "tracks leave the list when they end, unless they loop, wait or are paused") {
    const std::string chime = Folders::Assets() / "soundfx/bonus.a.bytes";
    for (const bool streaming : {true, false}) {
        BgmPlayer::Preload(lobby);
        BgmPlayer::Play(chime, true, 1, streaming, false);
        BgmPlayer::Play(cheer, false, 1, streaming, false);
        Run(10);
        BgmPlayer::PauseAll();
        Run(20);
        BgmPlayer::ResumeAll(true);
        Run(10);
        CHECK(BgmPlayer::Count() == 3);
        Run(10);
        CHECK(BgmPlayer::Count() == 2);
        CHECK_FALSE(BgmPlayer::IsPlaying(cheer));

        const Ptr<MiniAudioCS> waiting = BgmPlayer::GetAt(0);
        CHECK(BgmPlayer::Play(lobby) == waiting);
        CHECK(MiniAudioCS::GetState(waiting->Handle()) == MINA_STATE_PLAYING);
        BgmPlayer::StopAll();
    }
}

TEST_CASE_FIXTURE(Speakers, "music that is asked for right after a reset is heard") {
    BgmPlayer::PlaySingle(lobby);
    MiniAudioCS::Reset();
    BgmPlayer::PlaySingle(lobby);
    const Ear ear;
    Run(3);
    CHECK(ear.Peak() > 0.01f);
}
