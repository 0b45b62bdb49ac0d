#include "native/SoundFx.h"

#include "native/BgmPlayer.h"
#include "native/SoundFolder.h"

namespace kestrava {

namespace {

PerRun<std::string> effectFolder;

}

void SoundFx::Create(const std::string& baseFolder) { effectFolder = ToSoundFolder(baseFolder); }
void SoundFx::Destroy() { effectFolder.clear(); }
const std::string& SoundFx::BaseFolder() { return effectFolder; }

void SoundFx::Play(const std::string& name, float vol) {
    if (BgmPlayer::IsEffectSound) Play(name, vol, 0);
}

void SoundFx::Play(const std::string& name, float vol, float offset) { PlayVoice(effectFolder + name, vol, offset); }

void SoundFx::playBluetoothSync(const std::string& name, float vol) {
    if (BgmPlayer::IsBluetoothSync) Play(name, vol, 0);
}

int SoundFx::PlayVoice(const std::string& path, float vol, float offset) {
    if (!MiniAudioCS::IsActivate()) return MINA_INVALID_ID;
    return MiniAudioCS::OpenAndPlayOneshotStreaming(path, vol, 0.5f, offset);
}

void SoundFx::StopAll() { MiniAudioCS::StopOneshotPlayings(); }

Ptr<MiniAudioCS> SoundFx::Optimize(const std::string& name, bool streaming) {
    return MiniAudioCS::OpenOneshot(effectFolder + name, streaming);
}

}
