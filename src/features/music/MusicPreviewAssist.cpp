#include "features/music/MusicPreviewAssist.h"

#include "data/DownloadPath.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/music/MusicEntry.h"
#include "features/stage/GameControl.h"
#include "native/BgmPlayer.h"
#include "native/MiniAudioCS.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

float MusicPreviewAssist::Ramp::Share() const { return seconds > 0 ? float(Time::Unscaled() - start) / seconds : 1; }

MusicPreviewAssist::Ramp MusicPreviewAssist::RampFromHere(float seconds) const {
    return {Time::Unscaled(), seconds, MiniAudioCS::GetVolume(previewHandle_->Handle())};
}

void MusicPreviewAssist::PlayPreview(const Ptr<MusicEntry>& music) {
    if (music && (music->Code() != previewMusicCode_ || fadeOut_ || !previewHandle_)) {
        StopPreview();
        previewMusicCode_ = music->Code();
        previewPath_ = DownloadPath::GetFileInstalledUri(music->SoundPreviewDownloadPath, true);
        volumeDownCauseVoice_ = VoiceControl::IsVoicePlaying();
        const float volume = volumeDownCauseVoice_ ? float(BgmPlayer::BgmSound_begin_volume) : 1;
        previewHandle_ = BgmPlayer::Play(previewPath_, true, volume, true, false, true);
    }
    musicData_ = music;
}

void MusicPreviewAssist::StopPreview() {
    if (previewPath_.empty()) return;
    BgmPlayer::Stop(std::exchange(previewPath_, ""));
    BgmPlayer::ClearPreviewPath();
    if (GameControl::SelectedMusicCode() == -1 && !GameControl::IsKestravaLeague()) musicData_ = nullptr;
    previewHandle_ = nullptr;
    previewMusicCode_ = -1;
    fadeOut_ = rise_ = std::nullopt;
}

void MusicPreviewAssist::StopPreviewWithFadeOut(float seconds) {
    if (!previewHandle_) return StopPreview();
    rise_.reset();
    volumeDownCauseVoice_ = false;
    fadeOut_ = RampFromHere(seconds);
    if (fadeOut_->volume <= 0) StopPreview();
}

void MusicPreviewAssist::PausePreview() {
    if (previewHandle_) MiniAudioCS::Pause(previewHandle_->Handle());
}

void MusicPreviewAssist::ResumePreview() {
    if (previewHandle_) MiniAudioCS::Resume(previewHandle_->Handle());
}

bool MusicPreviewAssist::IsPlayingPreview(const Ptr<MusicEntry>& music) const {
    return !music || music->Code() == previewMusicCode_;
}

void MusicPreviewAssist::UpdateStopPreviewVolume() {
    if (!previewHandle_) return;
    if (fadeOut_ && fadeOut_->Share() >= 1) return StopPreview();
    if (volumeDownCauseVoice_ && !VoiceControl::IsVoicePlaying()) {
        volumeDownCauseVoice_ = false;
        rise_ = RampFromHere(fadeSeconds);
    }
    if (fadeOut_) MiniAudioCS::SetVolume(previewHandle_->Handle(), (1 - fadeOut_->Share()) * fadeOut_->volume);
    if (!rise_) return;
    MiniAudioCS::SetVolume(previewHandle_->Handle(), std::min(std::max(rise_->Share(), rise_->volume), 1.f));
    if (rise_->Share() >= 1) rise_.reset();
}

}
