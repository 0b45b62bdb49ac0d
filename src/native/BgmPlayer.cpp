#include "native/BgmPlayer.h"

#include "native/SoundFolder.h"

namespace kestrava {

namespace {

struct BgmData {
    std::string name;
    Ptr<MiniAudioCS> audio;
    bool isLoop = false;
    bool isStreaming = true;
    int playId = MINA_INVALID_ID;  // none while a preloaded track waits

    bool IsWait() const { return playId == MINA_INVALID_ID; }

    bool Start(bool loop, float volume) {
        isLoop = loop;
        playId = audio->Play(volume, 0.5f, 0, loop);
        return !IsWait();
    }

    bool IsDead() const {
        if (!audio->IsValid()) return true;
        if (IsWait()) return false;
        const int state = MiniAudioCS::GetState(playId);
        return state == MINA_ERR_PLAY_NOT_PLAYING || (state == MINA_STATE_STOPPED && !isLoop);
    }
};

PerRun<bool> created;
PerRun<std::string> musicFolder;
PerRun<std::vector<BgmData>> tracks;
PerRun<BgmData> saved;  // the scene's track: its name, and how it is played
PerRun<std::string> previewPath;

// Others may still hold a track's sound, so it is closed and not just let go. One piece of music fades into the next.
template <class Condition>
bool Remove(Condition condition) {
    return std::erase_if(tracks, [&](const BgmData& track) {
        if (!condition(track)) return false;
        MiniAudioCS::FadeOut(track.playId);
        track.audio->Close();
        return true;
    }) > 0;
}

}

void BgmPlayer::Create(const std::string& bgmFolder) {
    if (std::exchange(created, true)) throw std::logic_error("ERROR: BgmPlayer.Create()");
    musicFolder = ToSoundFolder(bgmFolder);
}

void BgmPlayer::Destroy() {
    StopAll();
    created = false;
    musicFolder.clear();
    LastPlayData.reset();
    LastTempPlayData.reset();
}

void BgmPlayer::Update() { Remove(std::mem_fn(&BgmData::IsDead)); }

Ptr<MiniAudioCS> BgmPlayer::Play(std::string name, bool loop, float volume, bool isStreaming, bool useBaseFolder,
                                 bool isPreview) {
    if (LastPlayData) LastTempPlayData = LastPlayData;
    LastPlayData = {name, isPreview};
    if (isPreview) previewPath = name;

    // A track that a reset has silenced would otherwise count as playing until the next sweep.
    Remove([](const BgmData& track) { return !track.audio->IsValid(); });
    if (!IsPlaying(name) && !Preload(name, isStreaming, useBaseFolder)) return nullptr;
    BgmData& track = tracks.at(FindIndex(name));
    if (!track.IsWait() || track.Start(loop, volume)) return track.audio;
    Stop(name);
    return nullptr;
}

Ptr<MiniAudioCS> BgmPlayer::PlaySingle(const std::string& name, bool loop, float volume, bool isStreaming) {
    saved = {.name = name, .isLoop = loop, .isStreaming = isStreaming};
    if (IsBgmSound) StopAllWithoutSelectedBgm(name);
    return PlaySaveBgm(volume);
}

Ptr<MiniAudioCS> BgmPlayer::PlaySaveBgm(float volume) {
    return IsBgmSound && !saved.name.empty() ? Play(saved.name, saved.isLoop, volume, saved.isStreaming) : nullptr;
}

bool BgmPlayer::Preload(const std::string& name, bool isStreaming, bool useBaseFolder) {
    if (!created) return false;
    const Ptr<MiniAudioCS> audio = MiniAudioCS::OpenOneshot(useBaseFolder ? musicFolder + name : name, isStreaming);
    if (audio) tracks.push_back({.name = name, .audio = audio, .isStreaming = isStreaming});
    return bool(audio);
}

bool BgmPlayer::Stop(const std::string& name) {
    return Remove([&](const BgmData& track) { return track.name == name; });
}

void BgmPlayer::StopAll() {
    Remove([](const BgmData&) { return true; });
}
void BgmPlayer::StopAllBgm() { StopAllWithoutSelectedBgm(previewPath); }

void BgmPlayer::StopAllWithoutSelectedBgm(const std::string& without) {
    Remove([&](const BgmData& track) { return track.name != without; });
}

void BgmPlayer::PauseAll() {
    Update();
    for (const BgmData& track : tracks) MiniAudioCS::Pause(track.playId);
}

void BgmPlayer::ResumeAll(bool playRestart) {
    MiniAudioCS::Restore();
    Update();
    for (const BgmData& track : tracks) {
        if (playRestart) MiniAudioCS::SetSecTime(track.playId, 0);
        MiniAudioCS::Resume(track.playId);
    }
}

void BgmPlayer::SetVolume(float volume) {
    for (const BgmData& track : tracks) MiniAudioCS::SetVolume(track.playId, volume);
}

int BgmPlayer::FindIndex(const std::string& name) {
    const auto found = std::ranges::find(tracks, name, &BgmData::name);
    return found == tracks.end() ? -1 : int(found - tracks.begin());
}

int BgmPlayer::Count() { return int(tracks.size()); }
Ptr<MiniAudioCS> BgmPlayer::GetAt(int idx) { return idx >= 0 && idx < Count() ? tracks[idx].audio : nullptr; }

const std::string& BgmPlayer::PreviewPath() { return previewPath; }
void BgmPlayer::ClearPreviewPath() { previewPath.clear(); }

}
