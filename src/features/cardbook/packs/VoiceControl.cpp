#include "features/cardbook/packs/VoiceControl.h"

#include "data/AssetSounds.h"
#include "data/DownloadPath.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/player/UserControl.h"
#include "foundation/Setting.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "native/SystemControl.h"

namespace kestrava {

namespace {

constexpr float fade_in_speed = 0.06666667f;  // a frame

PerRun<bool> isOpened;
PerRun<bool> isVoicePlaying;
PerRun<int> currentPlaySoundId{MINA_INVALID_ID};
PerProcess<int> latestLine = 0;
PerRun<Ptr<MiniAudioCS>> music;  // what was lowered for it
PerRun<bool> isPreview;

Ptr<ArtistPackEntry> FindSpeaker(int packCode, VoiceControl::VoiceType voice) {
    const auto pack = Setting::ArtistVoice() == 0 && packCode >= 0 ? ArtistPackDataControl::Find(packCode) : nullptr;
    return pack && pack->CanSpeak(voice) ? pack : nullptr;
}

void LowerMusic() {
    const auto& request = BgmPlayer::LastPlayData;
    if (BgmPlayer::IsBgmSound && request && BgmPlayer::IsPlaying(request->LastPlayBgmName)) {
        music = BgmPlayer::GetAt(BgmPlayer::FindIndex(request->LastPlayBgmName));
        isPreview = request->isPreview;
    }
    if (music && music->IsValid() && !BgmPlayer::IsPlaying(AssetSounds::BGM_SHOP))
        MiniAudioCS::SetVolume(music->Handle(), BgmPlayer::BgmSound_begin_volume);
}

Task FadeInAudio(int line) {
    while (!isVoicePlaying && music && music->IsValid()) {
        const float target = isPreview ? 1 : float(BgmPlayer::BgmSound_volume);
        const float before = MiniAudioCS::GetVolume(music->Handle());
        if (before >= target) break;  // what was not lowered must not grow louder with each line
        const float volume = std::min(before + fade_in_speed, target);
        MiniAudioCS::SetVolume(music->Handle(), volume);
        if (volume < BgmPlayer::BgmSound_begin_volume || volume >= target) break;
        co_yield NextFrame();
        if (line == latestLine) continue;
        Log::Warning("FadeInAudio is called again");
        break;
    }
}

Task Watch(int playId, int line, Ptr<CancellableSignal> signal) {
    while (MiniAudioCS::GetState(playId) == MINA_STATE_PLAYING && line == latestLine && isOpened &&
           !SystemControl::IsPaused() && !CancellableSignal::IsCanceled(signal))
        co_yield NextFrame();
    MiniAudioCS::Stop(playId);
    if (line != latestLine) co_return;  // the later line raises the music when it has ended
    isVoicePlaying = false;
    co_await FadeInAudio(line);
}

}

void VoiceControl::Open() {
    Close();
    isOpened = true;
}

void VoiceControl::Close() {
    isOpened = isVoicePlaying = false;
    currentPlaySoundId = MINA_INVALID_ID;
}

bool VoiceControl::IsOpened() { return isOpened; }
bool VoiceControl::IsVoicePlaying() { return isVoicePlaying; }
int VoiceControl::CurrentPlaySoundID() { return currentPlaySoundId; }

bool VoiceControl::IsVoiceUse(VoiceType voice) {
    const Ptr<ArtistPackEntry> pack = FindSpeaker(UserControl::ArtistPackCode(), voice);
    return CardBookTuning::IsOnArtistPack && pack && pack->Purchased;
}

void VoiceControl::PlayVoice(VoiceType voice, Ptr<CancellableSignal> signal, bool isSelect) {
    const Ptr<ArtistPackEntry> pack = FindSpeaker(isSelect ? 0 : UserControl::ArtistPackCode(), voice);
    if (!pack) return;
    const Ptr<DownloadPath> file = pack->GetVoiceList(voice).at(pack->GetCurrentPlayVoiceResourceCode(voice));
    isVoicePlaying = true;
    currentPlaySoundId = SoundFx::PlayVoice(DownloadPath::GetFileInstalledUri(file, true));
    LowerMusic();
    CoroutineTaskManager::AddTask(Watch(currentPlaySoundId, ++latestLine, std::move(signal)));
}

}
