/*
 * Checks when an artist pack's voice may be heard and what it does to the music meanwhile. The
 * fixture gives the player a pack with a real sound of known length, and the cases start lines
 * through VoiceControl, let time pass and read volumes and states from the audio engine. The
 * moments chosen in Advance depend on that length.
 */
#include "data/AssetSounds.h"
#include "data/DownloadPath.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/player/UserControl.h"
#include "foundation/Setting.h"
#include "native/BgmPlayer.h"
#include "orrery/base/files/Files.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Approx;

namespace {

constexpr auto ready = VoiceControl::VoiceType::Lobby_Ready;

// The pack must be owned and in use before a line can play. Its ready clips are overwritten with a
// sound from the assets, so nothing has to be downloaded.
struct WithVoice : Session {
    WithVoice() : Session({.player = serving::Sample::Week}) {
        pack = ArtistPackDataControl::Map().begin()->second;
        pack->Purchased = true;
        UserControl::SetArtistPackCode(pack->Code());
        for (const auto& line : pack->GetVoiceList(ready))
            Files::Write(line->FilePath(), Files::Read(Folders::Assets() / "soundfx/powerupfail.a.bytes"));  // 1 s
    }

    // Reads the volume from the engine by handle, so that the lowering done by the voice is seen.
    static float VolumeOf(const Ptr<MiniAudioCS>& music) { return MiniAudioCS::GetVolume(music->Handle()); }

    Ptr<ArtistPackEntry> pack;
};

}

TEST_CASE_FIXTURE(WithVoice, "only a pack that is owned speaks, and only while voices are on") {
    CHECK(VoiceControl::IsVoiceUse(ready));
    pack->Purchased = false;
    CHECK_FALSE(VoiceControl::IsVoiceUse(ready));
    pack->Purchased = true;
    // The value 1 turns the voices off, and PlayVoice then has to do nothing.
    Setting::SetArtistVoice(1);
    CHECK_FALSE(VoiceControl::IsVoiceUse(ready));
    VoiceControl::PlayVoice(ready);
    CHECK_FALSE(VoiceControl::IsVoicePlaying());
}

TEST_CASE_FIXTURE(WithVoice, "music steps back for a line and returns to its own level; the store's stays") {
    // A preview returns to 1 instead of the 0.7 it was given; the store's track is never lowered.
    const struct {
        const char* track;
        bool isPreview;
        float during, after;
    } cases[] = {
        {AssetSounds::BGM_MAIN, false, 0.1f, 0.7f},
        {AssetSounds::BGM_MAIN, true, 0.1f, 1},
        {AssetSounds::BGM_SHOP, false, 0.7f, 0.7f},
    };
    for (const auto& [track, isPreview, during, after] : cases) {
        const Ptr<MiniAudioCS> music = BgmPlayer::Play(track, true, 0.7f, true, true, isPreview);
        VoiceControl::PlayVoice(ready);
        // The line lasts one second: at 0.9 it still plays, and at 1.4 it is over and the volume
        // has had time to return.
        Advance(0.9f);
        CHECK(VolumeOf(music) == during);
        Advance(0.5f);
        CHECK_FALSE(VoiceControl::IsVoicePlaying());
        CHECK(VolumeOf(music) == Approx(after));
        BgmPlayer::StopAll();
    }
}

TEST_CASE_FIXTURE(WithVoice, "a second line ends the first while the music stays low, and a signal ends that one") {
    const Ptr<MiniAudioCS> music = BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    VoiceControl::PlayVoice(ready);
    // The id must be kept now, because the second PlayVoice replaces the current one.
    const int first = VoiceControl::CurrentPlaySoundID();
    const auto signal = New<CancellableSignal>();
    VoiceControl::PlayVoice(ready, signal);
    Advance(0.3f);
    CHECK(MiniAudioCS::GetState(first) != MINA_STATE_PLAYING);
    CHECK(VoiceControl::IsVoicePlaying());
    CHECK(VolumeOf(music) == 0.1f);

    // Cancelling ends the line well before its second is up, so the returned volume is due to the
    // signal.
    CancellableSignal::Cancel(signal);
    Advance(0.3f);
    CHECK(MiniAudioCS::GetState(VoiceControl::CurrentPlaySoundID()) != MINA_STATE_PLAYING);
    CHECK(VolumeOf(music) == Approx(0.7));
}
