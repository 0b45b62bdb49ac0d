#include "features/store/StoreMusic.h"

#include "features/cardbook/packs/VoiceControl.h"
#include "features/store/StorePopup.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/BgmPlayer.h"
#include "native/MiniAudioCS.h"

namespace kestrava {

namespace {

using Tracks = std::vector<Ptr<MiniAudioCS>>;

constexpr float fadeStep = 1 / 15.f;  // of the full volume, in a frame

PerRun<Tracks> prevBgms;
PerProcess<int> musicGeneration = 0;  // grows with each hand-over, which ends the fades of the one before
bool IsAlive(const Ptr<MiniAudioCS>& track) {
    return track && MiniAudioCS::mina_is_valid(track->Handle(), track->UniqueKey()) == MINA_OK;
}

Ptr<MiniAudioCS> ShopTrack() {
    const int index = BgmPlayer::FindIndex(StorePopup::BGM_SHOP);
    return index < 0 ? nullptr : BgmPlayer::GetAt(index);
}

// The store's music then ends; any other waits, silent, to come back.
Task FadeOutAudio(Ptr<MiniAudioCS> track, int generation) {
    while (generation == musicGeneration && IsAlive(track)) {
        const float volume = MiniAudioCS::GetVolume(track->Handle()) - fadeStep;
        const bool isSilent = volume < BgmPlayer::BgmSound_begin_volume;
        MiniAudioCS::SetVolume(track->Handle(), isSilent ? 0 : volume);
        if (isSilent && track == ShopTrack()) BgmPlayer::Stop(StorePopup::BGM_SHOP);
        else if (isSilent) MiniAudioCS::Pause(track->Handle());
        if (isSilent) break;
        co_yield NextFrame();
    }
}

Task FadeInAudio(Ptr<MiniAudioCS> track, float step, float limit, int generation) {
    while (generation == musicGeneration && IsAlive(track)) {
        const float louder = std::min(MiniAudioCS::GetVolume(track->Handle()) + step, limit);
        const bool staysLow = VoiceControl::IsVoicePlaying();
        MiniAudioCS::SetVolume(track->Handle(),
                               staysLow ? std::min<float>(louder, BgmPlayer::BgmSound_begin_volume) : louder);
        if (!staysLow && louder >= limit) break;
        co_yield NextFrame();
    }
}

Task SoundCheck(int playId, Delegate<bool()> isOver, Delegate<void()> done) {
    const Ptr<MiniAudioCS> shop = ShopTrack();
    const int generation = musicGeneration;
    while (MiniAudioCS::GetState(playId) == MINA_STATE_PLAYING && !isOver()) {
        if (IsAlive(shop)) MiniAudioCS::SetVolume(shop->Handle(), BgmPlayer::BgmSound_begin_volume);
        co_yield NextFrame();
    }
    MiniAudioCS::Stop(playId);
    co_await FadeInAudio(shop, BgmPlayer::BgmSound_add_volume, BgmPlayer::BgmSound_volume, generation);
    done();
}

}

void StoreMusic::Begin() {
    ++musicGeneration;
    const Ptr<MiniAudioCS> shop = BgmPlayer::IsBgmSound ? BgmPlayer::Play(StorePopup::BGM_SHOP, true, 0) : nullptr;
    prevBgms.clear();
    for (int index = 0; index < BgmPlayer::Count(); ++index)
        if (const Ptr<MiniAudioCS> track = BgmPlayer::GetAt(index); track != shop) prevBgms.push_back(track);
    for (const Ptr<MiniAudioCS>& track : prevBgms) CoroutineTaskManager::AddTask(FadeOutAudio(track, musicGeneration));
    CoroutineTaskManager::AddTask(FadeInAudio(shop, fadeStep, BgmPlayer::BgmSound_volume, musicGeneration));
}

void StoreMusic::End() {
    ++musicGeneration;
    CoroutineTaskManager::AddTask(FadeOutAudio(ShopTrack(), musicGeneration));
    const float limit = BgmPlayer::PreviewPath().empty() ? float(BgmPlayer::BgmSound_volume) : 1;
    for (const Ptr<MiniAudioCS>& track : std::exchange(prevBgms, {})) {
        if (!IsAlive(track)) continue;
        MiniAudioCS::SetSecTime(track->Handle(), 0);
        MiniAudioCS::Resume(track->Handle());
        CoroutineTaskManager::AddTask(FadeInAudio(track, fadeStep, limit, musicGeneration));
    }
    // Unless a new scene has begun its own music meanwhile.
    if (BgmPlayer::LastPlayData && BgmPlayer::LastPlayData->LastPlayBgmName == StorePopup::BGM_SHOP)
        BgmPlayer::LastPlayData = BgmPlayer::LastTempPlayData;
}

void StoreMusic::ResetAudio() {
    prevBgms.clear();
    if (BgmPlayer::IsBgmSound) BgmPlayer::Play(StorePopup::BGM_SHOP);
}

void StoreMusic::PlayOver(int playId, Delegate<bool()> isOver, Delegate<void()> done) {
    CoroutineTaskManager::AddTask(SoundCheck(playId, std::move(isOver), std::move(done)));
}

}
